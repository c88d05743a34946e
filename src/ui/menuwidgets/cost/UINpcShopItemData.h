#pragma once

#include <cstdint>
#include <vector>

namespace game {

struct ItemData;

// One of the things that something costs.
struct UINpcShopMaterialItemData {
    enum class MaterialType : std::int32_t { None = 0, Zell = 1 }; // an item, or gold

    MaterialType materialType = MaterialType::None;
    const ItemData* itemData = nullptr; // null for gold
    std::int32_t needLevel = 0;         // which each piece must have
    std::int32_t needNum = 0, haveNum = 0;
    std::int32_t itemIconType = -1;
};

// What something costs, beside what the player has of it.
struct UINpcShopItemData {
    std::int32_t costGold = 0, costExistGold = 0;
    std::vector<const ItemData*> costItemDatas; // null for none; all of one length
    std::vector<std::int32_t> costItemNums, costExistItemNums;
    std::vector<std::int32_t> costItemLevels; // may be shorter: any level will do
};

} // namespace game
