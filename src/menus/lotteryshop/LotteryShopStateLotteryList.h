/*
 * Declares the page that shows a sorted copy of the shared ticket list and owns the popup for
 * sorting it. The page refers to the lottery data without changing it. UpdateButtons serves the
 * sort button on the screen and OnInputNavigationContext2 the matching input, and both open the
 * same popup.
 */
#pragma once

#include "menus/MenuPage.h"
#include "menus/lotteryshop/LegacyUILotteryShopTicketItem.h"
#include "menus/lotteryshop/UILotteryShopData.h"
#include "ui/menuwidgets/itemlist/LegacyUIListWindow.h"
#include "ui/menuwidgets/sortfilter/ShopSortFilters.h"

#include <memory>

namespace game {

class MenuOverlay;

// Menu page that lists the player's tickets for a lottery.
class LotteryShopStateLotteryList final : public MenuPage {
public:
    LotteryShopStateLotteryList(MenuOverlay& overlay, const UILotteryShopData& data);
    ~LotteryShopStateLotteryList() override;

    void Start();
    void Close() override { _ticketList.StartCloseAnimation(); }
    void Update() override { _ticketList.Update(); }
    void UpdateButtons();
    bool IsAnimation() const override { return _ticketList.IsAnimation(); }
    void LocateObjects(float bottom) override { _ticketList.LocateObject(bottom); }
    // The list stays disabled until it is open, even if the caller enables the page.
    void SetWidgetsEnabled(bool enabled) override { _ticketList.SetEnableControl(enabled && _ticketList.IsOpen()); }

    void ShowHints() override;
    void OnInputNavigationMove(const LegacyUIMenuInputNavigationMoveEvent& event) override {
        _ticketList.InputNavigationMove(event);
    }
    // Tickets can't be chosen, so confirming does nothing.
    void OnInputNavigationSubmit() override {}
    void OnInputNavigationContext2() override { OpenSort(); }

private:
    void UpdateItemList();
    void OpenSort();

    MenuOverlay& _overlay;
    const UILotteryShopData& _data;
    // The latest purchases come first. Start doesn't reset this, so a chosen order lasts as long
    // as the page object.
    LotteryShopTicketSortType _sortType = LotteryShopTicketSortType::TicketPurchaseTimeDesc;
    LegacyUIListWindow<ZephLotteryParameter, LegacyUILotteryShopTicketItem> _ticketList;
    std::unique_ptr<LegacyUISortFilterLotteryShopTicket> _sortPopup; // created lazily
};

} // namespace game
