#pragma once

#include "net/message/activity/FieldRecords.h"
#include "net/message/item/ItemRecords.h"
#include "net/packet/Packet.h"

#include <cstdint>
#include <optional>
#include <vector>

namespace game {

enum class FieldBuffStartResult {
    Failure = 0,
    Success = 1,
    UseBuffLimit = 2,
};

// Uses one item, or several with quantities, that give temporary buffs.
struct FieldBuffStartReq : RequestPacket<RequestCode::FieldBuffStart> {
    PacketMembers GetMembers() const override;

    std::int64_t uniqueItemId = 0; // the item; 0 if TargetItems is used
    std::optional<std::vector<ItemUniqueIdWithStackParameter>> TargetItems;
};

struct FieldBuffStartEvent : EventPacket<EventCode::FieldBuffStart> {
    PacketMembers GetMembers() const override;

    std::int64_t TargetItemUniqueId = 0;
    FieldBuffStartResult Result{};
    InventoryDiffItemParameter InventoryChanged;
    std::vector<ActiveFieldBuffParameter> BuffStarted; // all active buffs of the player
};

struct FieldBuffListReq : RequestPacket<RequestCode::FieldBuffList> {
    PacketMembers GetMembers() const override;
};

struct FieldBuffListEvent : EventPacket<EventCode::FieldBuffList> {
    PacketMembers GetMembers() const override;

    std::vector<ActiveFieldBuffParameter> BuffList;
};

} // namespace game
