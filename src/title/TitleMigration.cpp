#include "title/TitleMigration.h"

#include "app/auth/Authenticate.h"
#include "title/TitleLogin.h"
#include "title/TitleTerms.h"

namespace game {

void TitleMigration::Start() {
    _terms.Start(1, true);
    _state = StateId::WaitTermsAuthMigration;
}

void TitleMigration::Update() {
    switch (_state) {
        case StateId::WaitTermsAuthMigration:
            _terms.Update();
            if (!_terms.IsFinished())
                return;
            if (_terms.GetResult() == TitleTerms::MenuResult::Disagree) {
                _state = StateId::Null;
                return;
            }
            _login.Start();
            _state = StateId::WaitAuthMigrationLogin;
            return;
        case StateId::WaitAuthMigrationLogin:
            if (const std::optional<bool> signedIn = _login.Update()) {
                _state = *signedIn ? StateId::WaitAuthMigrationMenu : StateId::Null;
                if (*signedIn)
                    _authenticate.ShowTorvaneAccountMenu();
            }
            return;
        case StateId::WaitAuthMigrationMenu:
            if (_authenticate.IsCloseTorvaneAccountMenu())
                _state = StateId::Null;
            return;
        case StateId::Null:
            return;
    }
}

} // namespace game
