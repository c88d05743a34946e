#include "data/player/item/MaterialUtil.h"

#include "data/master/item/MasterItemData.h"
#include "data/player/SaveData.h"
#include "data/player/item/ItemBag.h"

#include <algorithm>

namespace game {

std::int32_t MaterialUtil::GetBagExistCount(const UniqueItemData& item, std::int32_t level, const ItemBag& bag,
                                            const SaveData& saveData, const MasterDatas& masterDatas) {
    if (item.locked || item.buildup < level || item.IsAttachEquipSlot() ||
        saveData.GetEquipCharacterId(item.uniqueId) != 0)
        return 0;
    const ItemData* data = item.GetItemData(masterDatas);
    if (!data || !data->IsEquipSlotCore())
        return item.stack;
    if (data->IsStack())
        return std::max(item.stack - bag.GetAttachEquipSlotCount(item.uniqueId), 0);
    return bag.IsAttachEquipSlot(item.uniqueId) ? 0 : item.stack;
}

} // namespace game
