#pragma once

#include "core/const/EquipmentTypes.h"

#include <cstddef>
#include <cstdint>
#include <memory>
#include <vector>

namespace game {

class CharacterInventory;
class MasterDatas;
struct Inventory;
struct ItemData;
struct UniqueItemData;

// A character's equipment of one kind: main equipment, sub-equipment, or appearance only.
struct EquipData {
    explicit EquipData(std::size_t slotNum = 0) : itemUniqueIds(slotNum) {}

    std::int64_t GetItemUniqueId(EquipsIndex slot) const; // 0 if the slot is empty or doesn't exist
    void ChangeEquip(EquipsIndex slot, std::int64_t uniqueId);
    bool IsEquipped(std::int64_t uniqueId) const;

    // Returns the item in a slot, or null if the slot is empty. The item can be in the bag or the warehouse, or for
    // appearance slots in the character's dresser.
    std::shared_ptr<UniqueItemData> GetItemUniqueData(EquipsIndex slot, const Inventory& inventory) const;
    std::shared_ptr<UniqueItemData> GetItemUniqueData(EquipsIndex slot, const Inventory& inventory,
                                                      const CharacterInventory& characterInventory) const;
    const ItemData* GetItemData(EquipsIndex slot, const Inventory& inventory, const MasterDatas& masterDatas) const;
    const ItemData* GetItemData(EquipsIndex slot, const Inventory& inventory,
                                const CharacterInventory& characterInventory, const MasterDatas& masterDatas) const;

    std::vector<std::int64_t> itemUniqueIds; // indexed by EquipsIndex; 0 for empty slots
};

} // namespace game
