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

// Lets a human act out what it says. The script chooses a feeling, and each spoken line says how strong that is: that
// draws a pose, or some that follow each other, and an expression. Both come gradually.
//
//     player.Init(modelObject);
//     player.LoadPose(asset); // and the three others
//     player.SetEmotion(12);
//     player.SetEmotionValue(40);
//     player.Update(deltaTime); // once a frame
class LVEPlayer {
public:
    LVEPlayer();
    ~LVEPlayer();
    LVEPlayer(const LVEPlayer&) = delete;

    void Init(ModelObject& modelObject); // its face is the one to come back to
    void LoadPose(const engine::Asset* resource);
    void LoadPoseAnimation(const engine::Asset* resource);
    void LoadFacial(const engine::Asset* resource);
    void LoadEmotion(const engine::Asset* resource);

    void Update(float deltaTime);
    void SetEmotion(std::int32_t id);
    void SetEmotionValue(std::int32_t value);
    void Stop() { _updateEmotion = false; } // nothing new is drawn
    void Reset();                           // no pose and no expression

    LVELipsyncWeights GetLipsyncWeights() const; // of the expression
    // Takes back what the face's shape would do to a morph, as far as `t` says: 0 for not at all, 1 for all of it.
    void AdjustFacialByName(std::string_view morphName, float t);

private:
    enum SkinArea : std::size_t { Cheek, Nose, Shy, Pale, SkinAreaMax };
    struct SkinAreaAccess;
    static const SkinAreaAccess skinAreas[];

    struct PoseParam {
        bool blend = false;
        float duration = 0, currentTime = 0;
        std::string poseName, blendPoseName; // the one that is seen, and the one that comes; empty for none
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
        std::vector<MorphTarget> morphs;        // by the list's names
        std::vector<std::int32_t> morphWeights; // where those that come began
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
    const LVEEmotionData* _emotionData = nullptr;        // what the script chose
    const LVEEmotionLotteryData* _lotteryData = nullptr; // what was drawn last
    LVEPoseList _lvePoseList;
    LVEAnimationList _lvePoseAnimationList;
    LVEFacialList _lveFacialList;
    LVEEmotionList _lveEmotionList;
    Xorshift _random; // with the same seed for everybody
};

} // namespace game
