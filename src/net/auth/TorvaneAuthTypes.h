#pragma once

#include <functional>
#include <string>

namespace game {

enum class TorvaneAuthResultCode {
    Failed = 0,
    Success = 1,
    ErrorNetwork = 2,
    ErrorCreate = 3,
    ErrorGetPasscode = 4,
    ErrorTorvaneId = 5,
    ErrorTorvaneToken = 6,
    ErrorNetworkOfficialSite = 7, // the player opened the official website instead of signing in
    Maintenance = 8,
    ErrorCantFindGoogleAccount = 9,
    IntentAccessPermission = 10, // the plugin is waiting for a permission, and will report another result
    ErrorPermissionCancelled = 11,
};

// The service that the account is linked to.
enum class TorvaneAuthState { None = 0, Mobile = 1, TorvaneAccount = 2, Facebook = 3, SMS = 4 };

enum class TorvaneAuthType { None = 0, Master = 1, Android = 2, iOS = 3 };

// Operations of the account transfer, and the methods of authentication for it.
enum class TorvaneAuthAccountMigrationAuthMethodType { Register = 0, Calling = 1, Reset = 2, Revise = 3 };
enum class TorvaneAuthAccountMigrationAuthType { None = 0, Device = 1, SMS = 2, TorvaneAccount = 3 };

using TorvaneAuthAccountMigrationResultCallback = std::function<void(bool result)>;
using TorvaneAuthAccountMigrationRestartCallback = std::function<void()>;
using TorvaneAuthDialogCallback = std::function<void()>;

// Shows dialogs of the account service as popups of the client.
class ITorvaneAuthDialog {
public:
    virtual ~ITorvaneAuthDialog() = default;
    virtual void OpenYESNODialog(const std::string& text, TorvaneAuthDialogCallback yesCallback,
                                 TorvaneAuthDialogCallback noCallback) = 0;
    virtual void OpenOKDialog(const std::string& text, TorvaneAuthDialogCallback okCallback) = 0;
};

} // namespace game
