/*
 * Assigns keys to the messages of the delivery box and the temporary reward box. Delivery entries
 * nest three levels deep: ReferenceDeliveryBoxEvent holds LoginBonusParameter records, and each of
 * these holds one LoginBonusCatalogParameter. The temporary reward box has no request or event of
 * its own here; TemporaryRewardBoxParameter combines the operation, its result, the requested page
 * or IDs, and the returned contents and counts.
 */
#include "net/message/item/DeliveryMessages.h"

namespace game {

PacketMembers ReferenceDeliveryBoxReq::GetMembers() const { return {}; }
// The same number recurs at each nesting level with another meaning: 52 is Gem here, CardID in
// LoginBonusParameter and BonusItems in ReferenceDeliveryBoxEvent. Check a key against its own
// list only.
PACKET_MEMBERS(LoginBonusCatalogParameter, {10, &Self::Title}, {11, &Self::Message}, {45, &Self::ItemMstId},
               {47, &Self::ItemStack}, {60, &Self::BuildUp}, {61, &Self::LimitBreak}, {49, &Self::DaysCount},
               {51, &Self::Gold}, {52, &Self::Gem}, {53, &Self::KariGold}, {54, &Self::CasinoMedal},
               {4, &Self::IntData})
PACKET_MEMBERS(LoginBonusParameter, {50, &Self::BoxId}, {51, &Self::BonusType, PacketType::ByteInt},
               {52, &Self::CardID, PacketType::UInt}, {54, &Self::Contents})
PACKET_MEMBERS(ReferenceDeliveryBoxEvent, {52, &Self::BonusItems}, {1, &Self::FilterdDeliveryBoxNum})
PACKET_MEMBERS(NumberDeliveryBoxEvent, {53, &Self::Number})
PACKET_MEMBERS(RecieveDeliveryReq, {50, &Self::BoxId}, {5, &Self::Quantity}, {1, &Self::ConvertKariGold})
PACKET_MEMBERS(RecieveDeliveryBoxParameter, {0, &Self::BoxId, PacketType::PackedLong}, {1, &Self::Quantity},
               {2, &Self::ConvertKariGold})
PACKET_MEMBERS(TemporaryRewardBoxPageParameter, {0, &Self::StartIndex}, {1, &Self::EndIndex},
               {2, &Self::SortCategory, PacketType::ByteInt}, {3, &Self::InventoryFilters})
PACKET_MEMBERS(TemporaryRewardBoxContentParameter, {0, &Self::Id}, {1, &Self::Type, PacketType::ByteInt},
               {2, &Self::TypeValues}, {3, &Self::DestroyedTime}, {4, &Self::Item}, {5, &Self::IntData},
               {6, &Self::ExpirationTime})
PACKET_MEMBERS(TemporaryRewardBoxNumberParameter, {0, &Self::MaxNumber}, {1, &Self::Number}, {2, &Self::FilteredNumber})
PACKET_MEMBERS(TemporaryRewardBoxParameter, {0, &Self::Operation, PacketType::ByteInt},
               {1, &Self::Result, PacketType::ByteInt}, {2, &Self::RequestPage}, {3, &Self::RequestIds},
               {4, &Self::Contents}, {5, &Self::NumberParam})

} // namespace game
