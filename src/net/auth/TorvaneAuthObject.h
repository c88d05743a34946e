#pragma once

#include "net/auth/AccountPlugin.h"
#include "engine/scene/Component.h"
#include "net/auth/TorvaneAuthTypes.h"

#include <string_view>

namespace game {

// Sends requests to the account plugin, and stores the results for callers that poll each frame.
class TorvaneAuthObject : public engine::Component, private AccountListener {
public:
    void Login();
    bool IsLoginDone() const { return _loginDone; }
    TorvaneAuthResultCode GetResultCode() const { return _resultCode; }

    void RefreshToken();
    bool IsRefreshTokenDone() const { return _refreshTokenDone; }

    void ShowTorvaneAccountMenu();
    bool IsCloseTorvaneAccountMenu() const { return _closeMenu; }

    void OnWake() override;
    void OnDestroy() override;

private:
    void OnAuthFinish(std::string_view result) override;
    void OnLoginFinish() override;
    void OnOtherEvent(std::string_view event) override;
    void OnRefreshToken(bool) override { _refreshTokenDone = true; }
    void OnCheckToken(bool) override {} // not needed: servers reject an invalid token
    void OnCloseMenu() override { _closeMenu = true; }

    void FinishLogin(TorvaneAuthResultCode resultCode);

    bool _loginDone = false, _closeMenu = false, _refreshTokenDone = false;
    TorvaneAuthResultCode _resultCode = TorvaneAuthResultCode::Failed;
};

} // namespace game
