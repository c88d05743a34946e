/*
 * Defines which packet key belongs to which field in the group battle and group finder messages.
 * Operation is key 0 in both requests and both events.
 */
#include "net/message/battle/GroupMessages.h"

namespace game {

// Beyond Operation, request and event keys don't line up: MstGroupFinderId is 1 in GroupFinderReq
// but 6 in GroupFinderEvent, where 1 is Result.
PACKET_MEMBERS(GroupBattleReq, {0, &Self::Operation, PacketType::ByteInt})
PACKET_MEMBERS(GroupBattleRankingParameter, {0, &Self::PlayerId}, {1, &Self::TotalPoint}, {2, &Self::PlayerName},
               {3, &Self::IsPlayerGroup})
PACKET_MEMBERS(GroupBattleEvent, {0, &Self::Operation, PacketType::ByteInt}, {1, &Self::PlayerTotalPoint},
               {2, &Self::OwnTotalPoint}, {3, &Self::EnemyTotalPoint}, {4, &Self::StartTime}, {5, &Self::EndTime},
               {6, &Self::Ranking}, {7, &Self::Reward})
PACKET_MEMBERS(GroupFinderReq, {0, &Self::Operation, PacketType::ByteInt}, {1, &Self::MstGroupFinderId})
PACKET_MEMBERS(GroupFinderEvent, {0, &Self::Operation, PacketType::ByteInt}, {1, &Self::Result, PacketType::ByteInt},
               {2, &Self::MaxMember}, {3, &Self::Member}, {4, &Self::SelectionEndTime},
               {5, &Self::State, PacketType::ByteInt}, {6, &Self::MstGroupFinderId}, {7, &Self::MatchingLimit},
               {8, &Self::ReceivedRewardId}, {9, &Self::GetItems}, {10, &Self::CanJoinStop})

} // namespace game
