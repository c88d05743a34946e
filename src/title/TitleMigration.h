/*
 * Declares a two-step flow, login and then account menu, which its owner begins with Start and
 * polls with Update until IsFinished.
 */
#pragma once

#include "title/TorvaneAuthAccountMigrationMenuState.h"

#include <cstdint>

namespace game {

class Authenticate;
class TitleLogin;

// Opens the account service's menu for transferring the account to another device.
class TitleMigration {
public:
    enum class StateId : std::int32_t { Null = 0, WaitAuthMigrationLogin = 4, WaitAuthMigrationMenu = 5 };

    TitleMigration(TitleLogin& login, Authenticate& authenticate, const Message& commonMessage)
        : _login(login), _authenticate(authenticate), _menuState(authenticate, commonMessage) {}

    void Start();
    void Update();
    bool IsFinished() const { return _state == StateId::Null; }

private:
    StateId _state = StateId::Null;
    // The login and the authenticator are borrowed, so both must outlive this object.
    TitleLogin& _login;
    Authenticate& _authenticate;
    TorvaneAuthAccountMigrationMenuState _menuState;
};

} // namespace game
