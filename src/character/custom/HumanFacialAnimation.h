#pragma once

#include "platform/model/Shape.h"

#include <cstdint>
#include <vector>

namespace game {

class ModelObject;

// What a face does by itself: it blinks, and its mouth moves while it talks. Call both updates once a frame.
class HumanFacialAnimation {
public:
    static constexpr float BlinkDuration = 0.15f;
    static constexpr float LipSyncDuration = 1 / 3.f;

    void Init(ModelObject& modelObject); // again after the face's mesh was changed

    void SetEyeBlinkEnabled(bool enabled) { _eyeBlinkEnabled = enabled; } // off at first
    bool IsEyeBlinkEnabled() const { return _eyeBlinkEnabled; }
    void SetEyeBlinkLoop(bool loop); // false: a blink that has begun ends, and no other follows
    void UpdateEyeBlink(float deltaTime);

    void SetLipSyncCount(std::int32_t count) { _lipSyncCount = count; } // how often the mouth still opens
    void UpdateLipSync(float deltaTime);

    // Values go from 0 to 100. A face without the morph ignores them, and returns 0.
    float GetLeftEyeClose() const { return _morphs[LeftEyeClose].GetWeight(); }
    float GetRightEyeClose() const { return _morphs[RightEyeClose].GetWeight(); }
    float GetMouthClose() const { return _morphs[MouthClose].GetWeight(); }
    void SetMouthClose(float value) { _morphs[MouthClose].SetWeight(value); }
    void ResetFace(); // takes away all expressions

private:
    enum MorphType { LeftEyeClose, RightEyeClose, MouthClose };
    enum class EyeBlinkState { Start, Wait, Update, Complete };

    void SetEyeClose(float value);

    ModelObject* _modelObject = nullptr;
    std::vector<MorphTarget> _morphs; // by MorphType
    EyeBlinkState _eyeBlinkState = EyeBlinkState::Start;
    float _eyeBlinkTime = 0; // seconds that are left to wait, or since the blink began
    bool _eyeBlinkEnabled = false, _eyeBlinkLoop = true;
    std::int32_t _lipSyncCount = 0;
    float _lipSyncTime = 0;
};

} // namespace game
