/*
 * Shows messages in two popups that are kept between calls. The first call for a popup creates it
 * and adds it to the UI manager, and later calls resume the same object and replace its texts. The
 * short overloads take their captions from the common messages and forward to the full ones.
 */
#include "ui/panel/popup/SharedPopups.h"

#include "core/const/msgno/CommonMsgNo.h"
#include "core/message/Message.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/menu/UIMenuButton.h"
#include "ui/panel/popup/UIPopupWindow.h"

#include <utility>

namespace game {
namespace {

// Runs for new and resumed popups alike, because a resumed one still has the title and text of the
// previous message.
void ShowMessage(UIPopupWindow& popup, std::string_view title, std::string_view text) {
    popup.setTitle(title);
    popup.setText(text);
    popup.setDefaultPosition();
}

} // namespace

SharedPopups::~SharedPopups() {
    for (const auto& popup : {alert, confirm})
        if (popup)
            popup->setDestroyImmediately();
}

std::shared_ptr<UIPopupWindow> SharedPopups::Add(std::shared_ptr<UIPopupWindow> popup) const {
    popup->setEnableAlertBack(_enableAlertBack);
    return UIGlobal::uiManager->instantiateAndAdd(std::move(popup));
}

void SharedPopups::ShowAlert(std::string_view title, std::string_view text) {
    ShowAlert(title, text, _commonMessage.GetMessage(CommonMsgNo::COMMON_MSG_ALERT_OK), UIGlobal::BUTTON_YES_COLOR);
}

void SharedPopups::ShowAlert(std::string_view title, std::string_view text, std::string_view button,
                             engine::Color color) {
    if (alert)
        alert->resume();
    else
        alert = Add(UIPopupWindow::createNewPopupWindowWithOK(title, text, button));
    // A reused popup still has the caption and colour of the last call, and a new one was created
    // without the colour.
    alert->getButton(0).setText(button);
    alert->getButton(0).setBackColor(color);
    ShowMessage(*alert, title, text);
}

void SharedPopups::ShowConfirm(std::string_view title, std::string_view text) {
    ShowConfirm(title, text, _commonMessage.GetMessage(CommonMsgNo::COMMON_MSG_ALERT_NO),
                _commonMessage.GetMessage(CommonMsgNo::COMMON_MSG_ALERT_YES));
}

void SharedPopups::ShowConfirm(std::string_view title, std::string_view text, std::string_view no,
                               std::string_view yes) {
    if (confirm)
        confirm->resume();
    else
        confirm = Add(UIPopupWindow::createNewPopupWindowWithNoYes(title, text, no, yes));
    // The captions are set again for the same reason as in ShowAlert: a reused popup would keep
    // the old ones.
    confirm->getButton(UIPopupWindow::NO).setText(no);
    confirm->getButton(UIPopupWindow::YES).setText(yes);
    ShowMessage(*confirm, title, text);
}

} // namespace game
