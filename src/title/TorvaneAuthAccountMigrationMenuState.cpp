/*
 * Runs the account transfer menu and its dialogs by polling: button presses are picked up when
 * Update reads the popups' results once a frame. The account service calls OpenYESNODialog or
 * OpenOKDialog, which store callbacks and show a shared popup; Answer later hides that popup and
 * runs the matching callback. A method chosen in the menu goes through StartMigration, and its
 * outcome arrives in OnMigrationResult, which brings the menu back or shows a failure alert.
 * Popups are suspended and reused, so a popup that exists isn't necessarily open.
 */
#include "title/TorvaneAuthAccountMigrationMenuState.h"

#include "core/const/SoundConstant.h"
#include "core/const/msgno/CommonMsgNo.h"
#include "core/message/Message.h"
#include "core/sound/SoundManager.h"
#include "data/text/TextUtil.h"
#include "net/auth/Authenticate.h"
#include "platform/Hardware.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/menu/UIMenuButton.h"
#include "ui/panel/popup/UIPopupWindow.h"

#include <string_view>
#include <utility>

namespace game {
namespace {

using CommonNo = CommonMsgNo;
using Method = TorvaneAuthAccountMigrationMenuState::Method;

// View tag of the help button. Those of the method buttons are the method's value plus one.
constexpr std::int32_t helpTag = 5;

// Null means not yet created, suspended means hidden until its next use; both count as closed.
bool IsOpen(const std::shared_ptr<UIPopupWindow>& popup) { return popup && !popup->getSuspendFlag(); }

} // namespace

// The service holds a pointer to this object, so it is cleared first. The menu was also handed to
// the UI manager, hence the explicit destruction instead of just releasing the pointer.
TorvaneAuthAccountMigrationMenuState::~TorvaneAuthAccountMigrationMenuState() {
    _authenticate.SetDialog(nullptr);
    if (_uiMenuAlert)
        _uiMenuAlert->setDestroyImmediately();
}

// Only registers for the service's dialogs. The menu of methods appears later, from Answer or
// OnMigrationResult.
void TorvaneAuthAccountMigrationMenuState::ShowTorvaneAccountMenu() { _authenticate.SetDialog(this); }

bool TorvaneAuthAccountMigrationMenuState::IsActive() const {
    return IsOpen(_uiMenuAlert) || IsOpen(_menuUI.alert) || IsOpen(_menuUI.confirm);
}

// The menu and the alert wait until login is done, whereas a prompt is answered at any time.
void TorvaneAuthAccountMigrationMenuState::Update() {
    if (_authenticate.IsLoginDone()) {
        UpdateMenu();
        if (IsOpen(_menuUI.alert) && _menuUI.alert->getResult() != UIPopupWindow::NONE)
            Answer(*_menuUI.alert, _okCallback);
    }
    if (!IsOpen(_menuUI.confirm))
        return;
    // Any answer other than YES counts as a no.
    if (const std::int32_t answer = _menuUI.confirm->getResult(); answer != UIPopupWindow::NONE)
        Answer(*_menuUI.confirm, answer == UIPopupWindow::YES ? _yesCallback : _noCallback);
}

// Suspends the popup before running the callback: a dialog opened by the callback may reuse this
// popup, and suspending it afterwards would hide the new dialog. With no callback stored, as after
// a failure alert with none pending, the player returns to the menu unless the service's menu has
// been closed.
void TorvaneAuthAccountMigrationMenuState::Answer(UIPopupWindow& popup, TorvaneAuthDialogCallback& callback) {
    popup.setSuspend();
    // Emptying the member before the call keeps a callback that the call itself stores there, and
    // prevents a second run of the old one.
    if (const TorvaneAuthDialogCallback call = std::exchange(callback, nullptr)) // `call` may open a new dialog
        call();
    else if (!_authenticate.IsCloseTorvaneAccountMenu())
        ShowTorvaneAccountMenuInternal();
}

// Transfer methods

void TorvaneAuthAccountMigrationMenuState::ShowTorvaneAccountMenuInternal() {
    // The menu is built once; later calls only resume it.
    if (_uiMenuAlert)
        return _uiMenuAlert->resume();
    _uiMenuAlert = UIPopupWindow::createNewPopupWindow(POPUPWINDOW_TYPE::ONLINE_MESSAGE_AND_BUTTON);
    _uiMenuAlert->setEnableAlertBack(true);
    _uiMenuAlert->setEnableCloseButton(true);
    _uiMenuAlert->setTitle(_commonMessage.GetMessage(CommonNo::TITLE_MSG_MIGRATION));
    // UpdateMenu turns tags 1 to 4 back into a Method by subtracting one, so each caption must
    // keep the tag of its method.
    constexpr struct {
        std::int32_t caption, tag;
    } entries[] = {{CommonNo::TORVANE_ACCOUNT_MSG_REGISTER, 1},
                   {CommonNo::TORVANE_ACCOUNT_MSG_LOGIN, 2},
                   {CommonNo::TORVANE_ACCOUNT_MSG_RESET_PASSWORD, 3},
                   {CommonNo::TORVANE_ACCOUNT_MSG_CHANGE_MAIL_ADDRESS, 4},
                   {CommonNo::TORVANE_ACCOUNT_MSG_FAQ, helpTag}};
    for (const auto& [caption, tag] : entries)
        _uiMenuAlert->addCommand({.caption = _commonMessage.GetMessage(caption), .tag = tag});
    UIGlobal::uiManager->instantiateAndAdd(_uiMenuAlert);
}

void TorvaneAuthAccountMigrationMenuState::UpdateMenu() {
    if (!IsOpen(_uiMenuAlert))
        return;
    if (const std::int32_t button = _uiMenuAlert->getResult(); button != UIPopupWindow::NONE) {
        // The result identifies the pressed button; its tag tells what the button stands for.
        const std::int32_t tag = _uiMenuAlert->getButton(button).buttonTag;
        // Help leaves the menu open, unlike the other choices.
        if (tag == helpTag)
            return Hardware::OpenUrl(_authenticate.GetQuestionUrl());
        // Suspended before the migration starts, so that a result arriving during the call can
        // resume the menu without it being hidden again.
        _uiMenuAlert->setSuspend();
        StartMigration(static_cast<Method>(tag - 1));
    } else if (_uiMenuAlert->getCloseButtonPushedFlag()) {
        _uiMenuAlert->setSuspend();
        SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_CANCEL);
        // Unregisters before closing, so ShowTorvaneAccountMenu has to be called again the next
        // time the service's menu opens.
        _authenticate.SetDialog(nullptr);
        _authenticate.CloseTorvaneAccountMenu();
    }
}

