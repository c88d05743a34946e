/*
 * Takes over when the server connection fails and leads the player from an alert out of the field.
 * ChangeStateError picks one of two paths. A logout by the server ends in StateErrorAlertMode,
 * which releases the field once the button is pressed. Other errors go through
 * StateReconnectAlertMode and StateReconnectingMode, which hand over to each other until a
 * connection stands and CheckMaintenance can ask the web API how to leave. Both paths share the
 * one _errorAlert window, so its title and text must be set anew each time.
 */
#include "camera/CameraManager.h"
#include "core/const/ErrorCode.h"
#include "core/const/msgno/CommonMsgNo.h"
#include "core/http/UrlConnection.h"
#include "core/http/UrlConnectionManager.h"
#include "core/json/JsonDecoder.h"
#include "core/json/JsonExtension.h"
#include "data/text/FieldMessageResource.h"
#include "data/text/TextUtil.h"
#include "engine/app/Time.h"
#include "field/FieldMain.h"
#include "field/FieldWorld.h"
#include "net/NetworkClient.h"
#include "net/PeerConnection.h"
#include "net/ServerTime.h"
#include "net/auth/Authenticate.h"
#include "net/field/NetworkControllerForField.h"
#include "net/web/UrlConnectionFactory.h"
#include "ui/panel/UICanvasManager.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/popup/UIPopupWindow.h"

#include <algorithm>
#include <cstdio>

// Lost connections. The player waits, or doesn't; then the field tries again until the server is back, asks whether the
// game is in maintenance, and ends. The root object begins a new one where the player was.

