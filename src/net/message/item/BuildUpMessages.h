#pragma once

#include "net/message/item/ItemRecords.h"
#include "net/packet/Packet.h"

#include <cstdint>
#include <optional>
#include <vector>

namespace game {

enum class BuildupResult {
    Success = 0,
    GreatSuccess = 1,
    Failure = 10,
    ItemNotFound = 10,
    NotEnoughGold = 11,
    ItemLocked = 12,
};

// Enhances an equipment item with materials, which are specified by materialIds or buildUpMaterialItems.
struct BuildUpReq : RequestPacket<RequestCode::BuildUp> {
    PacketMembers GetMembers() const override;

    std::int64_t selectId = 0;                            // unique ID of the equipment item
    std::optional<std::vector<std::int64_t>> materialIds; // unique IDs; uses one of each
    std::optional<std::vector<ItemUniqueIdWithStackParameter>> buildUpMaterialItems;
};

struct BuildUpEvent : EventPacket<EventCode::BuildUp> {
    PacketMembers GetMembers() const override;

    BuildupResult Result{};
    InventoryDiffPacketParameter ChangeItems;
};

} // namespace game
