#pragma once

#include <cstdint>
#include <vector>

namespace game {

struct ItemData;

enum class MaterialType : std::int32_t {
    None = 0, // an item
    Zell = 1, // gold
    JobWeaponLevel = 5,
};

// One of the things that something costs.
struct UINpcShopMaterialItemData {
    MaterialType materialType{};
    const ItemData* itemData = nullptr; // only of an item
    std::int32_t needNum = 0, haveNum = 0;
    std::int32_t itemIconType = -1;
};

// What something costs, beside what the player has of it. The lists are all of one length.
struct UINpcShopItemData {
    std::int32_t costGold = 0, costExistGold = 0;
    std::vector<const ItemData*> costItemDatas; // null for none
    std::vector<std::int32_t> costItemNums, costExistItemNums;
};

} // namespace game
