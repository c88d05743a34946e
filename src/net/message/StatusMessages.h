#pragma once

#include "core/const/CharacterTypes.h"
#include "net/message/HumanAvatarPacket.h"
#include "net/message/activity/RideMessages.h"
#include "net/message/item/ItemRecords.h"
#include "net/message/item/RuneMessages.h"
#include "net/packet/Packet.h"

#include <cstdint>
#include <optional>
#include <string>
#include <vector>

namespace game {

enum class StatusEventOperationCode {
    All = 0,
    Header = 1,
    SendPlayerStatus = 2,
    SendPartnerStatus = 3,
    SendPlayerHaveSkills = 4,
    SendPartnerHaveSkills = 5,
    Footer = 6,
};

enum class ObjectType {
    None = 0,
    User = 1,
    FieldEnemy = 3,
    BattleEnemy = 4,
    NonPlayer = 5,
    DropChest = 9,
    Harvest = 10,
    Treasure = 11,
    ActionEvent = 12,
    Pet = 13,
};

// A deck of skills for battles.
struct SkillDeckPacket : ParameterPacketBase {
    PacketMembers GetMembers() const override;

    std::int32_t autoSkillId = 0;       // not used by the client, only stored and sent back
    std::string name;                   // chosen by the player
    std::vector<std::int32_t> skillIds; // in the order of the slots
};

// The progress of a character in one of its jobs.
struct JobHistoryParam : ParameterPacketBase {
    PacketMembers GetMembers() const override;

    std::int32_t JobId = 0;
    std::int32_t JobLv = 0;
    std::int32_t JobExp = 0;
};

// The appearance of an enemy.
struct MonsterAvatarPacket : ParameterPacketBase {
    PacketMembers GetMembers() const override;

    std::int32_t monsterId = 0;
    std::vector<std::int32_t> monsterIndividuals; // IDs of this enemy's individual variations
};

// The appearance of a character. The type determines which other member is used.
struct AvatarLookPacket : ParameterPacketBase {
    PacketMembers GetMembers() const override;

    std::int32_t partyMemberId = 0; // used when avatarType is PartyMember
    EntrantAvatarType avatarType{};
    std::int32_t presetAvatarId = 0; // used when avatarType is Preset
    HumanAvatarPacket humanAvatar;   // used when avatarType is Human
    MonsterAvatarPacket monster;
};

// The status of one of the player's characters.
struct PlayerStatusPacket : ParameterPacketBase {
    PacketMembers GetMembers() const override;

    std::int32_t MaxSkillSetNum = 0;                            // number of skill slots in a deck
    std::int32_t MaxDeckNum = 0;                                // number of skill decks that the character can have
    std::vector<ItemDataPacketParameter> equippedDresserItem;   // worn items from the dresser
    std::optional<CharacterRideParameter> ridingCharacterParam; // the ridden mount, if any
    std::optional<RuneParameter> runeParam;                     // the equipped rune, if any
    std::int32_t characterId = 0;
    std::vector<HaveSkillPacket> haveSkills;
    // Unique IDs of the equipped items, in the order of the slots.
    std::vector<std::int64_t> equipItemUniqueIds;
    std::int32_t jobId = 0;
    std::int32_t jobLevel = 0; // level in the current job
    std::int32_t jobExp = 0;   // experience since reaching this job level
    std::vector<SkillDeckPacket> skillDecks;
    std::int32_t currentSkillDeckIndex = 0; // index of the active deck
    std::vector<JobHistoryParam> jobHistory;
    std::int32_t jobNextExp = 0; // experience required for the next job level
    std::string name;
    std::int32_t hitPoint = 0;
    std::int32_t maxHitPoint = 0;
    AvatarLookPacket avatarLook;
    CharacterStatusBasePacket baseStatus;
    std::vector<std::int64_t> subEquipItemUniqueIds;    // in the order of the slots
    std::vector<std::int64_t> avatarEquipItemUniqueIds; // in the order of the slots
};

// Status of all the player's characters, or of a single one. For a single character, LeaderIndex is its index, and its
// status comes first in the list.
struct StatusEvent : EventPacket<EventCode::Status> {
    static constexpr std::int32_t HaveSkillPacketLimit = 1000;
    PacketMembers GetMembers() const override;

    StatusEventOperationCode operation{};
    std::int32_t LeaderIndex = 0; // index of the leading character among the player's characters (0 or 1)
    std::vector<HaveSkillPacket> haveSkills;
    NationType nation{};                            // applies to all characters in the event
    std::vector<PlayerStatusPacket> playerStatuses; // in the order of the characters' indices
};

// A character, a mount or runes have reached a higher level.
struct LevelUpEvent : EventPacket<EventCode::LevelUp> {
    PacketMembers GetMembers() const override;

    std::int32_t maxSkillSetNum = 0;                  // new number of skill slots in a deck
    ObjectType objectType{};                          // User for a character, Pet for a mount
    CharacterRideParameter LevelUpRideParameter;      // the new status of the mount, for Pet
    std::vector<RuneParameter> LevelUpRuneParameters; // runes that have reached a higher level
    std::int32_t characterId = 0;
    std::vector<std::int32_t> learnSkillIds; // newly learned skills; for Pet, the mount's passive skills
    std::int32_t afterBaseExp = 0;
    std::int32_t afterBaseLevel = 0;
    std::int32_t afterJobId = 0;
    std::int32_t afterJobLevel = 0;
    std::int32_t afterJobExp = 0;
    std::int32_t afterBaseNextExp = 0; // base experience required for the next base level
    std::int32_t afterJobNextExp = 0;  // job experience required for the next job level
    CharacterStatusBasePacket afterBaseStatus;
};

// The mount of a character that enters the player's surroundings.
struct RideCharacterAvatarLookParameter : ParameterPacketBase {
    PacketMembers GetMembers() const override;

    std::int32_t ObjectId = 0; // object ID of the mount
    std::int32_t LookId = 0;   // ID of the mount's appearance
};

} // namespace game
