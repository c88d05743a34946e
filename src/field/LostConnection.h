#pragma once

#include "field/FieldAlert.h"
#include "field/FieldResult.h"

#include <cstdint>
#include <memory>
#include <string>

namespace game {

class FieldMain;
class UrlConnection;
enum class ErrorCode : std::uint32_t;
enum class FieldState;
struct FieldServices;
struct ServerDestination;

// What the field does without the game server. When the connection is lost, an alert counts down to the next try, which
// its button begins at once. When the server is back, this asks whether the game is in maintenance, and ends the field;
// the root object begins a new one where the player was. When the server lets nobody in, an alert says why, and the
// field ends after it.
class LostConnection {
public:
    LostConnection(FieldMain& field, const FieldServices& services, const ServerDestination& server);
    ~LostConnection();

    void ShowReconnectAlert();
    // The field ends with `result` once the alert is answered.
    void ShowErrorAlert(FieldExitResult result, const std::string& text);
    void ShowErrorAlertByErrorCode(FieldExitResult result, ErrorCode code);
    void ShowPeerErrorAlert(FieldExitResult result) { ShowErrorAlertByErrorCode(result, GetPeerErrorCode()); }

    void Update(FieldState state); // once a frame, in the states that this has begun

private:
    ErrorCode GetPeerErrorCode() const; // of the connection
    void ShowAlert(const std::string& text);
    void StateErrorAlertMode();
    void StateReconnectAlertMode();
    void StateReconnectingMode();
    void CheckMaintenance();
    void Finish(FieldExitResult result);

    FieldMain& _field;
    const FieldServices& _services;
    const ServerDestination& _server;
    FieldAlert _alert;
    FieldExitResult _result{};    // after the error alert
    float _autoReconnectTime = 0; // seconds until it tries by itself
    std::unique_ptr<UrlConnection> _maintenanceCheck;
};

} // namespace game
