/*
 * Chooses and plays the animations of a character as a state machine. SetNextMotion records a
 * request; UpdateAnimation notices it, or the end of the current clip, and ChangeMotion carries it
 * out. kMotionRules gives the ordinary states their animation group and the state that follows,
 * while emotions, action events and fishing bring their own group. UpdateAnimationEvent applies
 * the timed events that ChangeMotion has selected for the motion. These three update steps need a
 * character whose GetAnimation() is not null.
 */
#include "character/animation/AnimationBlendList.h"
#include "character/animation/AnimationEventList.h"
#include "character/animation/AnimationPlayableGraph.h"
#include "character/custom/HumanFacialAnimation.h"
#include "character/model/ModelObject.h"
#include "character/runtime/Character.h"
#include "character/runtime/CharacterFootEffect.h"
#include "core/const/AnimationGroupConstant.h"
#include "core/sound/SoundManager.h"
#include "platform/animation/AnimationGroupList.h"

#include <cmath>
#include <utility>

namespace game {
namespace {

using Group = AnimationGroupConstant;
using MotionState = CharacterMotionStateType;

struct MotionRule {
    std::int32_t groupId;
    MotionState follower; // next state
    bool isCut = false;   // starts without a cross-fade
};

// The rows must be in the order of CharacterMotionStateType, because FindRule uses the state as
// the index. A looping state is its own follower: ANIM_COMMON_SIT_START leads to SitLoop, whose
// row leads to SitLoop again until another state is requested.
constexpr MotionRule kMotionRules[] = {
    {Group::ANIM_COMMON_IDLE, MotionState::Idle},
    {Group::ANIM_COMMON_WALK, MotionState::Walk},
    {Group::ANIM_COMMON_RUN, MotionState::Run},
    {Group::ANIM_COMMON_DASH, MotionState::Dash},
    {Group::ANIM_COMMON_SIT_START, MotionState::SitLoop},
    {Group::ANIM_COMMON_SIT_LOOP, MotionState::SitLoop},
    {Group::ANIM_COMMON_SIT_END, MotionState::Idle},
    {Group::ANIM_BATTLE_IDLE, MotionState::IdleBattle},
    {Group::ANIM_BATTLE_RUN, MotionState::RunBattle},
    {Group::ANIM_BATTLE_STEP_BACK, MotionState::IdleBattle, true},
    {Group::ANIM_BATTLE_STEP_RIGHT, MotionState::IdleBattle},
    {Group::ANIM_BATTLE_STEP_LEFT, MotionState::IdleBattle},
    {Group::ANIM_BATTLE_DAMAGE, MotionState::IdleBattle, true},
    {Group::ANIM_BATTLE_DAMAGE_BIG, MotionState::IdleBattle, true},
    {Group::ANIM_BATTLE_DEFENSE_START, MotionState::DefenseLoop, true},
    {Group::ANIM_BATTLE_DEFENSE_LOOP, MotionState::DefenseLoop},
    {Group::ANIM_BATTLE_DEFENSE_SUCCESS, MotionState::DefenseLoop},
    {Group::ANIM_BATTLE_DEFENSE_END, MotionState::IdleBattle},
    {Group::ANIM_BATTLE_AVOID_START, MotionState::AvoidLoop, true},
    {Group::ANIM_BATTLE_AVOID_LOOP, MotionState::AvoidLoop},
    {Group::ANIM_BATTLE_AVOID_SUCCESS, MotionState::AvoidLoop},
    {Group::ANIM_BATTLE_AVOID_END, MotionState::IdleBattle},
    {Group::ANIM_BATTLE_DEAD, MotionState::DeadLoop},
    {Group::ANIM_BATTLE_DEAD_LOOP, MotionState::DeadLoop},
    {Group::ANIM_BATTLE_DEAD_END, MotionState::IdleBattle},
    {Group::ANIM_BATTLE_ATTACK, MotionState::IdleBattle, true},
    {Group::ANIM_BATTLE_ARIA_START, MotionState::AriaLoop, true},
    {Group::ANIM_BATTLE_ARIA_LOOP, MotionState::AriaLoop},
    {Group::ANIM_BATTLE_ARIA_SUCCESS, MotionState::IdleBattle},
};
// This checks the number of rows, not their order.
static_assert(std::size(kMotionRules) == static_cast<std::size_t>(MotionState::Max));

constexpr float kStepBackTime = 0.2833333f; // seconds of movement, for motions without IgnoreMove events

// Returns null for states without a rule. For these, the caller provides the group.
const MotionRule* FindRule(MotionState type) {
    return type > MotionState::None && type < MotionState::Max ? &kMotionRules[static_cast<std::size_t>(type)]
                                                               : nullptr;
}

bool HasGivenGroup(MotionState type) {
    return type == MotionState::Emotion || type == MotionState::ActionEvent || type == MotionState::Fishing;
}

// Whether other animation groups can be queued after the first one.
bool HasNextGroups(MotionState type) { return type == MotionState::Attack || HasGivenGroup(type); }

// Whether the model has this motion. If not, the state ends immediately, regardless of what is playing.
bool HasCome(const AnimationGroupData* group, const AnimationSystem& animation) {
    return group && animation.GetData(group->GetHash(0));
}

} // namespace

// Requesting motions

std::int32_t Character::GetMotionGroupId(MotionState type) const {
    // An override of 0 means that there is none, and the rule's group is used. States without a
    // rule read slot 0, which belongs to the first row, so they get its override or 0.
    const MotionRule* rule = FindRule(type);
    const std::int32_t own = _overrideMotionGroupIds[rule ? static_cast<std::size_t>(type) : 0];
    return own != 0 || !rule ? own : rule->groupId;
}

// Only records the request, so a later one replaces it if UpdateAnimation has not run in between.
// Repeating the current state without `force` does not restart the motion, so this may be called
// in every frame. A group of 0 lets ChangeMotion look up the state's own group.
void Character::SetNextMotion(MotionState type, std::int32_t groupId, bool force) {
    nextMotionState = type;
    _nextMotionGroupId = groupId;
    _forcedToMotionRestart = force;
}

void Character::SetIdle() {
    SetNextMotion(MotionState::Idle);
    isAutoRun = false;
}

void Character::SetFieldMotion() { SetNextMotion(MotionState::Idle, GetMotionGroupId(MotionState::Idle), true); }

// The motion that is playing does not change; the group is used from the next ChangeMotion to this
// state. Passing 0 removes the override.
void Character::SetOverrideMotion(MotionState type, std::int32_t groupId) {
    if (FindRule(type))
        _overrideMotionGroupIds[static_cast<std::size_t>(type)] = groupId;
}

void Character::AddNextPlayMotionGroupId(std::int32_t id) {
    if (AnimationSystem* animation = GetAnimation())
        animation->AddNextGroupId(id);
}

bool Character::CanEmotion() const { return !IsBattle() && !IsRideAttached() && GetAnimation(); }

// If this emotion is already the current one, it is replayed while it is still playing and
// otherwise left alone. The result is true in both cases.
bool Character::PlayEmotion(std::int32_t groupId) {
    if (isActionEvent || !CanEmotion())
        return false;
    if (!IsEmotion()) {
        SetNextMotion(MotionState::Emotion, groupId);
        StopFirstAnimation(groupId);
    } else if (!IsMotion(groupId)) {
        StopFirstAnimation(groupId);
        SetNextMotion(MotionState::Emotion, groupId);
        // The state may be Emotion before and after, which UpdateAnimation would not see as a
        // change, so the motion is changed at once. ChangeMotion does not request a face reset
        // either if the state stays the same, hence the next line.
        ChangeMotion();
        RequestResetFace(GetAnimation()->blendTime);
    } else if (IsPlaying()) {
        GetAnimation()->ReplayAnimGroup();
    }
    return true;
}

// Stops the group's first clip, to make it restart from the beginning.
void Character::StopFirstAnimation(std::int32_t groupId) {
    if (const auto group = GetAnimation()->SearchAnimationGroup(groupId))
        GetAnimation()->Stop(group->GetHash(0));
}

// Does not switch directly from one emotion to another. A loop of another group, or a single clip
// that has ended, first goes to Idle, and a later call can then start `groupId`.
void Character::PlayActionEventEmotion(std::int32_t groupId) {
    if (!CanActionEvent())
        return;
    if (!IsEmotion())
        SetNextMotion(MotionState::ActionEvent, groupId);
    else if (GetAnimation()->IsLoop() ? !IsMotion(groupId) : !IsPlaying())
        SetNextMotion(MotionState::Idle);
}

void Character::PlayFishing(std::int32_t groupId) {
    const bool ends = groupId == Group::ANIM_COMMON_IDLE;
    SetNextMotion(ends ? MotionState::Idle : MotionState::Fishing, groupId, true);
    if (ends)
        RequestResetFace();
}

// UpdateResetFace carries this out later, after `blendTime`. A new request replaces a pending one
// and starts the wait again.
void Character::RequestResetFace(float blendTime) {
    _resetFaceTime = blendTime;
    _faceReset = FaceReset::Asked;
}

void Character::ResetFace() {
    if (modelObject && modelObject->humanFacialAnimation)
        modelObject->humanFacialAnimation->ResetFace();
}

// While the flag is set, motions start without a cross-fade and the head does not follow a target.
void Character::SetOneShotKill(bool enabled) {
    _oneShotKillFlag = enabled;
    if (!enabled)
        RequestResetFace();
}

void Character::PlayAnimationByNameWithBlendTime(std::string_view name, float blendTime) {
    if (!modelObject)
        return;
    AnimationSystem& animation = modelObject->GetAnimation(); // unlike Character::GetAnimation(), also for gimmicks
    animation.blendFlag = true;
    animation.blendTime = blendTime;
    if (animation.IsPlaying())
        animation.CrossFade(name);
    else
        animation.Play(name);
}

// An existing graph is kept, so DestroyAnimPlayableList must be called before another list can be
// applied.
void Character::ApplyAnimPlayableList(const AnimationPlayableList& list) {
    if (animPlayableGraph || !GetAnimation())
        return;
    animPlayableGraph = std::make_unique<AnimationPlayableGraph>();
    animPlayableGraph->Create(list, *GetAnimation());
}

void Character::DestroyAnimPlayableList() {
    if (animPlayableGraph && modelObject)
        animPlayableGraph->Destroy();
    animPlayableGraph.reset();
}

void Character::UpdatePlayableGraph() {
    if (!animPlayableGraph)
        return;
    animPlayableGraph->SetBlendParam(AnimationBlendParameterType::MoveElapsedTime, moveElapsedTime);
    animPlayableGraph->Update();
}

// State of the current motion

bool Character::IsPlaying() const { return GetAnimation() && GetAnimation()->IsPlaying(); }
std::int32_t Character::GetAnimationGroupId() const { return GetAnimation() ? GetAnimation()->GetPlayingGroupId() : 0; }
bool Character::IsMotion(std::int32_t groupId) const { return GetAnimation() && GetAnimation()->IsAnimGroup(groupId); }
bool Character::IsDeadMotionLoop() const { return IsMotion(Group::ANIM_BATTLE_DEAD_LOOP); }
bool Character::IsDeadState() const { return IsNowOrNext(MotionState::Dead) || motionState == MotionState::DeadLoop; }
bool Character::IsDamage() const { return motionState == MotionState::Damage || motionState == MotionState::DamageBig; }
bool Character::IsLookAtForMotion() const {
    return motionState == MotionState::Idle || motionState == MotionState::IdleBattle;
}
bool Character::IsLookAtBlend() const { return !_oneShotKillFlag && !_ignoreLookAt && !IsRiding(); }

// Transitions

bool Character::IsAnimationBlend(MotionState type) const {
    if (_oneShotKillFlag)
        return false;
    const MotionRule* rule = FindRule(type);
    // A step back normally cuts in, but it fades when it follows an attack.
    return !rule || !rule->isCut || (type == MotionState::StepBack && motionState == MotionState::Attack);
}

// Looks up the pair of playing and next group, so it must run before the next group starts. The
// first match wins.
float Character::GetAnimationBlendTime(std::int32_t groupId) const {
    if (animationResource.animBlendList)
        for (const AnimationBlendData& blend :
             animationResource.animBlendList->GetListByAnimId(GetAnimation()->GetPlayingGroupId()))
            if (blend.nextAnimGroupId == groupId)
                return blend.blendTime;
    return AnimationSystem::DefaultFadeDuration;
}

void Character::UpdateAnimation() {
    if (std::exchange(_forcedToMotionRestart, false) || motionState != nextMotionState)
        return ChangeMotion();
    AnimationSystem& animation = *GetAnimation();
    if (animation.IsPlaying() && HasCome(animation.GetPlayingGroup(), animation))
        return;
    // Reached when the clip has ended or the model lacks it. An emotion takes a queued group only
    // if its animation loops. The state then stays the same and only the group changes.
    const bool takesNext = HasNextGroups(motionState) && (motionState != MotionState::Emotion || animation.IsLoop());
    if (takesNext && animation.IsNextGroup()) {
        _nextMotionGroupId = animation.GetNextGroupId();
    } else {
        const MotionRule* rule = FindRule(motionState);
        SetNextMotion(rule ? rule->follower : MotionState::Idle);
    }
    ChangeMotion();
}

// The order of the steps matters. Several of them compare the old motionState with the next one,
// so motionState is assigned last. The blend time depends on the group that is still playing, so
// it is read before PlayAnimGroup.
void Character::ChangeMotion() {
    AnimationSystem& animation = *GetAnimation();
    Skeleton& skeleton = modelObject->GetSkeleton();
    const bool isRootChanged = skeleton.IsRootChanged();
    const std::int32_t groupId = _nextMotionGroupId != 0 ? _nextMotionGroupId : GetMotionGroupId(nextMotionState);
    animation.blendFlag = IsAnimationBlend(nextMotionState) && !isRootChanged;
    animation.blendTime = GetAnimationBlendTime(groupId);
    if (HasNextGroups(motionState) && !HasNextGroups(nextMotionState))
        animation.ForgetNextGroups();
    animation.PlayAnimGroup(groupId);
    if (HasGivenGroup(motionState) && motionState != nextMotionState)
        RequestResetFace(animation.blendTime);
    if (isRootChanged)
        skeleton.ResetRoot();
    // The old clip may have been cut off before the event that ends its IgnoreMove or
    // IgnoreLookAt, and the flags would then stay set.
    _ignoreMovement = _ignoreLookAt = false;
    // This must precede ChangeMotionState, because GetStepBackTime reads the events of the new
    // motion.
    _currentAnimationEventData =
        animationResource.animEventList ? animationResource.animEventList->GetById(groupId) : nullptr;
    ChangeMotionState(motionState, nextMotionState);
    _nextMotionGroupId = 0;
    motionState = nextMotionState;
}

void Character::ChangeMotionState(MotionState prev, MotionState next) {
    if (prev == next)
        return;
    if (footEffect)
        SetFootstepTiming(next);
    // The speed covers the way to _nextPosition in the time that the motion allows for movement:
    // 1.5 units in 0.3 s give 5 units per second. The position must therefore be set before the
    // motion changes.
    if (next == MotionState::StepBack)
        _battleStepBackSpeed = Length(_nextPosition - GetPosition()) / GetStepBackTime();
}

// The caller makes sure that footEffect exists. Dashing, for example, gives a first time of 4 / 60
// = 0.067 s and a pulse of 20 / 60 = 0.33 s. States other than these three leave the pulse as it
// was.
void Character::SetFootstepTiming(MotionState type) {
    const auto set = [&](float first, float pulse) { // in frames at 60 fps
        footEffect->SetFootEffectTime(first / 60);
        footEffect->SetFootEffectPulseTime(pulse / 60);
    };
    if (type == MotionState::Dash)
        set(4, 20);
    else if (type == MotionState::Run)
        set(16, 24);
    else if (type == MotionState::Walk)
        set(8, 40);
    else
        footEffect->SetFootEffectTime(0);
}

// Returns the time between the events that start and stop the character's movement.
float Character::GetStepBackTime() const {
    // A negative start means that no key has allowed movement yet, so stop keys before that are
    // skipped. Keys with state 0 at 0.1 s and state 1 at 0.4 s give 0.3 s.
    float start = -1;
    if (_currentAnimationEventData)
        for (const AnimationEventKey& key : _currentAnimationEventData->keys) {
            if (key.eventType != AnimationEventType::IgnoreMove)
                continue;
            if (key.ignoreMoveState == 0)
                start = key.time;
            else if (start >= 0 && key.time > start)
                return key.time - start;
        }
    return kStepBackTime;
}

// Handles the events that fall within this frame's step of the clip. _currentAnimationEventData
// must not be null. A missing group counts as length 0 and ends the method.
void Character::UpdateAnimationEvent(float deltaTime) {
    AnimationSystem& animation = *GetAnimation();
    const AnimationGroupData* group = animation.GetPlayingGroup();
    const float length = group ? animation.GetLength(group->GetHash(0)) : 0;
    if (length <= 0)
        return;
    const std::uint32_t clip = group->GetHash(0);
    const float step = animation.GetSpeed(clip) * deltaTime;
    // Brings the time of a repeating clip back into a single pass: 5.5 s in a clip of 2 s becomes
    // 1.5 s.
    float from = std::fmod(animation.GetTime(clip), length);
    const float to = from + step;
    for (const AnimationEventKey& key : _currentAnimationEventData->keys) {
        if (key.time < from || key.time > to)
            continue;
        switch (key.eventType) {
            case AnimationEventType::IgnoreMove:
                _ignoreMovement = key.ignoreMoveState != 0;
                break;
            case AnimationEventType::FootPrint:
                if (footEffect && footEffect->IsFootEffectEnabled())
                    footEffect->PlayStep();
                break;
            case AnimationEventType::Loop: // jump to the loop's start, plus the time passed since its end
                // With a loop from 1 to 3, a step of 0.1 and `from` at 2.95, `to` is 3.05, which
                // is 0.05 past the end. The clip is set to 0.95, so that a step of 0.1 brings it
                // to 1.05.
                from = key.loopStartTime + (to - key.time) - step;
                animation.SetTime(clip, from);
                break;
            case AnimationEventType::Effect:
                break;
            case AnimationEventType::SE:
                SoundManager::PlaySE(key.seId);
                break;
            case AnimationEventType::IgnoreLookAt:
                _ignoreLookAt = key.ignoreLookAtState != 0;
                break;
        }
    }
}

// Advances by one stage per call at most, so even a blend time of 0 takes three calls: from Asked
// to Waiting, from Waiting to Due, and then the reset.
void Character::UpdateResetFace(float deltaTime) {
    if (_faceReset == FaceReset::Asked) {
        _faceReset = FaceReset::Waiting;
    } else if (_faceReset == FaceReset::Waiting) {
        _resetFaceTime -= deltaTime;
        if (_resetFaceTime <= 0)
            _faceReset = FaceReset::Due;
    } else if (_faceReset == FaceReset::Due) {
        _faceReset = FaceReset::None;
        ResetFace();
    }
}

// Motion files

void Character::LoadBattleMotion(std::int32_t categoryType, const std::string& categoryName) {
    // While the flag is set, further calls are ignored, even for another category, and
    // IsMotionReady also waits for the battle files.
    if (std::exchange(_isBattleDisplay, true))
        return;
    weaponMotionCategoryType = categoryType;
    weaponMotionCategoryName = "_" + categoryName;
    animationResource.LoadBattleMotion(motionPath + categoryName);
    animationResource.LoadOneShotKillMotion(motionPath + "osk");
    animationResource.LoadBattleLuteMotion(motionPath + "lute");
}

void Character::ApplyBattleMotion() {
    if (AnimationSystem* animation = GetAnimation()) {
        animationResource.ApplyBattleMotion(*animation);
        animationResource.ApplyOneShotKillMotion(*animation);
        animationResource.ApplyBattleLuteMotion(*animation);
    }
}

void Character::DestroyBattleMotion() {
    // The weapon category is cleared even if there is no animation system to remove the motions
    // from.
    if (AnimationSystem* animation = GetAnimation())
        animationResource.DestroyBattleMotion(*animation);
    weaponMotionCategoryType = 0;
    weaponMotionCategoryName.clear();
}

void Character::ApplyCommonMotion() {
    if (AnimationSystem* animation = GetAnimation())
        animationResource.ApplyCommonMotion(*animation);
}

void Character::ApplyAnimationGroup() {
    // The pointer comes from the event list, so it is dropped here and set again by the next
    // ChangeMotion. UpdateAnimationEvent must not run in between.
    _currentAnimationEventData = nullptr;
    if (AnimationSystem* animation = GetAnimation())
        animationResource.ApplyAnimGroup(*animation);
}

void Character::ApplyMapActionMotion() {
    if (AnimationSystem* animation = GetAnimation())
        animationResource.ApplyMapActionMotion(*animation);
}

void Character::ApplyPetCommonMotion() {
    if (AnimationSystem* animation = GetAnimation())
        animationResource.ApplyPetCommonMotion(*animation);
}

void Character::DestroyPetCommonMotion() {
    if (AnimationSystem* animation = GetAnimation())
        animationResource.DestroyPetCommonMotion(*animation);
}

// The battle files count only once LoadBattleMotion has asked for them, and then all three sets
// must be ready.
bool Character::IsMotionReady() const {
    return animationResource.IsReady() &&
           (!_isBattleDisplay || (animationResource.IsBattleReady() && animationResource.IsOneShotKillReady() &&
                                  animationResource.IsBattleLuteReady()));
}

} // namespace game
