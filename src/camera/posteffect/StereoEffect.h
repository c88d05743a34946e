#pragma once

#include "camera/posteffect/IPostEffect.h"

namespace game {

// Makes one picture of those of both eyes.
class StereoEffect : public IPostEffect {
public:
    Picture leftEyeTexture, rightEyeTexture;

protected:
    using IPostEffect::IPostEffect;
    void Draw(const Picture& source, const Picture& target) override;
};

class Interlaced : public StereoEffect { // alternates line by line
public:
    Interlaced() : StereoEffect("Quarn2/PostEffect/Interlaced") {}
};

class Checkerboard : public StereoEffect { // alternates pixel by pixel
public:
    Checkerboard() : StereoEffect("Quarn2/PostEffect/Checkerboard") {}
};

} // namespace game
