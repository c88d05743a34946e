/*
 * Decides how much of an item stack is free to be used up, with GetFreeCount holding the rules
 * that the other two functions share.
 */
#include "data/player/item/MaterialUtil.h"

#include "data/master/item/MasterItemData.h"
#include "data/player/SaveData.h"
#include "data/player/item/ItemBag.h"

#include <algorithm>

namespace game {

std::int32_t MaterialUtil::GetBagExistCount(const UniqueItemData& item, std::int32_t level, const ItemBag& bag,
                                            const SaveData& saveData, const MasterDatas& masterDatas) {
    const ItemData* const data = item.GetItemData(masterDatas);
    return data ? GetFreeCount(item, level, saveData.GetEquipCharacterId(item.uniqueId) != 0,
                               data->IsEquipSlotCore() ? bag.GetAttachEquipSlotCount(item.uniqueId) : 0)
                : 0;
}

// Passes level 0 and "not worn", so apart from negative levels only locks and core slots reduce
// the count.
std::int32_t MaterialUtil::CountFree(std::int32_t itemId, const ItemBag& bag) {
    return bag.CheckExistCountByMstId(itemId, [&](const UniqueItemData& item) {
        return GetFreeCount(item, 0, false, bag.GetAttachEquipSlotCount(item.uniqueId));
    });
}

// A core with a stack of 5 that is inserted in 2 slots leaves 3. The result never goes below 0.
std::int32_t MaterialUtil::GetFreeCount(const UniqueItemData& item, std::int32_t level, bool isWorn,
                                        std::int32_t usedSlots) {
    return item.locked || isWorn || item.buildup < level || item.IsAttachEquipSlot()
               ? 0
               : std::max(item.stack - usedSlots, 0);
}

} // namespace game
