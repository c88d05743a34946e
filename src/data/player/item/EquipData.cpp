/*
 * Stores which unique item is in which slot and turns these IDs into items and master data. Both
 * GetItemData() functions go through GetItemUniqueData(), which passes the ID from
 * GetItemUniqueId() to CharacterStatusUtil. An empty slot and a slot that doesn't exist both
 * arrive there as ID 0.
 */
#include "data/player/item/EquipData.h"

#include "data/player/item/CharacterInventory.h"
#include "data/player/item/Inventory.h"
#include "data/player/status/CharacterStatusUtil.h"

#include <algorithm>

namespace game {

std::int64_t EquipData::GetItemUniqueId(EquipsIndex slot) const {
    const auto index = static_cast<std::size_t>(slot); // None gives an index that is out of range
    return index < itemUniqueIds.size() ? itemUniqueIds[index] : 0;
}

void EquipData::ChangeEquip(EquipsIndex slot, std::int64_t uniqueId) {
    const auto index = static_cast<std::size_t>(slot);
    // A slot outside the vector is ignored, so the number of slots stays as the constructor set
    // it.
    if (index < itemUniqueIds.size())
        itemUniqueIds[index] = uniqueId;
}

bool EquipData::IsEquipped(std::int64_t uniqueId) const {
    // Empty slots hold 0, so an ID of 0 counts as equipped while at least one slot is empty.
    return std::ranges::find(itemUniqueIds, uniqueId) != itemUniqueIds.end();
}

std::shared_ptr<UniqueItemData> EquipData::GetItemUniqueData(EquipsIndex slot, const Inventory& inventory) const {
    return CharacterStatusUtil::GetEquipItem(GetItemUniqueId(slot), inventory);
}

std::shared_ptr<UniqueItemData> EquipData::GetItemUniqueData(EquipsIndex slot, const Inventory& inventory,
                                                             const CharacterInventory& characterInventory) const {
    return CharacterStatusUtil::GetEquipItem(GetItemUniqueId(slot), slot, inventory, characterInventory);
}

const ItemData* EquipData::GetItemData(EquipsIndex slot, const Inventory& inventory,
                                       const MasterDatas& masterDatas) const {
    const auto item = GetItemUniqueData(slot, inventory);
    // Without an owned item there is no item ID to look up, so null is passed on.
    return item ? item->GetItemData(masterDatas) : nullptr;
}

const ItemData* EquipData::GetItemData(EquipsIndex slot, const Inventory& inventory,
                                       const CharacterInventory& characterInventory,
                                       const MasterDatas& masterDatas) const {
    const auto item = GetItemUniqueData(slot, inventory, characterInventory);
    return item ? item->GetItemData(masterDatas) : nullptr;
}

} // namespace game
