/*
 * Pairs the members of the purchase messages with their packet keys. The requests name a product
 * or gacha, and the matching events return a result together with the new balances and inventory
 * changes. The three events that deliver items use 43, 44 and 45 for gained, changed and lost
 * items, the same keys as GachaAfterStatusEvent.
 */
#include "net/message/shop/ShopMessages.h"

namespace game {

// A request and its event don't share all keys: 8 is GachaSetId in BuyGachaReq but Revolving in
// BuyGachaEvent, where the request has RevolvingType under 9.
PACKET_MEMBERS(BuyGachaReq, {7, &Self::GachaId}, {8, &Self::GachaSetId}, {9, &Self::RevolvingType, PacketType::ByteInt},
               {10, &Self::DiscountId}, {11, &Self::GroupGId}, {12, &Self::SiteGroupGId}, {200, &Self::Identifier})
PACKET_MEMBERS(BuyGachaEvent, {1, &Self::Result, PacketType::ByteInt}, {7, &Self::GachaId},
               {8, &Self::Revolving, PacketType::ByteInt}, {19, &Self::Rewards}, {41, &Self::AfterGold},
               {43, &Self::GetItems}, {44, &Self::ChangeItems}, {45, &Self::LoseItems}, {46, &Self::AfterGem})
PACKET_MEMBERS(BuyStoreReq, {6, &Self::ProductId}, {5, &Self::Quantity}, {10, &Self::DiscountId},
               {200, &Self::Identifier})
PACKET_MEMBERS(BuyStoreEvent, {1, &Self::Result, PacketType::ByteInt}, {6, &Self::ProductId}, {43, &Self::GetItems},
               {44, &Self::ChangeItems}, {45, &Self::LoseItems}, {46, &Self::AfterGem}, {47, &Self::AddDummyItemState},
               {48, &Self::AfterDummyItemState})
PACKET_MEMBERS(BuyThirdCurrencyShopReq, {6, &Self::ProductId}, {7, &Self::TradeNum})
PACKET_MEMBERS(BuyThirdCurrencyShopEvent, {1, &Self::Result, PacketType::ByteInt}, {2, &Self::AfterLikePoint},
               {6, &Self::ProductId}, {43, &Self::GetItems}, {44, &Self::ChangeItems}, {45, &Self::LoseItems},
               {242, &Self::AfterKariGold})
PACKET_MEMBERS(BagExtendReq, {1, &Self::Multiple}, {200, &Self::Identifier})
PACKET_MEMBERS(BagExtendEvent, {1, &Self::Result}, {2, &Self::BagMax}, {46, &Self::AfterGem})

} // namespace game
