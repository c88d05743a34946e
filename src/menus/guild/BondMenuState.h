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
    virtual void Close() {}                                      // it slides out
    virtual void Update() {}                                     // once a frame
    virtual void UpdateButtons() {}                              // the same, unless something is over it or moves
    virtual void Leave(std::function<void()> leave) { leave(); } // or it asks first, and stays
    virtual bool IsAnimation() const { return false; }
    virtual void LocateObjects(float /*bottom*/) {} // so far above the edge
    virtual void SetWidgetsEnabled(bool /*enabled*/) {}
    void OnRecvEvent(const EventPacketBase& /*event*/) override {}

    // Keys and pads. The side panel hears the one that leads back.
    virtual void ShowHints() {}
    virtual void OnInputNavigationMove(const LegacyUIMenuInputNavigationMoveEvent& /*event*/) {}
    virtual void OnInputNavigationSubmit() {}
    virtual void OnInputNavigationContext1() {}
    virtual void OnInputNavigationContext2() {}

protected:
    const FieldContext& GetFieldContext() const { return _menuUI.GetFieldContext(); }
    const std::string& GetText(std::int32_t number) const { return _menuUI.GetText(number); }
    // For a request that was just sent.
    void Connect() { _menuUI.StartConnection(); }
    void Disconnect() { _menuUI.EndConnection(); }

    BondMenuMain& _menu;
    UIBondMenu& _menuUI;
};

} // namespace game
