#pragma once

#include "platform/model/Shape.h"

#include <cstdint>
#include <vector>

namespace game {

class ModelObject;

// Animates a face automatically: blinking, and lip sync during speech. Call both updates once a frame.
class HumanFacialAnimation {
public:
    static constexpr float BlinkDuration = 0.15f;
    static constexpr float LipSyncDuration = 1 / 3.f;

    void Init(ModelObject& modelObject); // call this again after changing the face's mesh

    void SetEyeBlinkEnabled(bool enabled) { _eyeBlinkEnabled = enabled; } // off by default
    bool IsEyeBlinkEnabled() const { return _eyeBlinkEnabled; }
    void SetEyeBlinkLoop(bool loop); // false: the current blink finishes, and is the last one
    void UpdateEyeBlink(float deltaTime);

    void SetLipSyncCount(std::int32_t count) { _lipSyncCount = count; } // number of remaining mouth movements
    void UpdateLipSync(float deltaTime);

    // Values from 0 to 100. If the face lacks the morph, setters have no effect and getters return 0.
    float GetLeftEyeClose() const { return _morphs[LeftEyeClose].GetWeight(); }
    float GetRightEyeClose() const { return _morphs[RightEyeClose].GetWeight(); }
    float GetMouthClose() const { return _morphs[MouthClose].GetWeight(); }
    void SetMouthClose(float value) { _morphs[MouthClose].SetWeight(value); }
    void ResetFace(); // removes all expressions

private:
    enum MorphType { LeftEyeClose, RightEyeClose, MouthClose };
    enum class EyeBlinkState { Start, Wait, Update, Complete };

    void SetEyeClose(float value);

    ModelObject* _modelObject = nullptr;
    std::vector<MorphTarget> _morphs; // by MorphType
    EyeBlinkState _eyeBlinkState = EyeBlinkState::Start;
    float _eyeBlinkTime = 0; // seconds until the next blink, or since the current one began
    bool _eyeBlinkEnabled = false, _eyeBlinkLoop = true;
    std::int32_t _lipSyncCount = 0;
    float _lipSyncTime = 0;
};

} // namespace game
