#pragma once

#include "engine/device/DeviceService.h"

#include <memory>
#include <string>
#include <string_view>

namespace engine {

// Hears what comes of the requests to an AccountPlugin, on the main thread and between frames.
class AccountListener {
public:
    virtual void OnAuthFinish(std::string_view result) = 0; // "SUCCESS", "ERROR_NETWORK" and the like
    virtual void OnLoginFinish() = 0;                       // a login from within the plugin's own pages
    virtual void OnOtherEvent(std::string_view event) = 0;  // "WebSiteOpened:official": the player left for that page
    virtual void OnRefreshToken(bool refreshed) = 0;
    virtual void OnCheckToken(bool valid) = 0;
    virtual void OnCloseMenu() = 0;

protected:
    ~AccountListener() = default;
};

// The player's account at the account service. The plugin signs the device in, keeps what that takes, and shows menus
// and errors of its own. The token is a secret: pass it on to the game's servers, and write it nowhere.
class AccountPlugin : public DeviceService<AccountPlugin> {
public:
    // An account that is created at the first login and kept in a file which only the user can read.
    static std::unique_ptr<AccountPlugin> CreateForDesktop();

    AccountListener* listener = nullptr;
    // Pages that the plugin's menus and errors lead to.
    std::string helpUrl, officialSiteUrl, contactSiteUrl;

    virtual void SetLanguage(std::string_view /*code*/) {} // of the plugin's own texts

    virtual std::string GetId() const = 0;    // empty before the first login
    virtual std::string GetToken() const = 0; // empty until a login succeeded
    virtual std::string GetAuthenticationType() const = 0;
    virtual std::string GetAuthenticationState() const = 0;

    virtual void Login() = 0;
    virtual void CheckToken() = 0;
    virtual void RefreshToken() = 0;
    virtual void ShowMenu() = 0;
    virtual void CloseMenu() = 0;
};

} // namespace engine
