#pragma once

#include "menus/guild/BondMenuListState.h"
#include "menus/guild/members/LegacyUIBondButton.h"

namespace game {

// Lists the player's guilds, and changes the active one. At most one is active, which all other pages refer to.
class BondMenuStateChangeBond final : public BondMenuListState<UIBondListData, LegacyUIBondButton> {
public:
    BondMenuStateChangeBond(BondMenuMain& menu, UIBondMenu& menuUI);

    void Start(MenuType type) override;
    void OnRecvEvent(const EventPacketBase& event) override;
    void ShowHints() override;

private:
    void OnPointerUpBondList(const UIBondListData& row);
    void OnRecvBondChangeActiveEvent(const BondChangeActiveEvent& event);

    std::int32_t _selectedBondId = 0;
};

// Asks for confirmation to leave the active guild.
class BondMenuStateLeaveBond final : public BondMenuState {
public:
    using BondMenuState::BondMenuState;

    void Start(MenuType type) override;
    void OnRecvEvent(const EventPacketBase& event) override;

private:
    void OnRecvBondLeaveEvent(const BondLeaveEvent& event);
};

} // namespace game
