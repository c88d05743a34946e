#pragma once

#include "camera/posteffect/IPostEffect.h"

namespace engine {
class Transform;
}

namespace game {

// Blurs what lies nearer or farther than the focus.
class DepthOfField : public IPostEffect {
public:
    DepthOfField() : IPostEffect("Quarn2/PostEffect/DepthOfField") {}

    float focalLength = 10;  // how far away the focus lies
    float focalSize = 0.05f; // how much may be out of focus and still look sharp, 0 to 2
    float aperture = 11.5f;  // how fast things get blurred around it

    engine::Ref<engine::Transform> focalTransform; // focuses on this, or at focalLength if it is null
    bool visualizeFocus = false;                   // shows the blur as brightness

private:
    float GetFocalDistance() const;
    void Draw(const Picture& source, const Picture& target) override;
};

} // namespace game
