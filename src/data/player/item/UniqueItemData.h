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

// A slot of equipment, for a core.
struct ItemSlotData {
    void FromPacket(const ItemSlotBase& packet);

    std::int64_t uniqueId = 0; // of the core; 0 for an empty slot
    ItemSlotType slotType = ItemSlotType::Random;
    bool opened = false;
    ItemSlotExpandToolType openType = ItemSlotExpandToolType::Extension; // what opened it or may do so
};

// One item that the player owns, as the server numbers it, or a stack of them. Bags and menus share it, so that a menu
// sees what the server changes about it.
struct UniqueItemData {
    void FromPacket(const ItemDataPacketParameter& packet);
    ItemDataPacketParameter ToPacket() const;
    DealingItemDataPacketParameter ToDealingItemDataPacket() const;
    ItemCustomBase ToCustomBasePacket() const;

    const ItemData* GetItemData(const MasterDatas& masterDatas) const; // null for an item that isn't known

    bool IsAcceAdjusted() const; // whether its place was changed
    bool IsCustomize() const { return _customize; }
    void SetCustomize(bool customize) { _customize = customize; }
    bool IsAttachEquipSlot() const; // whether it has a core
    bool IsAttachJobWeaponAbility() const { return !jobWeaponAbilities.empty(); }

    std::int64_t uniqueId = 0;
    std::int32_t itemId = 0;
    std::int32_t Exp = 0;
    std::int32_t overLimit = 0; // how often its limit was broken
    std::int32_t buildup = 0;
    std::int32_t stack = 0;
    bool locked = false;           // by the player
    std::int64_t obtainedTime = 0; // ticks
    std::int64_t usedTime = 0;
    std::vector<ItemSlotData> itemSlotDatas;
    std::vector<JobWeaponAbilityParameter> jobWeaponAbilities; // the server tells them apart from the item
    std::vector<EquipRecycleAbilityParameter> recycleAbilities;

    // How it looks when it is worn.
    std::array<engine::Color32, 2> dyeingColors = {engine::Color32{255, 255, 255, 0}, {255, 255, 255, 0}};
    engine::Vector3 accessoryPosition;
    engine::Vector3 accessoryRotation;
    engine::Vector3 accessoryScale = {1, 1, 1};
    bool accessoryMirror = false;
    ItemCustomizeStandardPositionType accessoryStandardPosition{}; // the bone that it is placed by

private:
    void SetCustom(const ItemCustomBase& custom);

    bool _customize = false;      // the server knows a look of its own
    mutable std::size_t _row = 0; // where its row was last
};

using UniqueItemDatas = std::vector<std::shared_ptr<UniqueItemData>>;

} // namespace game
