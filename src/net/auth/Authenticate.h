#pragma once

#include "core/const/GameConstant.h"
#include "core/util/DateTime.h"
#include "engine/scene/Object.h"
#include "net/auth/TorvaneAuthTypes.h"
#include "net/message/AuthMethod.h"

#include <string>
#include <string_view>

namespace game {

class GameConfigData;
class TorvaneAuthObject;
enum class Language;

// Manages the player's account and session token. Requests are asynchronous, and callers poll for the result:
//
//     if (!authenticate.IsReady())
//         authenticate.Initialize(config, language);
//     authenticate.Login();
//     ... // each frame
//     if (authenticate.IsLoginDone())
//         switch (authenticate.GetAuthResultCode()) ... // IntentAccessPermission: continue to wait
//
// When a server rejects the token, call RefreshToken and continue. Later requests will use the new token.
class Authenticate {
public:
    void Initialize(const GameConfigData& gameConfigData, Language lang);
    void Terminate();
    bool IsReady() const; // whether requests can be sent: Initialize has finished

    void Login();
    bool IsLoginDone() const;
    TorvaneAuthResultCode GetAuthResultCode() const;
    void CheckToken();
    void RefreshToken();
    bool IsRefreshTokenDone() const;

    // Opens the account plugin's own menu, which stays open until the player closes it.
    void ShowTorvaneAccountMenu();
    void CloseTorvaneAccountMenu();
    bool IsCloseTorvaneAccountMenu() const;

    // Does nothing on this platform: players transfer their accounts in the menu of ShowTorvaneAccountMenu.
    void AccountMigration(TorvaneAuthAccountMigrationAuthMethodType, const TorvaneAuthAccountMigrationResultCallback&,
                          const TorvaneAuthAccountMigrationRestartCallback&, TorvaneAuthAccountMigrationAuthType) {}
    void SetDialog(ITorvaneAuthDialog*) {} // does nothing on this platform

    // Returns the account's ID, or an empty string before the first successful login.
    std::string GetAuthId() const;
    std::string GetAuthToken() const; // secret: only send it to the game's servers

    AuthMethod GetAuthMethod() const { return AuthMethod::TorvaneAuthAndroid; }
    TorvaneAuthType GetTorvaneAuthType() const;
    TorvaneAuthOrigin GetTorvaneAuthOrigin() const; // 0 if the account type isn't a phone platform
    TorvaneAuthState GetTorvaneAuthState() const;
    PlatformType GetPlatform() const { return GameConstant::Platform; }
    DateTime GetDate() const { return DateTime::GetUtcNow(); }
    const std::string& GetQuestionUrl() const { return _faqUrl; } // address of the account support page
    static std::string_view GetLangCode(Language lang);

    std::string gameServerAuthId;

private:
    engine::Ref<TorvaneAuthObject> _torvaneAuth;
    std::string _faqUrl;
};

} // namespace game
