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

// A slot of equipment that can contain a core.
struct ItemSlotData {
    void FromPacket(const ItemSlotBase& packet);

    std::int64_t uniqueId = 0; // the inserted core; 0: empty slot
    ItemSlotType slotType = ItemSlotType::Random;
    bool opened = false;
    ItemSlotExpandToolType openType = ItemSlotExpandToolType::Extension; // the tool that opened it, or can open it
};

// An item or stack owned by the player, identified by the server's unique ID. Bags and menus share the object, so that
// menus see changes from the server.
struct UniqueItemData {
    void FromPacket(const ItemDataPacketParameter& packet);
    ItemDataPacketParameter ToPacket() const;
    DealingItemDataPacketParameter ToDealingItemDataPacket() const;
    ItemCustomBase ToCustomBasePacket() const;

    const ItemData* GetItemData(const MasterDatas& masterDatas) const; // null if the item is unknown

    bool IsAcceAdjusted() const; // whether its position was changed
    bool IsCustomize() const { return _customize; }
    void SetCustomize(bool customize) { _customize = customize; }
    bool IsAttachEquipSlot() const; // whether it contains a core
    bool IsAttachJobWeaponAbility() const { return !jobWeaponAbilities.empty(); }

    std::int64_t uniqueId = 0;
    std::int32_t itemId = 0;
    std::int32_t Exp = 0;
    std::int32_t overLimit = 0; // number of limit breaks
    std::int32_t buildup = 0;
    std::int32_t stack = 0;
    bool locked = false;           // protected by the player
    std::int64_t obtainedTime = 0; // ticks
    std::int64_t usedTime = 0;
    std::vector<ItemSlotData> itemSlotDatas;
    std::vector<JobWeaponAbilityParameter> jobWeaponAbilities; // received separately from the item
    std::vector<EquipRecycleAbilityParameter> recycleAbilities;

    // Appearance when worn.
    std::array<engine::Color32, 2> dyeingColors = {engine::Color32{255, 255, 255, 0}, {255, 255, 255, 0}};
    engine::Vector3 accessoryPosition;
    engine::Vector3 accessoryRotation;
    engine::Vector3 accessoryScale = {1, 1, 1};
    bool accessoryMirror = false;
    ItemCustomizeStandardPositionType accessoryStandardPosition{}; // the bone that it is attached to

private:
    void SetCustom(const ItemCustomBase& custom);

    bool _customize = false;      // whether the server has a custom appearance for it
    mutable std::size_t _row = 0; // cached index of its master data row
};

using UniqueItemDatas = std::vector<std::shared_ptr<UniqueItemData>>;

} // namespace game
