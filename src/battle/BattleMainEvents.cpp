/*
 * Translates the server's packets into changes of the battle. OnRecvEvent passes each packet to
 * its handler, and several handlers only record something for the state methods to act on later: a
 * flag, the ID of a leaving character, the time limit of a raid. Actions are queued in the action
 * controller after the skill palette has been told about them. The first action starts the battle
 * timer; the finished event stops it, stores the result and asks the server to exit, and the exit
 * event then lets the end states move on.
 */
#include "battle/ActionData.h"
#include "battle/BattleActionController.h"
#include "battle/BattleMain.h"
#include "battle/BattlePaletteController.h"
#include "battle/ui/LegacyUIBattleRaidJoinCount.h"
#include "battle/ui/LegacyUIBattleRaidTimeLimit.h"
#include "battle/ui/UIBattle.h"
#include "camera/CameraBattle.h"
#include "camera/CameraManager.h"
#include "character/runtime/Character.h"
#include "core/const/NetworkVersionConstant.h"
#include "data/master/MasterDatas.h"
#include "data/master/quest/MasterQuestEventData.h"
#include "data/master/skill/MasterSkillData.h"
#include "data/player/GameConfigData.h"
#include "data/player/quest/QuestEventManager.h"
#include "field/FieldContext.h"
#include "net/NetworkCommandBuffer.h"
#include "net/ServerTime.h"
#include "net/field/EntrantCharacter.h"
#include "net/message/battle/BattleEntryMessages.h"
#include "net/message/battle/RaidMessages.h"

#include <algorithm>

// Server events of a battle.

