/*
 * Stages what is seen and heard while fishing: the leader's animations, the rod, water effects,
 * camera, sounds, the partner and the model of the catch. The constructor turns the leader to the
 * water and requests the models; the caller then plays the phases in order, and some leave state
 * for later ones. CreateFishedAvatar fills _fishedAvatar, which the result cut-in dereferences,
 * and UpdateFight moves _currentFishPos, where PlayFishedOut shows its effect. PlayGlobalMotion
 * plays an animation of the leader, sends it as a chat command and records the group that
 * IsMotionOver and the destructor look at. The partner is optional, so _yome may be null.
 */
#include "field/fishing/FishingStage.h"

#include "camera/CameraManager.h"
#include "camera/CameraTalkType.h"
#include "character/model/ModelObject.h"
#include "character/runtime/Character.h"
#include "character/runtime/CharacterManager.h"
#include "character/runtime/CharacterTouchArea.h"
#include "core/const/AnimationGroupConstant.h"
#include "core/const/ContentConstants.h"
#include "core/const/GameConstant.h"
#include "core/const/SoundConstant.h"
#include "core/const/msgno/FishingMsgNo.h"
#include "core/sound/SoundManager.h"
#include "data/master/activity/MasterFishingData.h"
#include "data/text/FieldMessageResource.h"
#include "data/text/TextUtil.h"
#include "engine/app/Random.h"
#include "engine/app/Time.h"
#include "field/FieldMain.h"
#include "net/NetworkCommandBuffer.h"
#include "ui/chat/UILogWindowController.h"

#include <algorithm>
#include <cmath>
#include <cstdio>
#include <numbers>
#include <utility>

