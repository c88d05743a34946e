/*
 * Combines the four settings into a single matrix for each frame, so the public fields can change
 * at any time.
 */
#include "camera/posteffect/ColorCorrectionMatrix.h"

#include "platform/material/ColorMatrix4x4.h"

#include <numbers>
#include <utility>

namespace game {
namespace {

const std::int32_t kColorMatrixId = engine::GetPropertyId("_ColorMatrix");

// The shader multiplies colours as row vectors by the matrix.
engine::Matrix4x4 ForColorRow(engine::Matrix4x4 matrix) {
    // Transposes the upper left 3x3 part by swapping each pair across the diagonal once. The
    // fourth row and column stay as they are.
    for (int i = 0; i < 3; ++i)
        for (int k = 0; k < i; ++k)
            std::swap(matrix.m[i][k], matrix.m[k][i]);
    return matrix;
}

} // namespace

void ColorCorrectionMatrix::Draw(const Picture& source, const Picture& target) {
    engine::Matrix4x4 hueMatrix, saturationMatrix, brightnessMatrix, contrastMatrix;
    // Converts degrees to radians: 90 becomes about 1.571.
    ColorMatrix4x4::CreateHue(hue * std::numbers::pi_v<float> / 180, hueMatrix);
    ColorMatrix4x4::CreateSaturation(saturation, saturationMatrix);
    ColorMatrix4x4::CreateBrightness(brightness, brightnessMatrix);
    ColorMatrix4x4::CreateContrast(contrast, contrastMatrix);
    // A row vector meets the leftmost matrix first, so the hue changes before the saturation, then
    // the brightness and the contrast.
    material->properties.SetMatrix(
        kColorMatrixId, ForColorRow(hueMatrix) * ForColorRow(saturationMatrix) * brightnessMatrix * contrastMatrix);
    IPostEffect::Draw(source, target);
}

} // namespace game
