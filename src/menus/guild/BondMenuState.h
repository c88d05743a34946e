#pragma once

#include "field/net/MenuEventReceiver.h"
#include "menus/guild/BondMenuMain.h"
#include "menus/guild/UIBondMenu.h"

#include <functional>

namespace game {

// A screen of the guild menu, which makes it when it is first needed and keeps it. Only the one that is open hears of
// the server, and only while it waits for it.
class BondMenuState : public MenuEventReceiver {
public:
    using MenuType = BondMenuMain::MenuType;

    BondMenuState(BondMenuMain& menu, UIBondMenu& menuUI) : _menu(menu), _menuUI(menuUI) {}
    virtual ~BondMenuState() = default;
    BondMenuState(const BondMenuState&) = delete;

    virtual void Start(MenuType type) = 0;
    virtual void Close() {}         // lets the screen slide out
    virtual void Update() {}        // once a frame
    virtual void UpdateButtons() {} // once a frame, unless something lies over the screen or moves
    virtual void Leave(std::function<void()> leave) { leave(); } // may ask first, and not call `leave` at all
    virtual bool IsAnimation() const { return false; }
    virtual void LocateObjects(float /*bottom*/) {} // bottom: how far the screen stays above the lower edge
    virtual void SetWidgetsEnabled(bool /*enabled*/) {}
    void OnRecvEvent(const EventPacketBase& /*event*/) override {}

    // Keys and pads. The back key isn't among these: the side panel hears it.
    virtual void ShowHints() {}
    virtual void OnInputNavigationMove(const LegacyUIMenuInputNavigationMoveEvent& /*event*/) {}
    virtual void OnInputNavigationSubmit() {}
    virtual void OnInputNavigationContext1() {}
    virtual void OnInputNavigationContext2() {}

protected:
    const FieldContext& GetFieldContext() const { return _menuUI.GetFieldContext(); }
    const std::string& GetText(std::int32_t number) const { return _menuUI.GetText(number); }
    // Locks the menu until the answer comes. Call it after sending a request.
    void Connect() { _menuUI.StartConnection(); }
    void Disconnect() { _menuUI.EndConnection(); }

    BondMenuMain& _menu;
    UIBondMenu& _menuUI;
};

} // namespace game
