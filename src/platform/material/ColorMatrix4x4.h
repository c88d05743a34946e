#pragma once

#include "engine/math/Matrix.h"

namespace game {

// Colour matrices: row i contains the factors of red, green and blue for output channel i, and row 3 the offsets.
class ColorMatrix4x4 {
public:
    static void CreateHue(float radians, engine::Matrix4x4& result);
    static void CreateSaturation(float saturation, engine::Matrix4x4& result);
    static void CreateBrightness(float brightness, engine::Matrix4x4& result);
    static void CreateContrast(float contrast, engine::Matrix4x4& result);
    static void CreateColorize(float r, float g, float b, float amount, engine::Matrix4x4& result);

    static constexpr engine::Color LuminanceColor{0.22f, 0.707f, 0.071f, 1};
};

} // namespace game
