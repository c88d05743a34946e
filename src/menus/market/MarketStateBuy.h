#pragma once

#include "menus/ItemSortFilter.h"
#include "menus/market/LegacyUIMarketItemList.h"
#include "menus/market/LegacyUIMarketItemNameList.h"
#include "menus/market/MarketSearchLimiter.h"
#include "menus/market/MarketState.h"
#include "ui/menuwidgets/sortfilter/ShopSortFilters.h"
#include "ui/widgets/window/UISimpleButtonListMenu.h"

#include <cstdint>
#include <memory>
#include <optional>

namespace game {

class WarehouseAvatarPreview;

// Searches the offers of other players: the player selects a category, then an item type, and then an offer. The server
// sends the offers page by page.
class MarketStateBuy final : public MarketState {
public:
    enum class MenuType : std::int32_t { // categories; also used as button tags
        UseItem = 4,
        WeaponItem = 5,
        ArmorItem = 6,
        AlchemyItem = 7,
        BuildupMaterialItem = 8,
        HousingItem = 9,
        EquipSlotCoreItem = 10,
        EquipSlotExpandToolItem = 11,
        AllItem = 12,
    };

    explicit MarketStateBuy(UIMarketMenu& menuUI);
    ~MarketStateBuy() override;

    void Start() override; // starts with the categories, which MarketMenuMain displays
    void OpenCategory(MenuType category);
    void UpdateAlways(); // once per frame, even while the page is covered
    bool IsPreviewOpen() const;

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
    enum class Page { Categories, SubCategories, Names, Offers };

    void ShowPage(Page page);
    void ClosePreview();
    // Item types
    void ShowSubCategories(MenuType category);
    void SelectMenuSubCategory(ItemCategory category);
    void OnPointerUpBuyItemCategory(const UIMarketItemNameData& row, LegacyUIItemButton::PushedButtonType pushed);
    void TryOn(const ItemData& item);
    // Offers
    bool BeginSearch(); // if the player must wait, shows a message and returns false
    void SendMarketSearchItem();
    void TurnPage(std::int32_t page); // `page` starts at 1; does nothing for 0
    void OpenOfferSort();
    void OnPointerUpBuyItemData(const UIExhibitItemData& offer);
    void ShowFailureMessage(BazarExhibitBuyEvent::BazarResultCode result);
    void OnRecvBazarTradeInPriceEvent(const BazarTradeInPriceEvent& event);
    void OnRecvBazarSearchItemEvent(const BazarSearchItemEvent& event);
    void OnRecvBazarExhibitBuyEvent(const BazarExhibitBuyEvent& event);
    void OnRecvBazarExhibitBuyFixEvent(const BazarExhibitBuyFixEvent& event);

    Page _page = Page::Categories;
    bool _prevSelectSubCategory = false; // going back from the item types returns to the sub-categories
    const ItemData* _selectedBuyCategoryItemData = nullptr; // the item type to search for
    std::int64_t _selectedExhibitId = 0;                    // the selected offer
    MarketItemSortType _buySortType = MarketItemSortType::ExhibitTimeDesc;
    std::int32_t _buyPageNum = 0; // starting at 0
    MarketSearchLimiter _limiter;

    UISimpleButtonListMenu _subCategories;
    LegacyUIMarketItemNameList _names;
    LegacyUIMarketItemList _offers;
    ItemSortFilter _nameSortFilter;
    std::unique_ptr<LegacyUISortFilterMarket> _offerSort;   // created lazily
    std::unique_ptr<WarehouseAvatarPreview> _avatarPreview; // created lazily
};

} // namespace game
