/*
 * Plays out a victory, escape or defeat and hands the player back to the field. The three states
 * share one sequence in _mode: BeginEnd starts it, UpdateEnd is polled until all movement has
 * stopped and _switchTime has run out, and EndBattle hides the battle UI and switches to End.
 * There WaitExit holds until the server's exit event has set _exitBattleField, and then enters the
 * Leave state. StateLeave removes the other battlers, restores the scene and sets None, which is
 * what IsFinished reports to the field.
 */
#include "battle/BattleActionController.h"
#include "battle/BattleEffectManager.h"
#include "battle/BattleMain.h"
#include "battle/BattlePaletteController.h"
#include "battle/BattleStatus.h"
#include "battle/BattleTargetArrowManager.h"
#include "battle/BattleTutorialContext.h"
#include "battle/ui/UIBattle.h"
#include "camera/CameraBattle.h"
#include "camera/CameraManager.h"
#include "character/load/CharacterLoader.h"
#include "character/runtime/Character.h"
#include "character/runtime/CharacterBattleContext.h"
#include "character/runtime/CharacterManager.h"
#include "core/const/SceneConstants.h"
#include "core/const/msgno/FieldMsgNo.h"
#include "core/sound/MusicPlayer.h"
#include "data/master/map/MasterMapData.h"
#include "data/player/SaveData.h"
#include "data/player/UserData.h"
#include "data/text/FieldMessageResource.h"
#include "data/text/TextUtil.h"
#include "engine/app/Time.h"
#include "field/FieldMain.h"
#include "field/MapManager.h"
#include "field/map/TriggerManager.h"
#include "field/net/FieldNetworkReceiver.h"
#include "field/net/FieldNetworkUpdaters.h"
#include "ui/panel/message/UIPopupMessageManager.h"

// The end of a battle, and the return to the field.

