/*
 * Defines the key tables for the market's messages: browsing, selling to the market, and
 * exhibiting, cancelling, buying and collecting. Each transaction has a table for the first
 * request and its preview, then for the Fix request and the resulting inventory changes. The
 * listings and three of the Fix events share BazarExhibitParameter, so a change to its keys
 * affects them all.
 */
#include "net/message/shop/BazarMessages.h"

namespace game {

// Keys start at 1 here, whereas the transaction events below use 0 for their result.
PACKET_MEMBERS(BazarAccessReq, {1, &Self::NpcId})
PACKET_MEMBERS(BazarAccessEvent, {1, &Self::result}, {2, &Self::PriceCategory}, {3, &Self::FeesTicketItemMstId},
               {4, &Self::FeesTicketNumber}, {5, &Self::FeesKariGold})
PacketMembers BazarPersonalExhibitionReq::GetMembers() const { return {}; }
// The nested offer records number their keys from 10 and from 20, apart from the low keys of the
// events that contain them.
PACKET_MEMBERS(BazarExhibitParameter, {10, &Self::ExhibitId}, {11, &Self::ItemMstId}, {12, &Self::ItemNum},
               {13, &Self::Price}, {14, &Self::BazarPrice}, {15, &Self::RemainingTime}, {16, &Self::State})
PACKET_MEMBERS(BazarPersonalExhibitionEvent, {1, &Self::PriceCategory}, {2, &Self::Items}, {3, &Self::ExhibitQuota})
PACKET_MEMBERS(BazarSearchItemReq, {1, &Self::ItemMasterID}, {2, &Self::Sort}, {3, &Self::StartNum}, {4, &Self::MaxNum})
PACKET_MEMBERS(BazarItemParameter, {20, &Self::ExhibitId}, {21, &Self::ItemNum}, {22, &Self::Price},
               {23, &Self::RemainingTime})
PACKET_MEMBERS(BazarSearchItemEvent, {1, &Self::ItemMstId}, {2, &Self::PriceCategory}, {3, &Self::Items},
               {4, &Self::TotalCount})
PACKET_MEMBERS(BazarTradeInPriceReq, {45, &Self::ItemMstIds})
PACKET_MEMBERS(BazarTradeInPriceParameter, {1, &Self::ItemMstId}, {2, &Self::Currency}, {3, &Self::BanExhibit},
               {30, &Self::BazarPrice}, {31, &Self::TradeInPrice})
PACKET_MEMBERS(BazarTradeInPriceEvent, {1, &Self::TradeInPrices})
PACKET_MEMBERS(BazarTradeInReq, {1, &Self::uniqueItemId}, {2, &Self::itemNum}, {3, &Self::tradeItems})
PACKET_MEMBERS(BazarTradeInEvent, {0, &Self::result}, {1, &Self::TradeDisplay})
PacketMembers BazarTradeInFixReq::GetMembers() const { return {}; }
// The Fix request above has no members, so it can't name the items: it depends on the
// BazarTradeInReq sent before it.
PACKET_MEMBERS(BazarTradeInFixEvent, {0, &Self::result}, {1, &Self::DiffPacket})
PACKET_MEMBERS(BazarExhibitItemReq, {1, &Self::ItemUniqueID}, {2, &Self::ItemStack}, {3, &Self::Price},
               {4, &Self::ArrowPayInKariGold})
PACKET_MEMBERS(BazarExhibitItemEvent, {0, &Self::Result}, {1, &Self::Trade})
PacketMembers BazarExhibitItemFixReq::GetMembers() const { return {}; }
// ExhibitList isn't optional, so an empty list alone would be ambiguous. ExhibitListChanged tells
// an unchanged list from one that has become empty.
PACKET_MEMBERS(BazarExhibitItemFixEvent, {0, &Self::result}, {1, &Self::DiffPacket}, {2, &Self::ExhibitListChanged},
               {3, &Self::ExhibitList})
PACKET_MEMBERS(BazarExhibitCancelReq, {1, &Self::ExhibitID}, {2, &Self::PlayerSawRemainingTime})
PACKET_MEMBERS(BazarExhibitCancelEvent, {0, &Self::Result}, {1, &Self::Trade})
PacketMembers BazarExhibitCancelFixReq::GetMembers() const { return {}; }
// The result uses the codes of BazarExhibitCancelEvent, so 1 means BagIsFull here, but Failure in
// BazarExhibitItemFixEvent.
PACKET_MEMBERS(BazarExhibitCancelFixEvent, {0, &Self::result}, {1, &Self::DiffPacket}, {2, &Self::ExhibitListChanged},
               {3, &Self::ExhibitList})
PACKET_MEMBERS(BazarExhibitBuyReq, {1, &Self::ExhibitID})
PACKET_MEMBERS(BazarExhibitBuyEvent, {0, &Self::result}, {1, &Self::TradeDisplay})
PACKET_MEMBERS(BazarExhibitBuyFixReq, {1, &Self::ExhibitID})
PACKET_MEMBERS(BazarExhibitBuyFixEvent, {0, &Self::result}, {1, &Self::InventoryDiff})
PACKET_MEMBERS(BazarCollectSoldPriceReq, {1, &Self::ExhibitID})
PACKET_MEMBERS(BazarCollectSoldPriceEvent, {0, &Self::Result}, {1, &Self::Trade})
PacketMembers BazarCollectSoldPriceFixReq::GetMembers() const { return {}; }
// Has the same key layout as the exhibit and cancel Fix events, although the member under key 1 is
// named InventoryDiff here.
PACKET_MEMBERS(BazarCollectSoldPriceFixEvent, {0, &Self::Result}, {1, &Self::InventoryDiff},
               {2, &Self::ExhibitListChanged}, {3, &Self::ExhibitList})

} // namespace game