namespace game {

void BattleMain::OnRecvEvent(const EventPacketBase& event) {
    // Each handler is listed by its member pointer, so a new event type needs an entry here as
    // well as its method.
    Receive<&BattleMain::OnRecvActionEvent, &BattleMain::OnRecvBattleEntrantEvent,
            &BattleMain::OnRecvBattleLeavingEvent, &BattleMain::OnRecvBattleSelectEvent,
            &BattleMain::OnRecvActionFinishedEvent, &BattleMain::OnRecvExitBattleEvent,
            &BattleMain::OnRecvRaidInformationEvent, &BattleMain::OnRecvResurrectionChoicesEvent,
            &BattleMain::OnRecvResurrectionChoicesReplyEvent>(event);
}

void BattleMain::OnRecvBattleEntrantEvent(const BattleEntrantEvent& event) {
    EntrantCharacter entrant;
    entrant.FromPacket(event);
    EventEntrant(entrant);
}

// Other battlers leave when the server sends this event. The player's own characters stay until the end of the battle.
void BattleMain::OnRecvBattleLeavingEvent(const BattleLeavingEvent& event) {
    if (event.objectId == GetCurrentCharacterId() || event.objectId == GetFollowingCharacterId())
        return;
    // Only the ID is noted, as the character can still be part of a running action. EventEntrant
    // takes the ID off the list if the character comes back first. IDs of unknown or destroyed
    // characters aren't noted.
    if (!Character::IsNullOrDestroy(GetCharacterById(event.objectId)))
        _deleteWaitCharacterList.push_back(event.objectId);
}

void BattleMain::OnRecvBattleSelectEvent(const BattleSelectEvent& event) {
    if (event.success)
        paletteController->SetActionCommandPaletteId(event.targetId);
}

void BattleMain::OnRecvActionEvent(const ActionEvent& event) {
    const auto action = std::make_shared<ActionData>();
    action->FromPacket(event);
    AddActionData(action);
}

void BattleMain::AddActionData(std::shared_ptr<ActionData> action) {
    // exchange returns the old value, so only the first action of the battle starts the timer.
    if (!std::exchange(_battleStart, true))
        _battleTimer.Start();
    // Null for an action without a skill and for an ID missing from the master data. The palette
    // is then left alone, but the action is still queued below.
    const SkillData* skill =
        action->actionId != 0 ? fieldContext.masterDatas->masterSkillData->GetById(action->actionId) : nullptr;
    if (skill) {
        const CharacterPtr attacker = GetCharacterById(action->attackerId);
        if (attacker && attacker->IsLeader())
            paletteController->FriendlyChain(*skill);
        // Warns the palette of an attack while it is still being cast: the player's character is
        // the target, and the cast time tells how long is left until the hit.
        if (action->targetId == GetCurrentCharacterId() && action->actionResponse == ActionResponse::AttackWarining &&
            skill->IsDamageEffect())
            paletteController->SetMyHit(action->attackerId, skill->GetCastTime());
        if (action->attackerId == GetCurrentCharacterId()) {
            paletteController->CheckReplaceSkill(action->actionId, action->replaceSkills);
            // The cut-in lasts as long as the effect, but at most 0.8 seconds: an effect of 2.5
            // gives 0.8, one of 0.3 stays 0.3.
            if (!skill->IsAutoRepeat())
                CameraManager::GetCameraBattle().SetCutinTime(std::min(skill->GetEffectTime(), 0.8f));
        }
    }
    // Comes last because the move empties `action`, which all the lines above still read.
    actionController->AddActionData(std::move(action));
}

void BattleMain::OnRecvActionFinishedEvent(const ActionFinishedEvent& event) {
    _actionFinished = true;
    battleResult.FromPacket(event);
    // An escape forfeits the stock of the whole series. A defeat is added like a victory at first,
    // and StateLose clears it when its effects have ended.
    if (battleResult.resultEscape)
        battleResult.ClearStockReward();
    else
        battleResult.AddStockReward();
    QuestEventManager& questEvent = *fieldContext.questEventManager;
    QuestEventManagerData& run = questEvent.EventData;
    if (battleResult.resultWin && run.isQuestEvent && run.masterData) {
        // Each occurrence counts, since a battle can contain several enemies of the same kind.
        // With a target of 4, the IDs 4, 4 and 7 add 2.
        run.subduedEnemyCount +=
            static_cast<std::int32_t>(std::ranges::count(battleResult.enemyIds, run.masterData->targetEnemyId));
        run.clearDropId = battleResult.dropId;
        questEvent.Save(*fieldContext.saveData);
    }
    _battleTimer.Stop();
    // The server's answer is the exit event, without which WaitExit would keep the battle in its
    // End mode.
    fieldContext.sendBuffer->SendExitBattle();
}

void BattleMain::OnRecvExitBattleEvent(const ExitBattleEvent&) { _exitBattleField = true; }

void BattleMain::OnRecvResurrectionChoicesEvent(const ResurrectionChoicesEvent& event) {
    if (_state != BattleState::Normal && _state != BattleState::RevivalConfirm) // the player has answered the prompt
        return;
    _revival.OnRecvResurrectionChoicesEvent(event);
    // ReturnToField reads this through IsBattleResultDeadEnable to decide whether the character is
    // healed or left for the warp.
    battleResult.resultDead = true;
}

void BattleMain::OnRecvResurrectionChoicesReplyEvent(const ResurrectionChoicesReplyEvent& event) {
    _revival.OnRecvResurrectionChoicesReplyEvent(event);
}

// Raids

void BattleMain::OnRecvRaidInformationEvent(const RaidInformationEvent& event) {
    if (!IsRaidBattle())
        return;
    _raidLimitTime = ServerTime::UtcTicksToServerTime(event.LimitedAt.ticksOfUniversalTime);
    // Sets the remaining time before the display opens, so it doesn't appear with an old value.
    UpdateRaidTimer();
    const auto open = [](LegacyUIBattleSlide& display) {
        // The event can arrive repeatedly. Later ones refresh the limit and the count, but don't
        // replay the opening animation.
        if (display.IsActive())
            return;
        display.SetActive(true);
        display.StartOpenAnimation();
    };
    open(*uiBattle->uiRaidTimeLimit);
    open(*uiBattle->uiRaidJoinCount);
    // Older servers leave the number to UpdateRaidJoinCount, which tests the opposite condition,
    // so only one of the two ever sets it.
    if (fieldContext.gameConfigData->IsNetworkVersionLater(NetworkVersionConstant::NewRaidVer))
        uiBattle->uiRaidJoinCount->SetJoinCount(event.JoinCount, *fieldContext.messageResource);
}

void BattleMain::UpdateRaidTimer() {
    if (!IsRaidBattle())
        return;
    // Negative once the limit has passed; the clamp below then shows 0. A difference of 90 times
    // TicksPerSecond gives 90 seconds. The division is done in double, because a float can't hold
    // large tick counts exactly.
    const std::int64_t ticks = _raidLimitTime.ticks - fieldContext.serverDateTime.ticks;
    uiBattle->uiRaidTimeLimit->SetTimeLimit(
        std::max(static_cast<float>(static_cast<double>(ticks) / DateTime::TicksPerSecond), 0.f));
}

// Counts the participants of a raid, because servers before NewRaidVer don't send their number.
void BattleMain::UpdateRaidJoinCount() {
    if (IsRaidBattle() && !fieldContext.gameConfigData->IsNetworkVersionLater(NetworkVersionConstant::NewRaidVer))
        uiBattle->uiRaidJoinCount->SetJoinCount(
            static_cast<std::int32_t>(
                std::ranges::count_if(battleCharacters, [](const CharacterPtr& c) { return c->IsUser(); })),
            *fieldContext.messageResource);
}

} // namespace game
