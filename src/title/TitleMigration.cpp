/*
 * Signs the player in first and opens the account menu only if that succeeds, then polls until the
 * menu has closed.
 */
#include "title/TitleMigration.h"

#include "net/auth/Authenticate.h"
#include "title/TitleLogin.h"

namespace game {

void TitleMigration::Start() {
    _login.StartWithTerms();
    _state = StateId::WaitAuthMigrationLogin;
}

void TitleMigration::Update() {
    if (_state == StateId::WaitAuthMigrationLogin) {
        const std::optional<bool> signedIn = _login.Update();
        // An empty optional means that the login is still running, so the state stays and the next
        // update asks again.
        if (!signedIn)
            return;
        _state = *signedIn ? StateId::WaitAuthMigrationMenu : StateId::Null;
        if (!*signedIn)
            return;
        _authenticate.ShowTorvaneAccountMenu();
        _menuState.ShowTorvaneAccountMenu();
    } else if (_state == StateId::WaitAuthMigrationMenu) {
        _menuState.Update();
        if (_authenticate.IsCloseTorvaneAccountMenu())
            _state = StateId::Null;
    }
}

} // namespace game
