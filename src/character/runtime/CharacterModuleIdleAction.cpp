/*
 * Runs a queue of timed commands that keep a character moving a little while it has nothing else
 * to do in a battle. Update calls the current command until it returns true, then takes the next
 * one, refilling the queue if it is empty. The commands do not move the character themselves, but
 * request a motion and a next position. While the character is busy everything is dropped, so the
 * first Refill afterwards can send it back to OrgPosition.
 */
#include "character/runtime/CharacterModuleIdleAction.h"

#include "battle/BattleMain.h"
#include "character/runtime/Character.h"
#include "character/runtime/CharacterBattleContext.h"
#include "engine/app/Random.h"

#include <algorithm>

namespace game {
namespace {

using MotionState = CharacterMotionStateType;

// Leaves out the height, so that uneven ground neither tilts the character nor adds to the
// distance.
engine::Vector3 GetLevelWay(const Character& c, engine::Vector3 point) {
    const engine::Vector3 way = point - c.GetPosition();
    return {way.x, 0, way.z};
}

} // namespace

bool CharacterModuleIdleAction::IsBusy() const {
    const CharacterBattleContext& context = *c.battleContext;
    const bool isEnding = c.IsMotionState(MotionState::DeadEnd) || c.IsMotionState(MotionState::DefenseEnd) ||
                          c.IsMotionState(MotionState::AvoidEnd);
    return c.skillScriptExecute || context.IsGuard() || context.IsAvoid() || c.isDead || c.IsDamage() || isEnding ||
           (context.battle && context.battle->IsAllStop());
}

void CharacterModuleIdleAction::Update(float deltaTime) {
    if (IsBusy()) {
        actionTime = 0;
        cmdCurrent = {};
        cmdQueue.clear();
        return;
    }
    const CharacterBattleContext& context = *c.battleContext;
    if (context.rotationEnabled && context.IsLookAtReady())
        c.SetNextRotation(GetLevelWay(c, context.GetLookAtTarget()->GetPosition()));
    actionTime = std::max(actionTime - deltaTime, 0.f);
    if (cmdCurrent.CmdFunc && !(this->*cmdCurrent.CmdFunc)())
        return;
    if (cmdQueue.empty())
        Refill();
    // The queue must not be empty here, so each addNextCommnads has to add at least one command.
    // The new command is first called in the next Update.
    cmdCurrent = cmdQueue.front();
    cmdQueue.pop_front();
    actionTime = cmdCurrent.CmdTime;
}

void CharacterModuleIdleAction::Refill() {
    using Self = CharacterModuleIdleAction;
    // This wait ends when the time is over or when IsBusy clears the queue. The way home below has
    // a time of 0 because moveCharacter ends on arrival, not by time.
    constexpr float forEver = 3600;
    if (!c.battleContext->moveEnabled)
        cmdQueue = {{forEver, &Self::CMD_Wait}};
    else if (IsAwayFromHome())
        cmdQueue = {{0, &Self::CMD_GotoOrgPosition}, {4, &Self::CMD_Wait}};
    else
        addNextCommnads();
}

bool CharacterModuleIdleAction::IsAwayFromHome() const { return Length(GetLevelWay(c, OrgPosition)) >= MoveRange; }

bool CharacterModuleIdleAction::CMD_Wait() {
    c.SetNextMotion(MotionState::IdleBattle);
    return actionTime <= 0;
}

bool CharacterModuleIdleAction::CMD_StepLeft() {
    c.SetNextMotion(MotionState::StepLeft);
    return Step(-engine::Vector3::Right());
}

bool CharacterModuleIdleAction::CMD_StepRight() {
    c.SetNextMotion(MotionState::StepRight);
    return Step(engine::Vector3::Right());
}

// Uses the sidestep motion, which looks better than stepping back over short distances.
bool CharacterModuleIdleAction::CMD_StepBack() {
    c.SetNextMotion(MotionState::StepLeft);
    return Step(engine::Vector3::Back());
}

// Aims MoveRange ahead in the character's own frame, so left and right depend on where it faces.
// Once it is MoveRange away from home, the time is cut to 0 and its current position becomes the
// goal, which ends the step.
bool CharacterModuleIdleAction::Step(engine::Vector3 direction) {
    if (IsAwayFromHome())
        actionTime = 0;
    const engine::Vector3 step = actionTime > 0 ? c.GetRotation() * direction * MoveRange : engine::Vector3{};
    c.SetNextPosition(c.GetPosition() + step);
    return actionTime <= 0;
}

bool CharacterModuleIdleAction::moveCharacter(engine::Vector3 point) {
    constexpr float near = 0.1f;
    // A step back is left to finish before another motion is chosen.
    if (c.IsMotionState(MotionState::StepBack))
        return false;
    const engine::Vector3 way = GetLevelWay(c, point);
    if (Length(way) < near) {
        c.SetNextMotion(MotionState::IdleBattle);
        c.SetNextPosition(c.GetPosition());
        return true;
    }
    // In the character's own frame, the larger component picks the motion. For example, x = 0.3
    // and z = -0.8 gives StepLeft, since StepBack needs z below -1.
    const engine::Vector3 local = Inverse(c.GetRotation()) * way;
    if (std::abs(local.x) >= std::abs(local.z))
        c.SetNextMotion(local.x >= 0 ? MotionState::StepRight : MotionState::StepLeft);
    else if (local.z >= 0)
        c.SetNextMotion(MotionState::RunBattle);
    else
        c.SetNextMotion(local.z < -1 ? MotionState::StepBack : MotionState::StepLeft);
    c.SetNextPosition(c.GetPosition() + way);
    return false;
}

void PlayerBattleIdleAction::addNextCommnads() {
    using Self = PlayerBattleIdleAction;
    // Each list ends with a wait, which spaces out the steps. A draw of 8 gives up to 0.5 s of
    // stepping back and then 4 s of waiting.
    const std::int32_t choice = engine::Random::Range(0, 10);
    if (choice >= 8)
        cmdQueue = {{0.5f, &Self::CMD_StepBack}, {4, &Self::CMD_Wait}};
    else if (choice >= 6)
        cmdQueue = {{1, &Self::CMD_StepRight}, {2, &Self::CMD_Wait}};
    else if (choice >= 4)
        cmdQueue = {{1, &Self::CMD_StepLeft}, {2, &Self::CMD_Wait}};
    else
        cmdQueue = {{4, &Self::CMD_Wait}};
}

void EnemyBattleIdleAction::addNextCommnads() {
    using Self = EnemyBattleIdleAction;
    const std::int32_t choice = engine::Random::Range(0, 8);
    if (choice >= 6)
        cmdQueue = {{0.5f, &Self::CMD_StepRight}, {2, &Self::CMD_Wait}};
    else if (choice >= 4)
        cmdQueue = {{0.5f, &Self::CMD_StepLeft}, {2, &Self::CMD_Wait}};
    else
        cmdQueue = {{2, &Self::CMD_Wait}};
}

} // namespace game
