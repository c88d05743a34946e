/*
 * Turns the answers of the account plugin into a done flag and a result code. OnWake makes this
 * object the plugin's listener; Login, RefreshToken and ShowTorvaneAccountMenu each clear their
 * own flag and then call the plugin. The login callbacks end in FinishLogin, which sets the login
 * flag again.
 */
#include "app/auth/TorvaneAuthObject.h"

namespace game {
namespace {

using ResultCode = TorvaneAuthResultCode;

// Every other word means that it failed.
constexpr struct {
    // Compared as a whole, so an unlisted word such as SUCCESS_OTHER counts as failed even though
    // it starts with SUCCESS.
    std::string_view word;
    ResultCode code;
} kAuthResults[] = {
    {"SUCCESS", ResultCode::Success},
    {"SUCCESS_GOOGLESIGN", ResultCode::Success},
    {"SUCCESS_NEW", ResultCode::Success},
    {"ERROR_NETWORK", ResultCode::ErrorNetwork},
    {"ERROR_CREATE", ResultCode::ErrorCreate},
    {"ERROR_GETPASSCODE", ResultCode::ErrorGetPasscode},
    {"ERROR_TORVANE_ID", ResultCode::ErrorTorvaneId},
    {"ERROR_TORVANE_TOKEN", ResultCode::ErrorTorvaneToken},
    {"ERROR_NETWORK_OFFICIALSITE", ResultCode::ErrorNetworkOfficialSite},
    {"MAINTENANCE", ResultCode::Maintenance},
    {"ERROR_CANT_FIND_GOOGLE_ACCOUNT", ResultCode::ErrorCantFindGoogleAccount},
    {"INTENT_ACCESS_PERMISSION", ResultCode::IntentAccessPermission},
    {"ERROR_PERMISSION_CANCELLED", ResultCode::ErrorPermissionCancelled},
};

} // namespace

void TorvaneAuthObject::OnWake() { engine::AccountPlugin::Get().listener = this; }

void TorvaneAuthObject::OnDestroy() {
    auto& plugin = engine::AccountPlugin::Get();
    if (plugin.listener == this) // and not the one that came after it
        plugin.listener = nullptr;
}

void TorvaneAuthObject::Login() {
    // Cleared before the plugin is called, so that an answer given during the call isn't
    // overwritten.
    _loginDone = false;
    _resultCode = ResultCode::Failed;
    engine::AccountPlugin::Get().Login();
}

void TorvaneAuthObject::RefreshToken() {
    _refreshTokenDone = false;
    engine::AccountPlugin::Get().RefreshToken();
}

void TorvaneAuthObject::ShowTorvaneAccountMenu() {
    _closeMenu = false;
    engine::AccountPlugin::Get().ShowMenu();
}

void TorvaneAuthObject::FinishLogin(ResultCode resultCode) {
    _loginDone = true;
    _resultCode = resultCode;
}

void TorvaneAuthObject::OnAuthFinish(std::string_view result) {
    // Failed stands unless the table has the word: SUCCESS_NEW ends as Success, an empty result as
    // Failed.
    FinishLogin(ResultCode::Failed);
    for (const auto& [word, code] : kAuthResults)
        if (word == result)
            _resultCode = code;
}

void TorvaneAuthObject::OnLoginFinish() { FinishLogin(ResultCode::Success); }

void TorvaneAuthObject::OnOtherEvent(std::string_view event) {
    // Other events leave a pending login pending.
    if (event == "WebSiteOpened:official")
        FinishLogin(ResultCode::ErrorNetworkOfficialSite);
}

} // namespace game
