#pragma once

#include <cstdint>
#include <memory>
#include <vector>

namespace game {

struct EquipAwakenNeedData;
struct ItemData;
struct UniqueItemData;

// A possible awakening or derivation result of a piece of equipment, and its costs.
struct UIEquipAwakenItemData {
    bool IsLackMaterial() const;             // also true if gold is missing
    bool IsLackMaterialAndParameter() const; // also true if the equipment's level is too low

    std::shared_ptr<UniqueItemData> item; // the current equipment
    const ItemData* itemData = nullptr;   // the resulting item
    const EquipAwakenNeedData* equipAwakenNeedData = nullptr;
    std::int32_t costExistGold = 0;
    std::vector<const ItemData*> costItemDatas;  // in the order of the costs in equipAwakenNeedData; null if unused
    std::vector<std::int32_t> costExistItemNums; // the usable quantity of each item in costItemDatas
};

} // namespace game
