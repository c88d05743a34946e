#pragma once

#include "ui/menuwidgets/itemlist/UIItemListData.h"

#include <limits>

namespace game {

struct RarityBaseData;

// A row of the smith's list: an item of the player's, or an item that one can become.
struct UIBlackSmithItemData : UIItemListData {
    using UIItemListData::UIItemListData;

    const RarityBaseData* rarityBaseData = nullptr; // row for the rarity of masterData
    bool isEnable = true;                           // whether the row can be chosen
    bool selectOnly = false;                        // the button can only choose the row, and not take that back
    bool isNextDerivation = false;                  // the button leads to what the item can become
    std::int32_t sortOrder = std::numeric_limits<std::int32_t>::max(); // rows with lower numbers come first
};

} // namespace game
