/*
 * Takes server actions from arrival to their final effect on the characters. AddActionData queues
 * an action, and Update hands it to an executor that plays its script, either among the concurrent
 * ones or in the queue of skills that pause the battle. When an executor ends, Finish passes a
 * successful action on to SyncActions, which applies deaths and hit points strictly by revision,
 * however long each script took. Characters are removed only when no running executor needs them,
 * so the delete methods may refuse and are meant to be called again.
 */
#include "battle/BattleActionController.h"

#include "battle/ActionData.h"
#include "battle/BattleEffectManager.h"
#include "battle/BattleMain.h"
#include "battle/BattlePaletteController.h"
#include "battle/BattleTargetArrowManager.h"
#include "battle/BattleTutorialContext.h"
#include "battle/SkillExecutor.h"
#include "battle/script/SkillEffectCommands.h"
#include "battle/ui/UIBattle.h"
#include "character/partner/PartnerAction.h"
#include "character/runtime/Character.h"
#include "character/runtime/CharacterBattleContext.h"
#include "core/const/BattleTypes.h"
#include "core/const/ParameterEffectType.h"
#include "core/const/SoundConstant.h"
#include "core/sound/SoundManager.h"
#include "data/player/SaveData.h"
#include "field/FieldContext.h"
#include "ui/panel/menu/UIFade.h"

#include <algorithm>
#include <utility>

