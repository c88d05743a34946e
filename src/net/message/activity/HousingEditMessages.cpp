/*
 * Lists the keyed members of the packets that save room edits, report owned housing items and
 * unlock housing features.
 */
#include "net/message/activity/HousingEditMessages.h"

namespace game {

PACKET_MEMBERS(HousingFixEditRoomReq, {0, &Self::ObjPosNumbers}, {1, &Self::SetEditDatas},
               {2, &Self::TotalHousingPoint})
PACKET_MEMBERS(HousingFixEditRoomEvent, {0, &Self::Result, PacketType::ByteInt})
PacketMembers HousingItemListReq::GetMembers() const { return {}; }
// HousingItemListReq returns an empty list above because its request code says everything.
PACKET_MEMBERS(HousingItemListEvent, {0, &Self::HousingItemList})
PACKET_MEMBERS(HousingFlagUnLockReq, {0, &Self::UnLockMstId})
PACKET_MEMBERS(HousingFlagUnLockEvent, {0, &Self::Result})
PACKET_MEMBERS(HousingFlagListEvent, {0, &Self::MstIdList})

} // namespace game
