/*
 * Assigns keys to the messages that list, start, cancel and shorten item synthesis. Keys depend on
 * the packet: 237 is the list of slots in ComposeListEvent but a single slot index in the start
 * and cancel requests.
 */
#include "net/message/item/ComposeMessages.h"

namespace game {

PacketMembers ComposeListReq::GetMembers() const { return {}; }
// The keys follow neither a sequence nor an ascending order, so a new member needs an explicit
// unused key.
PACKET_MEMBERS(ComposeSlotPacket, {235, &Self::recipeId}, {228, &Self::remainingTimeMinute},
               {45, &Self::finishedItemId})
PACKET_MEMBERS(ComposeListEvent, {237, &Self::slots}, {239, &Self::slotMax})
PACKET_MEMBERS(ComposeStartReq, {235, &Self::recipeId}, {237, &Self::slotIndex})
PACKET_MEMBERS(ComposeStartParameter, {0, &Self::stack})
PACKET_MEMBERS(ComposeStartReq2, {235, &Self::recipeId}, {237, &Self::slotIndex}, {200, &Self::Identifier},
               {0, &Self::ComposeStartParam})
PACKET_MEMBERS(ComposeStartEvent, {229, &Self::result})
PACKET_MEMBERS(ComposeCancelReq, {237, &Self::slotIndex})
PACKET_MEMBERS(ComposeCancelEvent, {229, &Self::result})
PACKET_MEMBERS(ComposeShorteningReq, {2, &Self::SlotIndex}, {200, &Self::Identifier})

} // namespace game
