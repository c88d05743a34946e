/*
 * Lists the keyed members of the packets for job lists, job changes, job quests and job weapons.
 * Records are nested: job weapon packets hold JobWeaponParameter, which in turn holds the weapon's
 * abilities. JobWeaponReq names at most one weapon, while JobWeaponEvent returns a list, both
 * under key 3.
 */
#include "net/message/activity/JobMessages.h"

namespace game {

PacketMembers JobListReq::GetMembers() const { return {}; }
// A key has meaning only within its packet: the job ID is 52 here and in JobChangeReq, but 1 in
// JobChangeParameter. Keys needn't ascend either, as JobQuestParameter lists 2, 52 and then 1.
PACKET_MEMBERS(JobListParameter, {52, &Self::JobId}, {53, &Self::JobLv}, {54, &Self::JobExp})
PACKET_MEMBERS(JobListEvent, {10, &Self::JobList})
PACKET_MEMBERS(JobChangeReq, {52, &Self::JobId})
PACKET_MEMBERS(JobChangeEvent, {0, &Self::MaxSkillSetNum}, {37, &Self::LearnSkillIds}, {52, &Self::AfterJobId},
               {53, &Self::AfterJobLv}, {54, &Self::AfterJobExp}, {68, &Self::AfterJobNextExp},
               {225, &Self::AfterBaseStatus})
PACKET_MEMBERS(JobChangeParameter, {0, &Self::characterId}, {1, &Self::jobId}, {2, &Self::jobLevel}, {3, &Self::jobExp},
               {4, &Self::nextExp}, {5, &Self::baseParameter})
PACKET_MEMBERS(PossibleQuestReq, {1, &Self::Category, PacketType::ByteInt})
PACKET_MEMBERS(JobQuestParameter, {2, &Self::QuestId}, {52, &Self::JobId}, {1, &Self::offerType, PacketType::ByteInt})
PACKET_MEMBERS(PossibleJobQuestListEvent, {3, &Self::QuestList})
PACKET_MEMBERS(JobWeaponAbilityParameter, {0, &Self::abilityGroupId}, {1, &Self::abilityEffectId},
               {2, &Self::abilityCategoryId})
PACKET_MEMBERS(JobWeaponParameter, {0, &Self::uniqueId, PacketType::PackedLong}, {1, &Self::abilities})
PACKET_MEMBERS(JobWeaponReq, {0, &Self::Operation, PacketType::ByteInt}, {1, &Self::ItemMstId},
               {2, &Self::AbilityIndex}, {3, &Self::TargetWeapon}, {4, &Self::CostItems})
PACKET_MEMBERS(JobWeaponEvent, {0, &Self::Operation, PacketType::ByteInt}, {1, &Self::Result, PacketType::ByteInt},
               {2, &Self::AbilityIndex}, {3, &Self::TargetWeapons})

} // namespace game
