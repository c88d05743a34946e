#pragma once

#include "net/message/ValueRecords.h"
#include "net/message/item/ItemRecords.h"
#include "net/packet/Packet.h"

#include <cstdint>
#include <optional>
#include <vector>

namespace game {

enum class EquipAwakenResult {
    Success = 0,
    Failure = 1,
    NotHaveTargetItem = 2,
    NotMatch = 3,
    NotHaveCost = 4,
    NotFoundAwaken = 5,
    NotEnoughLevel = 6,
    NotEnoughLimitBreak = 7,
    BagIsFull = 8,
    AlreadyHaveItemGroupId = 9,
};

enum class EquipLevelLimitBreakResult {
    Succes = 0,
    Failure = 10,
    NotEnoughGold = 11,
    LimitBreakCounterOver = 12,
    ItemLocked = 13,
    LimitBreakToolIncorrectCategory = 14,
};

enum class EquipRecycleOperationCode {
    AbilityCustom = 1,
    Overlimit = 2,
    Convert = 3,
    ReselectionStart = 4,
    ReselectionConfirm = 5,
};

enum class EquipRecycleResult {
    Success = 0,
    Failure = 1,
    NotHaveCost = 2,
    NotMatchItemCategory = 3,
    BagIsFull = 4,
    Equipped = 5,
    Locked = 6,
    CoreEquipped = 7,
    MaxOverlimited = 8,
    AlreadyHaveItemGroupId = 9,
    AlreadyHaveAbility = 10,
};

// Turns an item into its awakened or derived form.
struct EquipAwakenReq : RequestPacket<RequestCode::EquipAwaken> {
    PacketMembers GetMembers() const override;

    std::int64_t TargetItemUniqueId = 0;
    std::int32_t AwakenId = 0; // serialized as a byte
    std::vector<ItemUniqueIdWithStackParameter> CostItems;
    std::optional<ByteParameter> VariationType; // an EquipAwakenVariationType; since protocol version 129
};

// Response to EquipAwakenReq. The changes to the inventory are sent as an InventoryUpdateEvent.
struct EquipAwakenEvent : EventPacket<EventCode::EquipAwaken> {
    PacketMembers GetMembers() const override;

    EquipAwakenResult Result{};
    std::int64_t AwakenItemUniqueId = 0; // the resulting item
};

// Raises the maximum level of an item.
struct EquipLevelLimitBreakReq : RequestPacket<RequestCode::EquipLevelLimitBreak> {
    PacketMembers GetMembers() const override;

    std::int64_t selectUId = 0;   // unique ID of the item to upgrade
    std::int64_t materialUId = 0; // unique ID of the consumed item
};

struct EquipLevelLimitBreakEvent : EventPacket<EventCode::EquipLevelLimitBreak> {
    PacketMembers GetMembers() const override;

    EquipLevelLimitBreakResult Result{};
    InventoryDiffPacketParameter ChangeItems;
};

struct EquipRecycleParameter : ParameterPacketBase {
    PacketMembers GetMembers() const override;

    std::int64_t uniqueId = 0;
    std::optional<std::vector<EquipRecycleAbilityParameter>> abilities;
};

struct EquipRecycleReq : RequestPacket<RequestCode::EquipRecycle> {
    PacketMembers GetMembers() const override;

    EquipRecycleOperationCode Operation{};
    std::int32_t AbilityIndex = 0; // index of the ability, for AbilityCustom, ReselectionStart and ReselectionConfirm
    // The weapon; absent for Convert. For ReselectionConfirm, it contains the selected ability.
    std::optional<EquipRecycleParameter> TargetWeapon;
    // The consumed item; for Convert, all items to convert; for ReselectionConfirm, none.
    std::optional<std::vector<ItemUniqueIdWithStackParameter>> CostItems;
};

struct EquipRecycleEvent : EventPacket<EventCode::EquipRecycle> {
    PacketMembers GetMembers() const override;

    EquipRecycleOperationCode Operation{};
    EquipRecycleResult Result{};
    std::int32_t AbilityIndex = 0;
    // The weapon. For AbilityCustom, it contains all its abilities; for ReselectionStart, only the offered one.
    std::vector<EquipRecycleParameter> TargetWeapons;
};

} // namespace game
