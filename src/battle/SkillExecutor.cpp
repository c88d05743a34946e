/*
 * Drives one skill action as a state machine that is advanced once per Update(). The usual path
 * loads the script, plays its first part, waits until Activate() delivers the confirmed data,
 * plays the second part and then corrects the characters from the action's results. Skipping, a
 * failed script, a dead target or a missing participant leads to the Revision state early, so the
 * results are still applied when the response was a success. End() must follow while the
 * controller still counts this executor, because it releases the attackers' script flag.
 */
#include "battle/SkillExecutor.h"

#include "battle/ActionData.h"
#include "battle/BattleActionController.h"
#include "battle/BattleMain.h"
#include "battle/BattlePaletteController.h"
#include "battle/ui/UIBattle.h"
#include "battle/ui/UIBattleDamageTypes.h"
#include "character/runtime/Character.h"
#include "character/runtime/CharacterBattleContext.h"
#include "core/const/BattleTypes.h"
#include "core/const/ParameterEffectType.h"
#include "data/master/partner/MasterPartnerActionData.h"
#include "data/master/skill/SkillData.h"
#include "engine/app/Time.h"
#include "platform/math/MathHelper.h"

#include <algorithm>
#include <utility>

namespace game {
namespace {

using Motion = CharacterMotionStateType;

// Works in stages over repeated calls: a character that isn't in a dead state starts the falling
// motion, and one already lying in the loop has the loop queued again unless it is queued already.
// While the fall itself is playing, nothing changes.
void FallDown(Character& character) {
    if (!character.IsDeadState())
        character.SetNextMotion(Motion::Dead);
    else if (character.IsMotionState(Motion::DeadLoop) && !character.IsNextMotionState(Motion::DeadLoop))
        character.SetNextMotion(Motion::DeadLoop);
}

// A skill with weapon motions has one script per weapon category, named by appending the
// attacker's category to the base name. Without an attacker, or with an empty base name, the name
// is returned unchanged.
std::string GetScriptName(const SkillData& skill, const std::shared_ptr<Character>& attacker) {
    const bool forWeapon = static_cast<int>(skill.flags) & static_cast<int>(SkillFlag::WeaponMotionEnabled);
    if (!forWeapon || skill.effectScriptName.empty() || Character::IsNullOrDestroy(attacker))
        return skill.effectScriptName;
    return skill.effectScriptName + attacker->weaponMotionCategoryName;
}

} // namespace

// The battle and the skill data are held by reference and must outlive the executor.
SkillExecutor::SkillExecutor(BattleMain& battle, std::shared_ptr<ActionData> action, const SkillData& skill)
    : scriptPlayer(battle), actionData(std::move(action)), skillData(skill), _battle(battle) {
    Init();
}

SkillExecutor::~SkillExecutor() = default;

// Leaves the state and the start time alone, so a first part that is still playing goes on
// undisturbed. ModeWaitActivate() notices the cleared flag later. The targets are rebuilt because
// the new data can contain other results.
void SkillExecutor::Activate(std::shared_ptr<ActionData> action, std::int32_t cutin) {
    actionData = std::move(action);
    cutinIndex = cutin;
    waitingFlag = false;
    Init();
}

// The script's targets are the chosen target, and the characters on the same side that the first hit affects.
void SkillExecutor::Init() {
    const auto isEnemy = [this](std::int32_t id) {
        const std::shared_ptr<Character> character = _battle.GetCharacterById(id);
        return !Character::IsNullOrDestroy(character) && character->IsEnemy();
    };
    std::vector<std::int32_t> attackers{actionData->attackerId}, targets{actionData->targetId};
    if (!Character::IsNullOrDestroy(_battle.GetCharacterById(actionData->subAttackerId)))
        attackers.push_back(actionData->subAttackerId);
    const bool side = isEnemy(actionData->targetId);
    for (const ActionResultData& result : actionData->results) {
        // The first hit has index 0. If target 7 is chosen and the results give 7 and 8 an effect
        // with index 0, but 9 only one with index 1, the targets are 7 and 8, provided both are on
        // the same side.
        const bool isHitFirst =
            std::ranges::find(result.effectInfos, 0, &ParameterEffectInfo::index) != result.effectInfos.end();
        if (isHitFirst && !Character::IsNullOrDestroy(_battle.GetCharacterById(result.targetId)) &&
            isEnemy(result.targetId) == side && std::ranges::find(targets, result.targetId) == targets.end())
            targets.push_back(result.targetId);
    }
    scriptPlayer.Init(std::move(attackers), std::move(targets));
}

bool SkillExecutor::CheckCharacterExists(const Character& c) const {
    return scriptPlayer.IsAttacker(c.NetworkId()) || scriptPlayer.IsTarget(c.NetworkId());
}

// Each participant must exist and be in the battle state; otherwise Update() stops the script and
// goes straight to the revision.
bool SkillExecutor::ArePresent() const {
    const auto isFighting = [this](std::int32_t id) {
        const std::shared_ptr<Character> character = _battle.GetCharacterById(id);
        return !Character::IsNullOrDestroy(character) && character->state == CharacterStateId::Battle;
    };
    // Actions of the player's character on itself continue even if other targets have left.
    if (actionData->attackerId == _battle.GetCurrentCharacterId() && scriptPlayer.IsTarget(actionData->attackerId) &&
        isFighting(actionData->attackerId))
        return true;
    return std::ranges::all_of(scriptPlayer.attackerIds, isFighting) &&
           std::ranges::all_of(scriptPlayer.targetIds, isFighting);
}

bool SkillExecutor::IsAttackerDead() const {
    return std::ranges::any_of(scriptPlayer.attackerIds, [this](std::int32_t id) {
        const std::shared_ptr<Character> character = _battle.GetCharacterById(id);
        return !Character::IsNullOrDestroy(character) && character->isDead;
    });
}

// A target that no longer exists doesn't count as dead; callers that care check for it separately.
bool SkillExecutor::IsTargetDead() const {
    const std::shared_ptr<Character> target = _battle.GetCharacterById(actionData->targetId);
    return !Character::IsNullOrDestroy(target) && target->isDead;
}

void SkillExecutor::Update(BattleActionController& controller, BattlePaletteController& palette) {
    if (state < StateId::Revision && !ArePresent())
        state = StateId::Revision;
    // The conditions are evaluated in order and each step changes the state, so one call can pass
    // through several states. A step that returns false ends the frame, even if it has just chosen
    // Revision; that state is then handled in the next call.
    if ((state == StateId::Init && !ModeInit(controller)) || (state == StateId::WaitLoading && !ModeWaitLoading()) ||
        (state == StateId::ExecuteStartSkill && !ModeExecuteStartSkill()) ||
        (state == StateId::WaitActivate && !ModeWaitActivate(palette)) ||
        (state == StateId::ExecuteArriveAll && !ModeExecuteArriveAll()))
        return;
    if (state == StateId::WaitEnd) {
        // Reached only when the second part is over. Every other way to the revision leaves cutOff
        // true, which makes End() put things back.
        cutOff = scriptPlayer.IsScriptFailed();
        state = StateId::Revision;
    }
    if (state == StateId::Revision)
        ModeRevision(controller);
}

// ModeInit() marks only the main attacker; from the second part on, a sub-attacker is marked as
// well.
void SkillExecutor::SetExecuting() {
    for (const std::int32_t id : scriptPlayer.attackerIds)
        if (const std::shared_ptr<Character> attacker = _battle.GetCharacterById(id);
            !Character::IsNullOrDestroy(attacker))
            attacker->skillScriptExecute = true;
}

bool SkillExecutor::ModeInit(BattleActionController& controller) {
    const std::shared_ptr<Character> attacker = _battle.GetCharacterById(actionData->attackerId);
    if (!controller.LoadScript(scriptPlayer, GetScriptName(skillData, attacker))) {
        state = StateId::Revision;
        return false;
    }
    // The attacker exists here, because Update() has just checked it with ArePresent().
    attacker->skillScriptExecute = true;
    attacker->battleContext->ResetLookAtPosition();
    scriptPlayer.ResetGlobalPosition();
    state = StateId::WaitLoading;
    return true;
}

bool SkillExecutor::ModeWaitLoading() {
    if (scriptPlayer.IsScriptFailed()) {
        state = StateId::Revision;
        return false;
    }
    // A skipped action doesn't wait for loading; it goes to the revision below without starting
    // the script.
    if (!scriptPlayer.IsScriptReady() && !skip)
        return false;
    if (IsTargetDead()) {
        state = StateId::Revision;
        return false;
    }
    if (skip) {
        state = StateId::Revision;
    } else {
        startTime = engine::Time::Get();
        scriptPlayer.StartSkill();
        state = StateId::ExecuteStartSkill;
    }
    return true;
}

// May set skip itself, when an attacker is dead or the part has run too long, so callers must test
// skip after this call, not before. When skipping, the script is given the maximum age instead of
// the real time: 3 seconds into a part it receives 600, so that everything scheduled up to then is
// due.
bool SkillExecutor::ExecuteScript() {
    if (IsAttackerDead())
        skip = true;
    const float time = engine::Time::Get() - startTime;
    const bool goesOn = scriptPlayer.StackExecute(*actionData, skip ? SkillEffectMaxAge : time);
    if (time > SkillEffectMaxAge)
        skip = true;
    return goesOn;
}

bool SkillExecutor::ModeExecuteStartSkill() {
    if (ExecuteScript() && !skip && !Character::IsNullOrDestroy(_battle.GetCharacterById(actionData->targetId))) {
        if (IsTargetDead())
            state = StateId::Revision;
        return false;
    }
    state = skip ? StateId::Revision : StateId::WaitActivate;
    return true;
}

bool SkillExecutor::ModeWaitActivate(BattlePaletteController& palette) {
    if (IsAttackerDead())
        skip = true;
    if (skip) {
        state = StateId::Revision;
        return true;
    }
    // Stays here until the confirmation arrives, but gives up if the target dies in the meantime.
    if (waitingFlag && !Character::IsNullOrDestroy(_battle.GetCharacterById(actionData->targetId))) {
        if (IsTargetDead())
            state = StateId::Revision;
        return false;
    }
    SetExecuting();
    // The second part is timed from its own start, so the time spent waiting doesn't count towards
    // its limit.
    startTime = engine::Time::Get();
    scriptPlayer.ArriveAll();
    palette.RequestCheckCombo();
    state = StateId::ExecuteArriveAll;
    return true;
}

bool SkillExecutor::ModeExecuteArriveAll() {
    if (ExecuteScript() && !skip)
        return false;
    state = StateId::WaitEnd;
    return true;
}

void SkillExecutor::ModeRevision(const BattleActionController& controller) {
    // Set first, so that the early returns below also end the action.
    state = StateId::End;
    if (actionData->actionResponse != ActionResponse::Success)
        return;
    for (const ActionResultData& result : actionData->results) {
        const std::shared_ptr<Character> character = _battle.GetCharacterById(result.targetId);
        if (Character::IsNullOrDestroy(character))
            continue;
        Revise(result, character);
        // Partners react to the hit points recorded in the result, not to the character's current
        // value.
        if (character->IsLeader() || character->IsFollowingCharacter())
            controller.NotifyPartner(character->IsLeader() ? PartnerActionTrigger::BattleHpChangePlayer
                                                           : PartnerActionTrigger::BattleHpChangePartner,
                                     character->maxHitPoint, result.targetHitPointBefore, result.targetHitPointAfter);
    }
    const std::shared_ptr<Character> attacker = _battle.GetCharacterById(actionData->attackerId);
    if (Character::IsNullOrDestroy(attacker))
        return;
    if (attacker->battleContext)
        attacker->battleContext->ResetLookAtPosition();
    if (attacker->isDead)
        FallDown(*attacker);
}

// Applies everything that the script hasn't displayed.
void SkillExecutor::Revise(const ActionResultData& result, const std::shared_ptr<Character>& character) {
    for (const ParameterEffectInfo& info : result.effectInfos) {
        // A value of 0 means there is nothing left to apply. The sign is inverted: a value of 120
        // takes 120 hit points away, and a negative value adds some.
        if (info.type == ParameterEffectType::ReactionHP && info.value1 != 0) {
            _battle.uiBattle->createNewPopupDamage(UIBattle_DAMAGE_DISPLAY_TYPE::Number, character, character,
                                                   info.value1, 0, character->IsEnemy(), info.critical, info.weak);
            character->AddHitPoint(MathHelper::SafeMultiply(info.value1, -1));
            if (character->battleContext)
                character->battleContext->syncActionRevision = actionData->actionRevision;
        } else if (info.type == ParameterEffectType::Revive && !info.actionSynced) {
            // Only a character that is lying down needs the motion for getting up; the dead flag
            // is cleared in either case.
            if (character->IsDeadState() || character->IsDeadMotionLoop())
                character->SetNextMotion(Motion::DeadEnd);
            character->isDead = false;
        } else if (info.type == ParameterEffectType::Death && !info.actionSynced) {
            FallDown(*character);
            character->isDead = true;
        }
    }
}

void SkillExecutor::End(const BattleActionController& controller) {
    if (cutOff)
        scriptPlayer.PutBack();
    for (const std::int32_t id : scriptPlayer.attackerIds) {
        const std::shared_ptr<Character> attacker = _battle.GetCharacterById(id);
        // This executor is still included in the count, so 1 means that the attacker has no other
        // skill running. With 2, the flag must stay set for the other one.
        if (!Character::IsNullOrDestroy(attacker) && controller.GetActiveSkillCountByAttacker(*attacker) <= 1)
            attacker->skillScriptExecute = false;
    }
    scriptPlayer.Destroy();
}

} // namespace game
