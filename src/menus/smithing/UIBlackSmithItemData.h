#pragma once

#include "ui/menuwidgets/itemlist/UIItemListData.h"

#include <limits>

namespace game {

struct RarityBaseData;

// A row of the smith's list: an item of the player's, or what one can become.
struct UIBlackSmithItemData : UIItemListData {
    using UIItemListData::UIItemListData;

    const RarityBaseData* rarityBaseData = nullptr;                    // of masterData
    bool isEnable = true;                                              // it can be chosen
    bool selectOnly = false;                                           // and isn't given back by the same button
    bool isNextDerivation = false;                                     // it leads to what it can become
    std::int32_t sortOrder = std::numeric_limits<std::int32_t>::max(); // the lowest come first
};

} // namespace game