namespace game {

BattleActionController::BattleActionController(BattleMain& battle, UILogWindowController& log,
                                               const Message& fieldMessage)
    : _battle(battle), _log(log), message(fieldMessage) {}

BattleActionController::~BattleActionController() = default;

bool BattleActionController::LoadScript(SkillScriptPlayer& player, const std::string& fileName) {
    return player.LoadScript(skillScriptCache, fileName);
}

// Each executor gets its End call while it is still in the list and the controller's other data is
// intact. Only then are the actions and the script cache dropped and the revisions set back to 0
// for the next battle.
void BattleActionController::Clear() {
    for (Executors* executors : {&skillExecutors, &allStopSkillExecutors})
        for (; !executors->empty(); executors->pop_back())
            executors->back()->End(*this);
    actionDatas.clear();
    syncActionDataList.clear();
    skillScriptCache.Destroy();
    activeActionRevision = latestActionRevision = 0;
    comboSkip = false;
}

// A combo skip sets the flag at once, because the queue isn't read while a pausing skill is
// playing. The action itself is queued like any other.
void BattleActionController::AddActionData(std::shared_ptr<ActionData> action) {
    if (action->actionResponse == ActionResponse::ComboSkip)
        comboSkip = true;
    actionDatas.push_back(std::move(action));
}

void BattleActionController::Update(BattlePaletteController& palette, bool isDelete) {
    // While the first pausing skill is still waiting, new actions must get through, since the one
    // it waits for may be among them. The exchange empties the list before the loop, so an action
    // added meanwhile is kept for the next frame and doesn't disturb the iteration.
    if (allStopSkillExecutors.empty() || allStopSkillExecutors.front()->waitingFlag)
        for (const ActionPtr& action : std::exchange(actionDatas, {}))
            CreateAction(palette, action);
    if (IsAllStopUpdate())
        UpdateAllStop(palette);
    else
        UpdateExecutors(palette);
    if (!isDelete)
        DeleteDeadEnemys();
}

// Returns whether to play the next skill that pauses all others. It has to wait until the previous action has ended.
bool BattleActionController::IsAllStopUpdate() const {
    // Only a running executor with the revision that is to be applied next holds the pausing skill
    // back. With activeActionRevision at 4, a running action 4 blocks it, but a running action 5
    // or a waiting executor doesn't.
    return !allStopSkillExecutors.empty() && std::ranges::none_of(skillExecutors, [this](const auto& each) {
        return !each->waitingFlag && each->actionData->actionRevision == activeActionRevision;
    });
}

void BattleActionController::UpdateAllStop(BattlePaletteController& palette) {
    SkillExecutor& executor = *allStopSkillExecutors.front();
    // The flag stays set while the skill is waiting, and takes effect in the first update after
    // that.
    if (comboSkip && !executor.waitingFlag) {
        comboSkip = false;
        executor.Skip();
    }
    executor.Update(*this, palette);
    if (!executor.IsEnd())
        return;
    // This copy keeps the action alive for ReactToCombo, because the executor is destroyed by the
    // erase below.
    const ActionPtr action = executor.actionData;
    Finish(executor, palette);
    // The finished skill has to leave the queue before StartNextAllStop, which starts whichever is
    // first. The pause is ended in between, so that the next skill begins its own.
    allStopSkillExecutors.erase(allStopSkillExecutors.begin());
    SyncActions();
    palette.RequestCheckCombo();
    StopOneShotKill();
    StartNextAllStop();
    ReactToCombo(*action);
}

void BattleActionController::UpdateExecutors(BattlePaletteController& palette) {
    for (const auto& executor : skillExecutors)
        executor->Update(*this, palette);
    bool hasEnded = false;
    // The index advances only past executors that stay. If the second of three has ended, the
    // third moves to index 1 and is checked next.
    for (std::size_t i = 0; i < skillExecutors.size();) {
        if (!skillExecutors[i]->IsEnd()) {
            ++i;
            continue;
        }
        Finish(*skillExecutors[i], palette);
        skillExecutors.erase(skillExecutors.begin() + static_cast<std::ptrdiff_t>(i));
        hasEnded = true;
    }
    // Synchronizing once after the loop lets actions that ended in the same frame be sorted
    // together.
    if (hasEnded) {
        SyncActions();
        palette.RequestCheckCombo();
    }
}

void BattleActionController::Finish(SkillExecutor& executor, BattlePaletteController& palette) {
    const ActionPtr& action = executor.actionData;
    // Only successful actions have a place in the sequence. Any other would be a danger to the
    // list: a revision below activeActionRevision sorts first, never matches, and would hold up
    // all later actions.
    if (action->actionResponse == ActionResponse::Success)
        syncActionDataList.push_back(action);
    else
        _battle.arrowManager->DeleteArrow(action->attackerId); // the skill won't be used
    _battle.uiBattle->SkillCutinEnd(executor.cutinIndex);
    if (action->attackerId == _battle.GetCurrentCharacterId())
        palette.ReplaceStart(action->replaceSkills);
    executor.End(*this);
}

// Tells the partner character about a combo, depending on who took part. Without a second attacker
// there is nothing to tell. A combo of two characters who are neither leader nor follower counts
// as one of other players; the remaining combinations are ignored.
void BattleActionController::ReactToCombo(const ActionData& action) const {
    const CharacterPtr attacker = FindCharacter(action.attackerId), partner = FindCharacter(action.subAttackerId);
    if (!attacker || !partner)
        return;
    if (attacker->IsLeader())
        NotifyPartner(partner->IsFollowingCharacter() ? PartnerActionTrigger::BattleAfterComboWithPartner
                                                      : PartnerActionTrigger::BattleAfterCombo,
                      action.actionId);
    else if (!attacker->IsFollowingCharacter() && !partner->IsLeader() && !partner->IsFollowingCharacter())
        NotifyPartner(PartnerActionTrigger::BattleAfterComboOtherPlayer, action.actionId);
}

// Applies the results of finished actions in the order in which the actions started.
void BattleActionController::SyncActions() {
    // The search applies the actions as it goes and stops at the first that isn't due. With
    // activeActionRevision at 4 and actions 6 and 4 in the list, 4 is applied and removed, while 6
    // stays until 5 has finished.
    std::ranges::sort(syncActionDataList, {}, &ActionData::actionRevision);
    const auto waiting =
        std::ranges::find_if_not(syncActionDataList, [this](const ActionPtr& each) { return UpdateSyncAction(*each); });
    syncActionDataList.erase(syncActionDataList.begin(), waiting);
}

bool BattleActionController::UpdateSyncAction(const ActionData& action) {
    if (action.actionRevision != activeActionRevision)
        return false;
    for (const ActionResultData& result : action.results) {
        const CharacterPtr character = FindCharacter(result.targetId);
        if (!character || !character->battleContext)
            continue;
        // The effects are read in order, so the last one decides: a death followed by a revival
        // leaves the character alive.
        for (const ParameterEffectInfo& info : result.effectInfos)
            if (info.type == ParameterEffectType::Revive || info.type == ParameterEffectType::Death)
                character->isDead = info.type == ParameterEffectType::Death;
        // Hit points never go back to an older state. If the character is already at revision 7,
        // action 5 leaves them as they are.
        std::int32_t& revision = character->battleContext->syncActionRevision;
        if (action.actionRevision >= revision) {
            revision = action.actionRevision;
            character->SetHitPoint(result.targetHitPointAfter);
        }
    }
    // The revision advances even if no target was found; otherwise the sequence would stop here
    // for good.
    ++activeActionRevision;
    return true;
}

// Finishes the attacker's skills immediately, because its next action starts or it leaves.
void BattleActionController::SkipSkillExecutor(std::int32_t attackerId) {
    // Skipped executors stay in their lists. The regular update finishes and removes them once
    // they report their end.
    const auto isOfAttacker = [=](const auto& each) { return each->actionData->attackerId == attackerId; };
    for (const auto& each : skillExecutors)
        if (isOfAttacker(each))
            each->Skip();
    for (const auto& each : allStopSkillExecutors) {
        if (isOfAttacker(each)) {
            each->Skip();
            if (each == allStopSkillExecutors.front()) // the others are only queued
                StopOneShotKill();
        }
    }
}

void BattleActionController::StartNextAllStop() {
    if (!allStopSkillExecutors.empty())
        _battle.StartAllStop(*allStopSkillExecutors.front()->actionData);
}

void BattleActionController::StopOneShotKill() {
    // A skipped skill can get here twice, first from SkipSkillExecutor and then when its executor
    // ends, so the pause is ended only if it is still on.
    if (_battle.allStop)
        _battle.StopAllStop();
    ShowBattleMap(_battle.fieldContext.saveData->configData);
    _battle.uiBattle->fade->ColorTo(0.3f, engine::Color::Clear());
}

bool BattleActionController::IsEmptyAction() const {
    // Executors that wait don't count as activity.
    const auto isWaiting = [](const auto& each) { return each->waitingFlag; };
    return actionDatas.empty() && std::ranges::all_of(skillExecutors, isWaiting) &&
           std::ranges::all_of(allStopSkillExecutors, isWaiting);
}

bool BattleActionController::IsExistingEnemy() const {
    return std::ranges::any_of(_battle.battleCharacters, [](const CharacterPtr& each) {
        // An enemy whose model or motion isn't ready is left out, as it can't be playing its death
        // animation.
        return !Character::IsNullOrDestroy(each) && each->IsEnemy() && each->isDead && each->IsModelAndMotionReady() &&
               !each->IsDeadMotionLoop();
    });
}

void BattleActionController::SetNoticeSkillExecutorEnd() {
    for (const Executors* executors : {&skillExecutors, &allStopSkillExecutors})
        for (const auto& each : *executors)
            if (each->waitingFlag)
                each->SetNoticeEndScript();
}

bool BattleActionController::IsSkillExecuteCharacter(const Character& c) const {
    const auto isPlaying = [&c](const auto& each) { return !each->waitingFlag && each->CheckCharacterExists(c); };
    return std::ranges::any_of(skillExecutors, isPlaying) || std::ranges::any_of(allStopSkillExecutors, isPlaying);
}

std::int32_t BattleActionController::GetActiveSkillCountByAttacker(const Character& c) const {
    // This goes by the script's attacker and the executor's state, not by waitingFlag, so a
    // waiting skill counts too once it has left Init.
    const auto isPlaying = [id = c.NetworkId()](const auto& each) {
        return each->GetState() != SkillExecutor::StateId::Init && each->scriptPlayer.IsAttacker(id);
    };
    return static_cast<std::int32_t>(std::ranges::count_if(skillExecutors, isPlaying) +
                                     std::ranges::count_if(allStopSkillExecutors, isPlaying));
}

std::vector<std::shared_ptr<ActionData>> BattleActionController::GetEffectingActionDataList(
    std::int32_t attackerId) const {
    std::vector<ActionPtr> actions;
    // Pausing skills are included even if they are only queued, whereas the others must have
    // reached their effect.
    for (const auto& each : allStopSkillExecutors)
        if (each->actionData->attackerId != attackerId)
            actions.push_back(each->actionData);
    for (const auto& each : skillExecutors)
        if (each->IsEffect() && each->actionData->attackerId != attackerId)
            actions.push_back(each->actionData);
    return actions;
}

std::vector<std::int32_t> BattleActionController::GetUsingSkillIDList(std::int32_t attackerId) const {
    std::vector<std::int32_t> ids;
    for (const auto& each : allStopSkillExecutors)
        if (each->actionData->attackerId != attackerId)
            ids.push_back(each->actionData->actionId);
    // Unlike in GetEffectingActionDataList, casting is enough here. An ID appears twice if two
    // characters use the same skill.
    for (const auto& each : skillExecutors)
        if ((each->IsCast() || each->IsEffect()) && each->actionData->attackerId != attackerId)
            ids.push_back(each->actionData->actionId);
    return ids;
}

// Removing characters

void BattleActionController::DeleteDeadEnemys() {
    // Counting down keeps the remaining indices valid when a character is removed. The sound
    // depends on a successful removal, so an enemy that is refused now makes no sound until a
    // later frame.
    for (std::int32_t i = _battle.GetCharacterCount(); i-- > 0;) {
        const CharacterPtr character = _battle.GetCharacterByIndex(i);
        if (!Character::IsNullOrDestroy(character) && character->IsEnemy() && character->isDead &&
            character->IsDeadMotionLoop() && DeleteCharacter(character))
            SoundManager::PlaySE(SoundConstant::SE_BTL_ENEMY_DOWN);
    }
}

// Takes living enemies as well. Those that DeleteCharacter refuses stay in the battle.
void BattleActionController::AllEnemyDelete() {
    for (std::int32_t i = _battle.GetCharacterCount(); i-- > 0;) {
        const CharacterPtr character = _battle.GetCharacterByIndex(i);
        if (!Character::IsNullOrDestroy(character) && character->IsEnemy())
            DeleteCharacter(character);
    }
}

void BattleActionController::LeaveCharacterDelete(std::vector<std::int32_t>& deleteList) {
    std::erase_if(deleteList, [this](std::int32_t id) {
        const CharacterPtr character = FindCharacter(id);
        if (!character)
            return true;
        // A living enemy that leaves has no falling gauge to wait for, so that check is waived,
        // but only once no action is playing or queued.
        const bool fledAlive = character->IsEnemy() && !character->isDead && IsEmptyAction();
        return DeleteCharacter(character, fledAlive);
    });
}

bool BattleActionController::DeleteCharacter(const CharacterPtr& character, bool hasLeft) {
    const std::int32_t id = character->NetworkId();
    // Both refusals come before any change, so a caller can simply try again.
    if (IsSkillExecuteCharacter(*character))
        return false;
    if (character->IsEnemy() && !hasLeft && !_battle.uiBattle->IsDeadEnemy(id))
        return false;
    if (character->IsEnemy() && character->isDead)
        _battle.effectController->CreateEnemyDeadEffect(*character, _battle.currentCharacter);
    // The check above ignores waiting executors, so the character may still have some, and they
    // are skipped before it goes.
    SkipSkillExecutor(id);
    if (character->IsUser())
        _battle.uiBattle->leaveOtherPlayer(id);
    if (_battle.tutorialContext && character->IsEnemy())
        _battle.tutorialContext->DeathTarget();
    _battle.RemoveCharacter(character);
    return true;
}

BattleActionController::CharacterPtr BattleActionController::FindCharacter(std::int32_t id) const {
    CharacterPtr character = _battle.GetCharacterById(id);
    return Character::IsNullOrDestroy(character) ? nullptr : character;
}

void BattleActionController::NotifyPartner(PartnerActionTrigger trigger, std::int32_t arg1, std::int32_t arg2,
                                           std::int32_t arg3) const {
    if (PartnerAction* const partner = _battle.fieldContext.partnerAction)
        partner->Action(trigger, arg1, arg2, arg3);
}

} // namespace game
