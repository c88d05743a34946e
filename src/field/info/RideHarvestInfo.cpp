/*
 * Takes over the offer from a server event and checks its deadline. The limit is converted from
 * UTC first, so that its ticks compare directly with the server's clock; at the exact limit, the
 * offer has expired.
 */
#include "field/info/RideHarvestInfo.h"

#include "field/FieldContext.h"
#include "net/ServerTime.h"
#include "net/message/activity/RideMessages.h"

namespace game {

void RideHarvestInfo::FromPacket(const CharacterRideEvent& event) {
    getItems = event.RideHarvestRewardItems;
    lostItem = event.RideHarvestCostItems;
    harvestTimeLimit = ServerTime::UtcTicksToServerTime(event.RideHarvestTimeLimit.ticksOfUniversalTime);
}

bool RideHarvestInfo::IsInTimeLimit(const FieldContext& context) const {
    return harvestTimeLimit.ticks > context.serverDateTime.ticks;
}

} // namespace game
