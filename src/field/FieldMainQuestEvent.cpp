/*
 * Runs a timed dungeon from departure to return. DepartToQuestEvent records where the player stood
 * and changes to the dungeon's map, UpdateQuestEvent watches the time, and ExitQuestEvent brings
 * the player back. A cleared dungeon goes through the clear title and the reward scene;
 * FinishQuestEvent then leaves, or lets the player stay if the reward wasn't taken. The run is
 * described by questEventManager->EventData, which ExitQuestEvent resets and saves.
 */
#include "app/GlobalData.h"
#include "character/runtime/Character.h"
#include "core/const/msgno/QuestMenuMsgNo.h"
#include "data/master/quest/MasterMissionAchievementData.h"
#include "data/master/quest/MasterQuestEventData.h"
#include "data/player/SaveData.h"
#include "data/player/UserData.h"
#include "data/text/FieldMessageResource.h"
#include "data/text/TextUtil.h"
#include "field/FieldMain.h"
#include "field/FieldWorld.h"
#include "field/MapManager.h"
#include "field/hud/QuestEventPanel.h"
#include "field/hud/UIField.h"
#include "field/hud/UIFieldQuestTitle.h"
#include "field/hud/nameplate/UIFieldCharacterManager.h"
#include "ui/panel/UICanvasManager.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/menu/UIFade.h"
#include "ui/panel/popup/UIPopupWindow.h"

// Dungeons that are open for a time, and the ways out of them.

