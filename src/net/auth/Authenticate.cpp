#include "net/auth/Authenticate.h"

#include "core/util/Language.h"
#include "data/player/GameConfigData.h"
#include "engine/scene/SceneObject.h"
#include "net/auth/AccountPlugin.h"
#include "net/auth/TorvaneAuthObject.h"
#include "platform/Hardware.h"

namespace game {

void Authenticate::Initialize(const GameConfigData& gameConfigData, Language lang) {
    _torvaneAuth = Hardware::GetEntryPoint()->GetObject().AddComponent<TorvaneAuthObject>();
    _faqUrl = gameConfigData.GetAuthQuestionUrl(GetLangCode(lang));
    auto& plugin = AccountPlugin::Get();
    plugin.language = lang;
    plugin.helpUrl = _faqUrl;
    plugin.officialSiteUrl = gameConfigData.GetOfficialUrl();
    plugin.contactSiteUrl = gameConfigData.GetContactUrl();
}

void Authenticate::Terminate() {
    if (_torvaneAuth)
        engine::SceneObject::Destroy(*_torvaneAuth);
    _torvaneAuth = nullptr;
}

bool Authenticate::IsReady() const { return static_cast<bool>(_torvaneAuth); }

void Authenticate::Login() { _torvaneAuth->Login(); }
bool Authenticate::IsLoginDone() const { return _torvaneAuth->IsLoginDone(); }
TorvaneAuthResultCode Authenticate::GetAuthResultCode() const { return _torvaneAuth->GetResultCode(); }
void Authenticate::CheckToken() { AccountPlugin::Get().CheckToken(); }
void Authenticate::RefreshToken() { _torvaneAuth->RefreshToken(); }
bool Authenticate::IsRefreshTokenDone() const { return _torvaneAuth->IsRefreshTokenDone(); }

void Authenticate::ShowTorvaneAccountMenu() { _torvaneAuth->ShowTorvaneAccountMenu(); }
void Authenticate::CloseTorvaneAccountMenu() { AccountPlugin::Get().CloseMenu(); }
bool Authenticate::IsCloseTorvaneAccountMenu() const { return _torvaneAuth->IsCloseTorvaneAccountMenu(); }

std::string Authenticate::GetAuthId() const { return AccountPlugin::Get().GetId(); }
std::string Authenticate::GetAuthToken() const { return AccountPlugin::Get().GetToken(); }

TorvaneAuthType Authenticate::GetTorvaneAuthType() const {
    const std::string type = AccountPlugin::Get().GetAuthenticationType();
    if (type == "android")
        return TorvaneAuthType::Android;
    if (type == "ios")
        return TorvaneAuthType::iOS;
    return type == "master" ? TorvaneAuthType::Master : TorvaneAuthType::None;
}

TorvaneAuthOrigin Authenticate::GetTorvaneAuthOrigin() const {
    switch (GetTorvaneAuthType()) {
        case TorvaneAuthType::Android:
            return TorvaneAuthOrigin::Android;
        case TorvaneAuthType::iOS:
            return TorvaneAuthOrigin::iOS;
        default:
            return {};
    }
}

TorvaneAuthState Authenticate::GetTorvaneAuthState() const {
    const std::string state = AccountPlugin::Get().GetAuthenticationState();
    if (state == "Mobile")
        return TorvaneAuthState::Mobile;
    if (state == "TorvaneAccount")
        return TorvaneAuthState::TorvaneAccount;
    if (state == "Facebook")
        return TorvaneAuthState::Facebook;
    return state == "SMS" ? TorvaneAuthState::SMS : TorvaneAuthState::None;
}

std::string_view Authenticate::GetLangCode(Language lang) {
    constexpr std::string_view codes[] = {"ja", "en", "zh-CN", "ko", "zh-TW", "fr", "es", "de", "pt", "ru", "id", "th"};
    const auto index = static_cast<std::size_t>(lang);
    return index < std::size(codes) ? codes[index] : "en";
}

} // namespace game
