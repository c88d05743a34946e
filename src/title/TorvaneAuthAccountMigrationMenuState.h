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

// The game's side of moving an account to another device: it asks and tells the player what the account service wants
// to have asked and told, and offers the ways to go on. Where the service has a menu of its own, it may never ask.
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
    std::shared_ptr<UIPopupWindow> _uiMenuAlert;                      // the ways, from the first time on
    TorvaneAuthDialogCallback _yesCallback, _noCallback, _okCallback; // each is called once
};

} // namespace game
