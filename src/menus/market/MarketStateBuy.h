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

// Looks for what others sell: first a category, then a kind of thing, and then one of the offers. Those come from the
// server page by page.
class MarketStateBuy final : public MarketState {
public:
    enum class MenuType : std::int32_t { // categories; also the tags of their buttons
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

    void Start() override; // the page begins with the categories, which the menu shows
    void OpenCategory(MenuType category);
    void UpdateAlways(); // once a frame, also while something lies over the page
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
    // Kinds of items
    void ShowSubCategories(MenuType category);
    void SelectMenuSubCategory(ItemCategory category);
    void OnPointerUpBuyItemCategory(const UIMarketItemNameData& row, LegacyUIItemButton::PushedButtonType pushed);
    void TryOn(const ItemData& item);
    // Offers
    bool IsSearchAllowed(); // if not, tells the player to wait
    void SendMarketSearchItem();
    void TurnPage(std::int32_t page); // from 1 on; does nothing for 0
    void OpenOfferSort();
    void OnPointerUpBuyItemData(const UIExhibitItemData& offer);
    void TellFailure(BazarExhibitBuyEvent::BazarResultCode result);
    void OnRecvBazarTradeInPriceEvent(const BazarTradeInPriceEvent& event);
    void OnRecvBazarSearchItemEvent(const BazarSearchItemEvent& event);
    void OnRecvBazarExhibitBuyEvent(const BazarExhibitBuyEvent& event);
    void OnRecvBazarExhibitBuyFixEvent(const BazarExhibitBuyFixEvent& event);

    Page _page = Page::Categories;
    bool _prevSelectSubCategory = false;                    // the player has chosen a sub-category, and goes back to it
    const ItemData* _selectedBuyCategoryItemData = nullptr; // the kind of item that the player looks for
    std::int64_t _selectedExhibitId = 0;                    // the offer that is chosen
    MarketItemSortType _buySortType = MarketItemSortType::ExhibitTimeDesc;
    std::int32_t _buyPageNum = 0; // from 0 on
    MarketSearchLimiter _limiter;

    UISimpleButtonListMenu _subCategories;
    LegacyUIMarketItemNameList _names;
    LegacyUIMarketItemList _offers;
    ItemSortFilter _nameSortFilter;
    std::unique_ptr<LegacyUISortFilterMarket> _offerSort;   // made at its first use
    std::unique_ptr<WarehouseAvatarPreview> _avatarPreview; // made at its first use
};

} // namespace game
