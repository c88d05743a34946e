#pragma once

#include "field/net/MenuEventReceiver.h"
#include "menus/guild/BondMenuMain.h"
#include "menus/guild/UIBondMenu.h"

#include <functional>

namespace game {

// Base class of the guild menu's pages. The menu creates them lazily, and keeps them. Only the open page receives
// server events, and only while it waits for a response.
class BondMenuState : public MenuEventReceiver {
public:
    using MenuType = BondMenuMain::MenuType;

    BondMenuState(BondMenuMain& menu, UIBondMenu& menuUI) : _menu(menu), _menuUI(menuUI) {}
    virtual ~BondMenuState() = default;
    BondMenuState(const BondMenuState&) = delete;

    virtual void Start(MenuType type) = 0;
    virtual void Close() {}         // starts the closing animation
    virtual void Update() {}        // call once per frame
    virtual void UpdateButtons() {} // once per frame, unless the page is covered or animated
    // Called when the player wants to leave the page. An override may ask for confirmation first, or not call `leave`
    // at all.
    virtual void Leave(std::function<void()> leave) { leave(); }
    virtual bool IsAnimation() const { return false; }
    virtual void LocateObjects(float /*bottom*/) {} // bottom: margin below the page
    virtual void SetWidgetsEnabled(bool /*enabled*/) {}
    void OnRecvEvent(const EventPacketBase& /*event*/) override {}

    // Keyboard and gamepad. The side panel handles the back key.
    virtual void ShowHints() {}
    virtual void OnInputNavigationMove(const LegacyUIMenuInputNavigationMoveEvent& /*event*/) {}
    virtual void OnInputNavigationSubmit() {}
    virtual void OnInputNavigationContext1() {}
    virtual void OnInputNavigationContext2() {}

protected:
    const FieldContext& GetFieldContext() const { return _menuUI.GetFieldContext(); }
    const std::string& GetText(std::int32_t number) const { return _menuUI.GetText(number); }
    // Locks the menu until the response arrives. Call it after sending a request.
    void Connect() { _menuUI.StartConnection(); }
    void Disconnect() { _menuUI.EndConnection(); }

    BondMenuMain& _menu;
    UIBondMenu& _menuUI;
};

} // namespace game
