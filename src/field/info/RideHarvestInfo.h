#pragma once

#include "core/util/DateTime.h"
#include "net/message/item/ItemRecords.h"

#include <optional>
#include <vector>

namespace game {

struct CharacterRideEvent;
struct FieldContext;

// What the player's mount has found, and offers for a while.
struct RideHarvestInfo {
    void FromPacket(const CharacterRideEvent& event);
    void Clear() { *this = {}; }
    bool IsInTimeLimit(const FieldContext& context) const;

    std::vector<ItemDataPacketParameter> getItems;
    std::optional<ItemDataPacketParameter> lostItem; // what it costs
    DateTime harvestTimeLimit;                       // by the server's clock
};

} // namespace game
