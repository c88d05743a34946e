#pragma once

#include <cstdint>
#include <vector>

namespace game {

struct ItemData;

// One of the things that something costs.
struct UINpcShopMaterialItemData {
    const ItemData* itemData = nullptr;
    std::int32_t needNum = 0, haveNum = 0;
    std::int32_t itemIconType = -1;
};

// What something costs, beside what the player has of it. All of one length.
struct UINpcShopItemData {
    std::vector<const ItemData*> costItemDatas; // null for none
    std::vector<std::int32_t> costItemNums, costExistItemNums;
};

} // namespace game
