#pragma once

#include "data/master/MasterTable.h"

#include <array>

namespace game {

// Events that a partner can react to.
enum class PartnerActionTrigger {
    Login = 1,
    Logout = 2,
    Neglect = 3,
    ChangeMap = 4,
    Emotion = 5,
    TouchNavi = 6,
    NaviTalkMode = 7,
    NaviTouchPartner = 8,
    TargetEnemy = 9,
    ChangeJob = 21,
    PresentPartner = 22,
    PlayerLevel = 31,
    PlayerJobLevel = 32,
    PlayerLearningSkill = 33,
    PartnerLevel = 41,
    PartnerJobLevel = 42,
    PartnerLearningSkill = 43,
    ComposeFinish = 45,
    GetItemDropChest = 51,
    GetItemSuccessChest = 52,
    GetItemHarvest = 53,
    GetItemTreasure = 54,
    ChangeEquipPlayer = 61,
    ChangeEquipPartner = 62,
    QuestOffer = 71,
    QuestComplete = 72,
    RandomEventOffer = 73,
    RandomEventComplete = 74,
    RandomEventKillEnemy = 75,
    BattleHpChangePlayer = 101,
    BattleHpChangePartner = 102,
    BattleUsePlayerSkill = 103,
    BattleUsePartnerSkill = 104,
    BattleUseEnemySkill = 105,
    BattleReadyDefense = 106,
    BattleReadyAvoid = 107,
    BattleReadyCombo = 108,
    BattleReadyComboWithPartner = 109,
    BattleAfterCombo = 110,
    BattleAfterComboWithPartner = 111,
    BattleAfterComboOtherPlayer = 112,
};

enum class ActionDataFlag {
    None = 0,
    Save = 1,
};

// A spontaneous remark or conversation of a partner.
struct PartnerActionData : IdData {
    static constexpr std::size_t ConditionMax = 3;
    void Serialize(TableFile& file, std::int32_t version);

    bool IsSave() const { return flags & static_cast<int>(ActionDataFlag::Save); }

    PartnerActionTrigger trigger{};
    std::int32_t actionType = 0; // 1: a line, 2: a conversation, 3: a comment on a poll
    std::int32_t actionId = 0; // by actionType: ID in PartnerSpeakData, actionId of the talk, or groupId of the comment
    std::int32_t flags = 0;    // ActionDataFlag
    std::int32_t probability = 0; // probability in 1/1000
    std::array<std::int32_t, ConditionMax> conditions{}, values{};
};

class MasterPartnerActionData : public MasterTable<PartnerActionData> {
public:
    MasterPartnerActionData();
};

} // namespace game
