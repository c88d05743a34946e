/*
 * Declares the popup for item lists, with separate functions for sort entries and filter entries,
 * some of which depend on flags or on the game configuration. A menu calls one of them before it
 * opens the popup. The filter types chosen there can then be tested against an item with
 * IsSkipFilter, which is static and so needs no popup.
 */
#pragma once

#include "ui/menuwidgets/sortfilter/ItemFilterPopup.h"

#include <span>

namespace game {

class GameConfigData;
// A scoped enum has a known size without its enumerators, so this declaration is enough to pass it
// by value.
enum class EquipsIndex;

// Sorts item lists by ItemSortType, and filters them by ItemFilterType. Each function fills the popup with the entries
// for one type of list, unless it already contains them.
class LegacyUISortFilterItem final : public ItemFilterPopup {
public:
    using ItemFilterPopup::ItemFilterPopup;

    void CreateItemSortText();
    void CreateEquipItemSortText();
    void CreateBlackSmithSortText();
    void CreateMarketItemNameSortText();

    void CreateItemFilterText(bool showTreasureHunt, bool showRecycleItem);
    void CreateItemFilterText(const GameConfigData& gameConfigData);
    void CreateEquipFilterText();
    void CreateEquipItemFilterText(EquipsIndex equipIndex, bool canDualWeapon = false);
    void CreateBlackSmithFilterText(bool useAcce = false);
    void CreateWarehouseFilterText(const GameConfigData& gameConfigData);
    void CreateMarketItemNameFilterText();
    void CreateUseItemFilterText(bool showTreasureHunt = false);
    void CreateHousingItemFilterText();
    void CreatePresentBoxFilterText(const GameConfigData& gameConfigData);

    static bool IsSkipFilter(const ItemData& itemData, std::span<const SortFilterTypeData> filterList);

private:
    // Identifies the entries that the popup holds. Begin compares the value as an integer with
    // that of the previous fill, which starts at -1, so the values must be distinct and must not
    // be -1.
    enum class SortFilterType {
        ItemSort,
        ItemFilter,
        EquipItemSort,
        EquipItemFilter,
        BlackSmithSort,
        BlackSmithFilter,
        Warehouse,
        MarketItemNameSort,
        MarketItemNameFilter,
        EquipFilter,
        UseItemFilter,
        HousingItemFilter,
        PresentBoxFilter,
    };

    void AddAllCategories(bool showTreasureHunt, bool showRecycleItem);
    void AddItemFilter(bool showTreasureHunt, bool showRecycleItem);
};

} // namespace game
