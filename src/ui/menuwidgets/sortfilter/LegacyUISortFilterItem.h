#pragma once

#include "ui/menuwidgets/sortfilter/LegacyUISortFilterPopup.h"

#include <span>

namespace game {

class GameConfigData;
enum class EquipsIndex;
struct ItemData;

// How lists of items are sorted, by ItemSortType, and filtered, by ItemFilterType. Each operation fills the popup for
// one kind of list; one that is there already stays as it is.
class LegacyUISortFilterItem final : public LegacyUISortFilterPopup {
public:
    enum class FilterGroup : std::int32_t { RareRank = 0, ItemCategory = 1, Elemental = 2, Max = 3 };

    using LegacyUISortFilterPopup::LegacyUISortFilterPopup;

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

    // Whether the filter leaves an item out: it has to match one entry of each group that has any.
    static bool IsSkipFilter(const ItemData& itemData, std::span<const SortFilterTypeData> filterList);

private:
    enum class SortFilterType {
        None,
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

    bool Begin(SortFilterType type, bool isFilter); // false if the popup has these entries
    void BeginAnew(SortFilterType type, bool isFilter);
    void AddRareRanks();
    void AddCategories(bool showTreasureHunt, bool showRecycleItem);
    void AddElementals();
    void AddWeapons();
    void AddArmors(bool useAcce = true);
    void AddAlchemies();
    void AddHousing();
    void AddItemFilter(bool showTreasureHunt, bool showRecycleItem);

    SortFilterType _sortFilterType = SortFilterType::None;
};

} // namespace game
