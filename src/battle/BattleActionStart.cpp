/*
 * Turns the server's answer about an action into battle state, executors and display. CreateAction
 * picks a path by the response: a warning gets an executor that waits and a preparation display,
 * while Success, Revive and Chain go on to the active stage. StartSkill reuses the executor left
 * by an earlier warning or creates one. The active stage calculates the results first and
 * activates the executor afterwards. Skills that stop the other characters wait in
 * allStopSkillExecutors, where list order decides which plays next.
 */
#include "battle/ActionData.h"
#include "battle/BattleActionController.h"
#include "battle/BattleMain.h"
#include "battle/BattlePaletteController.h"
#include "battle/BattleStatus.h"
#include "battle/BattleStatusUtil.h"
#include "battle/BattleTargetArrowManager.h"
#include "battle/SkillExecutor.h"
#include "battle/ui/UIBattle.h"
#include "battle/ui/UIBattleControlPanel.h"
#include "battle/ui/UIBattleDamageTypes.h"
#include "character/avatar/CharacterAvatarData.h"
#include "character/runtime/Character.h"
#include "character/runtime/CharacterBattleContext.h"
#include "core/const/BattleTypes.h"
#include "core/const/ParameterEffectType.h"
#include "core/const/SoundConstant.h"
#include "core/sound/SoundManager.h"
#include "data/master/MasterDatas.h"
#include "data/master/partner/MasterPartnerActionData.h"
#include "data/master/quest/MasterMissionAchievementData.h"
#include "data/master/skill/MasterChainData.h"
#include "data/master/skill/MasterSkillActionData.h"
#include "data/master/skill/MasterSkillData.h"
#include "field/FieldContext.h"
#include "field/quest/MissionAchievementManager.h"
#include "platform/math/MathHelper.h"

#include <algorithm>
#include <utility>

