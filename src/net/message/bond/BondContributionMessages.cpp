/*
 * Binds the fields of the guild buff, donation, level and membership limit messages to their
 * numeric keys, in the same way for requests and events.
 */
#include "net/message/bond/BondContributionMessages.h"

namespace game {

// No fields, so the list is empty.
PacketMembers BondBuffListReq::GetMembers() const { return {}; }
// BondBuffListEvent and BondDonationPointEvent both carry lists of this record, so a changed key
// here affects both. Further down, only BondExtendEvent's Result names ByteInt.
PACKET_MEMBERS(ActiveBondBuffParameter, {0, &Self::BondBuffId}, {1, &Self::BondPoint}, {2, &Self::LimitedAt})
PACKET_MEMBERS(BondBuffListEvent, {0, &Self::BuffList})
PACKET_MEMBERS(BondDonationPointReq, {0, &Self::targetItem})
PACKET_MEMBERS(BondDonationPointEvent, {0, &Self::Result}, {1, &Self::prevBondState}, {2, &Self::newBondState},
               {3, &Self::InventoryChanged}, {4, &Self::BuffStarted})
PACKET_MEMBERS(BondContributionInfoReq, {0, &Self::bondID})
PACKET_MEMBERS(BondContributionInfoEvent, {0, &Self::Result}, {1, &Self::bond}, {2, &Self::needNextZell},
               {3, &Self::needNextPoint})
PACKET_MEMBERS(BondContributionReq, {0, &Self::zell})
PACKET_MEMBERS(BondContributionEvent, {0, &Self::Result}, {1, &Self::prevBond}, {2, &Self::nextBond})
PACKET_MEMBERS(BondExtendReq, {200, &Self::identifier})
PACKET_MEMBERS(BondExtendEvent, {0, &Self::Result, PacketType::ByteInt}, {1, &Self::prevBondMax}, {2, &Self::BondMax},
               {46, &Self::AnotherGem})

} // namespace game
