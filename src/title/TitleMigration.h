#pragma once

#include <cstdint>

namespace game {

class Authenticate;
class TitleLogin;
class TitleTerms;

// Opens the account service's own menu, where the player moves the account to another device.
class TitleMigration {
public:
    enum class StateId : std::int32_t {
        Null = 0,
        WaitTermsAuthMigration = 2,
        WaitAuthMigrationLogin = 4,
        WaitAuthMigrationMenu = 5,
    };

    TitleMigration(TitleTerms& terms, TitleLogin& login, Authenticate& authenticate)
        : _terms(terms), _login(login), _authenticate(authenticate) {}

    void Start();
    void Update();
    bool IsFinished() const { return _state == StateId::Null; }

private:
    StateId _state = StateId::Null;
    TitleTerms& _terms;
    TitleLogin& _login;
    Authenticate& _authenticate;
};

} // namespace game