namespace game {

void BattleActionController::CreateAction(BattlePaletteController& palette, const ActionPtr& action) {
    switch (action->actionResponse) {
        case ActionResponse::Success:
        case ActionResponse::AttackWarining:
            StartSkill(palette, action);
            break;
        case ActionResponse::Revive:
            // StartSkill goes on to the active stage just for Success, and GetSuccessSkillExecutor
            // returns a prepared executor under the same condition, so the response has to be
            // rewritten before the call.
            action->actionResponse = ActionResponse::Success;
            StartSkill(palette, action);
            break;
        case ActionResponse::Chain: // the server sends attacker and target swapped
            // The action has to be complete before StartSkill runs, because the skill is looked up
            // by actionId and the prepared executor by attackerId.
            action->actionId = GetActionChainCardId(*action);
            action->actionResponse = ActionResponse::Success;
            std::swap(action->attackerId, action->targetId);
            StartSkill(palette, action);
            break;
        case ActionResponse::TargetChanged:
            if (const CharacterPtr attacker = FindCharacter(action->attackerId); attacker && attacker->battleContext)
                attacker->battleContext->SetTarget(FindCharacter(action->targetId));
            break;
        case ActionResponse::ResumeBuff:
            ResumeBuffs(*action);
            break;
        case ActionResponse::ComboSkip: // already handled by AddActionData
            break;
        default:
            CancelSkill(action->attackerId);
            break;
    }
}

void BattleActionController::CancelSkill(std::int32_t attackerId) {
    // The cut-in belongs to the current character, so another attacker's refusal must not end it.
    // The preparation display and the executor are handled for either.
    if (attackerId == _battle.GetCurrentCharacterId())
        _battle.uiBattle->UsingSkillCutinEnd();
    _battle.uiBattle->endPreparingAttack(attackerId);
    SkipSkillExecutor(attackerId);
}

void BattleActionController::ResumeBuffs(const ActionData& action) {
    for (const ActionResultData& result : action.results) {
        const CharacterPtr character = FindCharacter(result.targetId);
        if (!character)
            continue;
        for (const ParameterEffectInfo& info : result.effectInfos) {
            // No executor plays these buffs later, so both calculation steps run back to back
            // here. For a skill, PreCalculate runs on its own before the executor is activated.
            BattleStatusUtil::PreCalculate(action.actionId, info, *character);
            BattleStatusUtil::Calculate(action.actionId, info, *character, *_battle.fieldContext.masterDatas);
        }
    }
    _battle.uiBattle->updateHate();
}

// Returns the skill that ends the chain, depending on its length.
std::int32_t BattleActionController::GetActionChainCardId(const ActionData& action) const {
    // An ID that is already set takes precedence over the search in the results.
    if (action.actionId != 0)
        return action.actionId;
    std::int32_t cardId = 0;
    for (const ActionResultData& result : action.results) {
        const auto info =
            std::ranges::find(result.effectInfos, ParameterEffectType::ChainChange, &ParameterEffectInfo::type);
        if (info == result.effectInfos.end())
            continue;
        // value1 packs two numbers: the low 24 bits are the row ID in the chain table, the bits
        // above them the chain count. For example, 0x03000005 means row 5 with a count of 3.
        const ChainData* chain = _battle.fieldContext.masterDatas->masterChainData->GetById(info->value1 & 0xFFFFFF);
        if (!chain)
            continue;
        const auto count = std::ranges::find(chain->chainCounts, info->value1 >> 24, &ChainCountData::chainCount);
        // The loop doesn't stop at a match, so the last result with a matching count decides.
        if (count != chain->chainCounts.end())
            cardId = count->cardId;
    }
    // The fallback keeps the ID from being 0, which StartSkill would silently ignore.
    return cardId != 0 ? cardId : 7;
}

void BattleActionController::StartSkill(BattlePaletteController& palette, const ActionPtr& action) {
    if (action->actionId == 0)
        return;
    const SkillData* skill = _battle.fieldContext.masterDatas->masterSkillData->GetById(action->actionId);
    // A skill without master data can't be played, so it is treated like a refused one. This also
    // ends a preparation display that is still open.
    if (!skill) {
        CancelSkill(action->attackerId);
        return;
    }
    // Besides searching, these calls clear out the attacker's older actions. For a warning they
    // return null in both lists, so a warning leads to a new executor. A match in the first list
    // leaves the second one untouched.
    SkillExecutor* executor = GetSuccessSkillExecutor(skillExecutors, *action);
    if (!executor)
        executor = GetSuccessSkillExecutor(allStopSkillExecutors, *action);
    if (!executor) {
        executor = &CreateActionByNewSkillExecutor(action, *skill);
        palette.RequestCheckCombo();
    }
    // A warning ends here. Its executor stays in the list until a later response for the same
    // attacker confirms or replaces it.
    if (action->actionResponse != ActionResponse::Success)
        return;
    CreateActionByActiveSkillExecutor(action, *executor);
    // The action takes the counter's old value: if the counter is 41, the action gets 41 and the
    // next one 42.
    action->actionRevision = latestActionRevision++;
    if (const CharacterPtr attacker = FindCharacter(action->attackerId)) {
        _battle.PlaySkillAction(SkillActionTrigger::Use, attacker, action->actionId);
        if (attacker->IsLeader())
            NotifyPartner(PartnerActionTrigger::BattleUsePlayerSkill, action->actionId);
    }
}

// Returns the executor that prepared this skill, or null. Ends all other actions of the attacker.
SkillExecutor* BattleActionController::GetSuccessSkillExecutor(Executors& executors, const ActionData& action) {
    // The index advances just when an element stays. After an erase, the next executor has moved
    // to the same index and would otherwise be skipped.
    for (std::size_t i = 0; i < executors.size();) {
        SkillExecutor& executor = *executors[i];
        if (executor.actionData->attackerId != action.attackerId) {
            ++i;
        } else if (!executor.waitingFlag) {
            // An executor that is already playing is told to skip but stays in the list. Those
            // still waiting are either returned or removed.
            executor.Skip();
            ++i;
        } else if (action.actionResponse == ActionResponse::Success &&
                   executor.actionData->actionId == action.actionId) {
            return &executor;
        } else {
            // End must come before erase, since the list owns the executor and erasing destroys
            // it.
            executor.End(*this);
            executors.erase(executors.begin() + static_cast<std::ptrdiff_t>(i));
            // Index 0 is the front of the all-stop order. When that one is removed, its stop has
            // to be ended and the next executor started, or those behind it would be left without
            // a start.
            if (&executors == &allStopSkillExecutors && i == 0) {
                StopOneShotKill();
                StartNextAllStop();
            }
        }
    }
    return nullptr;
}

SkillExecutor& BattleActionController::CreateActionByNewSkillExecutor(const ActionPtr& action, const SkillData& skill) {
    if (const CharacterPtr attacker = FindCharacter(action->attackerId); attacker && attacker->battleContext) {
        attacker->battleContext->SetActionTarget(FindCharacter(action->targetId));
        if (action->actionResponse == ActionResponse::AttackWarining)
            ShowPreparation(attacker, *action, skill);
    }
    // A stop time of 0 puts the executor in the ordinary list, 1 ms or more in the all-stop list.
    const bool isAllStop = skill.allStopMsTime >= 1;
    Executors& executors = isAllStop ? allStopSkillExecutors : skillExecutors;
    // The list holds unique pointers, so the returned reference stays valid when the list grows or
    // is reordered. It ends when the executor is erased.
    SkillExecutor& executor = *executors.emplace_back(std::make_unique<SkillExecutor>(_battle, action, skill));
    // With others ahead of it, the new executor waits for its turn. If it is alone, nothing else
    // would trigger the start.
    if (isAllStop && executors.size() == 1)
        StartNextAllStop();
    return executor;
}

void BattleActionController::ShowPreparation(const CharacterPtr& attacker, const ActionData& action,
                                             const SkillData& skill) {
    // A single-target skill concerns the player just if it is aimed at the current character; one
    // aimed at all enemies of the attacker always does.
    const bool isForPlayer = skill.IsTargetByEnemyAll() ||
                             (skill.IsTargetByEnemySingle() && action.targetId == _battle.GetCurrentCharacterId());
    if (attacker->IsEnemy() && isForPlayer) {
        _battle.uiBattle->startPreparingAttack(*attacker);
        // Avoiding takes precedence, so the partner gives one hint even if both options are
        // available.
        if (_battle.haveAvoid)
            NotifyPartner(PartnerActionTrigger::BattleReadyAvoid);
        else if (_battle.haveDefense)
            NotifyPartner(PartnerActionTrigger::BattleReadyDefense);
    }
    _battle.PlaySkillAction(SkillActionTrigger::AttackWarning, attacker, action.actionId);
    // The old arrow is removed first, so that a repeated warning replaces it instead of adding a
    // second one.
    _battle.arrowManager->DeleteArrow(action.attackerId);
    _battle.arrowManager->CreateArrow(attacker, FindCharacter(action.targetId));
}

void BattleActionController::CreateActionByActiveSkillExecutor(const ActionPtr& action, SkillExecutor& executor) {
    const CharacterPtr attacker = FindCharacter(action->attackerId), target = FindCharacter(action->targetId);
    if (attacker && attacker->battleContext) {
        attacker->battleContext->SetActionTarget(target);
        _battle.arrowManager->DeleteArrow(action->attackerId);
        // The new cooldown display needs the first replacement skill, hence the check for an empty
        // list.
        if (attacker->IsMy() && !action->replaceSkills.empty()) {
            _battle.UpdateCharacterStatus(attacker);
            _battle.uiBattle->uiControlPanel->overwriteSkillTime(executor.skillData, action->replaceSkills.front());
        }
    }
    // The cut-in needs both characters. The index -1 tells the executor that none was started.
    const std::int32_t cutinIndex =
        attacker && target
            ? _battle.uiBattle->SkillCutinStart(executor.skillData, *attacker, *target, attacker->IsEnemy())
            : -1;
    if (attacker) {
        // A second attacker makes this a combo, whose sound plays if either of the two is the
        // player's own. A combo between others stays silent, as does another character's single
        // skill.
        const CharacterPtr partner = FindCharacter(action->subAttackerId);
        if (partner && (attacker->IsMy() || partner->IsMy()))
            SoundManager::PlaySE(SoundConstant::SE_BTL_COMBO_SKILL_START);
        else if (!partner && attacker->IsMy())
            SoundManager::PlaySE(SoundConstant::SE_BTL_SKILL_START);
    }
    // The results must be calculated before Activate, because PreCalculate writes the hit points
    // before and after into the same action that the executor receives.
    PreCalculate(*action);
    CalculateBattleData(*action);
    executor.Activate(action, cutinIndex);
    PutForward(executor);
}

// Moves the executor ahead of those that still wait for the server's confirmation. This way, skills that pause all
// other characters play in the order in which they are confirmed.
void BattleActionController::PutForward(const SkillExecutor& executor) {
    Executors& all = allStopSkillExecutors;
    const auto isWaiting = [](const std::unique_ptr<SkillExecutor>& each) { return each->waitingFlag; };
    const auto own = std::ranges::find(all, &executor, &std::unique_ptr<SkillExecutor>::get);
    // The search ends at the executor itself, so its own flag doesn't matter. For an ordinary
    // skill, own is the end of the list and the function returns without changes.
    const auto waiting = std::find_if(all.begin(), own, isWaiting);
    if (own == all.end() || waiting == own)
        return;
    // The others keep their relative order. With A playing, B and C waiting and D just confirmed,
    // A B C D becomes A D B C.
    std::rotate(waiting, own, own + 1);
    // The front changes just if a waiting executor stood there. Behind one that is playing, the
    // moved executor has to wait.
    if (all.front().get() == &executor)
        StartNextAllStop();
}

// Calculates the hit points that result once all actions have been displayed.
void BattleActionController::PreCalculate(ActionData& action) {
    for (ActionResultData& result : action.results) {
        const CharacterPtr character = FindCharacter(result.targetId);
        if (!character || !character->battleContext)
            continue;
        const BattleStatus& status = *character->battleContext->battleStatus;
        // The status is read through a reference, so the second read below sees what the effects
        // changed. If a target occurs in two results, the second begins with the hit points left
        // by the first.
        result.targetHitPointBefore = status.currentHitPoint;
        for (const ParameterEffectInfo& info : result.effectInfos) {
            BattleStatusUtil::PreCalculate(action.actionId, info, *character);
            // A defeated enemy counts once per Death effect, under its avatar's ID. Enemies
            // without avatar data can't be matched to a mission and are left out.
            if (info.type == ParameterEffectType::Death && character->IsEnemy() && character->avatarData)
                _battle.fieldContext.missionManager->CountProgress(MissionAchievementMissionCategory::KillByEnemyId,
                                                                   character->avatarData->GetId(), 1);
            else if (info.type == ParameterEffectType::UsedHp && info.value1 != 0)
                UseHitPoints(info, character);
        }
        result.targetHitPointAfter = status.currentHitPoint;
    }
}

void BattleActionController::UseHitPoints(const ParameterEffectInfo& info, const CharacterPtr& character) {
    // The caller has checked that battleContext exists and that the amount isn't 0, so no popup
    // shows a zero.
    _battle.uiBattle->createNewPopupDamage(UIBattle_DAMAGE_DISPLAY_TYPE::Number, character, character, info.value1, 0,
                                           character->IsEnemy(), info.critical, info.weak);
    // The amount arrives as a positive cost and is negated: a value of 120 adds -120 hit points.
    character->AddHitPoint(MathHelper::SafeMultiply(info.value1, -1));
    character->battleContext->syncActionRevision = 0;
}

} // namespace game
