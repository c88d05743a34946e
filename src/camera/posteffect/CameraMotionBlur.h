#pragma once

#include "camera/posteffect/IPostEffect.h"

namespace game {

// Motion blur: blends each frame with the previous ones.
class CameraMotionBlur : public IPostEffect {
public:
    CameraMotionBlur() : IPostEffect("Quarn2/PostEffect/CameraMotionBlur") {}

    void SetAccumAmount(float amount) { _accumAmount = amount; } // weight of the newest frame
    float GetAccumAmount() const { return _accumAmount; }

    void OnDisable() override;

private:
    void Draw(const Picture& source, const Picture& target) override;

    float _accumAmount = 0.2f;
    Picture _accumTexture;
};

} // namespace game
