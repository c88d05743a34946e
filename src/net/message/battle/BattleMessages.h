#pragma once

#include "net/message/StatusMessages.h"
#include "net/message/ValueRecords.h"
#include "net/message/battle/BattleStartMessages.h"
#include "net/message/item/ItemRecords.h"
#include "net/packet/Packet.h"

#include <cstdint>
#include <optional>
#include <string>
#include <vector>

namespace game {

enum class ActionResponse;

// Condition under which an action continues a combo.
enum class SkillConditionalType {
    None = 0,
    ElementalOr = 1,
    ElementalAnd = 2,
    SkillOr = 4,
    SkillAnd = 8,
    All = 255,
};

// Result of a battle. Unkinown counts as a defeat.
enum class BattleFinishedDisplayReason {
    Unkinown = 0,
    Win = 1,
    NextWave = 2,
    Escape = 3,
    Lose = 4,
    WatchFinish = 5, // the watched battle of another party has ended
};

// Selects the next action of the player's character or partner. Character IDs are object IDs.
struct BattleSelectReq : RequestPacket<RequestCode::BattleSelect> {
    PacketMembers GetMembers() const override;

    std::int32_t characterId = 0;
    std::int32_t actionId = 0; // ID of the skill
    std::int32_t comboId = 0;
    bool critical = false;
    std::int32_t targetId = 0;
    std::int64_t itemUniqueId = 0; // the item to use, or 0
    std::optional<bool> comboSkip; // since protocol version 6
};

struct BattleSelectEvent : EventPacket<EventCode::BattleSelect> {
    PacketMembers GetMembers() const override;

    bool success = false;
    std::int32_t characterId = 0;
    std::int32_t actionId = 0;
    std::int32_t targetId = 0;
};

struct ActionResultPacket : ParameterPacketBase {
    PacketMembers GetMembers() const override;

    std::int32_t targetId = 0;
    std::vector<ParameterEffectInfoPacket> effectInfos;
    std::int32_t chainCount = 0;
};

// A skill that temporarily replaces another one in the skill palette.
struct ActionReplaceSkillPacket : ParameterPacketBase {
    PacketMembers GetMembers() const override;

    std::int32_t usedSkillId = 0;
    std::int32_t addSkillId = 0;
    std::optional<IntegerParameter> UsedSkillCoolDownTimeMs;
};

// A character has performed an action.
struct ActionEvent : EventPacket<EventCode::Action> {
    PacketMembers GetMembers() const override;

    std::int32_t attackerId = 0;
    std::int32_t subAttackerId = 0;                // object ID of a second attacker, or 0
    std::int64_t itemUniqueId = 0;                 // the used item, or 0
    std::vector<ActionResultPacket> actionResults; // one for each affected character
    ActionResponse actionResponse{};
    std::int32_t actionId = 0;
    std::int32_t targetId = 0;                           // the selected target
    std::vector<ActionReplaceSkillPacket> replaceSkills; // replaced skills in the attacker's palette
    SkillConditionalType comboType{};
    std::int32_t attackCount = 0; // number of hits in the combo
};

struct ActionFinishedRewardParameter : ParameterPacketBase {
    PacketMembers GetMembers() const override;

    std::vector<std::int32_t> QuestRewardIds;
    std::optional<InventoryDiffPacketParameter> BagDiff;
};

// The battle has ended.
struct ActionFinishedEvent : EventPacket<EventCode::ActionFinished> {
    PacketMembers GetMembers() const override;

    BattleFinishedDisplayReason Message{};
    std::int32_t GoldBonus = 0; // bonus in percent of gold
    std::int32_t ExpBonus = 0;  // bonus in percent of baseExp
    std::optional<IntegerParameter> BattleElapsedTime;
    std::vector<TradeIntParameter> PlatformPoints; // gained points, paid and free
    ActionFinishedRewardParameter RewardParam;
    std::int32_t EnemyPartyId = 0;
    std::vector<std::int32_t> enemyIds; // the defeated enemies
    std::int32_t baseExp = 0;
    std::int32_t gold = 0;
    std::int32_t dropChestId = 0; // ID of a dropped chest, or 0
    std::int32_t jobExp = 0;
    bool NextBattle = false; // whether another battle follows immediately
    bool ShowResult = false;
    std::int32_t CutSceneId = 0;        // cutscene after the battle, or 0
    std::int32_t AfterBattleDamage = 0; // unused by the client
};

// A character has joined the battle.
struct BattleEntrantEvent : EventPacket<EventCode::BattleEntrant> {
    PacketMembers GetMembers() const override;

    bool GmFlg = false;              // whether a game master plays this character
    std::int32_t ParentObjectId = 0; // ID of a pet's or partner's owner, or 0
    std::int32_t objectId = 0;
    ObjectType objectType{};
    std::int32_t enemyIndex = 0; // index of an enemy within its party
    std::string name;
    std::int32_t hitPoint = 0;
    std::int32_t maxHitPoint = 0;
    AvatarLookPacket avatarLook;
};

// A character has left the battle.
struct BattleLeavingEvent : EventPacket<EventCode::BattleLeaving> {
    PacketMembers GetMembers() const override;

    std::int32_t objectId = 0;
    ObjectType objectType{};
};

// The player can, or no longer can, start a battle with a character on the map.
struct AbleToEnterBattleEvent : EventPacket<EventCode::AbleToEnterBattle> {
    PacketMembers GetMembers() const override;

    std::int32_t objectId = 0;
    ObjectType objectType{};
    bool ableToEnterBattle = false;
};

} // namespace game
