#pragma once

#include <cstdint>
#include <memory>
#include <vector>

namespace game {

struct EquipAwakenNeedData;
struct ItemData;
struct UniqueItemData;

// What a piece of equipment can become, and what that takes.
struct UIEquipAwakenItemData {
    bool IsLackMaterial() const;             // or gold
    bool IsLackMaterialAndParameter() const; // or the item isn't far enough

    std::shared_ptr<UniqueItemData> item; // the equipment
    const ItemData* itemData = nullptr;   // what it becomes
    const EquipAwakenNeedData* equipAwakenNeedData = nullptr;
    std::int32_t costExistGold = 0;
    std::vector<const ItemData*> costItemDatas;  // null for none; each beside the need's cost of the same index
    std::vector<std::int32_t> costExistItemNums; // pieces that can be used up
};

} // namespace game
