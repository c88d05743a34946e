/*
 * Ties the fields of the mount and avatar messages to the numeric keys that identify them in a
 * packet. GetMembers, defined here for each message, hands that table to the packet code.
 */
#include "net/message/activity/RideMessages.h"

namespace game {

// Keys differ by direction: Operation is 0 in CharacterRideReq but 1 in CharacterRideEvent.
PACKET_MEMBERS(CharacterRideReq, {0, &Self::Operation, PacketType::ByteInt}, {1, &Self::RideCharacter},
               {2, &Self::ItemUniqueId}, {3, &Self::RideCharacterLookId})
PACKET_MEMBERS(CharacterRideParameter, {0, &Self::MountId}, {1, &Self::Level}, {2, &Self::Exp}, {3, &Self::LimitBreak},
               {4, &Self::OpenLookIds}, {5, &Self::HavePassiveSkills}, {6, &Self::NowLookId}, {7, &Self::IsRiding},
               {8, &Self::IsActive})
PACKET_MEMBERS(CharacterRideEvent, {1, &Self::Operation, PacketType::ByteInt}, {2, &Self::Result, PacketType::ByteInt},
               {3, &Self::RideCharacters}, {4, &Self::RideHarvestRewardItems}, {5, &Self::RideHarvestCostItems},
               {6, &Self::RideHarvestTimeLimit}, {7, &Self::RideCharacterObjectId})
PACKET_MEMBERS(AvatarReq, {206, &Self::scenarioId}, {92, &Self::avatarType, PacketType::ByteInt},
               {93, &Self::presetAvatarId}, {154, &Self::humanAvatar})

} // namespace game
