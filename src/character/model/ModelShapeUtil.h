#pragma once

namespace engine {
class Material;
}

namespace game {

class Shape;

// Changes to the materials of a model's shapes.
class ModelShapeUtil {
public:
    static void ApplyGachaShader(Shape& shape); // the shader for prizes
    static void SetLightProbeEnabled(engine::Material& material, bool enabled);
    static void ApplyChangeMaterial(const Shape& shape); // to be called after the shape got materials of its own
};

} // namespace game