namespace game {

// True when the player has to leave.
bool FieldMain::UpdateQuestEvent() {
    // Without the panel there is no clock to read, so there is nothing to watch.
    if (!uiField->IsQuestEvent() || !_world->questEventPanel)
        return false;
    _world->questEventPanel->Update();
    if (_world->questEventPanel->IsTimeOut() && !needToRewardForEventQuest()) { // the reward may wait for room
        showQuestEventTimeOutDialog();
        // Saved before the dialog is answered, so the run stays timed out in the save data even if
        // nobody confirms.
        questEventManager->EventData.questEventRemainOfTime = 0;
        questEventManager->Save(*fieldContext.saveData);
        SendStoryProgressUpdate();
        PushState(FieldState::QuestEventTimeOutMenu);
        return true;
    }
    // FinishQuestEvent leaves right after setting this flag. If it is still set here, the reward
    // is settled and the way out is all that remains.
    if (!questEventManager->EventData.hasReceivedReward)
        return false;
    ExitQuestEvent();
    return true;
}

// Has to run before the state is pushed, as StateQuestEventTimeOutMenu reads the alert without
// checking that it exists.
void FieldMain::showQuestEventTimeOutDialog() {
    using No = QuestMenuMsgNo;
    const Message& messages = fieldContext.messageResource->questMenuMessage;
    ShowAlert(_questEventTimeOutAlert, messages.GetMessage(No::QUEST_MENU_MSG_EVENT_DIALOG_TIMEOUT_CONFIRMATION_TITLE),
              TextUtil::Replace(messages.GetMessage(No::QUEST_MENU_MSG_EVENT_DIALOG_TIMEOUT_RETURN_CONFIRMATION_SCRIPT),
                                questEventManager->GetDungeonNameByQuestEventId(*fieldContext.masterDatas)));
}

void FieldMain::StateQuestEventTimeOutMenu() {
    if (_questEventTimeOutAlert->getResult() != UIPopupWindow::NONE) {
        _questEventTimeOutAlert->setSuspendImmediately();
        // Leaves the dialog's state first, so that the map change starts from the state below it.
        PopState();
        return ExitQuestEvent();
    }
    UpdateBehindScene(true);
}

// Once the chest that the last enemy has left is opened. Who has no room for the reward is asked again when the bag is
// another.
bool FieldMain::IsQuestEventRewardDue() const {
    // An empty _fullBagRevision differs from any revision, so the first attempt goes through. If
    // that one fails at revision 12, the reward is held back until the bag's revision is no longer
    // 12.
    return needToRewardForEventQuest() && questEventManager->EventData.clearDropId == 0 &&
           !uiField->uiFieldCharacterManager->isShowExp() &&
           _fullBagRevision != fieldContext.userData->inventory.bag.GetRevision();
}

void FieldMain::ShowQuestEventClear() {
    // The title must exist before PushState, since StateQuestEventClearMenu uses it unchecked.
    _questEventClearTitle = UIGlobal::uiManager->instantiateAndAdd(std::make_shared<UIFieldQuestTitle>(
        UICanvasManager::getCanvas(UICanvasList::UICANVAS_CHAT), *GlobalData::fieldResource));
    _questEventClearTitle->SetQuestCategory(QuestCategory::Sub);
    _questEventClearTitle->SetScenarioType(UIFieldScenarioType::Default);
    _questEventClearTitle->SetTitleName(questEventManager->GetDungeonNameByQuestEventId(*fieldContext.masterDatas));
    _questEventClearTitle->SetQuestTitleType(UIFieldQuestTitleType::Clear);
    PushState(FieldState::QuestEventClearMenu);
}

void FieldMain::StateQuestEventClearMenu() {
    if (!_questEventClearTitle->IsFinished())
        return UpdateBehindScene(true);
    // Empties the member as it removes the title, so no pointer to it is left behind when the
    // reward scene opens.
    std::exchange(_questEventClearTitle, nullptr)->setDestroyImmediately();
    // Needs masterData to be set, as it is dereferenced to find the reward.
    sceneDirector.TransitionQuestRewardMode(
        QuestEventManager::GetRewardId(*questEventManager->EventData.masterData, fieldContext.serverDateTime,
                                       *fieldContext.masterDatas),
        true);
}

void FieldMain::FinishQuestEvent(bool isRewarded) {
    PopState(); // from the clear title
    QuestEventManagerData& run = questEventManager->EventData;
    if (!run.isQuestEvent)
        return;
    // The dungeon stays open without a reward. Noting the bag's revision keeps the clear title
    // from coming back in the next step with the same bag.
    if (!isRewarded) {
        _fullBagRevision = fieldContext.userData->inventory.bag.GetRevision();
        return;
    }
    CountProgress(MissionAchievementMissionCategory::QuestEvent, 1);
    run.hasReceivedReward = true;
    // Saved before the exit, so a reward already handed out is on record if the exit doesn't
    // complete.
    questEventManager->Save(*fieldContext.saveData);
    if (run.masterData && run.masterData->questEventCategory == QuestEventCategory::DailyDungeon)
        questEventManager->offerQuestEventList.SetComplete(*run.masterData, fieldContext.serverDateTime,
                                                           *fieldContext.saveData);
    // Sent before the exit, which resets EventData.
    SendStoryProgressUpdate();
    exitDungeonFromQuestEvent();
}

// Of a hunt. It may come after a scene, which leaves the picture black.
void FieldMain::OpenQuestReward(std::int32_t questRewardId) {
    _world->fade->FadeIn();
    sceneDirector.TransitionQuestRewardMode(questRewardId, true);
}

void FieldMain::DepartToQuestEvent() {
    // Takes the current map, position and rotation for the way back, so it must run before the map
    // change.
    questEventManager->SetQuestEventDatasBeforeDeperture(fieldContext.mapManager->mapId, leaderCharacter->GetPosition(),
                                                         leaderCharacter->GetRotationY(), fieldContext.serverDateTime,
                                                         *fieldContext.masterDatas, *fieldContext.saveData);
    // A bag found full in an earlier run must not hold back the reward of this one.
    _fullBagRevision.reset();
    SendStoryProgressUpdate();
    if (const QuestEventData* const dungeon = questEventManager->EventData.masterData)
        MapChangeForEvent(dungeon->mapId, dungeon->position, dungeon->rotationY);
    else
        MapChangeToRespawnPoint();
}

void FieldMain::ExitQuestEvent() {
    // A copy, not a reference: the next line resets EventData, and the way back would be lost.
    const QuestEventManagerData before = questEventManager->EventData;
    questEventManager->InitilizeQuestEventData();
    questEventManager->Save(*fieldContext.saveData);
    // Map id 0 means that no place was recorded, and the player goes to the respawn point instead.
    if (before.previousMapId != 0)
        MapChangeForEvent(before.previousMapId, before.previousPosition, before.previousRotationY);
    else
        MapChangeToRespawnPoint();
}

void FieldMain::exitDungeonFromQuestEvent() {
    HideQuestEventPanel();
    ExitQuestEvent();
}

} // namespace game
