#pragma once

#include "net/message/item/ItemRecords.h"
#include "net/packet/Packet.h"

#include <cstdint>
#include <optional>
#include <vector>

namespace game {

enum class QuestCategory;

enum class JobQuestOfferType {
    AcceptOffer = 0,
    NotAchievedQuest = 1,
    JobUnacquired = 2,
    LevelUnreached = 3,
};

enum class JobWeaponOperationCode {
    Build = 10,
    Receive = 20,
    Discard = 30,
    ReSelectionStart = 40,
    ReSelectionAbilityConfirm = 41,
    SendAbilityInfo = 50,
    JobWeaponQuest = 60,
};

enum class JobWeaponResult {
    Success = 0,
    Failure = 1,
    NotFoundAbilityEffectId = 2,
    NotHaveTargetItem = 3,
    NotHaveCost = 4,
    NotFoundBuild = 5,
    NotEnoughLevel = 6,
    DifferentJob = 7,
    NotCleardQuest = 8,
    DisableJob = 9,
    BagIsFull = 10,
    Equipped = 11,
    Locked = 12,
    CoreEquipped = 13,
};

// Requests the jobs of the player's character.
struct JobListReq : RequestPacket<RequestCode::JobList> {
    PacketMembers GetMembers() const override;
};

struct JobListParameter : ParameterPacketBase {
    PacketMembers GetMembers() const override;

    std::int32_t JobId = 0;
    std::int32_t JobLv = 0;
    std::int32_t JobExp = 0;
};

struct JobListEvent : EventPacket<EventCode::JobList> {
    PacketMembers GetMembers() const override;

    std::vector<JobListParameter> JobList;
};

// Changes the character's job. The response is a LevelUpEvent.
struct JobChangeReq : RequestPacket<RequestCode::JobChange> {
    PacketMembers GetMembers() const override;

    std::int32_t JobId = 0;
};

// Not handled by this client.
struct JobChangeEvent : EventPacket<EventCode::JobChange> {
    PacketMembers GetMembers() const override;

    std::int32_t MaxSkillSetNum = 0;
    std::vector<std::int32_t> LearnSkillIds;
    std::int32_t AfterJobId = 0;
    std::int32_t AfterJobLv = 0;
    std::int32_t AfterJobExp = 0;
    std::int32_t AfterJobNextExp = 0;
    CharacterStatusBasePacket AfterBaseStatus;
};

// A job change caused by an equipment template.
struct JobChangeParameter : ParameterPacketBase {
    PacketMembers GetMembers() const override;

    std::int32_t characterId = 0;
    std::int32_t jobId = 0;
    std::int32_t jobLevel = 0;
    std::int32_t jobExp = 0;
    std::int32_t nextExp = 0; // experience required for the next job level
    CharacterStatusBasePacket baseParameter;
};

// Requests the available quests. The client only uses this for job quests.
struct PossibleQuestReq : RequestPacket<RequestCode::PossibleQuestList> {
    PacketMembers GetMembers() const override;

    QuestCategory Category{};
};

struct JobQuestParameter : ParameterPacketBase {
    PacketMembers GetMembers() const override;

    std::int32_t QuestId = 0;
    std::int32_t JobId = 0; // the job that the quest unlocks
    JobQuestOfferType offerType{};
};

struct PossibleJobQuestListEvent : EventPacket<EventCode::PossibleJobQuestList> {
    PacketMembers GetMembers() const override;

    std::vector<JobQuestParameter> QuestList;
};

struct JobWeaponAbilityParameter : ParameterPacketBase {
    PacketMembers GetMembers() const override;

    std::int32_t abilityGroupId = 0;
    std::int32_t abilityEffectId = 0;
    std::int32_t abilityCategoryId = 0; // category in the master data of the job weapon passives
};

struct JobWeaponParameter : ParameterPacketBase {
    PacketMembers GetMembers() const override;

    std::int64_t uniqueId = 0;
    std::optional<std::vector<JobWeaponAbilityParameter>> abilities; // in slot order
};

struct JobWeaponReq : RequestPacket<RequestCode::JobWeapon> {
    PacketMembers GetMembers() const override;

    JobWeaponOperationCode Operation{};
    std::int32_t ItemMstId = 0;    // the weapon, for Receive; otherwise 0
    std::int32_t AbilityIndex = 0; // ReSelectionStart, ReSelectionAbilityConfirm: index of the ability to replace
    // The weapon. For Build and ReSelectionStart, it contains one ability, of which only the group is set. For
    // ReSelectionAbilityConfirm, it contains one ability with the accepted effect.
    std::optional<JobWeaponParameter> TargetWeapon;
    std::optional<std::vector<ItemUniqueIdWithStackParameter>> CostItems; // for Build, Discard and ReSelectionStart
};

// Response to JobWeaponReq, except for SendAbilityInfo, which is a notification with all abilities of the listed
// weapons. The client never receives JobWeaponQuest, but creates such an event from the response to a quest operation.
struct JobWeaponEvent : EventPacket<EventCode::JobWeapon> {
    PacketMembers GetMembers() const override;

    JobWeaponOperationCode Operation{};
    JobWeaponResult Result{};
    // For Build: index of the new ability, or at level 4 the ID of the unique ability. For ReSelectionStart: index of
    // the ability to replace.
    std::int32_t AbilityIndex = 0;
    // For ReSelectionStart: the first weapon starts with the ability that is offered as a replacement.
    std::vector<JobWeaponParameter> TargetWeapons;
};

} // namespace game
