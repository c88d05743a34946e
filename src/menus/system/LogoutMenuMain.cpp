/*
 * Asks for confirmation and then waits for the server, as a small state machine. Start enters
 * Update; a "no" leads to Null, which ends the scene, and a "yes" sends the request and leads to
 * WaitLogout. From there, OnRecvLogoutEvent ends the scene.
 */
#include "menus/system/LogoutMenuMain.h"

#include "core/const/msgno/CommonMsgNo.h"
#include "core/const/msgno/SystemMenuMsgNo.h"
#include "data/player/UserData.h"
#include "data/text/FieldMessageResource.h"
#include "field/FieldMain.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/popup/UIPopupWindow.h"
#include "ui/widgets/image/LegacyUIConnectingIcon.h"

namespace game {

LogoutMenuMain::LogoutMenuMain() = default;
LogoutMenuMain::~LogoutMenuMain() { Destroy(); }

void LogoutMenuMain::Start(FieldMain& field) {
    _field = &field;
    const FieldMessageResource& messages = *field.fieldContext.messageResource;
    _confirm = UIPopupWindow::createNewPopupWindowWithNoYes(
        messages.systemMenuMessage.GetMessage(SystemMenuMsgNo::SYSTEM_MENU_MSG_ALERT_LOGOUT_TITLE),
        messages.systemMenuMessage.GetMessage(SystemMenuMsgNo::SYSTEM_MENU_MSG_ALERT_RETURN_TITLE_MSG),
        messages.commonMessage.GetMessage(CommonMsgNo::COMMON_MSG_ALERT_NO),
        messages.commonMessage.GetMessage(CommonMsgNo::COMMON_MSG_ALERT_YES));
    _confirm->setEnableAlertBack(true);
    UIGlobal::uiManager->instantiateAndAdd(_confirm);
    _state = StateId::Update;
}

void LogoutMenuMain::Update() {
    // Outside the Update state, the answer counts as NONE, so the popup isn't read again and the
    // request is sent only once.
    const std::int32_t answer = _state == StateId::Update ? _confirm->getResult() : UIPopupWindow::NONE;
    if (answer == UIPopupWindow::NONE)
        return;
    _confirm->setDestroy();
    if (answer == UIPopupWindow::NO) {
        // _isLogout stays false here, which tells the caller that the player declined.
        _state = StateId::Null;
        return;
    }
    // Destroy doesn't reset this flag, so GetResult remains valid after the scene has finished.
    _isLogout = true;
    if (_field->fieldContext.userData->autoBattleData.IsRun())
        _field->StopAutoBattleWithoutNotify();
    _field->LogoutRequest();
    // Stays visible until OnRecvLogoutEvent hides it.
    _field->fieldContext.connectingIcon->Show();
    _state = StateId::WaitLogout;
}

void LogoutMenuMain::OnRecvLogoutEvent() {
    _field->fieldContext.connectingIcon->Hide();
    Destroy();
}

void LogoutMenuMain::Destroy() {
    _state = StateId::Null;
    // Empties _confirm first, so a second call, such as the destructor's, finds nothing to
    // destroy.
    if (const std::shared_ptr<UIPopupWindow> confirm = std::move(_confirm))
        confirm->setDestroyImmediately();
}

} // namespace game
