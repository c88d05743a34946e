#pragma once

#include <cstdint>
#include <memory>
#include <vector>

namespace game {

struct EquipAwakenNeedData;
struct ItemData;
struct UniqueItemData;

// What a piece of equipment can become, and the costs of that.
struct UIEquipAwakenItemData {
    bool IsLackMaterial() const;             // also when gold is missing
    bool IsLackMaterialAndParameter() const; // also when the equipment's level is too low

    std::shared_ptr<UniqueItemData> item; // the equipment as it is now
    const ItemData* itemData = nullptr;   // what it becomes
    const EquipAwakenNeedData* equipAwakenNeedData = nullptr;
    std::int32_t costExistGold = 0;
    std::vector<const ItemData*> costItemDatas;  // by the index of the costs in equipAwakenNeedData; null for none
    std::vector<std::int32_t> costExistItemNums; // how many of each the player can use up
};

} // namespace game
