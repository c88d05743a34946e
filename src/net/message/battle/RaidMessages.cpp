/*
 * Lists, for the raid messages, which numeric key each field goes under, with nested records such
 * as the rewards within a raid listed through their own tables.
 */
#include "net/message/battle/RaidMessages.h"

namespace game {

// Returns an empty list because the request has no fields.
PacketMembers RaidListCountReq::GetMembers() const { return {}; }
// Keys belong to one message and may have gaps: RaidId is 27 in RaidRankingParameter and
// RaidRewardReq but 0 in RaidAnnounceEvent.
PACKET_MEMBERS(RaidListCountEvent, {0, &Self::ListCount})
PACKET_MEMBERS(RaidRankingReq, {0, &Self::StartIndex}, {1, &Self::ReqCount}, {2, &Self::ReqFilter}, {3, &Self::ReqSort})
PACKET_MEMBERS(RaidRewardParameter, {0, &Self::TradeParam}, {1, &Self::RewardType, PacketType::ByteInt},
               {2, &Self::ReceiveStatus, PacketType::ByteInt})
PACKET_MEMBERS(RaidRankingParameter, {27, &Self::RaidId}, {28, &Self::RewardStatus}, {29, &Self::CreatedAt},
               {30, &Self::JoinCount}, {31, &Self::IsDestroy}, {32, &Self::FirstName}, {211, &Self::MonsterDisplayId})
PACKET_MEMBERS(RaidRankingEvent, {1, &Self::Response, PacketType::ByteInt}, {2, &Self::filterTotalCount},
               {26, &Self::RaidList})
PACKET_MEMBERS(RaidRewardReq, {27, &Self::RaidId})
PACKET_MEMBERS(RaidRewardEvent, {1, &Self::Response, PacketType::ByteInt})
PACKET_MEMBERS(RaidAnnounceEvent, {0, &Self::RaidId})
PACKET_MEMBERS(RaidInformationEvent, {2, &Self::LimitedAt}, {3, &Self::FieldId}, {4, &Self::HP}, {5, &Self::JoinCount})

} // namespace game
