#include "net/auth/TorvaneAuthObject.h"

namespace game {
namespace {

using AuthResult = TorvaneAuthResultCode;

// Result words of the account plugin. Any word that isn't listed means a failure.
constexpr struct {
    std::string_view word;
    AuthResult code;
} kAuthResults[] = {
    {"SUCCESS", AuthResult::Success},
    {"SUCCESS_GOOGLESIGN", AuthResult::Success},
    {"SUCCESS_NEW", AuthResult::Success},
    {"ERROR_NETWORK", AuthResult::ErrorNetwork},
    {"ERROR_CREATE", AuthResult::ErrorCreate},
    {"ERROR_GETPASSCODE", AuthResult::ErrorGetPasscode},
    {"ERROR_TORVANE_ID", AuthResult::ErrorTorvaneId},
    {"ERROR_TORVANE_TOKEN", AuthResult::ErrorTorvaneToken},
    {"ERROR_NETWORK_OFFICIALSITE", AuthResult::ErrorNetworkOfficialSite},
    {"MAINTENANCE", AuthResult::Maintenance},
    {"ERROR_CANT_FIND_GOOGLE_ACCOUNT", AuthResult::ErrorCantFindGoogleAccount},
    {"INTENT_ACCESS_PERMISSION", AuthResult::IntentAccessPermission},
    {"ERROR_PERMISSION_CANCELLED", AuthResult::ErrorPermissionCancelled},
};

} // namespace

void TorvaneAuthObject::OnWake() { AccountPlugin::Get().listener = this; }

void TorvaneAuthObject::OnDestroy() {
    auto& plugin = AccountPlugin::Get();
    if (plugin.listener == this) // a newer object may already have replaced this listener
        plugin.listener = nullptr;
}

void TorvaneAuthObject::Login() {
    _loginDone = false;
    _resultCode = AuthResult::Failed;
    AccountPlugin::Get().Login();
}

void TorvaneAuthObject::RefreshToken() {
    _refreshTokenDone = false;
    AccountPlugin::Get().RefreshToken();
}

void TorvaneAuthObject::ShowTorvaneAccountMenu() {
    _closeMenu = false;
    AccountPlugin::Get().ShowMenu();
}

void TorvaneAuthObject::FinishLogin(AuthResult resultCode) {
    _loginDone = true;
    _resultCode = resultCode;
}

void TorvaneAuthObject::OnAuthFinish(std::string_view result) {
    FinishLogin(AuthResult::Failed);
    for (const auto& [word, code] : kAuthResults)
        if (word == result)
            _resultCode = code;
}

void TorvaneAuthObject::OnLoginFinish() { FinishLogin(AuthResult::Success); }

void TorvaneAuthObject::OnOtherEvent(std::string_view event) {
    if (event == "WebSiteOpened:official")
        FinishLogin(AuthResult::ErrorNetworkOfficialSite);
}

} // namespace game
