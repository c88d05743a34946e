/*
 * Defines the key tables for exchanges, limited shops, treasure hunts and surprise presents.
 * GetMembers() exposes each table, and a request without members returns an empty one. Nested
 * records have their own tables, so their keys can repeat those of the packet that holds them.
 */
#include "net/message/item/TradeMessages.h"

namespace game {

// The keys needn't be ascending or contiguous: TradeReq lists 71 before 70. The event repeats the
// request's three keys, so 70 is tradeId in both directions.
PACKET_MEMBERS(TradeReq, {71, &Self::tradeType, PacketType::ByteInt}, {70, &Self::tradeId}, {76, &Self::tradeSubId})
PACKET_MEMBERS(TradeEvent, {1, &Self::responseCode, PacketType::ByteInt}, {71, &Self::tradeType}, {70, &Self::tradeId},
               {76, &Self::tradeSubId}, {72, &Self::tradeGet}, {73, &Self::tradeLose})
PACKET_MEMBERS(NpcShopChargeReq, {0, &Self::ShopID})
PACKET_MEMBERS(RewardWithChargeParameter, {0, &Self::QuestRewardID}, {1, &Self::NowCharge}, {2, &Self::MaxCharge},
               {3, &Self::TimeLimit}, {4, &Self::ChargeType, PacketType::ByteInt})
PACKET_MEMBERS(NpcShopChargeEvent, {0, &Self::ShowCase})
PacketMembers ReferenceThirdCurrencyShopReq::GetMembers() const { return {}; }
// Keys are local to a table: 1 is Count in this row, but ProductIds in the event that carries the
// rows.
PACKET_MEMBERS(ThirdCurrencyShopRowParameter, {0, &Self::MstId}, {1, &Self::Count}, {2, &Self::MaxNum})
PACKET_MEMBERS(ReferenceThirdCurrencyShopEvent, {1, &Self::ProductIds}, {2, &Self::ProductIdWithCountArray})
PACKET_MEMBERS(TreasureHuntReq, {0, &Self::Operation, PacketType::ByteInt}, {1, &Self::CheckItemUniqueId},
               {2, &Self::RemoveItemUniqueId})
PACKET_MEMBERS(TreasureHuntEvent, {0, &Self::Operation, PacketType::ByteInt}, {1, &Self::Result, PacketType::ByteInt},
               {2, &Self::TreasureMapId}, {3, &Self::RewardTradeParam}, {4, &Self::CostTradeParam},
               {5, &Self::SettingMapItemId})
PACKET_MEMBERS(SurpriseItemPresentInfoEvent, {0, &Self::Reason, PacketType::ByteInt}, {1, &Self::ItemMstId},
               {2, &Self::Stack}, {3, &Self::UserCharacterName}, {4, &Self::UseItemMstId}, {5, &Self::rewardParameter})
PACKET_MEMBERS(MstIdWithStackParameter, {0, &Self::MstId}, {1, &Self::Stack})

} // namespace game
