#pragma once

namespace engine {
class Material;
}

namespace game {

class Shape;

// Changes to the materials of a model's shapes.
class ModelShapeUtil {
public:
    static void ApplyGachaShader(Shape& shape); // the one in which prizes are shown
    static void SetLightProbeEnabled(engine::Material& material, bool enabled);
    static void ApplyChangeMaterial(const Shape& shape); // after it got materials of its own
};

} // namespace game
