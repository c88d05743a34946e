/*
 * Bakes the three channel curves into a lookup texture and hands it to the shader together with
 * the saturation. Baking happens in the first Draw() after the effect was enabled, whereas the
 * saturation is passed on for each frame.
 */
#include "camera/posteffect/ColorCorrectionCurve.h"

#include "engine/graphics/Texture.h"

#include <cstdint>

namespace game {
namespace {

const std::int32_t kRgbTexId = engine::GetPropertyId("_RgbTex");
const std::int32_t kCurveSaturationId = engine::GetPropertyId("_Saturation");

constexpr int kCurveSteps = 256;

std::shared_ptr<engine::Texture2D> BakeCurves(std::span<const engine::AnimationCurve, 3> channels) {
    engine::Color32 pixels[4 * kCurveSteps]; // the last row is unused
    for (int row = 0; row < 3; ++row)
        for (int i = 0; i < kCurveSteps; ++i) {
            // Dividing by 255 makes the first column sample the curve at 0 and the last one
            // exactly at 1.
            const float value = channels[row].Evaluate(static_cast<float>(i) / (kCurveSteps - 1));
            pixels[row * kCurveSteps + i] = engine::Color{value, value, value, 1};
        }
    const auto texture =
        std::make_shared<engine::Texture2D>(kCurveSteps, 4, engine::TextureFormat::Rgba32,
                                            std::span(reinterpret_cast<const std::uint8_t*>(pixels), sizeof pixels));
    // Keeps lookups near 0 and 1 from picking up the opposite end of the curve.
    texture->SetWrap(engine::TextureWrap::Clamp);
    return texture;
}

} // namespace

ColorCorrectionCurve::ColorCorrectionCurve() : IPostEffect("Quarn2/PostEffect/ColorCorrectionCurve") {
    SetDefaultColorChannel();
}

// Replaces the channel's keys. The channel, from 0 to 2, is also its row in the baked texture.
void ColorCorrectionCurve::SetChannel(int channel, std::span<const engine::CurveKey> keys) {
    _channels[channel].Clear();
    for (const engine::CurveKey& key : keys)
        _channels[channel].Add(key);
}

void ColorCorrectionCurve::SetDefaultColorChannel() {
    constexpr engine::CurveKey line[] = {{0, 0, 1, 1}, {1, 1, 1, 1}};
    for (int channel = 0; channel < 3; ++channel)
        SetChannel(channel, line);
}

void ColorCorrectionCurve::OnDisable() {
    IPostEffect::OnDisable();
    // The base class has just dropped the material, and Draw() only sets the texture on a material
    // when it bakes. Both must therefore go together.
    _rgbTexture.reset();
}

void ColorCorrectionCurve::Draw(const Picture& source, const Picture& target) {
    if (!_rgbTexture) {
        _rgbTexture = BakeCurves(_channels);
        material->properties.SetTexture(kRgbTexId, _rgbTexture);
    }
    material->properties.SetFloat(kCurveSaturationId, _saturation);
    IPostEffect::Draw(source, target);
}

} // namespace game
