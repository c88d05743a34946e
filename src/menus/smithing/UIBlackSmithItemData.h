#pragma once

#include "ui/menuwidgets/itemlist/UIItemListData.h"

#include <limits>

namespace game {

struct RarityBaseData;

// A row of the smithing list: one of the player's items, or an awakening or derivation result.
struct UIBlackSmithItemData : UIItemListData {
    using UIItemListData::UIItemListData;

    const RarityBaseData* rarityBaseData = nullptr; // row for masterData's rarity
    bool isEnable = true;                           // whether the row can be selected
    bool selectOnly = false;                        // the button can only select the row, not deselect it
    bool isNextDerivation = false;                  // the button lists the item's derivations
    std::int32_t sortOrder = std::numeric_limits<std::int32_t>::max(); // rows with lower values come first
};

} // namespace game
