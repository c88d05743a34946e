/*
 * Binds the fields of one request and one event, which serve all hideout operations, to numeric
 * keys; the event reaches supports and missions through the nested records bound before it.
 */
#include "net/message/bond/BondHideoutMessages.h"

namespace game {

// Operation selects the meaning of TargetParams, which is optional and may be absent. The enum
// fields in these tables are all marked ByteInt, and BondHideoutEvent's keys jump from 4 to 9.
PACKET_MEMBERS(BondHideoutReq, {0, &Self::Operation, PacketType::ByteInt}, {1, &Self::TargetParams})
PACKET_MEMBERS(BondHideoutSupportBuffParameter, {0, &Self::SupportId}, {1, &Self::PassiveBuffId}, {2, &Self::LimitTime})
PACKET_MEMBERS(BondHideoutSupportParameter, {0, &Self::Type, PacketType::ByteInt}, {1, &Self::SupportIds},
               {2, &Self::MaxSupportCount})
PACKET_MEMBERS(BondHideoutMissionParameter, {0, &Self::Type, PacketType::ByteInt}, {1, &Self::MissionId},
               {2, &Self::NowCount}, {3, &Self::ConditionCount}, {4, &Self::RewardId}, {5, &Self::LimitTime},
               {6, &Self::IsReceived}, {7, &Self::ReceivedBondLevel})
PACKET_MEMBERS(BondHideoutEvent, {0, &Self::Operation, PacketType::ByteInt}, {1, &Self::Result, PacketType::ByteInt},
               {2, &Self::SupportParamList}, {3, &Self::MissionParamList}, {4, &Self::RewardParamList},
               {9, &Self::BondMissionClearRewardCount}, {10, &Self::BondMissionClearRewardLimit},
               {11, &Self::SoloBondMissionClearRewardCount}, {12, &Self::SoloBondMissionClearRewardLimit},
               {13, &Self::BondHideoutStatus})

} // namespace game