void TorvaneAuthAccountMigrationMenuState::StartMigration(Method method) {
    // The lambdas capture `this`, so this object must exist for as long as the service may call
    // them.
    _authenticate.AccountMigration(
        method, [this, method](bool result) { OnMigrationResult(method, result); }, [this] { _authenticate.Login(); },
        TorvaneAuthAccountMigrationAuthType::TorvaneAccount);
}

// Success leads straight back to the menu. After a failure, the menu returns once the alert is
// answered.
void TorvaneAuthAccountMigrationMenuState::OnMigrationResult(Method method, bool result) {
    if (result)
        return ShowTorvaneAccountMenuInternal();
    // Indexed by the method's value, so the order must match the enum: tag 2 in the menu becomes
    // value 1, which selects the login text here.
    constexpr std::int32_t failures[] = {CommonNo::TORVANE_ACCOUNT_MSG_REGISTER_FAILED_ALERT_CONTENT,
                                         CommonNo::TORVANE_ACCOUNT_MSG_LOGIN_FAILED_ALERT_CONTENT,
                                         CommonNo::TORVANE_ACCOUNT_MSG_RESET_PASSWORD_FAILED_ALERT_CONTENT,
                                         CommonNo::TORVANE_ACCOUNT_MSG_CHANGE_MAIL_ADDRESS_FAILED_ALERT_CONTENT};
    _menuUI.ShowAlert("", _commonMessage.GetMessage(failures[static_cast<std::size_t>(method)]));
}

// Dialogs requested by the Torvane account service

void TorvaneAuthAccountMigrationMenuState::OpenYESNODialog(const std::string& text,
                                                           TorvaneAuthDialogCallback yesCallback,
                                                           TorvaneAuthDialogCallback noCallback) {
    // There is one prompt at a time, so a new one replaces the callbacks of an unanswered one
    // without calling them.
    _yesCallback = std::move(yesCallback);
    _noCallback = std::move(noCallback);
    // The match is exact, including the leading space; any other text is shown as received.
    const bool overwrites = text == " アカウント（Passcode）を上書きして良いか";
    _menuUI.ShowConfirm(
        "",
        overwrites ? _commonMessage.GetMessage(CommonNo::TORVANE_ACCOUNT_MSG_OVERWRITE_ACCOUNT_ALERT_CONTENT) : text);
}

void TorvaneAuthAccountMigrationMenuState::OpenOKDialog(const std::string& text, TorvaneAuthDialogCallback okCallback) {
    _okCallback = std::move(okCallback);
    _menuUI.ShowAlert("", GetMessageOfService(text));
}

// Returns the client's own message for a known text of the account service, or else the text itself.
std::string TorvaneAuthAccountMigrationMenuState::GetMessageOfService(const std::string& text) const {
    // The first table is matched against the whole text, the second against its beginning only,
    // because an error code follows.
    constexpr struct {
        std::string_view text;
        std::int32_t message;
    } messages[] = {{"ローカルと受け取ったPasscodeが同じ", CommonNo::TORVANE_ACCOUNT_MSG_LOGGED_ACCOUNT_ALERT_CONTENT},
                    {"Register: Check in Browser", CommonNo::TORVANE_ACCOUNT_MSG_REGISTER_WAIT_BROWSER_ALERT_CONTENT},
                    {"Calling: Check in Browser", CommonNo::TORVANE_ACCOUNT_MSG_LOGIN_WAIT_BROWSER_ALERT_CONTENT},
                    {"Revise: Check in Browser",
                     CommonNo::TORVANE_ACCOUNT_MSG_CHANGE_MAIL_ADDRESS_WAIT_BROWSER_ALERT_CONTENT},
                    {"Reset: Check in Browser",
                     CommonNo::TORVANE_ACCOUNT_MSG_RESET_PASSWORD_WAIT_BROWSER_ALERT_CONTENT}},
      failures[] = {{"Auth Failed\nErrorCode = ", CommonNo::TORVANE_ACCOUNT_MSG_AUTH_FAILED_ALERT_CONTENT},
                    {"Failed\nErrorCode = ", CommonNo::TORVANE_ACCOUNT_MSG_AUTH_MIGRATION_FAILED_ALERT_CONTENT}};
    for (const auto& known : messages)
        if (text == known.text)
            return _commonMessage.GetMessage(known.message);
    // For "Failed\nErrorCode = 7", the 19 characters of the prefix are cut off and "7" is inserted
    // into the message. A text starting with "Auth Failed" can't match the shorter entry, since
    // the comparison starts at the first character.
    for (const auto& failure : failures)
        if (text.starts_with(failure.text))
            return TextUtil::Replace(_commonMessage.GetMessage(failure.message), text.substr(failure.text.size()));
    return text;
}

} // namespace game
