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

// Which jobs does the player's character have?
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

// The answer to a change is a LevelUpEvent.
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

// A change of job that came with an equipment template.
struct JobChangeParameter : ParameterPacketBase {
    PacketMembers GetMembers() const override;

    std::int32_t characterId = 0;
    std::int32_t jobId = 0;
    std::int32_t jobLevel = 0;
    std::int32_t jobExp = 0;
    std::int32_t nextExp = 0; // needed for the next level
    CharacterStatusBasePacket baseParameter;
};

// Which quests can be taken? The client asks for job quests only.
struct PossibleQuestReq : RequestPacket<RequestCode::PossibleQuestList> {
    PacketMembers GetMembers() const override;

    QuestCategory Category{};
};

struct JobQuestParameter : ParameterPacketBase {
    PacketMembers GetMembers() const override;

    std::int32_t QuestId = 0;
    std::int32_t JobId = 0; // the job that it unlocks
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
    std::int32_t abilityCategoryId = 0; // of the job weapon passive table
};

struct JobWeaponParameter : ParameterPacketBase {
    PacketMembers GetMembers() const override;

    std::int64_t uniqueId = 0;
    std::optional<std::vector<JobWeaponAbilityParameter>> abilities; // in slot order
};

struct JobWeaponReq : RequestPacket<RequestCode::JobWeapon> {
    PacketMembers GetMembers() const override;

    JobWeaponOperationCode Operation{};
    std::int32_t ItemMstId = 0;    // Receive: the weapon; else 0
    std::int32_t AbilityIndex = 0; // of the ability that is selected anew; else 0
    // The weapon. For Build and ReSelectionStart it has one ability, of which only the group is set, and for
    // ReSelectionAbilityConfirm one with the effect accepted.
    std::optional<JobWeaponParameter> TargetWeapon;
    std::optional<std::vector<ItemUniqueIdWithStackParameter>> CostItems; // Build, Discard and ReSelectionStart
};

// Answer to JobWeaponReq. SendAbilityInfo comes unasked, with all abilities of the weapons listed; JobWeaponQuest never
// comes: the client makes it from the answer to a quest operation.
struct JobWeaponEvent : EventPacket<EventCode::JobWeapon> {
    PacketMembers GetMembers() const override;

    JobWeaponOperationCode Operation{};
    JobWeaponResult Result{};
    // Build: the ability's index, or at level 4 the id of the unique ability. ReSelectionStart: the index of the
    // ability that is selected anew.
    std::int32_t AbilityIndex = 0;
    std::vector<JobWeaponParameter> TargetWeapons; // ReSelectionStart: the first one's first ability is the candidate
};

} // namespace game
