#pragma once

#include "camera/posteffect/IPostEffect.h"

namespace engine {
class Transform;
}

namespace game {

// Depth of field: blurs everything nearer or farther than the focus.
class DepthOfField : public IPostEffect {
public:
    DepthOfField() : IPostEffect("Quarn2/PostEffect/DepthOfField") {}

    float focalLength = 10;  // distance of the focus
    float focalSize = 0.05f; // size of the range that looks sharp, 0 to 2
    float aperture = 11.5f;  // how quickly the blur increases outside of the sharp range

    engine::Ref<engine::Transform> focalTransform; // focuses on this, or at focalLength if it is null
    bool visualizeFocus = false;                   // shows the blur as brightness

private:
    float GetFocalDistance() const;
    void Draw(const Picture& source, const Picture& target) override;
};

} // namespace game
