/*
 * Prompts for a room name and applies it as an edit command. AskName opens the dialog and
 * ChangeRoomName checks the typed text; a rejected name leads through a popup back to AskName,
 * with that text filled in for correction. An accepted name or a cancelled prompt returns to Idle.
 */
#include "field/housing/edit/state/HousingEditStateRoomNameChangeMenu.h"

#include "core/const/msgno/CommonMsgNo.h"
#include "core/const/msgno/HousingNpcuiMsgNo.h"
#include "core/text/NgWord.h"
#include "data/rules/housing/HousingUtility.h"
#include "data/text/FieldMessageResource.h"
#include "field/FieldContext.h"
#include "field/housing/edit/HousingGeneralParameter.h"
#include "menus/MenuOverlay.h"

namespace game {

void HousingEditStateRoomNameChangeMenu::InitializeState() {
    _stateOwner.SetControl(HousingStateManager::Control::None);
    AskName(_generalParameter.housingData.roomName);
}

void HousingEditStateRoomNameChangeMenu::AskName(const std::string& name) {
    _generalParameter.overlay->BeginDialog().PromptText(
        GetText(HousingNpcuiMsgNo::SEL_ITEM_ROOM_NAME_TITLE), GetText(HousingNpcuiMsgNo::MSG_ROOM_NAME_INPUT),
        {.length = HousingUtility::RoomNameMaxLength, .text = name},
        [this](const std::string& typed) { ChangeRoomName(typed); },
        [this] { _stateOwner.ChangeState(EditStateId::Idle); });
}

void HousingEditStateRoomNameChangeMenu::ChangeRoomName(const std::string& name) {
    const HousingEditRoomSettings before = _generalParameter.GetRoomSettings();
    // The current name passes without checks; any other must not be empty and must pass the word
    // filter. The popup's callback runs after this method has returned, so it captures its own
    // copy of the name.
    if (name != before.roomName && (name.empty() || !NgWord::CheckNgWord(name)))
        return _generalParameter.overlay->ShowPopupOk(
            GetText(HousingNpcuiMsgNo::SEL_ITEM_ROOM_NAME_TITLE),
            name.empty() ? GetText(HousingNpcuiMsgNo::MSG_ROOM_NAME_REINPUT)
                         : _generalParameter.fieldContext.messageResource->commonMessage.GetMessage(
                               CommonMsgNo::COMMON_MSG_ALERT_NG_WORD),
            [this, name] { AskName(name); });
    // Copies all settings, so that the command changes nothing but the name.
    HousingEditRoomSettings after = before;
    after.roomName = name;
    HousingEditCommand command;
    command.ChangeRoom(before, after);
    _generalParameter.InvokeCommand(std::move(command));
    _stateOwner.ChangeState(EditStateId::Idle);
}

} // namespace game
