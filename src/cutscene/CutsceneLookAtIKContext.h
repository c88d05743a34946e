#pragma once

#include "engine/math/Matrix.h"
#include "engine/scene/Object.h"

#include <array>
#include <cstddef>

namespace engine {
class Transform;
}

namespace game {

// A turn of the head.
struct CutsceneLookAtIKKeyFrame {
    float time = 0, duration = 0; // seconds: when it begins, and how long it takes
    engine::Vector2 rotation;     // degrees about the horizontal and the vertical axis
};

// Where somebody in a cutscene looks: at something, or along angles that may change from key to key.
struct CutsceneLookAtIKContext {
    static constexpr std::size_t KeyFrameMax = 10;

    void Add(const CutsceneLookAtIKKeyFrame& keyFrame) { // nothing beyond the tenth
        if (keyFrameNum < KeyFrameMax)
            keyFrames[keyFrameNum++] = keyFrame;
    }
    void Clear() {
        keyFrameNum = 0;
        currentTime = 0;
        lastIndex = -1;
    }

    std::array<CutsceneLookAtIKKeyFrame, KeyFrameMax> keyFrames;
    std::size_t keyFrameNum = 0;
    float currentTime = 0;
    engine::Vector2 startAngles, currentAngles;    // when the last turn began, and now
    int lastIndex = -1;                            // the last turn; -1 before the first
    engine::Ref<engine::Transform> lookAtIKTarget; // while there is one, the angles don't count
    engine::Quaternion currentRotation, blendStartRotation;
    float blendWeight = 0;
    bool blend = false; // from one aim to another
};

} // namespace game
