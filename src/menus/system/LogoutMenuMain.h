#pragma once

#include "core/state/IScene.h"
#include "field/net/MenuEventReceiver.h"

#include <cstdint>
#include <memory>

namespace game {

class FieldMain;
class UIPopupWindow;

// Prompts the player to confirm the logout to the title screen, and sends the request to the server. The client leaves
// the field when the response arrives.
class LogoutMenuMain final : public IScene, public MenuEventReceiver {
public:
    LogoutMenuMain();
    ~LogoutMenuMain() override;

    void Start(FieldMain& field);
    bool GetResult() const { return _isLogout; } // true if the player logs out
    void OnRecvLogoutEvent();

    void Destroy() override;
    void Update() override;
    bool IsFinished() override { return _state == StateId::Null; }

private:
    void OnRecvEvent(const EventPacketBase&) override { OnRecvLogoutEvent(); } // the menu only receives LogoutEvent
    enum class StateId : std::int32_t { Null = 0, Update = 1, WaitLogout = 2 };

    StateId _state = StateId::Null;
    FieldMain* _field = nullptr;
    std::shared_ptr<UIPopupWindow> _confirm;
    bool _isLogout = false;
};

} // namespace game
