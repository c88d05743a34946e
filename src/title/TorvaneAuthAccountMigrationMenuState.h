#pragma once

#include "net/auth/TorvaneAuthTypes.h"
#include "ui/panel/popup/SharedPopups.h"

#include <cstdint>
#include <memory>
#include <string>

namespace game {

class Authenticate;
class Message;
class UIPopupWindow;

// The client's dialogs for transferring an account to another device: prompts and messages of the account service, and
// the available methods. Unused if the service has its own menu.
class TorvaneAuthAccountMigrationMenuState final : public ITorvaneAuthDialog {
public:
    using Method = TorvaneAuthAccountMigrationAuthMethodType;

    TorvaneAuthAccountMigrationMenuState(Authenticate& authenticate, const Message& commonMessage)
        : _authenticate(authenticate), _commonMessage(commonMessage) {}
    ~TorvaneAuthAccountMigrationMenuState() override;

    void ShowTorvaneAccountMenu(); // call when the service's menu has opened
    void Update();                 // once a frame while the service's menu is open
    bool IsActive() const;         // whether a dialog is open

    void OpenYESNODialog(const std::string& text, TorvaneAuthDialogCallback yesCallback,
                         TorvaneAuthDialogCallback noCallback) override;
    void OpenOKDialog(const std::string& text, TorvaneAuthDialogCallback okCallback) override;
    void OnMigrationResult(Method method, bool result);

private:
    void ShowTorvaneAccountMenuInternal();
    void UpdateMenu();
    void Answer(UIPopupWindow& popup, TorvaneAuthDialogCallback& callback);
    void StartMigration(Method method);
    std::string GetMessageOfService(const std::string& text) const;

    Authenticate& _authenticate;
    const Message& _commonMessage;
    SharedPopups _menuUI{_commonMessage, true};
    std::shared_ptr<UIPopupWindow> _uiMenuAlert; // menu of transfer methods; null before the first use
    TorvaneAuthDialogCallback _yesCallback, _noCallback, _okCallback; // each is called at most once
};

} // namespace game
