/*
 * Starts the login and turns its progress into one optional result for the caller's Update() loop.
 * With StartWithTerms() the terms page runs first, and agreeing leads straight into Start().
 */
#include "title/TitleLogin.h"

#include "data/player/SaveData.h"
#include "net/auth/Authenticate.h"
#include "title/TitleTerms.h"
#include "title/TitleUI.h"

namespace game {

void TitleLogin::Start() {
    // The language is passed only at the first initialization; later logins skip this.
    if (!_authenticate.IsReady())
        _authenticate.Initialize(_gameConfigData, _saveData.language);
    _authenticate.Login();
    _menuUI.ShowConnecting(true);
}

void TitleLogin::StartWithTerms() {
    _terms.Start(1, true);
    _isAtTerms = true;
}

std::optional<bool> TitleLogin::Update() {
    if (_isAtTerms) {
        _terms.Update();
        if (!_terms.IsFinished())
            return {};
        _isAtTerms = false;
        if (_terms.GetResult() == TitleTerms::MenuResult::Disagree)
            return false;
        Start();
    }
    if (!_authenticate.IsLoginDone())
        return {};
    const TorvaneAuthResultCode result = _authenticate.GetAuthResultCode();
    // This code isn't a final result, so the busy indicator stays on and polling continues.
    if (result == TorvaneAuthResultCode::IntentAccessPermission)
        return {};
    _menuUI.ShowConnecting(false);
    return result == TorvaneAuthResultCode::Success;
}

} // namespace game
