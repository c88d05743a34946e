#include "title/TitleLogin.h"

#include "app/auth/Authenticate.h"
#include "data/player/SaveData.h"
#include "title/TitleUI.h"

namespace game {

void TitleLogin::Start() {
    if (!_authenticate.IsReady())
        _authenticate.Initialize(_gameConfigData, _saveData.language);
    _authenticate.Login();
    _menuUI.ShowConnecting(true);
}

std::optional<bool> TitleLogin::Update() {
    if (!_authenticate.IsLoginDone())
        return {};
    const TorvaneAuthResultCode result = _authenticate.GetAuthResultCode();
    if (result == TorvaneAuthResultCode::IntentAccessPermission)
        return {};
    _menuUI.ShowConnecting(false);
    return result == TorvaneAuthResultCode::Success;
}

} // namespace game
