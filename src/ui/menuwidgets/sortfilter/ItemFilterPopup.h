#pragma once

#include "ui/menuwidgets/sortfilter/LegacyUISortFilterPopup.h"

#include <initializer_list>

namespace game {

enum class ItemCategory;
enum class ItemFilterType : std::int32_t;
struct ItemData;

// The entries that all filters of items have in common, in blocks that begin with a new line. Their types are those of
// ItemFilterType.
class ItemFilterPopup : public LegacyUISortFilterPopup {
public:
    enum class FilterGroup : std::int32_t { RareRank = 0, ItemCategory = 1, Elemental = 2 };

    static bool MatchesItem(ItemFilterType filter, const ItemData& item);
    static bool MatchesCategory(ItemFilterType filter, ItemCategory category); // true for other filters

protected:
    using LegacyUISortFilterPopup::LegacyUISortFilterPopup;

    void AddCategories(std::initializer_list<ItemFilterType> filters,
                       bool isNewLine = true); // a block of whole categories
    void AddRareRanks();
    void AddElementals();
    void AddWeapons();
    void AddArmors(bool useAcce = true);
    void AddAlchemies();
    void AddHousing();
};

} // namespace game