namespace game {
namespace {

constexpr std::int32_t kKeptEffectFiles = 100; // for the next battle

} // namespace

void BattleMain::BeginEnd() {
    actionController->SetNoticeSkillExecutorEnd();
    arrowManager->EndAll();
    // The calling states return right after BeginEnd without reaching UpdateEnd, so this frame's
    // update of both controllers happens here.
    actionController->Update(*paletteController, false);
    effectController->Update();
    CameraManager::GetCameraBattle().StopCutin();
    // The shortest time in seconds before the end. It runs alongside the remaining actions and not
    // after them: if they take 3 seconds there is no further wait, and if they take 0.4 the battle
    // still holds for another 0.6.
    _switchTime = 1;
    // Leaving ModeStart makes the first step of each state run only once; otherwise StateResult
    // would add the reward again every frame.
    _mode = BattleMode::ResultWait;
}

bool BattleMain::UpdateEnd() {
    // Keeps falling below 0 while actions are still running, so callers compare with <= 0 or > 0,
    // not with equality.
    _switchTime -= engine::Time::GetDelta();
    actionController->Update(*paletteController, false);
    effectController->Update();
    return actionController->IsEmptyAction() && !actionController->IsExistingEnemy() && effectController->IsEnd();
}

void BattleMain::EndBattle(std::int32_t message) {
    uiBattle->viewBattleUI(false);
    Log(message);
    actionController->AllEnemyDelete();
    _mode = BattleMode::End;
}

void BattleMain::WaitExit() {
    // Requires _netBattleUpdater, which exists only with a receiver.
    _netBattleUpdater->UpdateExitBattle();
    // The exit event only sets a flag, so one that arrives while effects are still playing isn't
    // lost; it takes effect once the End mode is reached.
    if (_exitBattleField)
        SetState(BattleState::Leave);
}

// Victory

void BattleMain::StateResult() {
    switch (_mode) {
        case BattleMode::ModeStart:
            BeginEnd();
            GainReward();
            if (tutorialContext)
                tutorialContext->ResultBattle();
            return;
        case BattleMode::ResultWait:
            if (!UpdateEnd())
                return;
            if (tutorialContext) {
                // The tutorial is updated only after the movement has stopped, and it can hold the
                // battle here for longer than _switchTime.
                tutorialContext->Update();
                if (!tutorialContext->IsFinished())
                    return;
            }
            if (_switchTime > 0)
                return;
            EndBattle(FieldMsgNo::FIELD_MSG_CHATLOG_RESULT_WIN);
            LogReward();
            // If another battle or a script follows, the stocked reward is left alone and shown
            // later as a sum. Two battles in a row with 100 and 150 gold show 250 after the
            // second.
            if (!battleResult.nextBattleFlag && !battleResult.IsAfterBattleScriptFlag() && battleResult.viewResultFlag)
                ShowResult();
            return;
        default:
            WaitExit();
    }
}

void BattleMain::GainReward() {
    // Without a receiver no experience is credited, but the gold and points below still are.
    if (_netReceiver)
        _netReceiver->AddBaseExp(battleResult.baseExp);
    Inventory& inventory = fieldContext.userData->inventory;
    inventory.gold.Add(battleResult.gold);
    inventory.paidPlatformPoint.Add(battleResult.paidPlatformPoint);
    inventory.freePlatformPoint.Add(battleResult.freePlatformPoint);
}

void BattleMain::LogReward() const {
    using No = FieldMsgNo;
    // The time in the result takes precedence. If it is 0, the battle's own timer is used, which
    // runs from the first action to the finished event.
    const std::int32_t seconds = battleResult.battleElapsedTime > 0
                                     ? battleResult.battleElapsedTime
                                     : static_cast<std::int32_t>(_battleTimer.GetElapsedSeconds());
    // Minutes and seconds are passed as separate words without padding: 125 seconds give "2" and
    // "5".
    Log(No::FIELD_MSG_CHATLOG_BATTLE_TIME, std::to_string(seconds / 60), std::to_string(seconds % 60));
    Log(No::FIELD_MSG_CHATLOG_RESULT_GAINED, TextUtil::GetNumberTextWithComma(battleResult.baseExp),
        TextUtil::GetNumberTextWithComma(battleResult.gold));
    if (battleResult.paidPlatformPoint > 0)
        Log(No::FIELD_MSG_CHATLOG_GET_PAID_PLATFORM_POINT,
            TextUtil::GetNumberTextWithComma(battleResult.paidPlatformPoint));
    if (battleResult.freePlatformPoint > 0)
        Log(No::FIELD_MSG_CHATLOG_GET_FREE_PLATFORM_POINT,
            TextUtil::GetNumberTextWithComma(battleResult.freePlatformPoint));
    if (battleResult.dropId != 0)
        Log(No::FIELD_MSG_CHATLOG_RESULT_DROP_CHEST);
}

void BattleMain::ShowResult() {
    uiBattle->ResultCutInStart(battleResult.stockBaseExp, battleResult.stockGold, battleResult.ExpBonus);
    // Cleared only after the values have been handed to the UI, so the next series of battles
    // starts from zero.
    battleResult.ClearStockReward();
}

// Escape and defeat

void BattleMain::StateEscape() {
    if (_mode == BattleMode::ModeStart) {
        BeginEnd();
        if (battleResult.resultWatchFinish)
            fieldContext.uiPopupMessageManager->setReservedOutSideScreenMessage(
                fieldContext.messageResource->fieldMessage.GetMessage(FieldMsgNo::FIELD_MSG_BATTLE_WATCH_FINISH));
    } else if (_mode == BattleMode::End) {
        WaitExit();
    } else if (UpdateEnd() && _switchTime <= 0) {
        // UpdateEnd has to stand first in the condition above. Behind the timer test it would
        // never be called, and since it is what counts _switchTime down, the battle would never
        // end.
        EndBattle(FieldMsgNo::FIELD_MSG_CHATLOG_RESULT_ESCAPE);
    }
}

void BattleMain::StateLose() {
    if (_mode == BattleMode::ModeStart) {
        BeginEnd();
    } else if (_mode == BattleMode::End) {
        WaitExit();
    } else if (UpdateEnd() && _switchTime <= 0) {
        EndBattle(FieldMsgNo::FIELD_MSG_CHATLOG_RESULT_LOSE);
        // A defeat also forfeits what earlier battles of the series have stocked. For an escape,
        // OnRecvActionFinishedEvent has already done this.
        battleResult.ClearStockReward();
    }
}

// Return to the field

void BattleMain::StateLeave() {
    if (tutorialContext) {
        tutorialContext->Restore();
        tutorialContext.reset();
    }
    fieldContext.characterLoader->StopAll();
    LeaveBattlers();
    LeaveScene();
    UpdateCharacterStatusLeaveBattle();
    // Has to come last, because the field regards the battle as finished from here on.
    SetState(BattleState::None);
}

// Removes all except the player's own characters.
void BattleMain::LeaveBattlers() {
    CharacterManager& characters = *fieldContext.characterManager;
    // The exchange empties the member while the loop runs over the old list, so the characters
    // that stay can be pushed back without disturbing the iteration.
    for (const CharacterPtr& character : std::exchange(battleCharacters, {})) {
        if (Character::IsNullOrDestroy(character))
            continue;
        if (character->IsEnemy() || character->IsPerson()) {
            characters.RemoveCharacter(character);
            continue;
        }
        battleCharacters.push_back(character);
        character->SetGravityFlag(true);
        // InitBattler sets up a new context when the character enters its next battle.
        character->battleContext.reset();
        ReturnToField(*character);
    }
    characters.RemoveAllPerson();
    characters.RemoveAllEnemy();
    // The battle may have moved the leader into a trigger, such as an exit of the map.
    if (fieldContext.triggerManager->IsEntered(_walkPosition, currentCharacter->GetPosition()))
        currentCharacter->SetPosition(_walkPosition);
    BattleLayout::GoBack(*currentCharacter, characters.GetFollowingCharacter().get(), _walkPosition);
}

void BattleMain::ReturnToField(Character& character) const {
    if (IsBattleResultDeadEnable()) { // the server will warp the party home
        character.state = CharacterStateId::BattleResultDead;
        // Skips the healing and the return to the field state, so the character keeps the hit
        // points it ended the battle with.
        return;
    }
    if (character.hitPoint <= 0) // defeated characters are healed, also on the server
        character.SetHitPoint(character.maxHitPoint);
    character.isDead = false;
    character.SheatheWeapon(
        Character::IsWeaponVisibleByConfig(character, fieldContext.saveData->configData.GetWeaponAvatarVisibleType()));
    character.SetField();
    character.SetBrainRootNode();
    character.RequestResetFace();
}

void BattleMain::LeaveScene() {
    arrowManager->EndAll();
    effectController->DestroyEffect();
    effectController->DestroyEffectCache(kKeptEffectFiles);
    actionController->Clear();
    soundCache.UnloadAll();
    UnloadBgm();
    // If the map and the battle share their music, it plays on without a break: with ID 5 for both
    // nothing is stopped. Without map data it is stopped.
    const MapData* map = fieldContext.mapManager->mapData;
    if (!map || map->fieldBGMId != _start.battleBgmId)
        MusicPlayer::Stop();

    fieldContext.characterManager->visibleLimitFlag = true;
    CameraManager::StopShake(); // a skill can leave an endless shake running
    CameraManager::SetClipEnabled(false);
    if (fieldContext.saveData->configData.IsMapVisible())
        CameraManager::SetCullingMask(LayerNumber::MapMask);
    CameraManager::SetCullingMask(LayerNumber::GimmickMask);
    fieldContext.field->SetCullingDistanceEnabled(true);
    if (CameraManager::VRModeEnabled && currentCharacter)
        currentCharacter->SetVisible(false);
}

} // namespace game
