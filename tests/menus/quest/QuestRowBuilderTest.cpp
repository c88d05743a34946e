#include "data/master/MasterDatas.h"
#include "data/master/event/MasterIntervalQuestEventData.h"
#include "data/master/item/MasterItemData.h"
#include "data/master/quest/MasterQuestData.h"
#include "data/master/quest/MasterQuestEventData.h"
#include "data/master/quest/MasterQuestProgressData.h"
#include "data/player/GameConfigData.h"
#include "data/player/SaveData.h"
#include "data/player/UserData.h"
#include "data/player/quest/QuestEventManager.h"
#include "field/FieldContext.h"
#include "field/NavigateInfo.h"
#include "field/quest/QuestManager.h"
#include "menus/quest/QuestRowBuilder.h"
#include "net/NetworkCommandBuffer.h"
#include "net/message/activity/QuestMessages.h"

#include <gtest/gtest.h>

namespace game {
namespace {

struct QuestRowBuilderTest : testing::Test {
    QuestRowBuilderTest() {
        context.masterDatas = &masterDatas;
        context.saveData = &saveData;
        context.userData = &userData;
        context.gameConfigData = &config;
        context.questManager = &quests;
        context.questEventManager = &dungeons;
        context.sendBuffer = &requests;
        for (std::int32_t id = 1; id <= 9; ++id) {
            QuestData& quest = masterDatas.masterQuestData->records.emplace_back();
            quest.id = quest.clearBitNum = id;
            quest.questCategory = QuestCategory::Sub;
        }
        Reset();
    }

    void Reset() {
        StoryProgressPacket progress;
        progress.flags.resize(3072);
        saveData.FromPacket(progress);
        quests.LoadOfferQuest();
    }
    std::optional<UIQuestItemData> MakeRow(const QuestData& quest) const {
        return QuestRowBuilder(context, 0).CreateData(quest);
    }

