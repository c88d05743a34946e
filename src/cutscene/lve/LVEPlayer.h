#pragma once

#include "core/sound/Lipsync.h"
#include "cutscene/lve/LVELists.h"
#include "engine/math/Vector.h"
#include "engine/scene/Object.h"
#include "platform/math/RandomEngine.h"

#include <array>
#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

namespace game {

class ModelObject;
class MorphTarget;
struct HumanFacialData;

// Animates a human character while it talks. The script sets an emotion, and each spoken line sets its strength: a
// random pose or sequence of poses, and a facial expression, are chosen accordingly and blended in.
//
//   player.Init(modelObject);
//   player.LoadPose(asset); // also LoadPoseAnimation, LoadFacial and LoadEmotion
//   player.SetEmotion(12);
//   player.SetEmotionValue(40);
//   player.Update(deltaTime); // once a frame
class LVEPlayer {
public:
    LVEPlayer();
    ~LVEPlayer();
    LVEPlayer(const LVEPlayer&) = delete;

    void Init(ModelObject& modelObject); // stores the model's face as the neutral one
    void LoadPose(const engine::Asset* resource);
    void LoadPoseAnimation(const engine::Asset* resource);
    void LoadFacial(const engine::Asset* resource);
    void LoadEmotion(const engine::Asset* resource);

    void Update(float deltaTime);
    void SetEmotion(std::int32_t id);
    void SetEmotionValue(std::int32_t value);
    void Stop() { _updateEmotion = false; } // stops choosing new poses
    void Reset();                           // clears pose and expression

    LVELipsyncWeights GetLipsyncWeights() const; // of the current expression
    // Removes the influence of the face's custom shape on a morph; `t` is the fraction to remove, from 0 to 1.
    void AdjustFacialByName(std::string_view morphName, float t);

private:
    enum SkinArea : std::size_t { Cheek, Nose, Shy, Pale, SkinAreaMax };
    struct SkinAreaAccess;
    static const SkinAreaAccess skinAreas[];

    struct PoseParam {
        bool blend = false;
        float duration = 0, currentTime = 0;
        std::string poseName, blendPoseName; // current and next pose; empty if there is none
        const LVEAnimationData* animationData = nullptr;
        std::size_t animationKey = 0;
        float animationWaitTime = 0;
    };
    struct SkinColor {
        engine::Color original, shown, blend;
    };
    struct FacialParam {
        bool blend = false;
        float duration = 0, currentTime = 0;
        const LVEFacialData *facialData = nullptr, *blendFacialData = nullptr;
        std::vector<MorphTarget> morphs;        // in the order of the names in the list of expressions
        std::vector<std::int32_t> morphWeights; // weights of the morphs in blendFacialData when the blend started
        engine::Color skinColor;
        std::array<SkinColor, SkinAreaMax> colors;
        std::array<std::int32_t, 20> originalCustom{}; // by HumanFacialCustomBit
    };

    void FindMorphs();
    void DrawEmotion();
    void ShowEmotion(const LVEEmotionLotteryData& lottery);
    void ChangePose(const LVEAnimationData* animation, std::size_t key);
    void UpdatePose(float deltaTime);
    void ChangeFacial(const LVEFacialData* data);
    bool CanBlink(const LVEFacialData* data) const;
    void UpdateFacial(float deltaTime);
    void SetMorph(std::int32_t morph, float weight, float adjust);
    void AdjustFacial(const HumanFacialData& humanFacialData, float t);

    std::int32_t _emotionValue = Lipsync::DefaultEmotionValue;
    bool _updateEmotion = false;
    engine::Ref<ModelObject> _modelObject;
    PoseParam _poseParam;
    FacialParam _facialParam;
    const LVEEmotionData* _emotionData = nullptr;        // the emotion set by the script
    const LVEEmotionLotteryData* _lotteryData = nullptr; // the last random choice
    LVEPoseList _lvePoseList;
    LVEAnimationList _lvePoseAnimationList;
    LVEFacialList _lveFacialList;
    LVEEmotionList _lveEmotionList;
    Xorshift _random; // same seed for all characters
};

} // namespace game
