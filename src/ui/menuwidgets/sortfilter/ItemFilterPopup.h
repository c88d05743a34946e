#pragma once

#include "data/player/item/ItemFilterType.h"
#include "ui/menuwidgets/sortfilter/LegacyUISortFilterPopup.h"

#include <initializer_list>

namespace game {


// Base class of item filters. Adds their common entries, in blocks that each start a new line. The types of the entries
// are ItemFilterType.
class ItemFilterPopup : public LegacyUISortFilterPopup {
public:
    using FilterGroup = ItemFilterGroup;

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
