#pragma once

#include "menus/market/LegacyUIExhibitSlotButton.h"
#include "menus/market/LegacyUIMarketExhibitList.h"
#include "menus/market/MarketState.h"
#include "ui/menuwidgets/itemlist/LegacyUIListWindow.h"

#include <cstdint>
#include <optional>

namespace game {

// The player's own stall: puts things on sale, takes them back, and collects the money for what was sold. The server
// first names the price of each step, and takes the step once the player agrees.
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

    // Putting something on sale
    void OnPointerUpExhibitItemList(const UIItemListData& row);
    void CreatePopupItemInfo();
    void CreatePopupExhibitNum();
    void CheckPayment(std::int32_t price, std::int32_t count);
    void SendExhibitItem(bool paysInKariGold);
    void OnRecvBazarTradeInPriceEvent(const BazarTradeInPriceEvent& event);
    void OnRecvBazarExhibitItemEvent(const BazarExhibitItemEvent& event);
    void OnRecvBazarExhibitItemFixEvent(const BazarExhibitItemFixEvent& event);

    // What is on sale
    void TellCancelFailure(BazarExhibitCancelEvent::BazarResultCode result);
    void TellChange(); // says that the stall has changed since it was shown
    void OnRecvBazarExhibitCancelEvent(const BazarExhibitCancelEvent& event);
    void OnRecvBazarExhibitCancelFixEvent(const BazarExhibitCancelFixEvent& event);
    void OnRecvBazarCollectSoldPriceEvent(const BazarCollectSoldPriceEvent& event);
    void OnRecvBazarCollectSoldPriceFixEvent(const BazarCollectSoldPriceFixEvent& event);

    bool _isChoosingItem = false;                // the player chooses an item from the bag
    std::optional<UIItemListData> _selectedItem; // what is to be put on sale, with its number and price below
    std::int32_t _selectExhibitStack = 0;
    std::int32_t _selectExhibitPrice = 0; // of the whole stack
    LegacyUIListWindow<UIExhibitItemData, LegacyUIExhibitSlotButton> _slotList;
    LegacyUIMarketExhibitList _itemList;
};

} // namespace game
