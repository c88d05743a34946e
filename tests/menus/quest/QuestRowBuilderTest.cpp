/*
 * Tests how the rows of the quest menu are made from master data, saved progress and the server's
 * time, without a field or a screen. The fixture links a context to its own tables and fills in
 * nine plain quests; each test adds the rows it needs, sets progress or time, and compares the
 * finished rows. The builder reads the context when it creates rows, so changes made after its
 * construction still count. Progress of an accepted quest has to be in the save data and loaded by
 * the quest manager before steps and counts can be set.
 */
#include "data/master/MasterDatas.h"
#include "data/master/event/MasterIntervalQuestEventData.h"
#include "data/master/item/MasterItemData.h"
#include "data/master/map/MasterMapData.h"
#include "data/master/map/MasterMapPosData.h"
#include "data/master/quest/MasterQuestData.h"
#include "data/master/quest/MasterQuestEventData.h"
#include "data/master/quest/MasterQuestProgressData.h"
#include "data/player/GameConfigData.h"
#include "data/player/SaveData.h"
#include "data/player/UserData.h"
#include "data/player/item/SortFilterTypeData.h"
#include "data/player/quest/QuestEventManager.h"
#include "data/text/FieldMessageResource.h"
#include "field/FieldContext.h"
#include "field/NavigateInfo.h"
#include "field/quest/QuestManager.h"
#include "menus/quest/QuestRowBuilder.h"
#include "net/NetworkCommandBuffer.h"
#include "net/message/activity/QuestMessages.h"
#include "ui/menuwidgets/sortfilter/MenuSortFilters.h"

#include <gtest/gtest.h>

namespace game {
namespace {

// The context merely points to the other members, so the fixture has to own them all for the
// length of a test.
struct QuestRowBuilderTest : testing::Test {
    QuestRowBuilderTest() {
        context.masterDatas = &masterDatas;
        context.saveData = &saveData;
        context.userData = &userData;
        context.gameConfigData = &config;
        context.questManager = &quests;
        context.questEventManager = &dungeons;
        context.sendBuffer = &requests;
        // The bit number equals the id here, so tests can pass a quest id straight to
        // SetQuestComplete.
        for (std::int32_t id = 1; id <= 9; ++id) {
            QuestData& quest = masterDatas.masterQuestData->records.emplace_back();
            quest.id = quest.clearBitNum = id;
            quest.questCategory = QuestCategory::Sub;
        }
        Reset();
    }

