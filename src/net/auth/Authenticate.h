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

// The player's account, and what the servers want to know of it. Requests end in later frames, and callers look whether
// they have:
//
//     if (!authenticate.IsReady())
//         authenticate.Initialize(config, language);
//     authenticate.Login();
//     ... // each frame
//     if (authenticate.IsLoginDone())
//         switch (authenticate.GetAuthResultCode()) ... // IntentAccessPermission: go on waiting
//
// When a server refuses the token, call RefreshToken and go on; the next request will have the new one.
class Authenticate {
public:
    void Initialize(const GameConfigData& gameConfigData, Language lang);
    void Terminate();
    bool IsReady() const; // the requests below need it

    void Login();
    bool IsLoginDone() const;
    TorvaneAuthResultCode GetAuthResultCode() const;
    void CheckToken();
    void RefreshToken();
    bool IsRefreshTokenDone() const;

    // The plugin's own menu, which goes on until it is closed.
    void ShowTorvaneAccountMenu();
    void CloseTorvaneAccountMenu();
    bool IsCloseTorvaneAccountMenu() const;

    // On this platform, moving an account is a matter of that menu.
    void AccountMigration(TorvaneAuthAccountMigrationAuthMethodType, const TorvaneAuthAccountMigrationResultCallback&,
                          const TorvaneAuthAccountMigrationRestartCallback&, TorvaneAuthAccountMigrationAuthType) {}
    void SetDialog(ITorvaneAuthDialog*) {} // null for none

    // Empty until a login succeeded.
    std::string GetAuthId() const;
    std::string GetAuthToken() const; // a secret: for the game's servers only

    AuthMethod GetAuthMethod() const { return AuthMethod::TorvaneAuthAndroid; }
    TorvaneAuthType GetTorvaneAuthType() const;
    TorvaneAuthOrigin GetTorvaneAuthOrigin() const; // 0 for an account of neither kind of phone
    TorvaneAuthState GetTorvaneAuthState() const;
    PlatformType GetPlatform() const { return GameConstant::Platform; }
    DateTime GetDate() const { return DateTime::GetUtcNow(); }
    const std::string& GetQuestionUrl() const { return _faqUrl; } // help with accounts
    static std::string_view GetLangCode(Language lang);

    std::string gameServerAuthId;

private:
    engine::Ref<TorvaneAuthObject> _torvaneAuth;
    std::string _faqUrl;
};

} // namespace game