namespace game {
namespace {

using engine::Quaternion;
using engine::Vector3;
using FishingMotion = AnimationGroupConstant;

constexpr float kFightCameraTime = 0.6f; // seconds
// Must stay 1 as long as _partnerWay holds the whole distance: the steps add up to this time, so a
// value of 2 would carry the partner twice as far as the chosen spot.
constexpr float kPartnerWalkTime = 1;

// The cast drops fractions of a millimetre, so 799.9 counts as 799 and is still Medium. The
// default case stands for ExtraLarge.
std::int32_t GetHitSuccessAnimGroupIdByFishSize(float fishSize) {
    switch (FishingUtil::CalcSizeRank(static_cast<std::int32_t>(fishSize))) {
        case FishingUtil::FishSizeRank::Small:
            return FishingMotion::ANIM_FISH_HIT_SUC_LOOP_S;
        case FishingUtil::FishSizeRank::Medium:
            return FishingMotion::ANIM_FISH_HIT_SUC_LOOP1;
        case FishingUtil::FishSizeRank::Large:
            return FishingMotion::ANIM_FISH_HIT_SUC_LOOP_L;
        default:
            return FishingMotion::ANIM_FISH_HIT_SUC_LOOP_XL;
    }
}

} // namespace

FishingStage::FishingStage(const FieldContext& fieldContext, CharacterPtr partner, const FishingData& place)
    : ActivityStage(fieldContext, std::move(partner)), _waterTouchPos(place.waterPosition) {
    // The base class has taken over the partner by now, so the body uses _yome instead of the
    // moved-from parameter.
    _leader->SetNextRotation(GetLevelWay(_leader->GetPosition(), _waterTouchPos));
    if (_yome)
        PlacePartner();
    _rodAvatar = AddThing(CoordinateConstant::COORDINATE_FISHING_ROD);
    // Places without water load no effects, which also mutes the sounds that depend on HasEffects.
    if (place.waterEffectType == FishingWaterEffectType::Water)
        LoadEffects("effects/field_fish_water_", WaterEffectMax);
}

FishingStage::~FishingStage() {
    StopFightSound();
    RemoveThing(_rodAvatar);
    RemoveThing(_fishedAvatar);
    // A group of 0 means that no animation was sent, so there is none to replace with idle. The
    // leader may already be gone when the stage is destroyed, hence the check.
    if (_motionGroupId != 0 && !Character::IsNullOrDestroy(_leader))
        PlayGlobalMotion(FishingMotion::ANIM_COMMON_IDLE);
    if (!Character::IsNullOrDestroy(_yome))
        _yome->SetIdle();
    CameraManager::CameraToNormal();
}

// Places the partner to the right of the leader, out of reach of the rod.
void FishingStage::PlacePartner() {
    constexpr float near = 0.05f;
    const Vector3 water = GetLevelWay(_leader->GetPosition(), _waterTouchPos);
    // The offset is relative to the leader's view of the water: one unit to the right and 0.2
    // back.
    const Vector3 spot = _leader->GetPosition() + Quaternion::LookRotation(water) * Vector3{1, 0, -0.2f};
    _partnerWay = spot - _yome->GetPosition();
    // A partner who already stands within 0.05 units only turns. _partnerWalkTime then stays 0,
    // which makes UpdatePartnerWalk do nothing.
    if (Length(_partnerWay) <= near)
        return LookAtLeader();
    _partnerWalkTime = kPartnerWalkTime;
}

void FishingStage::UpdatePartnerWalk(float deltaTime) {
    // This also covers fishing without a partner: PlacePartner never ran, the time is 0, and _yome
    // isn't touched.
    if (_partnerWalkTime <= 0)
        return;
    // The time still has its exact initial value only before the first step, so the comparison of
    // floats is reliable and marks the start of the walk.
    if (_partnerWalkTime == kPartnerWalkTime) {
        _yome->PlayEmotion(FishingMotion::ANIM_COMMON_WALK);
        _yome->SetNextRotation(_partnerWay);
    }
    // The last step is cut to the time that is left, so the partner stops on the spot. With 0.3
    // seconds left and a frame of 0.5, the step is 0.3.
    const float step = std::min(deltaTime, _partnerWalkTime);
    _partnerWalkTime -= step;
    _yome->SetPosition(_yome->GetPosition() + _partnerWay * step);
    if (_partnerWalkTime > 0)
        return;
    _yome->SetIdle();
    LookAtLeader();
}

void FishingStage::LookAtLeader() const {
    _yome->SetNextRotation(GetLevelWay(_yome->GetPosition(), _leader->GetPosition()));
}

bool FishingStage::IsReady() const { return IsLoaded(*_rodAvatar) && AreEffectsReady(); }

void FishingStage::ShowRod() {
    HoldInHand(*_rodAvatar);
    _rodAvatar->SetScale(1);
}

void FishingStage::PlayRod(std::string_view animation) const { _rodAvatar->PlayAnimationByName(animation); }

// Animations visible to other players

void FishingStage::PlayGlobalMotion(std::int32_t groupId) {
    // The leader's own animation is started directly; the chat command below carries the same
    // group ID to the other players.
    _leader->PlayFishing(groupId);
    _motionGroupId = groupId;
    _isMotionNew = true;
    SendChat(std::string(GameConstant::FishingMotionCommand) + ' ' + std::to_string(groupId));
}

bool FishingStage::IsMotionOver() {
    // The loop after a failure never ends by itself. It counts as over from the second call on, or
    // a caller waiting for its end would wait forever.
    const bool hasEnd = _motionGroupId != FishingMotion::ANIM_FISH_FALSE_LOOP;
    // The exchange comes first so that it runs on each call. It makes the first call after
    // PlayGlobalMotion return false, because the leader isn't in the new animation yet and would
    // seem to have finished it.
    return !std::exchange(_isMotionNew, false) && !(hasEnd && _leader->IsMotion(_motionGroupId));
}

void FishingStage::SendChat(std::string text, std::int32_t targetId) const {
    _fieldContext.sendBuffer->SendChat(ChatType::Say, std::move(text), targetId);
}
void FishingStage::SendSelfChat(const std::string& text) const {
    _fieldContext.uiLogWindowController->AddMessage({.msg = text, .speakType = ChatType::Say});
}

void FishingStage::SendFishSizeChat(const std::string& fishName, std::int32_t mm,
                                    FishingUtil::FishSpeciesSizeRank mark) const {
    // Sizes without a silver or gold mark aren't announced.
    if (mark == FishingUtil::FishSpeciesSizeRank::Normal)
        return;
    const FieldMessageResource& messages = *_fieldContext.messageResource;
    const std::string text =
        TextUtil::Replace(messages.fishingMessage.GetMessage(mark == FishingUtil::FishSpeciesSizeRank::Gold
                                                                 ? FishingMsgNo::FISHING_CHAT_GOLD
                                                                 : FishingMsgNo::FISHING_CHAT_SILVER),
                          fishName, FishingUtil::Sizemm(mm, messages.fishingDictionaryMessage));
    SendChat(text);
    SendSelfChat(text);
}

// Cast

void FishingStage::PlayCast() {
    // Passing the remaining time completes the walk in a single step, so the partner is in place
    // before the camera moves.
    UpdatePartnerWalk(_partnerWalkTime);
    char yaw[32];
    // Seven significant digits with sign and exponent fit easily into the 32 bytes. The rotation
    // is sent before the motion, so the command to turn precedes the cast.
    std::snprintf(yaw, sizeof yaw, " %.7g", static_cast<double>(_leader->GetRotationY()));
    SendChat(std::string(GameConstant::RotationCommand) + yaw);
    PlayGlobalMotion(FishingMotion::ANIM_FISH_START);
    _leader->AddNextPlayMotionGroupId(FishingMotion::ANIM_FISH_LOOP); // other players' clients add it automatically
    PlayRod("cast");
    SoundManager::PlaySE(SoundConstant::SE_FISHING_CASTING);
    CameraManager::CameraToFight(kFightCameraTime, CameraTalkType::FishingWait, *_leader, _waterTouchPos);
}

void FishingStage::PlayTouchWater() {
    PlayRod("wait");
    if (HasEffects())
        SoundManager::PlaySE(SoundConstant::SE_FISHING_TOUCHDOWN);
    PlayEffect(TouchWater, _waterTouchPos);
    PlayEffect(WaitHit, _waterTouchPos);
}

void FishingStage::PlayReelIn() {
    PlayGlobalMotion(FishingMotion::ANIM_FISH_END);
    PlayRod("end");
}

void FishingStage::CreateFishedAvatar(const FishResultCalculator& bite) {
    const bool isFish = bite.rewardType == FishResultCalculator::RewardType::Fish;
    // Other reward types leave _fishedAvatar null, which IsFishedAvatarReady accepts as nothing to
    // wait for.
    if (!isFish && bite.rewardType != FishResultCalculator::RewardType::Treasure)
        return;
    _fishedAvatar = AddThing(bite.avatarId);
    if (isFish) {
        _fishedAvatar->SetField();
        _fishedAvatar->PlayFishing(FishingMotion::ANIM_FISH_LAND_LOOP);
    }
}

void FishingStage::PlayFight() {
    StopEffect(WaitHit);
    PlayEffect(Fight, _waterTouchPos);
    UpdateFishFightingSound();
    PlayGlobalMotion(FishingMotion::ANIM_FISH_HIT_LOOP);
    PlayRod("hit");
    CameraManager::CameraToFight(kFightCameraTime, CameraTalkType::FishingFight, *_leader, _waterTouchPos);
}

// Repeats the sound of the fighting fish.
void FishingStage::UpdateFishFightingSound() {
    // Starts the sound again only once the previous track has ended, so calling this every frame
    // doesn't stack sounds.
    if (HasEffects() && !SoundManager::IsActiveTrack(_fightSoundId))
        _fightSoundId = SoundManager::PlaySE(SoundConstant::SE_FISHING_BATTLE);
}
void FishingStage::StopFightSound() {
    // The ID is reset along with the stop, so a second call, for example from the destructor, does
    // nothing.
    if (_fightSoundId != 0)
        SoundManager::StopTrack(std::exchange(_fightSoundId, 0));
}

void FishingStage::UpdateFight(float elapsedTime, float fishSize) {
    UpdateFishFightingSound();
    // The cheer is started again whenever the previous emotion has run out.
    if (_yome && !_yome->IsEmotion())
        _yome->PlayEmotion(FishingMotion::ANIM_EMOTION_CHEER);
    // Haste stays at 0.5 until 4.5 seconds have passed and reaches 2 at 6 seconds. Strength is 0.5
    // up to 500 mm and 2 from 2000 mm.
    const float haste = std::clamp(elapsedTime - 4, 0.5f, 2.f), strength = std::clamp(fishSize / 1000, 0.5f, 2.f);
    // After 5 seconds with a fish of 1200 mm, haste is 1 and strength 1.2, so the speed is 3.6
    // units per second. The product can't exceed 2 * 2 * 3 = 12, but it can fall to 0.75, which
    // the lower limit raises to 2.5.
    const float speed = std::clamp(haste * strength * 3, 2.5f, 12.f), step = speed * engine::Time::GetDelta();
    const float angle = engine::Random::Range(0.f, 2 * std::numbers::pi_v<float>);
    // A step in a random direction plus 30 percent of the previous move, so the fish darts about
    // but keeps some momentum.
    _prevFishMoveVec = Vector3{step * std::cos(angle), 0, step * std::sin(angle)} + _prevFishMoveVec * 0.3f;
    _currentFishPos += _prevFishMoveVec;
    // Keep the fish near the line: no further away than it moves in a second.
    if (const float distance = Length(_currentFishPos); distance > speed)
        _currentFishPos *= speed / distance;
    MoveEffect(Fight, _waterTouchPos + _currentFishPos);
}

// Call this only with a partner, since _yome is dereferenced.
void FishingStage::PlayCheer() const { _fieldContext.field->CreateHeartEffect(*_yome); }

void FishingStage::PlayFishedOut() {
    StopFightSound();
    PlayGlobalMotion(FishingMotion::ANIM_FISH_HIT_SUC);
    PlayRod("land");
    StopEffect(Fight);
    // Uses the last position from UpdateFight, so the splash appears where the fish was fighting.
    PlayEffect(HitSuc, _waterTouchPos + _currentFishPos);
}

void FishingStage::PlayFishedFail() {
    StopFightSound();
    // Both effects are stopped because the attempt can fail while waiting for the strike or during
    // the fight.
    StopEffect(WaitHit);
    StopEffect(Fight);
    PlayGlobalMotion(FishingMotion::ANIM_FISH_FALSE_LOOP);
}

// Result

bool FishingStage::IsFishedAvatarReady() const { return !_fishedAvatar || IsLoaded(*_fishedAvatar); }

void FishingStage::PlayResultCutIn(const FishResultCalculator& result, float fishSize) {
    using Rank = FishingUtil::FishSizeRank;
    HideOthers();
    const bool isFish = result.rewardType == FishResultCalculator::RewardType::Fish;
    if (result.rewardType == FishResultCalculator::RewardType::Empty)
        PlayGlobalMotion(FishingMotion::ANIM_FISH_FALSE_LOOP);
    // Only a fish or a treasure has a model to present. For an empty result the cut-in ends with
    // the failure animation.
    if (!isFish && result.rewardType != FishResultCalculator::RewardType::Treasure)
        return;
    // The rank selects camera and placement, while the leader's animation follows from fishSize,
    // so both arguments must describe the same catch. A treasure is shown like a small fish.
    const Rank rank = isFish ? result.sizeRank : Rank::Small;
    PlayGlobalMotion(isFish ? GetHitSuccessAnimGroupIdByFishSize(fishSize) : FishingMotion::ANIM_FISH_HIT_SUC_LOOP2);
    if (rank == Rank::ExtraLarge)
        _leader->SetRotation(_leader->GetRotation() * Quaternion::Euler({0, 180, 0}));
    CameraManager::CameraToTalk(0,
                                rank == Rank::ExtraLarge ? CameraTalkType::FishingExtraLarge
                                : rank == Rank::Large    ? CameraTalkType::FishingLarge
                                                         : CameraTalkType::FishingSmall,
                                *_leader);
    // Both branches dereference _fishedAvatar, so CreateFishedAvatar must have run with the same
    // kind of reward.
    if (isFish)
        ShowFishAvatar(result, fishSize);
    else
        ShowTreasureAvatar();
    _rodAvatar->SetActiveModel(false);
    if (_yome)
        _yome->PlayEmotion(FishingMotion::ANIM_EMOTION_HAPPY);
}

void FishingStage::ShowFishAvatar(const FishResultCalculator& result, float fishSize) const {
    // The model is scaled relative to its base size: 600 mm with a base of 400 gives 1.5. Without
    // a base size it keeps its own scale.
    const float scale = result.fishSizeBase > 0 ? fishSize / static_cast<float>(result.fishSizeBase) : 1;
    HoldInHand(*_fishedAvatar);
    if (result.sizeRank == FishingUtil::FishSizeRank::ExtraLarge) { // too large to be held
        // Replaces the attachment to the hand. The position is now relative to the leader and its
        // offsets grow with the fish: a scale of 2 gives 0.75, 0.25 and 1.
        _fishedAvatar->GetTransform().SetParent(&_leader->GetTransform(), false);
        _fishedAvatar->SetPosition({3 * scale / 8, scale / 8, 1});
    }
    _fishedAvatar->SetScale(scale);
    // Comes last because the partner looks at the fish's final position.
    if (_yome)
        _yome->SetNextRotation(GetLevelWay(_yome->GetPosition(), _fishedAvatar->GetTransform().GetPosition()));
}

void FishingStage::ShowTreasureAvatar() const {
    HoldInHand(*_fishedAvatar);
    _fishedAvatar->SetScale(1);
}

void FishingStage::UpdatePartnerFishingSuccessMotion() const {
    if (_yome && !_yome->IsEmotion())
        _yome->PlayEmotion(FishingMotion::ANIM_EMOTION_HAPPY);
}

// Hooking other characters

FishingStage::CharacterPtr FishingStage::GetTouchedCharacter(engine::Vector2 point) const {
    for (const CharacterPtr& character : _fieldContext.characterManager->characters) {
        // The rod and the catch are in the same character list, so they must be skipped along with
        // the leader. The partner isn't skipped.
        if (character == _leader || character == _rodAvatar || character == _fishedAvatar)
            continue;
        // The hips are the centre of the visible body; until the model is ready, the character's
        // position has to do.
        const Vector3 center =
            character->IsModelReady() ? character->modelObject->GetHipsPosition() : character->GetPosition();
        if (CharacterTouchArea::IsTouched(center, point))
            return character;
    }
    return nullptr;
}

bool FishingStage::Hook(Character& character) const {
    constexpr float chance = 10; // probability of hooking another player, in percent
    const Message& texts = _fieldContext.messageResource->fishingMessage;
    if (character.IsPerson()) {
        // Draws above 10 fail, so about nine in ten attempts on another player hook nobody.
        // Non-player characters skip this draw and are always hooked.
        if (engine::Random::Range(0.f, 100.f) > chance)
            return false;
        // This message is addressed to the hooked player and names the leader; the one below goes
        // to the own log and names the hooked character.
        SendChat(TextUtil::Replace(texts.GetMessage(FishingMsgNo::FISHED_CHARACTER), _leader->GetDisplayName()),
                 character.NetworkId());
    } else if (character.IsNonPlayer()) {
        character.PlayEmotion(FishingMotion::ANIM_EMOTION_WEEP);
    } else {
        return false;
    }
    SendSelfChat(TextUtil::Replace(texts.GetMessage(FishingMsgNo::FISH_CHARACTER), character.GetDisplayName()));
    return true;
}

} // namespace game
