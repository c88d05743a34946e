/*
 * Binds the members of the smithing requests, events and their nested record to numeric keys,
 * which GetMembers() returns for each packet. A key identifies a member, so renumbering one
 * changes the message format.
 */
#include "net/message/item/SmithingMessages.h"

namespace game {

// AwakenId is a 32-bit member sent as a byte, so values above 255 don't fit.
PACKET_MEMBERS(EquipAwakenReq, {0, &Self::TargetItemUniqueId}, {1, &Self::AwakenId, PacketType::ByteInt},
               {2, &Self::CostItems}, {3, &Self::VariationType})
PACKET_MEMBERS(EquipAwakenEvent, {0, &Self::Result, PacketType::ByteInt}, {1, &Self::AwakenItemUniqueId})
PACKET_MEMBERS(EquipLevelLimitBreakReq, {0, &Self::selectUId}, {1, &Self::materialUId})
PACKET_MEMBERS(EquipLevelLimitBreakEvent, {0, &Self::Result, PacketType::ByteInt}, {1, &Self::ChangeItems})
PACKET_MEMBERS(EquipRecycleParameter, {0, &Self::uniqueId, PacketType::PackedLong}, {1, &Self::abilities})
PACKET_MEMBERS(EquipRecycleReq, {0, &Self::Operation, PacketType::ByteInt}, {1, &Self::AbilityIndex},
               {2, &Self::TargetWeapon}, {3, &Self::CostItems})
PACKET_MEMBERS(EquipRecycleEvent, {0, &Self::Operation, PacketType::ByteInt}, {1, &Self::Result, PacketType::ByteInt},
               {2, &Self::AbilityIndex}, {3, &Self::TargetWeapons})

} // namespace game
