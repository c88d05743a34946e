#pragma once

namespace engine {
class Material;
}

namespace game {

class Shape;

// Changes the materials of a model's shapes.
class ModelShapeUtil {
public:
    static void ApplyGachaShader(Shape& shape); // the shader for displaying prizes
    static void SetLightProbeEnabled(engine::Material& material, bool enabled);
    static void ApplyChangeMaterial(const Shape& shape); // call this after the shape has got its own materials
};

} // namespace game
