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

// How an action continues a combo.
enum class SkillConditionalType {
    None = 0,
    ElementalOr = 1,
    ElementalAnd = 2,
    SkillOr = 4,
    SkillAnd = 8,
    All = 255,
};

// How a battle ended. Unkinown counts as a defeat.
enum class BattleFinishedDisplayReason {
    Unkinown = 0,
    Win = 1,
    NextWave = 2,
    Escape = 3,
    Lose = 4,
    WatchFinish = 5, // of another party's battle
};

// Selects the next action of the player character or the partner. Ids of characters are object ids.
struct BattleSelectReq : RequestPacket<RequestCode::BattleSelect> {
    PacketMembers GetMembers() const override;

    std::int32_t characterId = 0;
    std::int32_t actionId = 0; // a skill, as in the other messages
    std::int32_t comboId = 0;
    bool critical = false;
    std::int32_t targetId = 0;
    std::int64_t itemUniqueId = 0; // the item to use, or 0
    std::optional<bool> comboSkip; // since version 6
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

// A skill that temporarily replaces another one in the palette.
struct ActionReplaceSkillPacket : ParameterPacketBase {
    PacketMembers GetMembers() const override;

    std::int32_t usedSkillId = 0;
    std::int32_t addSkillId = 0;
    std::optional<IntegerParameter> UsedSkillCoolDownTimeMs;
};

// An action that took place.
struct ActionEvent : EventPacket<EventCode::Action> {
    PacketMembers GetMembers() const override;

    std::int32_t attackerId = 0;
    std::int32_t subAttackerId = 0;                // second participant, or 0
    std::int64_t itemUniqueId = 0;                 // the item used, or 0
    std::vector<ActionResultPacket> actionResults; // one for each character affected
    ActionResponse actionResponse{};
    std::int32_t actionId = 0;
    std::int32_t targetId = 0;                           // the selected target
    std::vector<ActionReplaceSkillPacket> replaceSkills; // in the attacker's palette
    SkillConditionalType comboType{};
    std::int32_t attackCount = 0; // hits of the combo
};

struct ActionFinishedRewardParameter : ParameterPacketBase {
    PacketMembers GetMembers() const override;

    std::vector<std::int32_t> QuestRewardIds;
    std::optional<InventoryDiffPacketParameter> BagDiff;
};

// The battle is over.
struct ActionFinishedEvent : EventPacket<EventCode::ActionFinished> {
    PacketMembers GetMembers() const override;

    BattleFinishedDisplayReason Message{};
    std::int32_t GoldBonus = 0; // percent on top of gold
    std::int32_t ExpBonus = 0;  // percent on top of baseExp
    std::optional<IntegerParameter> BattleElapsedTime;
    std::vector<TradeIntParameter> PlatformPoints; // points gained, paid and free
    ActionFinishedRewardParameter RewardParam;
    std::int32_t EnemyPartyId = 0;
    std::vector<std::int32_t> enemyIds; // the enemies defeated
    std::int32_t baseExp = 0;
    std::int32_t gold = 0;
    std::int32_t dropChestId = 0; // 0 for none
    std::int32_t jobExp = 0;
    bool NextBattle = false; // the next battle starts immediately
    bool ShowResult = false;
    std::int32_t CutSceneId = 0;        // to play afterwards, or 0
    std::int32_t AfterBattleDamage = 0; // damage that remains after the battle
};

// A character joins the battle.
struct BattleEntrantEvent : EventPacket<EventCode::BattleEntrant> {
    PacketMembers GetMembers() const override;

    bool GmFlg = false;              // played by a game master
    std::int32_t ParentObjectId = 0; // owner of a pet or partner, or 0
    std::int32_t objectId = 0;
    ObjectType objectType{};
    std::int32_t enemyIndex = 0; // of an enemy within its party
    std::string name;
    std::int32_t hitPoint = 0;
    std::int32_t maxHitPoint = 0;
    AvatarLookPacket avatarLook;
};

// A character leaves the battle.
struct BattleLeavingEvent : EventPacket<EventCode::BattleLeaving> {
    PacketMembers GetMembers() const override;

    std::int32_t objectId = 0;
    ObjectType objectType{};
};

// Whether a character on the field can be fought now.
struct AbleToEnterBattleEvent : EventPacket<EventCode::AbleToEnterBattle> {
    PacketMembers GetMembers() const override;

    std::int32_t objectId = 0;
    ObjectType objectType{};
    bool ableToEnterBattle = false;
};

} // namespace game
