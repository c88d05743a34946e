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

// The game's part in moving an account to another device. It shows the questions and messages of the account service,
// and the methods for moving the account. If the service has a menu of its own, it may never use this.
class TorvaneAuthAccountMigrationMenuState final : public ITorvaneAuthDialog {
public:
    using Method = TorvaneAuthAccountMigrationAuthMethodType;

    TorvaneAuthAccountMigrationMenuState(Authenticate& authenticate, const Message& commonMessage)
        : _authenticate(authenticate), _commonMessage(commonMessage) {}
    ~TorvaneAuthAccountMigrationMenuState() override;

    void ShowTorvaneAccountMenu(); // once the service's menu has opened
    void Update();                 // once a frame while that is open
    bool IsActive() const;         // whether the player is being asked something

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
    std::shared_ptr<UIPopupWindow> _uiMenuAlert;                      // offers the methods; null before the first time
    TorvaneAuthDialogCallback _yesCallback, _noCallback, _okCallback; // each is called once
};

} // namespace game
