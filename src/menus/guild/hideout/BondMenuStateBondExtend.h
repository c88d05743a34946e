/*
 * Runs the contribution menu as a page of the guild menu. Start opens it for the active guild, and
 * input, layout and server events are forwarded to it unchanged. Update watches for its end and
 * then returns to the root menu.
 */
#pragma once

#include "menus/guild/BondMenuState.h"
#include "menus/guildlife/BondContributionMenu.h"

namespace game {

// Upgrades the guild's level, paid with the gold contributed by its members.
class BondMenuStateBondExtend final : public BondMenuState {
public:
    BondMenuStateBondExtend(BondMenuMain& menu, UIBondMenu& menuUI)
        : BondMenuState(menu, menuUI), _contributionMenu(menuUI) {}

    void Start(MenuType) override { _contributionMenu.Start(_menuUI.context.bondData.bondId); }
    // The page can be closed while the contribution menu is still open, or after it has finished
    // by itself. Only in the first case does it still have to be closed here.
    void Close() override {
        if (!_contributionMenu.IsFinished())
            _contributionMenu.CloseMenu();
        _menuUI.context.updateBondList = true; // the guild's level may have changed
    }
    // The check comes after the update, so that a menu which finishes during this update is left
    // at once.
    void Update() override {
        _contributionMenu.Update();
        if (_contributionMenu.IsFinished())
            _menu.BackRootMenu();
    }
    void UpdateButtons() override { _contributionMenu.UpdateButtons(); }
    bool IsAnimation() const override { return _contributionMenu.IsAnimation(); }
    void LocateObjects(float bottom) override { _contributionMenu.LocateObjects(bottom); }
    void SetWidgetsEnabled(bool enabled) override { _contributionMenu.SetWidgetsEnabled(enabled); }
    void OnRecvEvent(const EventPacketBase& event) override { _contributionMenu.OnRecvEvent(event); }

    void ShowHints() override { _contributionMenu.ShowHints(); }
    void OnInputNavigationMove(const LegacyUIMenuInputNavigationMoveEvent& event) override {
        _contributionMenu.OnInputNavigationMove(event);
    }
    void OnInputNavigationSubmit() override { _contributionMenu.OnInputNavigationSubmit(); }
    void OnInputNavigationContext1() override { _contributionMenu.OnInputNavigationContext1(); }
    void OnInputNavigationContext2() override { _contributionMenu.OnInputNavigationContext2(); }

private:
    BondContributionMenu _contributionMenu;
};

} // namespace game
