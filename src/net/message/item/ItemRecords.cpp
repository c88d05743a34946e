/*
 * Gives each item record its packet layout by pairing numeric keys with pointers to the members
 * that hold the values; GetMembers() hands the resulting list to the packet layer. Records nest
 * through these lists: an InventoryDiffPacketParameter leads to three TradePacketParameter values,
 * each of these to its ItemDataPacketParameter items, and those to their jewel slots and
 * customisation. A key identifies a value within its record, so a member can be renamed without
 * affecting the packets, but its number has to stay the one that the other side of the connection
 * uses.
 */
#include "net/message/item/ItemRecords.h"

namespace game {

// The optional third argument sets the packet type where the member's C++ type does not show it.
// Each enum member in these lists has one: Type is sent as a byte, which is enough for its values
// 0 to 30, while filterType is sent as a short. Keys are unique only within a record: 44 is
// itemUniqueId in ItemDataPacketParameter but itemDatas in TradePacketParameter, so a number means
// nothing until the record is known.
PACKET_MEMBERS(ItemCustomizeStandardPositionParameter, {0, &Self::Type, PacketType::ByteInt})
PACKET_MEMBERS(ItemCustomBase, {2, &Self::SubColor}, {3, &Self::Position}, {4, &Self::Rotation}, {5, &Self::Scale},
               {6, &Self::Mirror}, {7, &Self::ItemCustomizeStandardPosition})
PACKET_MEMBERS(ItemSlotBase, {0, &Self::JewelUID}, {1, &Self::SlotType}, {2, &Self::OpenFlg}, {3, &Self::SlotOpenType})
PACKET_MEMBERS(EquipRecycleAbilityParameter, {0, &Self::abilityId})
PACKET_MEMBERS(ItemDataPacketParameter, {44, &Self::itemUniqueId}, {45, &Self::itemId}, {46, &Self::buildup},
               {47, &Self::itemStack}, {48, &Self::accessoryValues}, {2, &Self::Custom}, {3, &Self::Slot},
               {1, &Self::MaxSlotNum}, {49, &Self::recycleAbilities}, {100, &Self::Exp}, {101, &Self::LimitBreak},
               {102, &Self::Locked}, {231, &Self::obtainedTime}, {232, &Self::usedTime})
PACKET_MEMBERS(ItemCustom, {44, &Self::ItemUniqueId}, {2, &Self::BaseData})
PACKET_MEMBERS(ItemEnhancedParameter, {0, &Self::ItemMstId}, {1, &Self::Stack}, {2, &Self::BuildUp},
               {3, &Self::LimitBreak})
PACKET_MEMBERS(ItemMstIdWithStackParameter, {0, &Self::ItemMstId}, {1, &Self::Stack})
PACKET_MEMBERS(ItemUniqueIdWithStackParameter, {0, &Self::ItemUniqueId}, {1, &Self::Stack})
PACKET_MEMBERS(ItemUniqueIdWithPropertyParameter, {0, &Self::ItemUniqueId}, {1, &Self::Property})
PACKET_MEMBERS(InventoryFilterParameter, {0, &Self::filterType, PacketType::ShortInt}, {1, &Self::filterValue})
PACKET_MEMBERS(ItemDividedTransParameter, {0, &Self::inventoryType, PacketType::ByteInt}, {1, &Self::items},
               {2, &Self::result, PacketType::ByteInt})
PACKET_MEMBERS(TradeIntParameter, {1, &Self::ParamName, PacketType::ByteInt}, {2, &Self::Value})
PACKET_MEMBERS(TradePacketParameter, {44, &Self::itemDatas}, {41, &Self::gold}, {242, &Self::kariGold},
               {234, &Self::gem}, {7, &Self::baseExp}, {6, &Self::bazarQuota}, {8, &Self::recipeIds},
               {9, &Self::skillIds}, {10, &Self::composeQuota}, {11, &Self::bagQuota}, {12, &Self::likePoint},
               {13, &Self::bondQuota}, {14, &Self::itemStorageQuota}, {15, &Self::casinoMedal}, {16, &Self::TrophyId},
               {17, &Self::IntDatas})
PACKET_MEMBERS(TradeDisplayPacketParameter, {0, &Self::ItemGet}, {1, &Self::ItemLose})
PACKET_MEMBERS(InventoryDiffPacketParameter, {0, &Self::ItemGet}, {1, &Self::ItemLose}, {2, &Self::ItemChange})
PACKET_MEMBERS(InventoryDiffItemParameter, {72, &Self::InventoryGet}, {73, &Self::InventoryLose},
               {74, &Self::InventoryChange})
PACKET_MEMBERS(CharacterStatusBasePacket, {59, &Self::life}, {57, &Self::power}, {58, &Self::vitality},
               {65, &Self::magicPower}, {66, &Self::magicVitality})
PACKET_MEMBERS(HaveSkillPacket, {37, &Self::skillId}, {36, &Self::skillLevel})
PACKET_MEMBERS(GetPartyRecruitParameter, {0, &Self::StartIndex}, {1, &Self::EndIndex},
               {2, &Self::SortId, PacketType::ByteInt})
PACKET_MEMBERS(QuotaParameter, {0, &Self::freeNum}, {1, &Self::paidNum}, {2, &Self::paidLimitNum})
PACKET_MEMBERS(FreeAndPaidQuotaParameter, {0, &Self::bondAffiliation}, {1, &Self::templateAvatarSetAffiliation},
               {2, &Self::templateEquipSetAffiliation}, {3, &Self::storageAffiliation},
               {4, &Self::housingBlockAffiliation}, {5, &Self::housingFurnitureAffiliation})

} // namespace game
