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

// A named skill deck.
struct SkillDeckPacket : ParameterPacketBase {
    PacketMembers GetMembers() const override;

    std::int32_t autoSkillId = 0;       // skill used automatically with the deck
    std::string name;                   // deck name chosen by the player
    std::vector<std::int32_t> skillIds; // skill ids in slot order
};

// One job the character has held.
struct JobHistoryParam : ParameterPacketBase {
    PacketMembers GetMembers() const override;

    std::int32_t JobId = 0;
    std::int32_t JobLv = 0;  // level reached in that job
    std::int32_t JobExp = 0; // experience in that job
};

// The appearance of an enemy.
struct MonsterAvatarPacket : ParameterPacketBase {
    PacketMembers GetMembers() const override;

    std::int32_t monsterId = 0;                   // enemy id (master enemy table)
    std::vector<std::int32_t> monsterIndividuals; // individual variation ids of that enemy
};

// The appearance of a character. The type determines which other member is used.
struct AvatarLookPacket : ParameterPacketBase {
    PacketMembers GetMembers() const override;

    std::int32_t partyMemberId = 0; // used when avatarType is PartyMember
    EntrantAvatarType avatarType{};
    std::int32_t presetAvatarId = 0; // used when avatarType is Preset
    HumanAvatarPacket humanAvatar;   // used when avatarType is Human
    MonsterAvatarPacket monster;     // used when avatarType is Enemy: monster id and individual values
};

// One own character.
struct PlayerStatusPacket : ParameterPacketBase {
    PacketMembers GetMembers() const override;

    std::int32_t MaxSkillSetNum = 0;                            // number of skill slots a deck may hold
    std::int32_t MaxDeckNum = 0;                                // number of skill decks the character may keep
    std::vector<ItemDataPacketParameter> equippedDresserItem;   // items worn from the wardrobe
    std::optional<CharacterRideParameter> ridingCharacterParam; // the mount being ridden; absent when none
    std::optional<RuneParameter> runeParam;                     // the rune equipped on the character; absent when none
    std::int32_t characterId = 0;
    std::vector<HaveSkillPacket> haveSkills; // learned skills
    // Unique ids of the equipped items, one per equipment slot in slot order.
    std::vector<std::int64_t> equipItemUniqueIds;
    std::int32_t jobId = 0;                          // current job
    std::int32_t jobLevel = 0;                       // current level
    std::int32_t jobExp = 0;                         // experience within the level
    std::vector<SkillDeckPacket> skillDecks;         // the character's skill decks
    std::int32_t currentSkillDeckIndex = 0;          // index of the deck in use
    std::vector<JobHistoryParam> jobHistory;         // level and experience of every job held
    std::int32_t jobNextExp = 0;                     // experience needed for the next level
    std::string name;                                // character name
    std::int32_t hitPoint = 0;                       // current hit points
    std::int32_t maxHitPoint = 0;                    // maximum hit points
    AvatarLookPacket avatarLook;                     // the character's look; for an own character it holds a human look
    CharacterStatusBasePacket baseStatus;            // base parameters
    std::vector<std::int64_t> subEquipItemUniqueIds; // unique ids of the sub-equipment, in slot order
    std::vector<std::int64_t> avatarEquipItemUniqueIds; // unique ids of the worn look items, in slot order
};

// Status of the own characters, whole or in parts. A part that belongs to one character has its index as leader and its
// status first in the list.
struct StatusEvent : EventPacket<EventCode::Status> {
    static constexpr std::int32_t HaveSkillPacketLimit = 1000;
    PacketMembers GetMembers() const override;

    StatusEventOperationCode operation{};
    std::int32_t LeaderIndex = 0; // index (0 or 1) of the character that leads
    std::vector<HaveSkillPacket> haveSkills;
    NationType nation{};                            // the receiver applies it to every character of the event
    std::vector<PlayerStatusPacket> playerStatuses; // one entry per own character, in character index order
};

// A character, a ridden pet or runes gained levels.
struct LevelUpEvent : EventPacket<EventCode::LevelUp> {
    PacketMembers GetMembers() const override;

    std::int32_t maxSkillSetNum = 0;                  // new number of skill slots a deck may hold
    ObjectType objectType{};                          // 1 User for a character, 13 Pet for a mount
    CharacterRideParameter LevelUpRideParameter;      // for Pet: the mount's new state (id, level, learned skills)
    std::vector<RuneParameter> LevelUpRuneParameters; // runes that gained levels with this level-up
    std::int32_t characterId = 0;                     // character that levelled up
    std::vector<std::int32_t> learnSkillIds;   // skills learned with the level-up (for Pet: the mount's passive skills)
    std::int32_t afterBaseExp = 0;             // base experience after the level-up
    std::int32_t afterBaseLevel = 0;           // base level after the level-up
    std::int32_t afterJobId = 0;               // job after the level-up
    std::int32_t afterJobLevel = 0;            // level after the level-up
    std::int32_t afterJobExp = 0;              // experience after the level-up
    std::int32_t afterBaseNextExp = 0;         // base experience needed for the next base level
    std::int32_t afterJobNextExp = 0;          // experience needed for the next level
    CharacterStatusBasePacket afterBaseStatus; // base parameters after the level-up
};

// A mount shown under a character entering the field.
struct RideCharacterAvatarLookParameter : ParameterPacketBase {
    PacketMembers GetMembers() const override;

    std::int32_t ObjectId = 0; // object id of the mount character
    std::int32_t LookId = 0;   // look of the mount
};

} // namespace game