    MasterDatas masterDatas;
    SaveData saveData;
    UserData userData;
    GameConfigData config;
    NetworkCommandBuffer requests;
    NavigateInfo navigateInfo;
    QuestEventManager dungeons;
    FieldContext context;
    QuestManager quests{context, navigateInfo, masterDatas, saveData};
};

// A quest needs both the quests 1 and 2, or quest 3 alone. It is listed as soon as one of them is complete.
TEST_F(QuestRowBuilderTest, PrerequisitesAreJoinedByAndAndOr) {
    QuestData& quest = masterDatas.masterQuestData->records.back();
    quest.needClearQuestIds = {1, 2, 3};
    quest.needClearQuestLogicalOperators = {QuestLogicalOperator::None, QuestLogicalOperator::And,
                                            QuestLogicalOperator::Or};
    const struct {
        std::vector<std::int32_t> complete;
        bool isListed, isMet;
    } cases[] = {{{}, false, false}, {{1}, true, false},   {{2}, true, false},  {{1, 2}, true, true},
                 {{3}, true, true},  {{2, 3}, true, true}, {{4}, false, false}, {{1, 2, 3}, true, true}};
    for (const auto& [complete, isListed, isMet] : cases) {
        Reset();
        for (const std::int32_t id : complete)
            saveData.SetQuestComplete(id, true);
        const auto row = MakeRow(quest);
        EXPECT_EQ(row.has_value(), isListed) << testing::PrintToString(complete);
        EXPECT_EQ(row && row->needQuestAllComplete, isMet) << testing::PrintToString(complete);
    }
    saveData.SetQuestComplete(quest.clearBitNum, true);
    EXPECT_FALSE(MakeRow(quest));
    quest.flags = static_cast<int>(QuestFlag::Repeat);
    EXPECT_TRUE(MakeRow(quest));
}

TEST_F(QuestRowBuilderTest, EventQuestsAreListedUntilTheirDeadline) {
    IntervalQuestEventData period;
    period.id = 3;
    period.startTimeIntervalString = "2026/05/05";
    period.endTimeIntervalString = "2026/05/07";
    masterDatas.masterIntervalQuestEventData->records = {period};
    masterDatas.masterIntervalQuestEventData->LoadBinary(masterDatas.masterIntervalQuestEventData->SaveBinary());
    QuestData& quest = masterDatas.masterQuestData->records.back();
    quest.questCategory = QuestCategory::Event;
    quest.intervalId = 3;
    const struct {
        DateTime now;
        std::optional<std::int32_t> hours; // until the end
    } cases[] = {{DateTime(2026, 5, 4, 23, 59), {}},
                 {DateTime(2026, 5, 5), 48},
                 {DateTime(2026, 5, 6, 23), 1},
                 {DateTime(2026, 5, 7, 0, 1), {}}};
    for (const auto& [now, hours] : cases) {
        context.serverDateTime = now;
        const auto row = MakeRow(quest);
        ASSERT_EQ(row.has_value(), hours.has_value()) << now.ToText();
        if (row) {
            EXPECT_EQ(24 * row->limitTime.day + row->limitTime.hour, *hours) << now.ToText();
        }
    }
}

TEST_F(QuestRowBuilderTest, DungeonsAreListedOnTheirDays) {
    const std::int32_t days[] = {0, 1 << 3, 1 << 0}; // every day, Wednesdays and Sundays
    for (std::int32_t i = 0; i < 3; ++i) {
        QuestEventData& dungeon = masterDatas.masterQuestEventData->records.emplace_back();
        dungeon.id = i + 1;
        dungeon.dayOfWeekFlags = days[i];
    }
    const struct {
        DateTime now;
        std::vector<std::int32_t> dungeons;
    } cases[] = {{DateTime(2026, 5, 5, 23, 59), {1}},
                 {DateTime(2026, 5, 6, 0, 1), {1, 2}},
                 {DateTime(2026, 5, 10), {1, 3}},
                 {DateTime(2026, 5, 11), {1}}};
    for (const auto& [now, dungeons] : cases) {
        context.serverDateTime = now;
        std::vector<std::int32_t> listed;
        for (const UIQuestItemData& row : QuestRowBuilder(context, 0).CreateDungeons({}))
            listed.push_back(row.GetId());
        EXPECT_EQ(listed, dungeons) << now.ToText();
    }
}

TEST_F(QuestRowBuilderTest, EachGoalOfAStepCountsUpToItsNumber) {
    constexpr std::int32_t apple = 20, key = 21;
    for (const std::int32_t item : {apple, key})
        masterDatas.masterItemData->records.emplace_back().id = item;
    auto& steps = masterDatas.masterQuestProgressData->records;
    steps.resize(3);
    for (std::int32_t i = 0; i < 3; ++i) {
        steps[i].id = 9;
        steps[i].sequence = i - 1;
    }
    using enum QuestProgressSubCountTarget;
    steps[2].subCountDatas = {{KillCount, 5, 3}, {BattleCount, 0, 2}};
    steps[2].itemDatas = {{apple, 4}};
    steps[2].keyItemDatas = {{key, 1}};

    saveData.SetQuestOffer(9);
    quests.LoadOfferQuest();
    quests.SetMainSequence(9, 1);
    quests.SetSubCount(9, 0, 2);
    quests.SetSubCount(9, 1, 7);
    auto apples = std::make_shared<UniqueItemData>();
    apples->itemId = apple;
    apples->stack = 3;
    userData.inventory.bag.items.push_back(apples);
    const UIQuestItemData row = MakeRow(masterDatas.masterQuestData->records.back()).value();
    std::vector<std::pair<std::int32_t, std::int32_t>> goals;
    for (const UIQuestProgressItemData& goal : row.progressList)
        goals.emplace_back(goal.haveNum, goal.needNum);
    EXPECT_EQ(goals, (std::vector<std::pair<std::int32_t, std::int32_t>>{{2, 3}, {2, 2}, {3, 4}, {0, 1}}));
    EXPECT_EQ(row.numerator, 2 + 2 + 3);
    EXPECT_EQ(row.denominator, 3 + 2 + 4 + 1);
    EXPECT_EQ(row.sequence, 1);
    EXPECT_EQ(row.sequenceMax, 2);
}

} // namespace
} // namespace game
