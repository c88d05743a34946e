/*
 * Adapts an item list to what the bond menu asks of its states: closing, per-frame updates,
 * layout, input and hints go straight to the list, while server events enter through OnRecvEvent.
 * The same class serves the guild's points and the player's own, and IsGroup tells them apart by
 * the menu type.
 */
#pragma once

#include "menus/guild/BondMenuState.h"
#include "menus/npcshop/LegacyUINpcShopItemList.h"
#include "net/message/bond/BondHideoutMessages.h"

namespace game {

// Spends the hideout's points: those of the guild, which requires a permission, and the player's own.
class BondMenuStateBondPointExchange final : public BondMenuState {
public:
    BondMenuStateBondPointExchange(BondMenuMain& menu, UIBondMenu& menuUI);

    void Start(MenuType type) override;
    // This starts the closing animation without waiting for it; IsAnimation reports when the list
    // has come to rest.
    void Close() override { _list.StartCloseAnimation(); }
    void Update() override { _list.Update(); }
    void UpdateButtons() override { _list.UpdateButtons(); }
    bool IsAnimation() const override { return _list.IsAnimation(); }
    void LocateObjects(float bottom) override { _list.LocateObjects(bottom); }
    void SetWidgetsEnabled(bool enabled) override { _list.SetEnableControl(enabled); }
    void OnRecvEvent(const EventPacketBase& event) override;

    void ShowHints() override { _list.ShowHints(); }
    void OnInputNavigationMove(const LegacyUIMenuInputNavigationMoveEvent& event) override {
        _list.OnInputNavigationMove(event);
    }
    void OnInputNavigationSubmit() override { _list.OnInputNavigationSubmit(); }
    void OnInputNavigationContext2() override { _list.OnInputNavigationContext2(); }

private:
    // A type other than the group one counts as the player's own points, so a new menu type would
    // be treated as personal here.
    bool IsGroup() const { return _type == MenuType::BondPointExchangeGroup; }
    void OnRecvBondHideoutEvent(const BondHideoutEvent& event);
    void OnRecvExchangeShopList(const BondHideoutEvent& event);
    void OnRecvUseExchangeShop(const BondHideoutEvent& event);
    void AskForExchange(const UINpcShopItemData& row, std::int32_t count);

    MenuType _type{};
    LegacyUINpcShopItemList _list;
    UINpcShopItemDataList::ChargeList _chargeList;
    std::int32_t _rewardId = 0, _requestRewardCount = 0; // the requested reward and its quantity
};

} // namespace game
