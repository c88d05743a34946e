#pragma once

#include "engine/math/Matrix.h"
#include "engine/scene/Object.h"

#include <array>
#include <cstddef>

namespace engine {
class Transform;
}

namespace game {

// A head rotation.
struct CutsceneLookAtIKKeyFrame {
    float time = 0, duration = 0; // seconds: start time and duration
    engine::Vector2 rotation;     // degrees around the horizontal and the vertical axis
};

// The view direction of a character in a cutscene: a target, or keyframed angles.
struct CutsceneLookAtIKContext {
    static constexpr std::size_t KeyFrameMax = 10;

    void Add(const CutsceneLookAtIKKeyFrame& keyFrame) { // ignored after the tenth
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
    engine::Vector2 startAngles, currentAngles;    // when keyframe `lastIndex` started, and now
    int lastIndex = -1;                            // the last keyframe that has started; -1 before the first
    engine::Ref<engine::Transform> lookAtIKTarget; // if set, the angles are ignored
    engine::Quaternion currentRotation, blendStartRotation;
    float blendWeight = 0;
    bool blend = false; // blending to a new target
};

} // namespace game
