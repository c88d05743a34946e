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

// Handles a lost connection to the game server. An alert counts down to the next retry, and its button starts it
// immediately. Once the server is reachable, this checks for maintenance and ends the field; the root object then
// starts a new one at the player's position. If the server rejects the player, an alert shows the reason, and the field
// ends after it.
class LostConnection {
public:
    LostConnection(FieldMain& field, const FieldServices& services, const ServerDestination& server);
    ~LostConnection();

    void ShowReconnectAlert();
    // The field ends with `result` when the player closes the alert.
    void ShowErrorAlert(FieldExitResult result, const std::string& text);
    void ShowErrorAlertByErrorCode(FieldExitResult result, ErrorCode code);
    void ShowPeerErrorAlert(FieldExitResult result) { ShowErrorAlertByErrorCode(result, GetPeerErrorCode()); }

    void Update(FieldState state); // once a frame, in the states started by this class

private:
    ErrorCode GetPeerErrorCode() const;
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
    FieldExitResult _result{};    // passed to the field when the error alert closes
    float _autoReconnectTime = 0; // seconds until the automatic retry
    std::unique_ptr<UrlConnection> _maintenanceCheck;
};

} // namespace game