namespace game {
namespace {

constexpr float kAutoReconnectTime = 30; // seconds

} // namespace

bool FieldMain::ChangeStateError() {
    // Outside WalkNormal, a pending web request postpones the error: false is returned and a later
    // call looks again.
    const bool isWebAwaited = _state != FieldState::WalkNormal && UrlConnectionManager::GetRequestCount() > 0;
    if (!netField || fieldContext.networkErrorCheckDisabled || isWebAwaited || !netField->ErrorHasOccurred())
        return false;
    if (netField->HasLogoutEvent()) {
        // ReceivePacketStateChange goes first; if it returns true, no alert is shown.
        if (!ReceivePacketStateChange()) // not as the player has asked: the account plays on another phone
            ShowErrorAlertByErrorCode(ErrorCode::NetworkDisconnectByServerLogic);
        return true;
    }
    _exitResult = FieldExitResult::Reconnect;
    ShowReconnectAlert();
    return true;
}

// An alert with one button, which is made once. It lies over everything, a fade included.
void FieldMain::ShowAlert(std::shared_ptr<UIPopupWindow>& alert, std::string_view title, std::string_view text) {
    ChangeVRMode(FieldStereoCameraType::None); // in which no panel is seen
    // A second error resumes the existing window. Title and text are replaced, while button and
    // canvas stay as created.
    if (alert) {
        alert->resume();
        alert->setTitle(title);
        alert->setText(text);
        return;
    }
    alert = UIGlobal::uiManager->instantiateAndAdd(UIPopupWindow::createNewPopupWindowWithOK(
        title, text, fieldContext.messageResource->commonMessage.GetMessage(CommonMsgNo::COMMON_MSG_ALERT_OK),
        UICanvasManager::getCanvas(UICanvasList::UICANVAS_ALERT)));
}

void FieldMain::ShowErrorAlert(const std::string& text) {
    fieldContext.connectingIcon->Hide();
    if (_warpAlert) // nobody would hear its answer any more
        _warpAlert->setSuspendImmediately();
    ShowAlert(_errorAlert, "", text);
    _commandContainer.RemoveAll();
}

void FieldMain::ShowErrorAlertByErrorCode(ErrorCode code) {
    // The alert comes before the state, because StateErrorAlertMode uses _errorAlert without a
    // null check.
    ShowErrorAlert(TextUtil::GetCommonErrorMsg(code, fieldContext.messageResource->commonMessage));
    SetState(FieldState::ErrorAlertMode);
}

ErrorCode FieldMain::GetPeerErrorCode() const {
    const PeerConnection* peer = _services->networkClient.peer.get();
    // Without a peer the code is zero, which the alert shows as 0x0.
    return peer ? peer->GetErrorCode() : ErrorCode{};
}

void FieldMain::ShowReconnectAlert() {
    const std::string text =
        fieldContext.messageResource->commonMessage.GetMessage(CommonMsgNo::COMMON_MSG_ALERT_RECONNECT_CONTENT);
    // Room for "0x", eight hexadecimal digits and the terminator, 11 characters in all.
    char hexadecimal[16];
    std::snprintf(hexadecimal, sizeof hexadecimal, "0x%x", static_cast<unsigned>(GetPeerErrorCode()));
    ShowErrorAlert(TextUtil::Replace(text, hexadecimal));
    SetState(FieldState::ReconnectAlertMode);
    // Each failed attempt comes back here, so the countdown starts again at 30 and the attempts
    // have no limit.
    _autoReconnectTime = kAutoReconnectTime;
    // Must follow ShowErrorAlert, which has just emptied the title.
    _errorAlert->setTitle(std::to_string(static_cast<int>(kAutoReconnectTime)));
}

// The world goes on behind it.
void FieldMain::UpdateBehindAlert() {
    if (CameraManager::active)
        UpdateCharacter();
}

void FieldMain::StateErrorAlertMode() {
    UpdateBehindAlert();
    if (_errorAlert->getResult() == UIPopupWindow::NONE)
        return;
    _errorAlert->setSuspendImmediately();
    SetState(FieldState::Release);
}

void FieldMain::StateReconnectAlertMode() {
    UpdateBehindAlert();
    _autoReconnectTime = std::max(_autoReconnectTime - engine::Time::GetDelta(), 0.f);
    // The cast cuts off the fraction, so one is added: 12.4 seconds left show as 13, and the last
    // second shows as 1.
    _errorAlert->setTitle(std::to_string(static_cast<int>(_autoReconnectTime + 1)));
    // Either the button or the end of the countdown starts the attempt.
    if (_errorAlert->getResult() == UIPopupWindow::NONE && _autoReconnectTime > 0)
        return;
    _errorAlert->setSuspendImmediately();
    SetState(FieldState::ReconnectingMode);
    fieldContext.connectingIcon->Show();
    _services->networkClient.Connect(_serverDestination);
}

void FieldMain::StateReconnectingMode() {
    UpdateBehindAlert();
    PeerConnection* peer = _services->networkClient.peer.get();
    // The peer is served here, since this state doesn't call UpdateNetwork.
    if (peer) {
        peer->Receive();
        peer->FlushSendBuffer();
    }
    if (!peer || !peer->IsConnect()) {
        return ShowReconnectAlert();
    }
    // A peer that is neither lost nor connected yet is polled again at the next update.
    if (peer->Connected())
        CheckMaintenance();
}

void FieldMain::CheckMaintenance() {
    // Leaving ReconnectingMode first keeps the next update from starting a second request.
    SetState(FieldState::ReconnectCheckGameMaintenanceMode);
    _maintenanceCheck = UrlConnectionFactory::Create(eWebAPIName::checkGameMaintenance, _services->authenticate,
                                                     *fieldContext.gameConfigData);
    // The callbacks capture this, so the field must outlive the request.
    _maintenanceCheck->connectionDidFinishLoading = [this](UrlConnection& reply) {
        const JsonValue text = JsonDecoder::Decode(reply.GetText());
        const JsonObject* answer = text.Get<JsonObject>();
        bool isMaintenance = false;
        // An answer that isn't a JSON object counts as maintenance; an object without a true flag
        // doesn't.
        if (!answer || (JsonExtension::TryGetBool(*answer, "is_game_maintenance", isMaintenance) && isMaintenance))
            return FinishReconnecting(FieldExitResult::Maintenance);
        _services->serverTime.SetServerDateTime(reply, false);
        FinishReconnecting(FieldExitResult::Reconnect);
    };
    // A failed web request counts as maintenance too, although the peer has connected.
    _maintenanceCheck->didFailWithError = [this](UrlConnection&) { FinishReconnecting(FieldExitResult::Maintenance); };
    _maintenanceCheck->Start();
}

void FieldMain::FinishReconnecting(FieldExitResult result) {
    fieldContext.connectingIcon->Hide();
    Leave(result);
}

} // namespace game
