/*
 * Turns the results of an action on one target into damage numbers, a hit point change and a
 * reaction. The first Execute call merges the matching effects into result, then StartHits shows
 * the first number and applies the hit points, and React picks the motion. This order matters
 * because the later steps read what the effects left in result. Further calls show the remaining
 * numbers one at a time, with popupIndex marking the progress, until the list is used up.
 */
#include "battle/script/SkillCharacterPlayDamageCmd.h"

#include "battle/ActionData.h"
#include "battle/BattleEffectManager.h"
#include "battle/BattleMain.h"
#include "battle/BattleStatus.h"
#include "battle/script/SkillScriptPlayer.h"
#include "battle/ui/UIBattle.h"
#include "battle/ui/UIBattleDamageTypes.h"
#include "camera/CameraBattle.h"
#include "camera/CameraManager.h"
#include "character/runtime/Character.h"
#include "character/runtime/CharacterBattleContext.h"
#include "core/const/ParameterEffectType.h"
#include "core/const/SoundConstant.h"
#include "core/sound/SoundManager.h"
#include "data/player/SaveData.h"
#include "engine/app/Random.h"
#include "field/FieldContext.h"
#include "platform/math/MathHelper.h"

#include <algorithm>
#include <utility>

namespace game {
namespace {

using DisplayType = UIBattle_DAMAGE_DISPLAY_TYPE;
using Motion = CharacterMotionStateType;

// The least time between two numbers. The real gap also depends on how often Execute is called,
// since each call shows one number at most.
constexpr float kHitInterval = 0.1f; // seconds
// Limits the regular hits. An extra hit is added on top, so a list can hold 101 numbers.
constexpr std::int32_t kHitMax = 100;

} // namespace

SkillCharacterPlayDamageCmd::SkillCharacterPlayDamageCmd(SkillScriptPlayer& player, float wait,
                                                         std::shared_ptr<Character> who, std::int32_t hitIndex)
    : SkillScriptBaseData(player, wait), effectIndex(hitIndex), target(std::move(who)) {}

void SkillCharacterPlayDamageCmd::Execute(ActionData& actionData, float second) {
    // The attacker is looked up on each call because it may have left the battle. Losing either
    // character ends the command and drops the numbers still to come.
    attacker = scriptPlayer.battle.GetCharacterById(actionData.attackerId);
    if (Character::IsNullOrDestroy(attacker) || Character::IsNullOrDestroy(target)) {
        endFlag = true;
        return;
    }
    // This branch runs only once: either ShowHit raises popupIndex, or the list stays empty and
    // the command ends below.
    if (popupIndex == 0) {
        ApplyActionEffect(actionData);
        StartHits(actionData, second);
        React();
    } else if (second - popupOffsetTime > kHitInterval) {
        // Later numbers carry no critical or weak mark; only the first one shows them.
        ShowHit(popupIndex, false, false);
        PlaySE(result.guardFlag, result.avoidFlag);
        popupOffsetTime = second;
    }
    endFlag = popupIndex >= std::ssize(popDamageList);
}

void SkillCharacterPlayDamageCmd::ApplyActionEffect(ActionData& action) {
    for (ActionResultData& each : action.results) {
        if (each.targetId != target->NetworkId())
            continue;
        for (ParameterEffectInfo& info : each.effectInfos) {
            // A negative effectIndex accepts the effects of all hits. Otherwise those of other
            // hits are skipped and their actionSynced stays as it was.
            if (effectIndex >= 0 && info.index != effectIndex)
                continue;
            ApplyEffect(info);
            info.actionSynced = true;
        }
    }
}

void SkillCharacterPlayDamageCmd::ApplyEffect(const ParameterEffectInfo& info) {
    // The flags accumulate, so one critical or weak effect marks the whole result.
    result.criticalFlag |=
        info.critical || info.type == ParameterEffectType::Critical || info.type == ParameterEffectType::CriticalGuard;
    result.weakFlag |= info.weak;
    // Amounts add up, but the motion and display type are overwritten, so the last effect that
    // sets them wins. Damage followed by Death keeps its number and ends in the Dead motion.
    switch (info.type) {
        case ParameterEffectType::Damage:
        case ParameterEffectType::Critical:
            AddDamage(info, Motion::Damage, DisplayType::Number);
            break;
        case ParameterEffectType::DamageGuard:
        case ParameterEffectType::CriticalGuard:
            result.guardFlag = true;
            AddDamage(info, Motion::DefenseSuccess, DisplayType::Guard);
            break;
        case ParameterEffectType::Miss:
            // A miss shows its text at once and leaves result unchanged, so on its own it causes
            // no reaction.
            AddBattleDamage(0, false, false, DisplayType::Miss, 0);
            break;
        case ParameterEffectType::Avoid:
            result.avoidFlag = true;
            result.nextMotion = Motion::AvoidSuccess;
            result.damageType = DisplayType::Avoid;
            // The text is shown directly because damageFlag stays false, so StartHits would not
            // display anything for an avoided attack alone.
            AddBattleDamage(0, false, false, DisplayType::Avoid, 0);
            break;
        case ParameterEffectType::Death:
            result.nextMotion = Motion::Dead;
            target->isDead = true;
            break;
        case ParameterEffectType::AddCureHitPoint:
            // Healing is stored as a positive damage value and shown like damage. The Heal type
            // later tells ApplyHitPoints to add it.
            result.damageFlag = true;
            result.damage = MathHelper::SafeAdd(result.damage, info.value1);
            result.nextMotion = Motion::IdleBattle;
            result.damageType = DisplayType::Heal;
            break;
        case ParameterEffectType::Revive:
            result.damage = MathHelper::SafeAdd(result.damage, info.value1);
            result.nextMotion = Motion::DeadEnd;
            result.damageType = DisplayType::Heal;
            target->isDead = false;
            break;
        default:
            break;
    }
}

void SkillCharacterPlayDamageCmd::AddDamage(const ParameterEffectInfo& info, Motion motion, DisplayType type) {
    result.damageFlag = true;
    result.damage = MathHelper::SafeAdd(result.damage, info.value1);
    // A negative value3 counts as no extra hit. The amount is already part of value1, which is why
    // SplitDamage subtracts it again.
    result.additionDamage = MathHelper::SafeAdd(result.additionDamage, std::max(info.value3, 0));
    result.nextMotion = motion;
    result.damageType = type;
}

void SkillCharacterPlayDamageCmd::StartHits(const ActionData& action, float second) {
    popType = result.damageType;
    // An attackCount below 1 stands for one undivided number.
    const bool isSingle = action.attackCount < 1;
    if (result.damageFlag) {
        popDamageList = SplitDamage(action.attackCount);
        // With several hits, a guard or evasion anywhere in the result decides the type of all the
        // numbers, and guard takes precedence.
        if (!isSingle && result.guardFlag)
            popType = DisplayType::Guard;
        else if (!isSingle && result.avoidFlag)
            popType = DisplayType::Avoid;
        ShowHit(0, result.criticalFlag, result.weakFlag);
        // For an undivided hit the sound is left to the reaction, so it is not started here.
        if (!isSingle)
            PlaySE(result.guardFlag, result.avoidFlag);
        popupOffsetTime = second;
        if (attacker->IsLeader() && target->IsEnemy() && result.criticalFlag)
            CameraManager::GetCameraBattle().StartCutinForFixedBust(target, 0.8f);
    }
    // Skipped for an undivided result without damage, such as a miss, which then leaves the action
    // revision untouched too.
    if (result.damageFlag || !isSingle)
        ApplyHitPoints(action);
}

// Splits the damage into one number per hit. They vary slightly, and the extra hit comes last.
std::vector<std::int32_t> SkillCharacterPlayDamageCmd::SplitDamage(std::int32_t attackCount) const {
    // Also keeps the division below from dividing by zero.
    if (attackCount < 1)
        return {result.damage};
    const std::int32_t count = std::min(attackCount, kHitMax);
    // Damage of 1000 with an extra 100 and a count of 3 leaves 900, a share of 300. If the random
    // cuts are 10 and 20, the hits are 290, 280 and 330, then the extra 100, which again makes
    // 1000.
    std::int32_t rest = result.damage - result.additionDamage;
    const std::int32_t share = rest / count;
    std::vector<std::int32_t> hits;
    for (std::int32_t i = 1; i < count; ++i) {
        hits.push_back(share - engine::Random::Range(0, share / 10));
        rest -= hits.back();
    }
    // The last regular hit takes whatever is left, so rounding and random cuts never change the
    // total.
    hits.push_back(rest);
    if (result.additionDamage > 0)
        hits.push_back(result.additionDamage);
    return hits;
}

void SkillCharacterPlayDamageCmd::ShowHit(std::int32_t index, bool critical, bool weak) {
    AddBattleDamage(popDamageList[static_cast<std::size_t>(index)], critical, weak, popType, index);
    // Execute relies on this step to know which number comes next and when to stop.
    popupIndex = index + 1;
    CameraManager::RequestShakeByConfig(scriptPlayer.battle.fieldContext.saveData->configData.GetBattleCameraShake());
}

void SkillCharacterPlayDamageCmd::AddBattleDamage(std::int32_t value, bool critical, bool weak, DisplayType type,
                                                  std::int32_t index) {
    scriptPlayer.battle.uiBattle->createNewPopupDamage(type, attacker, target, value, index, target->IsEnemy(),
                                                       critical, weak);
}

void SkillCharacterPlayDamageCmd::ApplyHitPoints(const ActionData& action) {
    // The full amount is applied with the first number, not spread over the hits. The display type
    // alone decides the sign.
    target->AddHitPoint(result.damageType == DisplayType::Heal ? result.damage
                                                               : MathHelper::SafeMultiply(result.damage, -1));
    if (target->battleContext)
        target->battleContext->syncActionRevision = action.actionRevision;
}

void SkillCharacterPlayDamageCmd::React() {
    // The methods called below use battleContext without checking it, so this test must come
    // first.
    if (result.nextMotion == Motion::None || !target->battleContext)
        return;
    // A target in a dead state accepts only DeadEnd, the motion that Revive sets.
    if (target->IsDeadState()) {
        // A target in the middle of its own skill is interrupted only by death; anything else goes
        // to KeepStance.
        if (result.nextMotion == Motion::DeadEnd)
            target->SetNextMotion(Motion::DeadEnd);
    } else if (!target->skillScriptExecute || result.nextMotion == Motion::Dead) {
        ReactToHit(result.nextMotion);
    } else {
        KeepStance();
    }
}

void SkillCharacterPlayDamageCmd::ReactToHit(Motion motion) {
    CharacterBattleContext& context = *target->battleContext;
    if (motion == Motion::Damage) {
        // With a maximum of 2000 hit points, damage of 500 or more plays the big motion, as does a
        // critical or weak hit of any size.
        const std::int32_t quarter = MathHelper::Percentage(25, context.battleStatus->currentMaxHitPoint);
        if (result.criticalFlag || result.weakFlag || result.damage >= quarter)
            motion = Motion::DamageBig;
        if (context.moveEnabled)
            KnockBack();
    }
    target->SetNextMotion(motion);
    PlaySE(motion == Motion::DefenseSuccess, motion == Motion::AvoidSuccess);

    // Everything except an evasion by a target in its avoiding state counts as suffering the hit,
    // even a guard. Such an evasion outside the normal camera mode reports nothing.
    if (!context.IsAvoid() || !result.avoidFlag)
        scriptPlayer.SufferDamage();
    else if (CameraManager::GetCameraBattle().GetBattleCameraMode() == CameraBattle::CameraMode::Normal)
        scriptPlayer.AvoidSuccess();
}

// Handles a hit on a target that is executing its own skill. Only a defensive skill blocks the hit.
void SkillCharacterPlayDamageCmd::KeepStance() {
    CharacterBattleContext& context = *target->battleContext;
    const bool isGuard = context.IsGuard() && result.guardFlag;
    // Returning here lets the target's own skill continue without a reaction; the damage has
    // already been applied.
    if (!isGuard && !(context.IsAvoid() && result.avoidFlag))
        return;
    target->SetNextMotion(isGuard ? Motion::DefenseSuccess : Motion::AvoidSuccess);
    if (context.rotationEnabled)
        target->SetNextRotation(attacker->GetPosition() - target->GetPosition());
    BattleEffectManager& effects = *scriptPlayer.battle.effectController;
    if (isGuard)
        effects.CreateGuardInvokeEffect(*target);
    else
        effects.CreateAvoidInvokeEffect(*target);
    // Only this notification depends on the camera mode. The motion, effect and sound are used in
    // every mode.
    if (CameraManager::GetCameraBattle().GetBattleCameraMode() == CameraBattle::CameraMode::Normal) {
        if (isGuard)
            scriptPlayer.GuardSuccess();
        else
            scriptPlayer.AvoidSuccess();
    }
    PlaySE(isGuard, !isGuard);
}

// Pushes the target away from the attacker, but not out of the battle area.
void SkillCharacterPlayDamageCmd::KnockBack() {
    const BattleMain& battle = scriptPlayer.battle;
    // The normalized vector makes the push one unit long, whatever the distance to the attacker.
    const engine::Vector3 goal = target->GetPosition() + Normalize(target->GetPosition() - attacker->GetPosition());
    const engine::Vector3 way = goal - battle.encountPosition;
    // With a field size of 10, a goal 10.5 units from encountPosition is pulled back along the
    // same line to 10.
    const bool isOutside = Length(way) > battle.GetBattleFieldSize();
    target->SetNextPosition(isOutside ? battle.encountPosition + Normalize(way) * battle.GetBattleFieldSize() : goal);
}

// Plays the sound of a successful guard or evasion.
void SkillCharacterPlayDamageCmd::PlaySE(bool isGuarded, bool isAvoided) {
    if (!isGuarded && !isAvoided)
        return;
    // Guard takes precedence if both flags are set.
    const std::int32_t cueId = isGuarded ? SoundConstant::SE_BTL_GUARD_1 : SoundConstant::SE_BTL_AVOID_1;
    scriptPlayer.LoadSE(cueId);
    SoundManager::PlaySE(cueId);
}

} // namespace game
