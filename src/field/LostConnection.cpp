/*
 * Runs the steps after a connection is lost, one per frame, with the field's state as the record
 * of the current step. The reconnect alert counts down and leads to a connection attempt; a failed
 * attempt returns to the alert, a successful one leads to a web request about maintenance, whose
 * reply ends the field. Error alerts are a separate branch: they store a result and end the field
 * with it once answered.
 */
#include "field/LostConnection.h"

#include "camera/CameraManager.h"
#include "core/const/ErrorCode.h"
#include "core/const/msgno/CommonMsgNo.h"
#include "core/http/UrlConnection.h"
#include "core/json/JsonDecoder.h"
#include "core/json/JsonExtension.h"
#include "data/text/FieldMessageResource.h"
#include "data/text/TextUtil.h"
#include "engine/app/Time.h"
#include "field/FieldMain.h"
#include "net/NetworkClient.h"
#include "net/PeerConnection.h"
#include "net/ServerTime.h"
#include "net/auth/Authenticate.h"
#include "net/web/UrlConnectionFactory.h"
#include "ui/widgets/image/LegacyUIConnectingIcon.h"

#include <algorithm>
#include <cstdio>

namespace game {
namespace {

constexpr float kAutoReconnectTime = 30; // seconds

} // namespace

LostConnection::LostConnection(FieldMain& field, const FieldServices& services, const ServerDestination& server)
    : _field(field), _services(services), _server(server) {}
LostConnection::~LostConnection() = default;

void LostConnection::ShowAlert(const std::string& text) {
    // Runs again after each failed attempt, because the reconnect alert is then shown anew.
    _field.AbandonAll();
    _alert.Show(_field, "", text);
}

void LostConnection::ShowErrorAlert(FieldExitResult result, const std::string& text) {
    // The alert is answered in a later frame, so the result has to be kept until then.
    _result = result;
    ShowAlert(text);
    _field.SetState(FieldState::ErrorAlertMode);
}

void LostConnection::ShowErrorAlertByErrorCode(FieldExitResult result, ErrorCode code) {
    ShowErrorAlert(result, TextUtil::GetCommonErrorMsg(code, _field.fieldContext.messageResource->commonMessage));
}

ErrorCode LostConnection::GetPeerErrorCode() const {
    const PeerConnection* peer = _services.networkClient.peer.get();
    // With no peer the code is zero, which the reconnect alert shows as 0x0.
    return peer ? peer->GetErrorCode() : ErrorCode{};
}

void LostConnection::ShowReconnectAlert() {
    // Large enough for any 32-bit code: "0x", eight digits and the terminator take 11 characters.
    // A code of 255 becomes 0xff.
    char hexadecimal[16];
    std::snprintf(hexadecimal, sizeof hexadecimal, "0x%x", static_cast<unsigned>(GetPeerErrorCode()));
    ShowAlert(TextUtil::Replace(
        _field.fieldContext.messageResource->commonMessage.GetMessage(CommonMsgNo::COMMON_MSG_ALERT_RECONNECT_CONTENT),
        hexadecimal));
    _field.SetState(FieldState::ReconnectAlertMode);
    _autoReconnectTime = kAutoReconnectTime;
    _alert.SetTitle(std::to_string(static_cast<int>(kAutoReconnectTime)));
}

void LostConnection::Update(FieldState state) {
    if (CameraManager::active) // the world is still updated behind the alert
        _field.UpdateCharacter();
    // At most one step runs per call, so a state set by a step takes effect in the next call. The
    // maintenance check has no step here; it moves on through the callbacks of its request.
    if (state == FieldState::ErrorAlertMode)
        StateErrorAlertMode();
    else if (state == FieldState::ReconnectAlertMode)
        StateReconnectAlertMode();
    else if (state == FieldState::ReconnectingMode)
        StateReconnectingMode();
}

void LostConnection::StateErrorAlertMode() {
    if (!_alert.IsAnswered())
        return;
    _alert.Hide();
    _field.Leave(_result);
}

void LostConnection::StateReconnectAlertMode() {
    _autoReconnectTime = std::max(_autoReconnectTime - engine::Time::GetDelta(), 0.f);
    // Adding one before cutting off the fraction rounds the time up: 29.98 is shown as 30 and 0.4
    // as 1, so the countdown doesn't show 0 while time is left.
    _alert.SetTitle(std::to_string(static_cast<int>(_autoReconnectTime + 1)));
    // Either the button or the end of the countdown starts the attempt.
    if (!_alert.IsAnswered() && _autoReconnectTime > 0)
        return;
    _alert.Hide();
    _field.SetState(FieldState::ReconnectingMode);
    _field.fieldContext.connectingIcon->Show();
    _services.networkClient.Connect(_server);
}

void LostConnection::StateReconnectingMode() {
    PeerConnection* const peer = _services.networkClient.peer.get();
    if (peer) {
        // The peer is served before its status is read, so the checks below take account of what
        // has just arrived.
        peer->Receive();
        peer->FlushSendBuffer();
    }
    // There are three outcomes: a missing or closed peer brings back the alert with a full
    // countdown, an established connection goes on to the maintenance check, and anything else
    // waits for the next frame.
    if (!peer || !peer->IsConnect())
        ShowReconnectAlert();
    else if (peer->Connected())
        CheckMaintenance();
}

void LostConnection::CheckMaintenance() {
    // Changing the state first keeps StateReconnectingMode from running again and starting a
    // second request.
    _field.SetState(FieldState::ReconnectCheckGameMaintenanceMode);
    // Held in a member so that the request lives on after this function, until one of its
    // callbacks runs.
    _maintenanceCheck = UrlConnectionFactory::Create(eWebAPIName::checkGameMaintenance, _services.authenticate,
                                                     *_field.fieldContext.gameConfigData);
    _maintenanceCheck->connectionDidFinishLoading = [this](UrlConnection& reply) {
        const JsonValue text = JsonDecoder::Decode(reply.GetText());
        const JsonObject* answer = text.Get<JsonObject>();
        bool isMaintenance = false;
        // A reply that isn't a JSON object counts as maintenance. An object without the flag, or
        // with false, lets the player reconnect.
        if (!answer || (JsonExtension::TryGetBool(*answer, "is_game_maintenance", isMaintenance) && isMaintenance))
            return Finish(FieldExitResult::Maintenance);
        // The server's time is taken from this reply before the field ends.
        _services.serverTime.SetServerDateTime(reply, false);
        Finish(FieldExitResult::Reconnect);
    };
    // A failed request isn't repeated; the field ends as it does for maintenance.
    _maintenanceCheck->didFailWithError = [this](UrlConnection&) { Finish(FieldExitResult::Maintenance); };
    _maintenanceCheck->Start();
}

void LostConnection::Finish(FieldExitResult result) {
    // Hides the icon that was shown when the attempt began. The context still has it here, as the
    // field hasn't been left yet.
    _field.fieldContext.connectingIcon->Hide();
    _field.Leave(result);
}

} // namespace game
