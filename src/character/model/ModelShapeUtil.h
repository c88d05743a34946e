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
    // Makes texture scrolling use the shape's current materials. Call this after replacing them.
    static void ApplyChangeMaterial(const Shape& shape);
};

} // namespace game
