#pragma once

#include "camera/posteffect/IPostEffect.h"

namespace game {

// Changes hue, saturation, brightness and contrast.
class ColorCorrectionMatrix : public IPostEffect {
public:
    ColorCorrectionMatrix() : IPostEffect("Quarn2/PostEffect/ColorCorrectionMatrix") {}

    float hue = 0; // in degrees
    float saturation = 1;
    float brightness = 0;
    float contrast = 0;

private:
    void Draw(const Picture& source, const Picture& target) override;
};

} // namespace game
