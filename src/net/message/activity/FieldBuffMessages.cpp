/*
 * Lists the numbered members of the buff packets; starting a buff and requesting the list both
 * lead to events that carry ActiveFieldBuffParameter records.
 */
#include "net/message/activity/FieldBuffMessages.h"

namespace game {

PACKET_MEMBERS(FieldBuffStartReq, {1, &Self::uniqueItemId}, {2, &Self::TargetItems})
PACKET_MEMBERS(FieldBuffStartEvent, {1, &Self::TargetItemUniqueId}, {2, &Self::Result, PacketType::ByteInt},
               {3, &Self::InventoryChanged}, {4, &Self::BuffStarted})
PacketMembers FieldBuffListReq::GetMembers() const { return {}; }
PACKET_MEMBERS(FieldBuffListEvent, {1, &Self::BuffList})

} // namespace game
