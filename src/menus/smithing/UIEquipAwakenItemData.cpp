/*
 * Checks whether the player can pay for an awakening or derivation, and whether the equipment
 * itself meets the required level and limit breaks.
 */
#include "menus/smithing/UIEquipAwakenItemData.h"

#include "data/master/equip/MasterEquipAwakenData.h"
#include "data/player/item/BuildupUtil.h"
#include "data/player/item/UniqueItemData.h"

namespace game {

bool UIEquipAwakenItemData::IsLackMaterial() const {
    // The three lists share one index, and null entries are skipped. Owning exactly the required
    // quantity is enough.
    for (std::size_t i = 0; i < costItemDatas.size(); ++i)
        if (costItemDatas[i] && costExistItemNums[i] < equipAwakenNeedData->costItemNumbers[i])
            return true;
    return costExistGold < equipAwakenNeedData->costZell;
}

bool UIEquipAwakenItemData::IsLackMaterialAndParameter() const {
    return IsLackMaterial() || BuildupUtil::GetLevel(*item) < equipAwakenNeedData->needBuildup ||
           item->overLimit < equipAwakenNeedData->needLimitBreak;
}

} // namespace game
