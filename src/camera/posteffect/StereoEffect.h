#pragma once

#include "camera/posteffect/IPostEffect.h"

namespace game {

// Puts one picture together from those of both eyes.
class StereoEffect : public IPostEffect {
public:
    Picture leftEyeTexture, rightEyeTexture;

protected:
    using IPostEffect::IPostEffect;
    void Draw(const Picture& source, const Picture& target) override;
};

class Interlaced : public StereoEffect { // in turns, line by line
public:
    Interlaced() : StereoEffect("Quarn2/PostEffect/Interlaced") {}
};

class Checkerboard : public StereoEffect { // in turns, pixel by pixel
public:
    Checkerboard() : StereoEffect("Quarn2/PostEffect/Checkerboard") {}
};

} // namespace game
