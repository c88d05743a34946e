#pragma once

#include "data/player/item/ItemSlotType.h"
#include "engine/math/Vector.h"
#include "net/message/activity/JobMessages.h"
#include "net/message/item/ItemRecords.h"

#include <array>
#include <cstddef>
#include <cstdint>
#include <memory>
#include <vector>

namespace game {

class MasterDatas;
struct DealingItemDataPacketParameter;
struct ItemData;

// A slot of an equipment item, for inserting a core.
struct ItemSlotData {
    void FromPacket(const ItemSlotBase& packet);

    std::int64_t uniqueId = 0; // unique ID of the inserted core, or 0
    ItemSlotType slotType = ItemSlotType::Random;
    bool opened = false;
    ItemSlotExpandToolType openType = ItemSlotExpandToolType::Extension; // tool that opened or can open the slot
};

// An item or stack that the player owns. The unique ID is assigned by the server. Bags and menus share the object, so
// that menus see changes from the server.
struct UniqueItemData {
    void FromPacket(const ItemDataPacketParameter& packet);
    ItemDataPacketParameter ToPacket() const;
    DealingItemDataPacketParameter ToDealingItemDataPacket() const;
    ItemCustomBase ToCustomBasePacket() const;

    const ItemData* GetItemData(const MasterDatas& masterDatas) const; // null if the item is unknown

    bool IsAcceAdjusted() const; // whether the player has changed the accessory's position
    bool IsCustomize() const { return _customize; }
    void SetCustomize(bool customize) { _customize = customize; }
    bool IsAttachEquipSlot() const; // whether a core is inserted
    bool IsAttachJobWeaponAbility() const { return !jobWeaponAbilities.empty(); }

    std::int64_t uniqueId = 0;
    std::int32_t itemId = 0;
    std::int32_t Exp = 0;
    std::int32_t overLimit = 0; // limit-break count
    std::int32_t buildup = 0;
    std::int32_t stack = 0;
    bool locked = false;           // whether the player has locked the item
    std::int64_t obtainedTime = 0; // in ticks
    std::int64_t usedTime = 0;
    std::vector<ItemSlotData> itemSlotDatas;
    std::vector<JobWeaponAbilityParameter> jobWeaponAbilities; // received separately from the item
    std::vector<EquipRecycleAbilityParameter> recycleAbilities;

    // The item's appearance when worn.
    std::array<engine::Color32, 2> dyeingColors = {engine::Color32{255, 255, 255, 0}, {255, 255, 255, 0}};
    engine::Vector3 accessoryPosition;
    engine::Vector3 accessoryRotation;
    engine::Vector3 accessoryScale = {1, 1, 1};
    bool accessoryMirror = false;
    ItemCustomizeStandardPositionType accessoryStandardPosition{}; // bone that the item is attached to

private:
    void SetCustom(const ItemCustomBase& custom);

    bool _customize = false;      // whether the server has stored a custom appearance
    mutable std::size_t _row = 0; // cached index of the item's row in the master data
};

using UniqueItemDatas = std::vector<std::shared_ptr<UniqueItemData>>;

} // namespace game
