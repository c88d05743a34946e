/*
 * Pairs the members of the gacha messages with the numeric keys that stand for them in a packet.
 * GachaListEvent nests its data: a GachaParam holds lots, a lot holds rarities and a rarity holds
 * prizes, with a separate table for each level. The web shop members of GachaParam, from GachaName
 * on, have no entry, so they aren't part of this message.
 */
#include "net/message/shop/GachaMessages.h"

namespace game {

// The request has no data members, so its table is empty.
PacketMembers GachaListReq::GetMembers() const { return {}; }
// Keys only have meaning within one type: 1 is costNumber here, but GachaId in GachaParam and
// GachaRotationId in GachaExecReq3.
PACKET_MEMBERS(GachaRotationPatternParameter, {0, &Self::rotationId}, {1, &Self::costNumber}, {2, &Self::continuation})
PACKET_MEMBERS(GachaItemParam, {2, &Self::RewardMoney}, {4, &Self::RewardItem}, {5, &Self::Quantity},
               {6, &Self::RewardWeight})
PACKET_MEMBERS(GachaOneRarityParam, {7, &Self::RarityWeight}, {8, &Self::GachaItems})
PACKET_MEMBERS(GachaLotParam, {9, &Self::GachaRaritys})
PACKET_MEMBERS(GachaParam, {1, &Self::GachaId}, {2, &Self::CostItemMstId}, {3, &Self::GachaEnd},
               {4, &Self::rotationPattern}, {10, &Self::Continuation}, {13, &Self::StartTime}, {14, &Self::EndTime},
               {15, &Self::LotParams})
PACKET_MEMBERS(GachaListEvent, {16, &Self::GachaList})
PACKET_MEMBERS(GachaExecReq, {44, &Self::itemUniqueId})
PACKET_MEMBERS(GachaExecReq2, {44, &Self::itemUniqueId}, {0, &Self::GachaId})
PACKET_MEMBERS(GachaExecReq3, {44, &Self::itemUniqueId}, {0, &Self::GachaId}, {1, &Self::GachaRotationId})
PACKET_MEMBERS(GachaRewardParam, {2, &Self::RewardMoney}, {4, &Self::RewardItem}, {5, &Self::Quantity},
               {6, &Self::GameProductId}, {17, &Self::Rarity, PacketType::ByteInt})
PACKET_MEMBERS(GachaExecEvent, {20, &Self::Result, PacketType::ByteInt}, {1, &Self::GachaId}, {2, &Self::GachaCount},
               {3, &Self::GachaEnd}, {19, &Self::Rewards})
PACKET_MEMBERS(GachaAfterStatusEvent, {41, &Self::Gold}, {43, &Self::GetItems}, {44, &Self::ChangeItems},
               {45, &Self::LoseItems})

} // namespace game
