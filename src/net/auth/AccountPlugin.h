#pragma once

#include "core/util/Language.h"
#include "engine/device/DeviceService.h"

#include <memory>
#include <string>
#include <string_view>

namespace game {

// Receives the results of requests to AccountPlugin, on the main thread between frames.
class AccountListener {
public:
    virtual void OnAuthFinish(std::string_view result) = 0; // "SUCCESS", "ERROR_NETWORK" and the like
    virtual void OnLoginFinish() = 0;                       // after a login from the plugin's own pages
    virtual void OnOtherEvent(std::string_view event) = 0;  // such as "WebSiteOpened:official": a page was opened
    virtual void OnRefreshToken(bool refreshed) = 0;
    virtual void OnCheckToken(bool valid) = 0;
    virtual void OnCloseMenu() = 0;

protected:
    ~AccountListener() = default;
};

// The player's account at the account service. Signs the device in, stores its credentials, and shows its own menus and
// error messages. The token is a secret: only send it to the game's servers, and never log or store it.
class AccountPlugin : public engine::DeviceService<AccountPlugin> {
public:
    // The returned plugin creates an account at the first login, and keeps it in a file that only the user can read. A
    // backup of that file is used while the file itself is damaged.
    static std::unique_ptr<AccountPlugin> CreateForDesktop();

    AccountListener* listener = nullptr;
    // Pages that the plugin's menus and error messages link to.
    std::string helpUrl, officialSiteUrl, contactSiteUrl;

    Language language = Language::English; // of the plugin's own messages: Japanese, or English for all others

    virtual std::string GetId() const = 0;    // empty before the first login
    virtual std::string GetToken() const = 0; // empty until a login has succeeded
    virtual std::string GetAuthenticationType() const = 0;
    virtual std::string GetAuthenticationState() const = 0;

    virtual void Login() = 0;
    virtual void CheckToken() = 0;
    virtual void RefreshToken() = 0;
    virtual void ShowMenu() = 0;
    virtual void CloseMenu() = 0;
};

} // namespace game
