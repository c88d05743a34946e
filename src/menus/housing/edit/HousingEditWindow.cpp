/*
 * Sets up the buttons of the editor windows, where the button index decides both type and side.
 */
#include "menus/housing/edit/HousingEditWindow.h"

#include "core/const/msgno/HousingNpcuiMsgNo.h"
#include "core/message/Message.h"

namespace game {

namespace {

// The window must already have a button at this index. Cancel goes to -170 and Decide to 170, at
// equal distances from the middle.
void SetUpEditButton(LegacyUIMenuWindow& window, std::int32_t index, const std::string& text) {
    const bool isCancel = index == HousingEditWindow::Cancel;
    window.SetButton(index, isCancel ? LegacyUIMenuWindow::ButtonType::Cancel : LegacyUIMenuWindow::ButtonType::Normal,
                     text);
    window.SetButtonSize(index, 152);
    window.SetButtonPosition(index, isCancel ? -170.f : 170.f);
}

} // namespace

void HousingEditWindow::CreateButtons(LegacyUIMenuWindow& window, const Message& housingMessage) {
    window.CreateButtons(2);
    SetUpEditButton(window, Cancel, housingMessage.GetMessage(HousingNpcuiMsgNo::HOUSING_CANCEL));
    SetUpEditButton(window, Decide, housingMessage.GetMessage(HousingNpcuiMsgNo::HOUSING_DECIDE));
}

void HousingEditWindow::CreateCloseButton(LegacyUIMenuWindow& window, const Message& housingMessage) {
    window.CreateButtons(1);
    // The close button takes the index of Cancel, so GetPushedCancel reports it too.
    SetUpEditButton(window, Cancel, housingMessage.GetMessage(HousingNpcuiMsgNo::HOUSING_CLOSE));
}

} // namespace game