    // Replaces the whole progress with a packet of cleared flags. The manager then loads the
    // offers again, as it would otherwise keep those from before.
    void Reset() {
        StoryProgressPacket progress;
        progress.flags.resize(3072);
        saveData.FromPacket(progress);
        quests.LoadOfferQuest();
    }
    // The 0 stands for no tracked quest. An empty result means that the quest isn't listed at all,
    // which differs from a row whose conditions aren't met.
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
    // Members are created in the order of their declaration, so this one comes after those it
    // refers to.
    QuestManager quests{context, navigateInfo, masterDatas, saveData};
};

// A quest needs both the quests 1 and 2, or quest 3 alone. It is listed as soon as one of them is complete.
TEST_F(QuestRowBuilderTest, PrerequisitesAreJoinedByAndAndOr) {
    QuestData& quest = masterDatas.masterQuestData->records.back();
    quest.needClearQuestIds = {1, 2, 3};
    // Each operator joins its quest to the ones before it, and the first has nothing to join. This
    // reads as (1 and 2) or 3.
    quest.needClearQuestLogicalOperators = {QuestLogicalOperator::None, QuestLogicalOperator::And,
                                            QuestLogicalOperator::Or};
    // With only quest 1 complete, the row is listed but not met. With 2 and 3, the first half
    // fails and the second decides: (no and yes) or yes is met. Quest 4 isn't a condition, so it
    // changes nothing.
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
        // A missing row counts as not met, so the flag is read only if there is a row.
        EXPECT_EQ(row && row->needQuestAllComplete, isMet) << testing::PrintToString(complete);
    }
    // The last case leaves the quests 1 to 3 complete, so the prerequisites hold from here on.
    // Completion hides the quest until it is marked as repeatable, and a missing global flag hides
    // it again.
    saveData.SetQuestComplete(quest.clearBitNum, true);
    EXPECT_FALSE(MakeRow(quest));
    quest.flags = static_cast<int>(QuestFlag::Repeat);
    EXPECT_TRUE(MakeRow(quest));
    quest.needGlobalFlagBitNum = 100;
    EXPECT_FALSE(MakeRow(quest));
    saveData.SetGlobalFlag(100, true);
    EXPECT_TRUE(MakeRow(quest));
}

TEST_F(QuestRowBuilderTest, FiltersHideAllOtherKinds) {
    using Filter = std::vector<SortFilterTypeData>;
    const auto list = [](const std::vector<UIQuestItemData>& rows) {
        std::vector<std::int32_t> ids;
        for (const UIQuestItemData& row : rows)
            ids.push_back(row.GetId());
        return ids;
    };
    // Created before the tables are filled, which works because the rows are built later.
    const QuestRowBuilder builder(context, 0);
    auto& quests = masterDatas.masterQuestData->records;
    // Leaves four quests: 1 is a main quest, 2 a job, 3 a side quest that is also a key quest, and
    // 4 a plain side quest.
    quests.resize(4);
    quests[0].questCategory = QuestCategory::Main;
    quests[1].questCategory = QuestCategory::Job;
    quests[2].flags = static_cast<int>(QuestFlag::KeyQuest);
    // Takes the filter types of quests as well as those of dungeons, because the menu stores both
    // as plain numbers.
    const auto only = [](auto type) { return SortFilterTypeData{.type = static_cast<std::int32_t>(type), .text = {}}; };
    EXPECT_EQ(list(builder.CreateQuests({})), (std::vector{1, 2, 3, 4}));
    // The key quest stays a side quest, so this filter keeps it. Several filters add up instead of
    // narrowing the list: Main gives 1, Key gives 3, and both together give 1 and 3.
    EXPECT_EQ(list(builder.CreateQuests(Filter{only(QuestFilterType::Sub)})), (std::vector{3, 4}));
    EXPECT_EQ(list(builder.CreateQuests(Filter{only(QuestFilterType::Main), only(QuestFilterType::Key)})),
              (std::vector{1, 3}));

    auto& events = masterDatas.masterQuestEventData->records;
    events.resize(3);
    // Each dungeon differs from the others in one property: 1 is the surprise, 2 has the upper
    // rank, and 3 belongs to water.
    for (std::int32_t i = 0; i < 3; ++i) {
        events[i].id = i + 1;
        events[i].questEventCategory = i == 0 ? QuestEventCategory::SupriseDungeon : QuestEventCategory::DailyDungeon;
        events[i].questEventRank = i == 1 ? QuestEventRank::Upper : QuestEventRank::Beginner;
        events[i].questEventType = i == 2 ? QuestEventType::WaterElemental : QuestEventType::FireElemental;
    }
    // The filter for weekly dungeons also finds the daily ones, here 2 and 3, although none has
    // the weekly category.
    const struct {
        QuestEventFilterType type;
        std::vector<std::int32_t> dungeons;
    } cases[] = {{QuestEventFilterType::WeeklyDungeon, {2, 3}},
                 {QuestEventFilterType::SupriseDungeon, {1}},
                 {QuestEventFilterType::Upper, {2}},
                 {QuestEventFilterType::WaterElemental, {3}}};
    for (const auto& [type, dungeons] : cases)
        EXPECT_EQ(list(builder.CreateDungeons(Filter{only(type)})), dungeons) << static_cast<int>(type);
}

TEST_F(QuestRowBuilderTest, DungeonsShowTheirOwnRunAndCloseForTheDay) {
    auto& events = masterDatas.masterQuestEventData->records;
    events.resize(3);
    // Dungeon 1 is weekly, 2 and 3 are daily. All have the same target, so the progress shown
    // can't come from different goals.
    for (std::int32_t i = 0; i < 3; ++i) {
        events[i].id = i + 1;
        events[i].questEventCategory = i == 0 ? QuestEventCategory::WeeklyDungeon : QuestEventCategory::DailyDungeon;
        events[i].targetEnemyId = 5;
        events[i].targetCount = 4;
    }
    context.serverDateTime = DateTime(2026, 5, 6, 12);
    // Both are completed on the same day, but just the daily one closes; the weekly one stays
    // open.
    for (const std::int32_t done : {1, 2})
        dungeons.offerQuestEventList.SetComplete(events[done - 1], context.serverDateTime, saveData);
    // The run belongs to dungeon 3, so its 2 of 4 enemies must not appear in the other rows, which
    // show 0 of 4.
    dungeons.EventData.isQuestEvent = true;
    dungeons.EventData.questEventId = 3;
    dungeons.EventData.subduedEnemyCount = 2;
    const std::vector<UIQuestItemData> rows = QuestRowBuilder(context, 0).CreateDungeons({});
    ASSERT_EQ(rows.size(), 3u);
    const struct {
        bool isOpen, isRunning;
        std::int32_t defeated;
    } expected[] = {{true, false, 0}, {false, false, 0}, {true, true, 2}};
    for (std::size_t i = 0; i < 3; ++i) {
        EXPECT_EQ(rows[i].isOpen, expected[i].isOpen) << i;
        EXPECT_EQ(rows[i].isquestEvent, expected[i].isRunning) << i;
        EXPECT_EQ(rows[i].progressList.at(0).haveNum, expected[i].defeated) << i;
        EXPECT_EQ(rows[i].progressList.at(0).needNum, 4) << i;
    }
}

TEST_F(QuestRowBuilderTest, TrackedQuestOffersTheWarpToItsOwnGoal) {
    constexpr std::int32_t here = 10, lake = 11, hill = 12;
    FieldMessageResource messages;
    context.messageResource = &messages;
    for (const std::int32_t map : {here, lake, hill}) {
        masterDatas.masterMapData->records.emplace_back().id = map;
        MapPosData& end = masterDatas.masterMapPosData->records.emplace_back();
        end.id = end.warpMapId = map;
        WarpData& warp = masterDatas.masterWarpData->records.emplace_back();
        // All three warps have the id of the map where the player is. The builder has to tell them
        // apart by their position, which leads to the destination.
        warp.id = here;
        warp.warpMapPosId = map;
    }
    saveData.fieldData.mapId = here;
    QuestProgressData& step = masterDatas.masterQuestProgressData->records.emplace_back();
    step.id = 9;
    // The quest isn't accepted in this test, and the step -1 is the one that applies before the
    // offer.
    step.sequence = -1;
    for (const std::int32_t goal : {here, lake, hill}) {
        // The step is changed in place. No further records are added to its table, so the
        // reference stays valid.
        step.mapGoalId = goal;
        const UIQuestItemData row = QuestRowBuilder(context, 9).CreateActiveQuestData().value();
        // There is no warp if the goal is on the current map, even though the table contains one
        // that leads there.
        ASSERT_EQ(row.warpData != nullptr, goal != here) << goal;
        if (row.warpData) {
            EXPECT_EQ(row.warpData->warpMapPosId, goal);
        }
    }
}

TEST_F(QuestRowBuilderTest, EventQuestsAreListedUntilTheirDeadline) {
    IntervalQuestEventData period;
    period.id = 3;
    period.startTimeIntervalString = "2026/05/05";
    period.endTimeIntervalString = "2026/05/07";
    masterDatas.masterIntervalQuestEventData->records = {period};
    // The test sets the limits as text, so the table is written and read once to let the loading
    // prepare the period from them.
    masterDatas.masterIntervalQuestEventData->LoadBinary(masterDatas.masterIntervalQuestEventData->SaveBinary());
    QuestData& quest = masterDatas.masterQuestData->records.back();
    quest.questCategory = QuestCategory::Event;
    quest.intervalId = 3;
    // The period begins at midnight on the 5th and ends at midnight on the 7th, which makes 48
    // hours at its start and 1 hour at 23:00 on the 6th. One minute before the start or after the
    // end, the quest is not listed.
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
            // The remaining time is split into days and hours: 48 hours arrive as 2 days and 0
            // hours.
            EXPECT_EQ(24 * row->limitTime.day + row->limitTime.hour, *hours) << now.ToText();
        }
    }
}

