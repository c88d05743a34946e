#pragma once

#include "camera/posteffect/IPostEffect.h"
#include "engine/animation/AnimationCurve.h"

#include <memory>
#include <span>

namespace engine {
class Texture2D;
}

namespace game {

// Maps each colour channel by a curve from input to output, both from 0 to 1. New curves take effect when the effect is
// enabled again.
class ColorCorrectionCurve : public IPostEffect {
public:
    ColorCorrectionCurve();

    void SetRedChannel(std::span<const engine::CurveKey> keys) { SetChannel(0, keys); }
    void SetGreenChannel(std::span<const engine::CurveKey> keys) { SetChannel(1, keys); }
    void SetBlueChannel(std::span<const engine::CurveKey> keys) { SetChannel(2, keys); }
    void SetDefaultColorChannel(); // sets the identity
    void SetSaturation(float saturation) { _saturation = saturation; }
    float GetSaturation() const { return _saturation; }

    void OnDisable() override;

private:
    void SetChannel(int channel, std::span<const engine::CurveKey> keys);
    void Draw(const Picture& source, const Picture& target) override;

    engine::AnimationCurve _channels[3];
    float _saturation = 1;
    std::shared_ptr<engine::Texture2D> _rgbTexture; // one row per channel
};

} // namespace game
