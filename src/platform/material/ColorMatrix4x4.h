#pragma once

#include "engine/math/Matrix.h"

namespace game {

// Matrices that change colours: row i holds what output channel i takes of red, green and blue, row 3 what is added.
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
