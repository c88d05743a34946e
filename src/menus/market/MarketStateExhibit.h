#pragma once

#include "menus/market/LegacyUIExhibitSlotButton.h"
#include "menus/market/LegacyUIMarketExhibitList.h"
#include "menus/market/MarketState.h"
#include "ui/menuwidgets/itemlist/LegacyUIListWindow.h"

#include <cstdint>
#include <optional>

namespace game {

// The player's own stall: offers items for sale, withdraws offers, and collects the proceeds. For each action, the
// server first sends the price, and then executes it if the player agrees.
class MarketStateExhibit final : public MarketState {
public:
    explicit MarketStateExhibit(UIMarketMenu& menuUI);
    ~MarketStateExhibit() override;

    void Start() override;
    bool GoBackByStep() override;
    void OnRecvEvent(const EventPacketBase& event) override;

    void Close() override;
    void Update() override;
    bool IsAnimation() const override;
    void LocateObjects(float bottom) override;
    void SetWidgetsEnabled(bool enabled) override;

    void ShowHints() override;
    void OnInputNavigationMove(const LegacyUIMenuInputNavigationMoveEvent& event) override;
    void OnInputNavigationSubmit() override;
    void OnInputNavigationContext2() override;

private:
    void ShowSlotList(const BazarPersonalExhibitionEvent& event);
    void SendSlotListReq();
    void OnPointerUpSlotList(const UIExhibitItemData& slot);
    void ShowItemList();

    // Adding an offer
    void OnPointerUpExhibitItemList(const UIItemListData& row);
    void CreatePopupItemInfo();
    void CreatePopupExhibitNum();
    void CheckPayment(std::int32_t price, std::int32_t count);
    void SendExhibitItem(bool paysInKariGold);
    void OnRecvBazarTradeInPriceEvent(const BazarTradeInPriceEvent& event);
    void OnRecvBazarExhibitItemEvent(const BazarExhibitItemEvent& event);
    void OnRecvBazarExhibitItemFixEvent(const BazarExhibitItemFixEvent& event);

    // Existing offers
    void ShowCancelFailure(BazarExhibitCancelEvent::BazarResultCode result);
    void ShowChangeMessage(); // reports that the stall has changed since it was displayed
    void OnRecvBazarExhibitCancelEvent(const BazarExhibitCancelEvent& event);
    void OnRecvBazarExhibitCancelFixEvent(const BazarExhibitCancelFixEvent& event);
    void OnRecvBazarCollectSoldPriceEvent(const BazarCollectSoldPriceEvent& event);
    void OnRecvBazarCollectSoldPriceFixEvent(const BazarCollectSoldPriceFixEvent& event);

    bool _isChoosingItem = false;                // the player is selecting an item from the inventory
    std::optional<UIItemListData> _selectedItem; // the item to offer
    std::int32_t _selectExhibitStack = 0;
    std::int32_t _selectExhibitPrice = 0; // price of the whole stack
    LegacyUIListWindow<UIExhibitItemData, LegacyUIExhibitSlotButton> _slotList;
    LegacyUIMarketExhibitList _itemList;
};

} // namespace game
