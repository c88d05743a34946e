/*
 * Maps the members of the status and level-up events to their packet keys. The records nest: a
 * StatusEvent holds a list of PlayerStatusPacket under 224, each of these holds its
 * AvatarLookPacket under 212, and that one holds the human and monster looks under 154 and 155.
 * Each level has its own key table, so a number has meaning only together with its type.
 */
#include "net/message/StatusMessages.h"

namespace game {

// The same key can stand for different things: 67 is the job history in PlayerStatusPacket but the
// next base experience in LevelUpEvent, while 53 is a job level in both. Entries follow the order
// of the members' declarations, not of the keys, hence 37 after 62 here.
PACKET_MEMBERS(SkillDeckPacket, {61, &Self::autoSkillId}, {62, &Self::name}, {37, &Self::skillIds})
PACKET_MEMBERS(JobHistoryParam, {1, &Self::JobId}, {2, &Self::JobLv}, {3, &Self::JobExp})
PACKET_MEMBERS(MonsterAvatarPacket, {211, &Self::monsterId}, {121, &Self::monsterIndividuals})
PACKET_MEMBERS(AvatarLookPacket, {30, &Self::partyMemberId}, {92, &Self::avatarType, PacketType::ByteInt},
               {93, &Self::presetAvatarId}, {154, &Self::humanAvatar}, {155, &Self::monster})
PACKET_MEMBERS(PlayerStatusPacket, {0, &Self::MaxSkillSetNum}, {1, &Self::MaxDeckNum}, {2, &Self::equippedDresserItem},
               {3, &Self::ridingCharacterParam}, {4, &Self::runeParam}, {30, &Self::characterId},
               {37, &Self::haveSkills}, {44, &Self::equipItemUniqueIds}, {52, &Self::jobId}, {53, &Self::jobLevel},
               {54, &Self::jobExp}, {63, &Self::skillDecks}, {64, &Self::currentSkillDeckIndex},
               {67, &Self::jobHistory}, {68, &Self::jobNextExp}, {91, &Self::name}, {118, &Self::hitPoint},
               {119, &Self::maxHitPoint}, {212, &Self::avatarLook}, {225, &Self::baseStatus},
               {243, &Self::subEquipItemUniqueIds}, {252, &Self::avatarEquipItemUniqueIds})
PACKET_MEMBERS(StatusEvent, {0, &Self::operation, PacketType::ByteInt}, {1, &Self::LeaderIndex}, {2, &Self::haveSkills},
               {219, &Self::nation, PacketType::ByteInt}, {224, &Self::playerStatuses})
PACKET_MEMBERS(LevelUpEvent, {0, &Self::maxSkillSetNum}, {1, &Self::objectType, PacketType::ByteInt},
               {2, &Self::LevelUpRideParameter}, {3, &Self::LevelUpRuneParameters}, {30, &Self::characterId},
               {37, &Self::learnSkillIds}, {40, &Self::afterBaseExp}, {51, &Self::afterBaseLevel},
               {52, &Self::afterJobId}, {53, &Self::afterJobLevel}, {54, &Self::afterJobExp},
               {67, &Self::afterBaseNextExp}, {68, &Self::afterJobNextExp}, {225, &Self::afterBaseStatus})
PACKET_MEMBERS(RideCharacterAvatarLookParameter, {0, &Self::ObjectId}, {1, &Self::LookId})

} // namespace game
