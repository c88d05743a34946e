/*
 * Holds the bloom settings, which Draw() reads anew for each frame, so that a change shows without
 * enabling the effect again.
 */
#pragma once

#include "camera/posteffect/IPostEffect.h"

#include <cstdint>

namespace game {

// Bloom: makes bright areas glow.
class Bloom : public IPostEffect {
public:
    // Draw() uses these values as shader pass indices, so they must match the order of the mixing
    // passes and stay below BloomPass::Select.
    enum class BlendMode { Screen = 0, Add = 1 };

    Bloom() : IPostEffect("Quarn2/PostEffect/Bloom") {}

    void SetBlendMode(BlendMode mode) { _blendMode = mode; }
    BlendMode GetBlendMode() const { return _blendMode; }
    void SetIntensity(float intensity) { _intensity = intensity; }
    float GetIntensity() const { return _intensity; }
    void SetThreshold(float threshold) { _threshold = threshold; } // minimum brightness that glows
    float GetThreshold() const { return _threshold; }
    void SetBlurSpread(float spread) { _blurSpread = spread; } // in 1/512 of the image height
    float GetBlurSpread() const { return _blurSpread; }
    // Each iteration costs two blits. With 0, the bright areas are mixed in without a blur.
    void SetBlurIteration(std::int32_t count) { _blurIteration = count; }
    std::int32_t GetBlurIteration() const { return _blurIteration; }

private:
    void Draw(const Picture& source, const Picture& target) override;

    BlendMode _blendMode = BlendMode::Screen;
    float _intensity = 0.75f, _threshold = 0.25f, _blurSpread = 2.5f;
    std::int32_t _blurIteration = 1;
};

} // namespace game
