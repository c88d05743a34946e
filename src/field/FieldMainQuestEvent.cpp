#include "core/const/msgno/QuestMenuMsgNo.h"
#include "data/player/SaveData.h"
#include "data/text/FieldMessageResource.h"
#include "data/text/TextUtil.h"
#include "field/FieldMain.h"
#include "field/FieldWorld.h"
#include "field/hud/QuestEventPanel.h"
#include "field/hud/UIField.h"
#include "ui/panel/popup/UIPopupWindow.h"

// Dungeons that are open for a time, and the ways out of them.

namespace game {

// True when the player has to leave.
bool FieldMain::UpdateQuestEvent() {
    if (!uiField->IsQuestEvent() || !_world->questEventPanel)
        return false;
    _world->questEventPanel->Update();
    if (_world->questEventPanel->IsTimeOut()) {
        showQuestEventTimeOutDialog();
        questEventManager->EventData.questEventRemainOfTime = 0;
        questEventManager->Save(*fieldContext.saveData);
        SendStoryProgressUpdate();
        PushState(FieldState::QuestEventTimeOutMenu);
        return true;
    }
    if (!questEventManager->EventData.hasReceivedReward)
        return false;
    ExitQuestEvent();
    return true;
}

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
        PopState();
        return ExitQuestEvent();
    }
    UpdateBehindScene(true);
}

void FieldMain::ExitQuestEvent() {
    const QuestEventManagerData before = questEventManager->EventData;
    questEventManager->InitilizeQuestEventData();
    questEventManager->Save(*fieldContext.saveData);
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
