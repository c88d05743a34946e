#pragma once

#include "core/util/DateTime.h"
#include "net/message/item/ItemRecords.h"

#include <optional>
#include <vector>

namespace game {

struct CharacterRideEvent;
struct FieldContext;

// Items found by the player's mount, which are offered for a limited time.
struct RideHarvestInfo {
    void FromPacket(const CharacterRideEvent& event);
    void Clear() { *this = {}; }
    bool IsInTimeLimit(const FieldContext& context) const;

    std::vector<ItemDataPacketParameter> getItems;
    std::optional<ItemDataPacketParameter> lostItem; // the item consumed in exchange
    DateTime harvestTimeLimit;                       // server time
};

} // namespace game
