#pragma once

#include "menus/market/LegacyUIMarketExhibitList.h"
#include "menus/market/MarketState.h"

#include <cstddef>
#include <cstdint>
#include <optional>
#include <vector>

namespace game {

// Sells items to the market itself, at the market's price. The player selects many at once, and the server processes
// them in batches.
class MarketStateTradeIn final : public MarketState {
public:
    explicit MarketStateTradeIn(UIMarketMenu& menuUI);

    void Start() override;
    void OnRecvEvent(const EventPacketBase& event) override;

    void Close() override { _itemList.StartCloseAnimation(); }
    void Update() override;
    bool IsAnimation() const override { return _itemList.IsAnimation(); }
    void LocateObjects(float bottom) override { _itemList.LocateObjects(bottom); }
    void SetWidgetsEnabled(bool enabled) override { _itemList.SetWidgetsEnabled(enabled); }

    void ShowHints() override;
    void OnInputNavigationMove(const LegacyUIMenuInputNavigationMoveEvent& event) override {
        _itemList.GetList().InputNavigationMove(event);
    }
    void OnInputNavigationSubmit() override { _itemList.GetList().InputNavigationSubmit(); }
    void OnInputNavigationContext1() override { OnPointerUpAllTradeInButton(); }
    void OnInputNavigationContext2() override { _itemList.OpenSubMenu(); }

private:
    struct Income {
        std::int64_t gold = 0, kariGold = 0;
    };

    // Selection
    void OnPointerUpExhibitItemList(const UIItemListData& row);
    void OnRecvBazarTradeInPriceEvent(const BazarTradeInPriceEvent& event);
    std::int32_t GetTradeInMaxCount() const;
    Income GetIncome() const; // the proceeds of all selected items
    void Choose(std::int32_t count);
    void Restart(bool fromTop); // refills the list, and clears the selection
    void ShowIncome();

    // Selling
    void OnPointerUpAllTradeInButton();
    void ShowTradeinMenu();
    void SellAll();
    void SendNextPart();
    void OnRecvBazarTradeInEvent(const BazarTradeInEvent& event);
    void OnRecvBazarTradeInFixEvent(const BazarTradeInFixEvent& event);

    std::optional<UIItemListData> _selectedItem;         // the last tapped item
    std::vector<ItemUniqueIdWithStackParameter> _unsold; // selected items that haven't been sent yet
    LegacyUIMarketExhibitList _itemList;
};

} // namespace game
