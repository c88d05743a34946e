#pragma once

#include "ui/menuwidgets/sortfilter/LegacyUISortFilterPopup.h"

#include <initializer_list>

namespace game {

enum class ItemCategory;
enum class ItemFilterType : std::int32_t;
struct ItemData;

// Base class of item filters. Adds their common entries, in blocks that each start a new line. The types of the entries
// are ItemFilterType.
class ItemFilterPopup : public LegacyUISortFilterPopup {
public:
    enum class FilterGroup : std::int32_t { RareRank = 0, ItemCategory = 1, Elemental = 2 };

    static bool MatchesItem(ItemFilterType filter, const ItemData& item);
    // Also returns true for filters that aren't about categories.
    static bool MatchesCategory(ItemFilterType filter, ItemCategory category);

protected:
    using LegacyUISortFilterPopup::LegacyUISortFilterPopup;

    // Adds a block of entries for whole categories.
    void AddCategories(std::initializer_list<ItemFilterType> filters, Line line = Line::New);
    void AddRareRanks();
    void AddElementals();
    void AddWeapons();
    void AddArmors(bool useAcce = true);
    void AddAlchemies();
    void AddHousing();
};

} // namespace game
