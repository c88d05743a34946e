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

// What a character wears of one kind: main equipment, sub-equipment, or items for the look only.
struct EquipData {
    explicit EquipData(std::size_t slotNum = 0) : itemUniqueIds(slotNum) {}

    std::int64_t GetItemUniqueId(EquipsIndex slot) const; // 0 also for a slot that there isn't
    void ChangeEquip(EquipsIndex slot, std::int64_t uniqueId);
    bool IsEquipped(std::int64_t uniqueId) const;

    // The item in a slot, from the bag or the warehouse. Look slots may also hold one from the character's wardrobe.
    // Null for an empty slot.
    std::shared_ptr<UniqueItemData> GetItemUniqueData(EquipsIndex slot, const Inventory& inventory) const;
    std::shared_ptr<UniqueItemData> GetItemUniqueData(EquipsIndex slot, const Inventory& inventory,
                                                      const CharacterInventory& characterInventory) const;
    const ItemData* GetItemData(EquipsIndex slot, const Inventory& inventory, const MasterDatas& masterDatas) const;
    const ItemData* GetItemData(EquipsIndex slot, const Inventory& inventory,
                                const CharacterInventory& characterInventory, const MasterDatas& masterDatas) const;

    std::vector<std::int64_t> itemUniqueIds; // by EquipsIndex; 0 for an empty slot
};

} // namespace game
