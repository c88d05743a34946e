/*
 * Decides by equipment type, slot and held weapons whether an item may be worn, with weapon looks
 * tied to the weapon they cover.
 */
#include "data/player/item/WearUtil.h"

#include "data/master/MasterDatas.h"
#include "data/master/equip/MasterComplexWeaponFamilyData.h"
#include "data/master/item/MasterItemData.h"

#include <algorithm>

namespace game {

bool WearUtil::CanCover(const ItemData& look, const ItemData* weapon) {
    return weapon && weapon->itemCategory == look.itemCategory;
}

bool WearUtil::CanWear(const ItemData& item, ItemEquipType type, EquipsIndex slot, const Hands& hands,
                       const MasterDatas& masterDatas) {
    if (type == ItemEquipType::SubEquip)
        return item.IsSubEquip();
    if (type == ItemEquipType::Avatar && !item.IsAvatar())
        return false;
    if (type == ItemEquipType::Avatar && slot <= EquipsIndex::SubWeapon)
        return CanCover(item, slot == EquipsIndex::MainWeapon ? hands.main : hands.sub);
    // Slots after Accessory1 accept the same items as Accessory1. The sub-weapon slot also takes a
    // second weapon if the main hand is filled and the two categories form a valid pair.
    return item.GetEquipIndex() == std::min(slot, EquipsIndex::Accessory1) ||
           (slot == EquipsIndex::SubWeapon && hands.canHoldTwo && hands.main &&
            masterDatas.masterComplexWeaponFamilyData->IsValid(hands.main->itemCategory, item.itemCategory));
}

} // namespace game
