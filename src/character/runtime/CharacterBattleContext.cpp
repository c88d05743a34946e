/*
 * Runs a character's part in battle: whom it targets and faces, how it approaches or steps back,
 * its status, and an enemy's charge effect. Update() drives this each frame, continuing a pending
 * approach before it updates movement, status, idle action and popups. The move functions are
 * called repeatedly with the elapsed time and return true when the move is over. They share the
 * stance and time limit handling in PrepareMove(), and a skill script switches the target that the
 * character looks at.
 */
#include "character/runtime/CharacterBattleContext.h"

#include "battle/BattleMain.h"
#include "battle/BattlePopupReserveList.h"
#include "battle/BattleStatus.h"
#include "character/runtime/Character.h"
#include "character/runtime/CharacterModuleIdleAction.h"
#include "character/runtime/CharacterModuleLookAtIK.h"
#include "core/const/ParameterEffectType.h"
#include "core/resource/ResourceManager.h"
#include "engine/scene/Template.h"
#include "platform/effect/EffectManager.h"
#include "platform/effect/IEffect.h"

#include <algorithm>
#include <utility>

namespace game {
namespace {

using engine::Vector3;
using MotionState = CharacterMotionStateType;

bool IsAnyOf(MotionState state, std::initializer_list<MotionState> states) {
    return std::ranges::find(states, state) != states.end();
}

} // namespace

CharacterBattleContext::CharacterBattleContext(Character& character)
    : battleStatus(std::make_unique<BattleStatus>()),
      popupReserveList(std::make_unique<BattlePopupReserveList>()),
      owner(character) {
    // A character that is neither an enemy nor a user gets no idle action, so every use of
    // battleIdleAction checks for null.
    if (owner.IsEnemy()) {
        battleIdleAction = std::make_unique<EnemyBattleIdleAction>(owner);
    } else if (owner.IsUser()) {
        battleNameplateViewPositionType = CharacterBattleNameplateViewPositionType::Hips;
        battleIdleAction = std::make_unique<PlayerBattleIdleAction>(owner);
    }
}

CharacterBattleContext::~CharacterBattleContext() { DestroyChargeEffect(); }

void CharacterBattleContext::Update(float deltaTime) {
    if (isMoveNearTarget) {
        // The time also runs during a skill script, while the approach itself waits for the script
        // to end.
        moveNearTime += deltaTime;
        if (!owner.skillScriptExecute && SkillMoveNearAttackPosition(GetLookAtTarget(), moveNearTime))
            isMoveNearTarget = false;
    }
    owner.UpdateMove(deltaTime);
    // A full stop of the battle freezes only the status; movement, idle action and popups go on.
    if (!battle || !battle->IsAllStop())
        UpdateStatus(deltaTime);
    if (owner.state == CharacterStateId::Battle && battleIdleAction) {
        if (owner.lookAt) {
            // Set again every frame, because the target changes when a skill script starts or
            // ends.
            owner.lookAt->SetLookAtCharacter(GetLookAtTarget());
            owner.lookAt->Update(deltaTime);
        }
        battleIdleAction->Update(deltaTime);
        UpdateChargeEffect();
    }
    popupReserveList->Update();
}

// Updates the battle status, and ends the character's guard or avoid stance when the corresponding buff ends.
void CharacterBattleContext::UpdateStatus(float deltaTime) {
    // Sampled before the update, because a stance has ended only if its buff was active before and
    // is gone after. A character already in another motion, such as running, isn't interrupted.
    const bool wasGuard = IsGuard(), wasAvoid = IsAvoid();
    battleStatus->Update(deltaTime);
    if (owner.isDead)
        return;
    const MotionState motion = owner.GetMotionState();
    if (wasGuard && !IsGuard() &&
        IsAnyOf(motion, {MotionState::DefenseStart, MotionState::DefenseLoop, MotionState::DefenseSuccess}))
        owner.SetNextMotion(MotionState::DefenseEnd);
    if (wasAvoid && !IsAvoid() &&
        IsAnyOf(motion, {MotionState::AvoidStart, MotionState::AvoidLoop, MotionState::AvoidSuccess}))
        owner.SetNextMotion(MotionState::AvoidEnd);
}

// Called every frame, but creates the effect once: it waits until the resource is ready, and the
// stored chargeEffect then stops further calls.
void CharacterBattleContext::UpdateChargeEffect() {
    if (!owner.IsEnemy() || chargeEffect || !chargeEffectResource || !chargeEffectResource->IsReady())
        return;
    const std::shared_ptr<engine::Asset> file = chargeEffectResource->GetResource();
    IEffect& effect = EffectManager::CreateEffect(dynamic_cast<const engine::Template*>(file.get()));
    effect.GetTransform().SetParent(&owner.GetTransform(), false);
    effect.SetEnabled(true);
    effect.Play();
    chargeEffect = effect;
}

// The effect goes before the resource it was created from. With the resource cleared as well,
// UpdateChargeEffect() can't create the effect again until a new resource is set.
void CharacterBattleContext::DestroyChargeEffect() {
    EffectManager::DestroyEffect(chargeEffect.Get());
    chargeEffect = nullptr;
    ResourceManager::UnloadImmidiate(std::exchange(chargeEffectResource, nullptr));
}

// Targets

void CharacterBattleContext::SetTarget(const CharacterPtr& target) {
    // The character can't target itself: its own id clears the target, just like a null or
    // destroyed one.
    const bool valid = !Character::IsNullOrDestroy(target) && target->NetworkId() != owner.NetworkId();
    mainTarget = valid ? target : nullptr;
    if (valid && owner.IsMy())
        StartMoveNearTarget();
}

// Unlike SetTarget(), this never starts an approach. The target takes effect in GetLookAtTarget()
// while a skill script runs.
void CharacterBattleContext::SetActionTarget(const CharacterPtr& target) {
    const bool valid = !Character::IsNullOrDestroy(target) && target->NetworkId() != owner.NetworkId();
    actionTarget = valid ? target : nullptr;
}

const CharacterBattleContext::CharacterPtr& CharacterBattleContext::GetLookAtTarget() const {
    return owner.skillScriptExecute ? actionTarget : mainTarget;
}

bool CharacterBattleContext::IsLookAtReady() const { return !Character::IsNullOrDestroy(GetLookAtTarget()); }

// The point replaces the target's position in the move functions, but they still need a valid
// target, whose hit area counts towards the distance.
void CharacterBattleContext::SetLookAtPosition(Vector3 point) {
    actionTargetPosition = point;
    actionLookAtFlag = true;
}

// Movement

void CharacterBattleContext::StartMoveNearTarget() {
    isMoveNearTarget = true;
    // Restarting the time gives each new target the full time limit.
    moveNearTime = 0;
}

void CharacterBattleContext::SetOrgPosition(Vector3 position) {
    if (battleIdleAction)
        battleIdleAction->SetOrgPosition(position);
}

// Ends the character's defensive stance, in which it can't move. Returns nullopt once it can move; until then, the
// value that the calling move function must return.
std::optional<bool> CharacterBattleContext::PrepareMove(float seconds) {
    if (owner.isDead)
        return true;
    // Checked before the stances, so a move that takes too long ends in the idle motion even if
    // the character is still defending.
    if (seconds > CharacterSetting::BattleNearWalkTime) {
        owner.SetNextMotion(MotionState::IdleBattle);
        return true;
    }
    switch (owner.GetMotionState()) {
        case MotionState::DefenseEnd:
        case MotionState::AvoidEnd:
            // Leaving a stance takes several calls. DefenseLoop first becomes DefenseEnd, then
            // calls return false while that plays, then the idle motion is set, and a later call
            // finds the character able to move.
            if (!owner.IsPlaying())
                owner.SetNextMotion(MotionState::IdleBattle);
            return false;
        case MotionState::DefenseLoop:
            owner.SetNextMotion(MotionState::DefenseEnd);
            return false;
        case MotionState::AvoidLoop:
            owner.SetNextMotion(MotionState::AvoidEnd);
            return false;
        default:
            return std::nullopt;
    }
}

// Turns towards the target, or towards `actionTargetPosition` if `actionLookAtFlag` is set. Returns the horizontal
// vector to that point.
Vector3 CharacterBattleContext::FaceGoal(const Character& target) {
    const Vector3 goal = actionLookAtFlag ? actionTargetPosition : target.GetPosition();
    const Vector3 way = goal - owner.GetPosition();
    owner.SetNextRotation(way);
    // The height is dropped so that slopes don't affect the distance checks. For an offset of (3,
    // 2, 4) the result is (3, 0, 4), with length 5.
    return {way.x, 0, way.z};
}

bool CharacterBattleContext::SkillMoveNearAttackPosition(const CharacterPtr& target, float seconds) {
    if (const std::optional<bool> finished = PrepareMove(seconds))
        return *finished;
    // Without a target the move stays unfinished, until one is set or the time limit in
    // PrepareMove() ends it.
    if (Character::IsNullOrDestroy(target))
        return false;
    const Vector3 way = FaceGoal(*target);
    // With hit areas of 1.5 and 2, the character runs until it is closer than 3.5.
    if (Length(way) < GetHitAreas(*target)) {
        owner.SetNextMotion(MotionState::IdleBattle);
        return true;
    }
    owner.SetNextPosition(actionLookAtFlag ? actionTargetPosition : target->GetPosition());
    owner.SetNextMotion(MotionState::RunBattle);
    return false;
}

bool CharacterBattleContext::SkillMoveFarAttackPositionData(const CharacterPtr& target, float seconds) {
    constexpr float back = CharacterSetting::BattleStepBackLength;
    if (const std::optional<bool> finished = PrepareMove(seconds))
        return *finished;
    // Handled before the target check, so a step that has begun is completed even if the target
    // disappears. The distance isn't checked again afterwards, so a move is one step at most.
    if (owner.IsMotionState(MotionState::StepBack)) {
        if (owner.IsPlaying())
            return false;
        owner.SetNextMotion(MotionState::IdleBattle);
        return true;
    }
    if (Character::IsNullOrDestroy(target))
        return false;
    const Vector3 way = FaceGoal(*target);
    const float hitAreas = GetHitAreas(*target);
    // The distance below which a step is needed. With a step of 2, hit areas of 5 give 3, so the
    // character is still within 5 after the step. Hit areas of 3 give 2, and hit areas of 1 give
    // 1, since the result never exceeds them.
    if (Length(way) >= std::min(hitAreas, std::max(hitAreas - back, back)))
        return true;
    const Vector3 point = owner.GetPosition() - Normalize(way) * back;
    // A step that would end too far outside the battlefield is skipped, and the move counts as
    // finished. With a field size of 10 and a step of 2, the limit is 12 from the encounter
    // position.
    if (battle && Length(point - battle->encountPosition) > battle->GetBattleFieldSize() + back)
        return true;
    owner.SetNextPosition(point);
    owner.SetNextMotion(MotionState::StepBack);
    return false;
}

float CharacterBattleContext::GetHitAreas(const Character& target) const {
    // A target without a battle context adds nothing, which leaves only the character's own area.
    return GetBattleHitAreaAtScale() + (target.battleContext ? target.battleContext->GetBattleHitAreaAtScale() : 0);
}

float CharacterBattleContext::GetBattleHitAreaAtScale() const { return battleHitArea * owner.GetScale(); }

// Reads the buff rather than the motion, which lets UpdateStatus() notice that the buff ended
// while the stance is still playing.
bool CharacterBattleContext::IsGuard() const {
    return battleStatus->buffStatus.IsBuff(ParameterEffectType::DefenseStance);
}
bool CharacterBattleContext::IsAvoid() const {
    return battleStatus->buffStatus.IsBuff(ParameterEffectType::AvoidStance);
}

} // namespace game
