/*
 * Builds matrices that turn each output channel into a weighted sum of red, green and blue plus an
 * offset. The public methods write their factors as a table of rows, which MakeColorMatrix
 * transposes into the engine's storage. Each call replaces the whole of `result`, so effects don't
 * accumulate between calls.
 */
#include "platform/material/ColorMatrix4x4.h"

#include <cmath>

namespace game {
namespace {

constexpr float lr = ColorMatrix4x4::LuminanceColor.r;
constexpr float lg = ColorMatrix4x4::LuminanceColor.g;
constexpr float lb = ColorMatrix4x4::LuminanceColor.b;

// Builds a matrix from rows, since Matrix4x4 is stored by columns.
engine::Matrix4x4 MakeColorMatrix(const float (&rows)[4][3]) {
    // The loops don't write the fourth column, which keeps the values of a default Matrix4x4.
    engine::Matrix4x4 result;
    for (int row = 0; row < 4; ++row)
        for (int column = 0; column < 3; ++column)
            result.m[column][row] = rows[row][column];
    return result;
}

} // namespace

void ColorMatrix4x4::CreateHue(float radians, engine::Matrix4x4& result) {
    const float c = std::cos(radians), s = std::sin(radians);
    // At 0 radians, this is the identity. The factors of each row add up to about 1 at any angle,
    // so greys hardly change.
    result = MakeColorMatrix({{lr + (1 - lr) * c - lr * s, lg - lg * c - lg * s, lb - lb * c + (1 - lb) * s},
                              {lr - lr * c + 0.143f * s, lg + (1 - lg) * c + 0.14f * s, lb - lb * c - 0.283f * s},
                              {lr - lr * c - (1 - lr) * s, lg - lg * c + lg * s, lb + (1 - lb) * c + lb * s},
                              {0, 0, 0}});
}

void ColorMatrix4x4::CreateSaturation(float saturation, engine::Matrix4x4& result) {
    // Saturation 0 gives all channels the same luminance, 1 changes nothing, and above 1 a
    // negative k pushes the channels away from grey.
    const float k = 1 - saturation;
    result = MakeColorMatrix({{k * lr + saturation, k * lg, k * lb},
                              {k * lr, k * lg + saturation, k * lb},
                              {k * lr, k * lg, k * lb + saturation},
                              {0, 0, 0}});
}

void ColorMatrix4x4::CreateBrightness(float brightness, engine::Matrix4x4& result) {
    result = MakeColorMatrix({{1, 0, 0}, {0, 1, 0}, {0, 0, 1}, {brightness, brightness, brightness}});
}

void ColorMatrix4x4::CreateContrast(float contrast, engine::Matrix4x4& result) {
    // The offset keeps the middle value in place: with contrast 0.5, an input of 0.5 gives 0.5 *
    // 1.5 - 0.25 = 0.5.
    const float scale = contrast + 1, offset = -0.5f * contrast;
    result = MakeColorMatrix({{scale, 0, 0}, {0, scale, 0}, {0, 0, scale}, {offset, offset, offset}});
}

void ColorMatrix4x4::CreateColorize(float r, float g, float b, float amount, engine::Matrix4x4& result) {
    // Blends between the input and its luminance multiplied by the tint; amount 1 leaves only the
    // tinted luminance.
    const float k = 1 - amount;
    const float ra = r * amount, ga = g * amount, ba = b * amount;
    result = MakeColorMatrix(
        {{k + ra * lr, ra * lg, ra * lb}, {ga * lr, k + ga * lg, ga * lb}, {ba * lr, ba * lg, k + ba * lb}, {0, 0, 0}});
}

} // namespace game