TEST_F(QuestRowBuilderTest, DungeonsAreListedOnTheirDays) {
    // Each bit is a day of the week, counted from Sunday as bit 0, which makes Wednesday bit 3. No
    // bit at all means no restriction.
    const std::int32_t days[] = {0, 1 << 3, 1 << 0}; // every day, Wednesdays and Sundays
    for (std::int32_t i = 0; i < 3; ++i) {
        QuestEventData& dungeon = masterDatas.masterQuestEventData->records.emplace_back();
        dungeon.id = i + 1;
        dungeon.dayOfWeekFlags = days[i];
    }
    // The first two times are two minutes apart, on both sides of midnight between Tuesday and
    // Wednesday. The last two are a Sunday and the Monday after it.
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
    // Gives the quest the steps -1, 0 and 1; the goals below belong to the last one.
    for (std::int32_t i = 0; i < 3; ++i) {
        steps[i].id = 9;
        steps[i].sequence = i - 1;
    }
    using enum QuestProgressSubCountTarget;
    steps[2].subCountDatas = {{KillCount, 5, 3}, {BattleCount, 0, 2}};
    steps[2].itemDatas = {{apple, 4}};
    steps[2].keyItemDatas = {{key, 1}};

    // The order matters: the manager takes the offer from the save data, and only then has a quest
    // whose step and counts can be set.
    saveData.SetQuestOffer(9);
    quests.LoadOfferQuest();
    quests.SetMainSequence(9, 1);
    quests.SetSubCount(9, 0, 2);
    // This is more than the 2 that are needed, so the row has to cut it off.
    quests.SetSubCount(9, 1, 7);
    auto apples = std::make_shared<UniqueItemData>();
    apples->itemId = apple;
    apples->stack = 3;
    userData.inventory.bag.items.push_back(apples);
    const UIQuestItemData row = MakeRow(masterDatas.masterQuestData->records.back()).value();
    std::vector<std::pair<std::int32_t, std::int32_t>> goals;
    for (const UIQuestProgressItemData& goal : row.progressList)
        goals.emplace_back(goal.haveNum, goal.needNum);
    // Counts come first, then items and key items. The 7 battles appear as 2 of 2, the bag gives 3
    // of 4 apples, and the key is missing.
    EXPECT_EQ(goals, (std::vector<std::pair<std::int32_t, std::int32_t>>{{2, 3}, {2, 2}, {3, 4}, {0, 1}}));
    // The sums use the limited counts: 7 of 10. With the raw 7 battles it would be 12, and the
    // quest would seem finished.
    EXPECT_EQ(row.numerator, 2 + 2 + 3);
    EXPECT_EQ(row.denominator, 3 + 2 + 4 + 1);
    EXPECT_EQ(row.sequence, 1);
    // The step -1 doesn't count, so the steps 0 and 1 make 2.
    EXPECT_EQ(row.sequenceMax, 2);
}

} // namespace
} // namespace game
