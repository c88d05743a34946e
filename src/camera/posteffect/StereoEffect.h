#pragma once

#include "camera/posteffect/IPostEffect.h"

namespace game {

// Base class of effects that merge the images of both eyes.
class StereoEffect : public IPostEffect {
public:
    Picture leftEyeTexture, rightEyeTexture;

protected:
    using IPostEffect::IPostEffect;
    void Draw(const Picture& source, const Picture& target) override;
};

class Interlaced : public StereoEffect { // alternates the images by line
public:
    Interlaced() : StereoEffect("Quarn2/PostEffect/Interlaced") {}
};

class Checkerboard : public StereoEffect { // alternates the images by pixel
public:
    Checkerboard() : StereoEffect("Quarn2/PostEffect/Checkerboard") {}
};

} // namespace game
