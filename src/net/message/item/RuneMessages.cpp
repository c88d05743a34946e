/*
 * Defines the key lists of the rune, jewel and recipe packets. RefiningJewelSuccessRateParameter
 * is shared: a refinement result holds one and the success rate query returns a list of them, so a
 * change to its keys affects both. RecipePacket and RecipeEvent give the same four values the same
 * keys, but in separate lists, so an edit to one does not reach the other.
 */
#include "net/message/item/RuneMessages.h"

namespace game {

// ByteInt also narrows std::int32_t members in these lists, such as TargetSlotNum and ItemLevel. A
// level of 300 does not fit in a byte, so ItemLevelParam can carry it under key 3.
PACKET_MEMBERS(RuneReq, {0, &Self::Operation, PacketType::ByteInt}, {1, &Self::RuneId}, {2, &Self::CharacterId},
               {3, &Self::CostItems})
PACKET_MEMBERS(RuneParameter, {0, &Self::RuneId}, {1, &Self::Level}, {2, &Self::Exp}, {3, &Self::LimitBreak},
               {4, &Self::LearnSkillIds}, {5, &Self::EquippedCharacterId})
PACKET_MEMBERS(RuneEvent, {0, &Self::Operation, PacketType::ByteInt}, {1, &Self::Result, PacketType::ByteInt},
               {2, &Self::Runes})
PACKET_MEMBERS(OpenJewelAttachmentReq, {0, &Self::EquipUID}, {1, &Self::ToolUID},
               {2, &Self::TargetSlotNum, PacketType::ByteInt})
PACKET_MEMBERS(OpenJewelAttachmentEvent, {0, &Self::Result, PacketType::ByteInt}, {1, &Self::OpenSlotType})
PACKET_MEMBERS(SetJewelReq, {0, &Self::EquipUID}, {1, &Self::JewelUID}, {2, &Self::TargetSlotNum, PacketType::ByteInt})
PACKET_MEMBERS(SetJewelEvent, {0, &Self::Result, PacketType::ByteInt})
PACKET_MEMBERS(RefiningJewelReq, {0, &Self::BaseJewelUID}, {1, &Self::MaterialUID}, {2, &Self::Quantity})
PACKET_MEMBERS(RefiningJewelSuccessRateParameter, {0, &Self::ItemMstId}, {1, &Self::ItemLevel, PacketType::ByteInt},
               {3, &Self::ItemLevelParam}, {2, &Self::AddRate})
PACKET_MEMBERS(RefiningJewelEvent, {0, &Self::Result, PacketType::ByteInt}, {1, &Self::SuccessRateData})
PACKET_MEMBERS(RefiningJewelSuccessRateReq, {0, &Self::ItemMstId}, {1, &Self::Level})
PACKET_MEMBERS(RefiningJewelSuccessRateEvent, {0, &Self::RateList})
PacketMembers RecipeListReq::GetMembers() const { return {}; }
// Keys 72 and 73 hold whole TradePacketParameter records here, whereas InventoryDiffItemParameter
// uses the same numbers for plain lists of items.
PACKET_MEMBERS(RecipePacket, {235, &Self::recipeId}, {72, &Self::tradeGet}, {73, &Self::tradeLose},
               {228, &Self::timeMinute})
PACKET_MEMBERS(RecipeListEvent, {0, &Self::recipeIDs}, {235, &Self::recipes})
PACKET_MEMBERS(RecipeReq, {235, &Self::recipeId})
PACKET_MEMBERS(RecipeEvent, {235, &Self::recipeId}, {72, &Self::tradeGet}, {73, &Self::tradeLose},
               {228, &Self::timeMinute})

} // namespace game
