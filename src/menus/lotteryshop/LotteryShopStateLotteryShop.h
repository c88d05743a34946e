/*
 * Declares the page that combines the prize list with the information panel and its exchange
 * button. Opening, closing, updating and layout are passed on to both panels. The purchase logic
 * is private and is reached through UpdateButtons, OnInputNavigationSubmit and, for the server's
 * answer, OnRecvPlayLottery.
 */
#pragma once

#include "menus/MenuPage.h"
#include "menus/boxgacha/LegacyUIBoxGachaRewardItem.h"
#include "menus/lotteryshop/LegacyUILotteryShopInformation.h"
#include "menus/lotteryshop/UILotteryShopData.h"
#include "ui/menuwidgets/itemlist/LegacyUIListWindow.h"
#include "ui/menuwidgets/itemlist/ListHeadings.h"

#include <cstdint>
#include <string>
#include <vector>

namespace game {

class MenuOverlay;
struct LotteryShopItemData;

// The page with the prizes of a lottery, where tickets are sold.
class LotteryShopStateLotteryShop final : public MenuPage {
public:
    LotteryShopStateLotteryShop(MenuOverlay& overlay, UILotteryShopData& data);
    ~LotteryShopStateLotteryShop() override { _lineupList.Destroy(); }

    void Start();
    void Close() override;
    void Update() override;
    void UpdateButtons();
    // Stays true until both panels have finished moving.
    bool IsAnimation() const override { return _lineupList.IsAnimation() || _information.IsAnimation(); }
    void LocateObjects(float bottom) override;
    void SetWidgetsEnabled(bool enabled) override;
    void OnRecvPlayLottery(const ZephLotteryEvent& event);

    void ShowHints() override;
    void OnInputNavigationMove(const LegacyUIMenuInputNavigationMoveEvent& event) override {
        // Headings share the list with the prizes but can't be selected, so the cursor has to pass
        // over them.
        MoveCursorOverHeadings<LegacyUIBoxGachaRewardItem>(_lineupList, event);
    }
    // This takes the same path as the button, but without looking at whether the button is
    // enabled.
    void OnInputNavigationSubmit() override { Exchange(); }

private:
    const std::string& GetText(std::int32_t number) const;
    void UpdateInformation();
    void UpdateLineup();
    std::string GetHeaderText(const LotteryShopItemData& prize) const;
    void AddPrizes(const LotteryShopItemData& prize, std::vector<UIBoxGachaRewardItemData>& rows) const;

    // Returns how many tickets the player can afford, up to the limit per purchase.
    std::int32_t GetExchangeCostCount() const;
    bool IsExchangeEnabled() const;
    void Exchange();
    void AskForExchange(std::int32_t count);

    MenuOverlay& _overlay;
    // The reference isn't const, because a successful purchase adds tickets and changes the
    // remaining limit. The ticket list sees both changes.
    UILotteryShopData& _data;
    LegacyUIListWindow<UIBoxGachaRewardItemData, LegacyUIBoxGachaRewardItem> _lineupList;
    LegacyUILotteryShopInformation _information;
};

} // namespace game
