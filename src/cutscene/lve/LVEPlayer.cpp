/*
 * Shows the emotions of a talking character through body poses, facial morphs and skin tints.
 * SetEmotion selects the emotion and a changed value from SetEmotionValue requests a draw, which
 * Update carries out once no blend is running. The drawn option starts a pose blend and a facial
 * blend, and Update advances both each time. Parameters hold the shown state and the target state,
 * and the target becomes the shown state when its blend ends. Init must supply the model first,
 * since the pose and face updates do nothing without it.
 */
#include "cutscene/lve/LVEPlayer.h"

#include "character/custom/HumanCustom.h"
#include "character/custom/HumanFacialAnimation.h"
#include "character/custom/HumanFacialList.h"
#include "character/model/ModelObject.h"
#include "core/math/EaseHelper.h"
#include "data/player/CharacterCustom.h"
#include "platform/animation/AnimationSystem.h"

#include <algorithm>
#include <cstdlib>

namespace game {
namespace {

// Each facial blend has this duration, so one UpdateFacial(kFacialTime) call completes a running
// blend at once.
constexpr float kFacialTime = 0.15f; // seconds
constexpr std::int32_t kNeutralFacial = 0;

} // namespace

// A skin area that an emotion tints. `tint`: the factor for each channel of the skin colour.
struct LVEPlayer::SkinAreaAccess {
    engine::Color (HumanCustom::*get)() const;
    void (HumanCustom::*set)(engine::Color color);
    LVEEmotionLotteryFlag flag;
    engine::Vector3 tint;
};
// The row index is also the index in _facialParam.colors, so both must keep the same order and
// size.
const LVEPlayer::SkinAreaAccess LVEPlayer::skinAreas[] = {
    {&HumanCustom::GetCheekColor, &HumanCustom::SetCheekColor, LVEEmotionLotteryFlag::ShyEnabled, {1, 0.8f, 0.8f}},
    {&HumanCustom::GetNoseColor, &HumanCustom::SetNoseColor, LVEEmotionLotteryFlag::ShyEnabled, {1, 0.85f, 0.85f}},
    {&HumanCustom::GetShyColor, &HumanCustom::SetShyColor, LVEEmotionLotteryFlag::ShyEnabled, {1, 0.9f, 0.9f}},
    {&HumanCustom::GetPaleColor, &HumanCustom::SetPaleColor, LVEEmotionLotteryFlag::PaleEnabled, {0.85f, 0.85f, 1}},
};

LVEPlayer::LVEPlayer() = default;
LVEPlayer::~LVEPlayer() = default;

// Takes the model's present colours and face values as the originals that later tints and
// adjustments start from, so it must run while the model has its own look. FindMorphs comes after
// the parameters are cleared, because it stores its result in them. Without a HumanCustom, poses
// and morphs still work, but colours and face values are left alone.
void LVEPlayer::Init(ModelObject& modelObject) {
    _modelObject = modelObject;
    _poseParam = {};
    _facialParam = {};
    FindMorphs();
    const HumanCustom* custom = modelObject.humanModelCustom.get();
    if (!custom)
        return;
    _facialParam.skinColor = custom->GetSkinColor();
    for (std::size_t i = 0; i < SkinAreaMax; ++i) {
        const auto get = skinAreas[i].get;
        const engine::Color color = (custom->*get)();
        _facialParam.colors[i] = {color, color, color};
    }
    const FaceModule& face = custom->faceModule;
    // AdjustFacial casts the index of an entry to HumanFacialCustomBit, so the order must match
    // that enum. The three zeros keep places 13 to 15 filled.
    _facialParam.originalCustom = {face.GetEyebrowShape(0),
                                   face.GetEyebrowShape(1),
                                   face.GetEyeHeight(),
                                   face.GetEyeDistance(),
                                   face.GetEyeWidthSize(),
                                   face.GetEyeHeightSize(),
                                   face.GetNosePosition(),
                                   face.GetNoseSize(),
                                   face.GetNoseShape(0),
                                   face.GetNoseShape(1),
                                   face.GetNoseShape(2),
                                   face.GetMouthPosition(),
                                   face.GetMouthWidthSize(),
                                   0,
                                   0,
                                   0,
                                   face.GetNpcEyebrow(),
                                   face.GetNpcEye(),
                                   face.GetNpcNose(),
                                   face.GetNpcMouth()};
}

// Loading the lists. Pointers to entries of the previous list must be cleared first.

void LVEPlayer::LoadPose(const engine::Asset* resource) { _lvePoseList.Load(resource); }

// The current animation points into the list. A running pose blend can still finish, because it
// works with copied names and times.
void LVEPlayer::LoadPoseAnimation(const engine::Asset* resource) {
    _poseParam.animationData = nullptr;
    _lvePoseAnimationList.Load(resource);
}

// Fades the old expression out completely while its list is still loaded, because SetMorph needs
// the old morph names and indices. Without this, its morphs would keep their weights on the model
// and nothing would refer to them any more.
void LVEPlayer::LoadFacial(const engine::Asset* resource) {
    UpdateFacial(kFacialTime); // completes the running change of expression
    ChangeFacial(nullptr);
    UpdateFacial(kFacialTime);
    // Needed when there is no model: the calls above then return early and leave the pointers set.
    _facialParam.facialData = _facialParam.blendFacialData = nullptr;
    _lveFacialList.Load(resource);
    FindMorphs();
}

void LVEPlayer::LoadEmotion(const engine::Asset* resource) {
    _emotionData = nullptr;
    _lotteryData = nullptr;
    _lveEmotionList.Load(resource);
}

// SetMorph uses one index for both the morph targets and morphNames, so this must run again
// whenever the model or the facial list changes.
void LVEPlayer::FindMorphs() {
    if (!_modelObject)
        return;
    const std::vector<std::string_view> names(_lveFacialList.morphNames.begin(), _lveFacialList.morphNames.end());
    _facialParam.morphs = CharacterCustom::GetMorphTargets(names, _modelObject->GetModel());
}

// Emotions

void LVEPlayer::SetEmotion(std::int32_t id) {
    if (_emotionData && _emotionData->id != id)
        _emotionValue = Lipsync::DefaultEmotionValue;
    _emotionData = _lveEmotionList.GetData(id);
    // The old option may belong to another emotion. Clearing it also makes the next draw skip the
    // chance to keep it.
    _lotteryData = nullptr;
}

void LVEPlayer::SetEmotionValue(std::int32_t value) {
    if (value == _emotionValue)
        return;
    _emotionValue = value;
    _updateEmotion = true;
}

void LVEPlayer::Update(float deltaTime) {
    if (!_modelObject)
        return;
    // Waits for both blends, since a new target would replace one that is only partly shown: its
    // pose would stay enabled and its morphs would not be faded out. Values set in the meantime
    // are not queued; the latest one counts.
    if (_updateEmotion && !_poseParam.blend && !_facialParam.blend) {
        DrawEmotion();
        if (_lotteryData)
            ShowEmotion(*_lotteryData);
        _updateEmotion = false;
    }
    UpdatePose(deltaTime);
    UpdateFacial(deltaTime);
}

void LVEPlayer::DrawEmotion() {
    if (!_emotionData)
        return;
    // A ratio of 0 never succeeds and 100 always does; with 30, the numbers 0 to 29 succeed.
    const auto draw = [this](std::int32_t ratio) { return UniformIntDistribution().Next(_random, 0, 99) < ratio; };
    // An option that is kept stays even if another one is now nearer to the emotion value.
    if (_lotteryData && draw(_lotteryData->persistentRatio))
        return;
    const auto& lotteries = _emotionData->lotteryDatas;
    // For the value 10 and options at -20, 5 and 40, the distances are 30, 5 and 30, so the second
    // is taken. On a tie the first in the list wins. If its occurrence draw fails, the previous
    // option remains.
    const auto nearest = std::ranges::min_element(lotteries, {}, [this](const LVEEmotionLotteryData& lottery) {
        return std::abs(lottery.emotionApproximation - _emotionValue);
    });
    if (nearest != lotteries.end() && draw(nearest->occurrenceRatio))
        _lotteryData = &*nearest;
}

// Sets the targets of the blends. The colours change together with the face, as UpdateFacial
// applies them.
void LVEPlayer::ShowEmotion(const LVEEmotionLotteryData& lottery) {
    ChangePose(_lvePoseAnimationList.GetData(lottery.animationId), 0);
    ChangeFacial(_lveFacialList.GetData(lottery.facialId));
    const engine::Color skin = _facialParam.skinColor;
    for (std::size_t i = 0; i < SkinAreaMax; ++i) {
        SkinColor& color = _facialParam.colors[i];
        const engine::Vector3 tint = skinAreas[i].tint;
        // The tint is applied to the skin colour, not to the area's own colour: a skin green of
        // 0.7 with the factor 0.8 gives 0.56. Alpha stays that of the area.
        color.blend = lottery.HasFlag(skinAreas[i].flag)
                          ? engine::Color{skin.r * tint.x, skin.g * tint.y, skin.b * tint.z, color.blend.a}
                          : color.original;
    }
}

// Body

void LVEPlayer::ChangePose(const LVEAnimationData* animation, std::size_t key) {
    // Also catches a loop start outside the keys; the current pose is then held.
    if (!animation || key >= animation->keys.size())
        return;
    const LVEAnimationKey& next = animation->keys[key];
    const LVEPoseData* pose = _lvePoseList.GetData(next.poseId);
    if (!pose)
        return;
    const bool isShown = pose->poseName == _poseParam.poseName;
    // Another animation that begins with the pose already shown is not started, and the current
    // one goes on.
    if (isShown && animation != _poseParam.animationData)
        return;
    _poseParam.animationData = animation;
    _poseParam.animationKey = key;
    _poseParam.animationWaitTime = next.waitTime;
    // Only the key and its wait time advance. Blending a pose with itself would end with
    // UpdatePose disabling it.
    if (isShown)
        return;
    _poseParam.blend = true;
    _poseParam.currentTime = 0;
    _poseParam.duration = next.duration;
    _poseParam.blendPoseName = pose->poseName;
    if (!pose->poseName.empty())
        _modelObject->GetAnimation().SetEnabled(pose->poseName, true);
}

// Alternates between two phases: holding a key until its wait time is over, and blending to the
// next pose. The wait time doesn't run during a blend.
void LVEPlayer::UpdatePose(float deltaTime) {
    PoseParam& pose = _poseParam;
    if (!pose.blend) {
        if (!pose.animationData)
            return;
        pose.animationWaitTime = std::max(pose.animationWaitTime - deltaTime, 0.f);
        if (pose.animationWaitTime > 0)
            return;
        // With 4 keys and a loop start of 2, the keys run 0, 1, 2, 3, 2, 3 and so on. If the loop
        // start is the last key itself, that pose is held.
        std::size_t next = pose.animationKey + 1;
        if (next >= pose.animationData->keys.size())
            next = static_cast<std::size_t>(pose.animationData->loopStartKey);
        if (next != pose.animationKey)
            ChangePose(pose.animationData, next);
        return;
    }
    pose.currentTime = std::min(pose.currentTime + deltaTime, pose.duration);
    // A duration of 0 shows the new pose in full at the first update and avoids a division by
    // zero.
    const float weight = pose.duration > 0 ? EaseHelper::CircEaseOut(pose.currentTime / pose.duration) : 1;
    AnimationSystem& animation = _modelObject->GetAnimation();
    if (!pose.poseName.empty())
        animation.SetWeight(pose.poseName, 1 - weight);
    if (!pose.blendPoseName.empty())
        animation.SetWeight(pose.blendPoseName, weight);
    if (pose.currentTime < pose.duration)
        return;
    pose.blend = false;
    if (!pose.poseName.empty())
        animation.SetEnabled(pose.poseName, false);
    // The next blend fades out the pose with this name.
    pose.poseName = pose.blendPoseName;
}

// Face

void LVEPlayer::ChangeFacial(const LVEFacialData* data) {
    FacialParam& facial = _facialParam;
    // Compares with the expression that was last completed, not with the target of a running
    // blend.
    if (!_modelObject || data == facial.facialData)
        return;
    facial.blend = true;
    facial.currentTime = 0;
    facial.duration = kFacialTime;
    facial.blendFacialData = data;
    // Start weights, parallel to data->morphIds. Blending from the morph's present weight avoids a
    // jump when the old expression uses it too.
    facial.morphWeights.clear();
    if (data)
        for (const std::int32_t morph : data->morphIds)
            facial.morphWeights.push_back(
                static_cast<std::int32_t>(facial.morphs[static_cast<std::size_t>(morph)].GetWeight()));
    if (_modelObject->humanFacialAnimation)
        _modelObject->humanFacialAnimation->SetEyeBlinkLoop(CanBlink(data));
}

// Returns false if the expression or one of its morphs doesn't allow blinking, for example because the eyes are closed.
bool LVEPlayer::CanBlink(const LVEFacialData* data) const {
    if (!data)
        return true;
    const HumanFacialList* list = _modelObject->humanFacialList.get();
    return data->IsEyeBlinkEnabled() && std::ranges::all_of(data->morphIds, [&](std::int32_t morph) {
               // A morph that the model's own list doesn't know does not prevent blinking.
               const HumanFacialData* own =
                   list ? list->GetByName(_lveFacialList.morphNames[static_cast<std::size_t>(morph)]) : nullptr;
               return !own || own->IsEyeBlinkEnabled();
           });
}

void LVEPlayer::UpdateFacial(float deltaTime) {
    FacialParam& facial = _facialParam;
    if (!_modelObject || !facial.blend)
        return;
    facial.currentTime = std::min(facial.currentTime + deltaTime, facial.duration);
    const float t = facial.currentTime / facial.duration;
    // For a morph used by both expressions, the new one decides the final value.
    if (const LVEFacialData* old = facial.facialData)
        for (std::size_t i = 0; i < old->morphIds.size(); ++i)
            SetMorph(old->morphIds[i], static_cast<float>(old->morphWeights[i]) * (1 - t), 1 - t);
    if (const LVEFacialData* next = facial.blendFacialData)
        for (std::size_t i = 0; i < next->morphIds.size(); ++i) {
            const auto from = static_cast<float>(facial.morphWeights[i]);
            // Overwrites what the old expression has just set. If a shared morph goes from 80 to
            // 40, at t = 0.5 the loop above writes 40 and this one 60.
            SetMorph(next->morphIds[i], from + (static_cast<float>(next->morphWeights[i]) - from) * t, t);
        }
    if (HumanCustom* custom = _modelObject->humanModelCustom.get())
        for (std::size_t i = 0; i < SkinAreaMax; ++i) {
            const auto set = skinAreas[i].set;
            (custom->*set)(engine::Lerp(facial.colors[i].shown, facial.colors[i].blend, t));
        }
    if (facial.currentTime < facial.duration)
        return;
    facial.blend = false;
    facial.facialData = facial.blendFacialData;
    // The next blend starts from these colours.
    for (SkinColor& color : facial.colors)
        color.shown = color.blend;
}

void LVEPlayer::SetMorph(std::int32_t morph, float weight, float adjust) {
    const auto index = static_cast<std::size_t>(morph);
    _facialParam.morphs[index].SetWeight(weight);
    AdjustFacialByName(_lveFacialList.morphNames[index], adjust);
}

void LVEPlayer::AdjustFacialByName(std::string_view morphName, float t) {
    if (_modelObject && _modelObject->humanFacialList)
        if (const HumanFacialData* data = _modelObject->humanFacialList->GetByName(morphName))
            AdjustFacial(*data, t);
}

// Fades the character's own face values out as a morph comes in, for the values the morph marks.
// At t = 0.25 an original 40 becomes 30, at 1 it is 0, and at 0 it is restored. Scaling the stored
// original rather than the current value keeps repeated calls from adding up.
void LVEPlayer::AdjustFacial(const HumanFacialData& humanFacialData, float t) {
    HumanCustom* custom = _modelObject->humanModelCustom.get();
    for (std::size_t i = 0; custom && i < _facialParam.originalCustom.size(); ++i) {
        const auto bit = static_cast<HumanFacialCustomBit>(i);
        if (humanFacialData.IsAdjust(bit))
            custom->SetFaceMorphValue(
                bit, static_cast<std::int32_t>(static_cast<float>(_facialParam.originalCustom[i]) * (1 - t)));
    }
}

LVELipsyncWeights LVEPlayer::GetLipsyncWeights() const {
    // The target's limits apply as soon as its blend starts. When fading to no expression, the old
    // limits last until the blend ends.
    const LVEFacialData* data = _facialParam.blendFacialData ? _facialParam.blendFacialData : _facialParam.facialData;
    return data ? data->lipsyncWeights : LVELipsyncWeights{27, 27, 27, 50};
}

// Returns body and face to neutral at once, without waiting for further updates. Dropping the
// animation first keeps UpdatePose from moving on to another key.
void LVEPlayer::Reset() {
    _emotionData = nullptr;
    _lotteryData = nullptr;
    _poseParam.animationData = nullptr;
    if (!_modelObject)
        return;
    // Completes the running blend, so that only one pose is left to remove.
    if (_poseParam.blend)
        UpdatePose(_poseParam.duration);
    // A blend to no pose that is already at its end: UpdatePose(0) gives the shown pose the weight
    // 0 and disables it.
    _poseParam.blend = true;
    _poseParam.blendPoseName.clear();
    _poseParam.currentTime = _poseParam.duration;
    UpdatePose(0);

    // Makes a half-shown expression the current one, so the blend to the neutral face fades out
    // its morphs too.
    UpdateFacial(kFacialTime);
    // The targets must be set before the last UpdateFacial, which applies them.
    for (SkinColor& color : _facialParam.colors)
        color.blend = color.original;
    ChangeFacial(_lveFacialList.GetData(kNeutralFacial));
    UpdateFacial(kFacialTime);
}

} // namespace game
