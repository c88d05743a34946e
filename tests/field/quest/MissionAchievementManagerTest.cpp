/*
 * Checks how daily and weekly missions are selected, counted, announced and saved. The tests fill
 * the master data, set the server time and call Update or CountProgress; the manager then builds
 * its two lists, raises the counts and writes to the chat log. Progress is kept in the flags of
 * the save data, so many tests load a second manager from the same data to see what would survive
 * a restart. All date changes are made through the server time in the context.
 */
#include "core/BuildMessage.h"
#include "core/const/msgno/QuestMenuMsgNo.h"
#include "core/sound/SoundManager.h"
#include "data/master/MasterDatas.h"
#include "data/master/event/MasterIntervalQuestEventData.h"
#include "data/master/quest/MasterMissionAchievementData.h"
#include "data/master/quest/MasterQuestRewardData.h"
#include "data/player/SaveData.h"
#include "data/text/FieldMessageResource.h"
#include "engine/app/Engine.h"
#include "field/FieldContext.h"
#include "field/quest/MissionAchievementManager.h"
#include "ui/chat/UILogWindowController.h"

#include <gtest/gtest.h>

namespace game {
namespace {

using MissionCategory = MissionAchievementMissionCategory;
// These are bits that can be combined: a mission is daily or weekly, and may be fixed in addition.
constexpr std::int32_t kDaily = 1, kWeekly = 2, kFixed = 4;

struct MissionAchievementManagerTest : testing::Test {
    MissionAchievementManagerTest() {
        // The engine is a member and exists before this body runs. The destructor body ends the
        // sound before the engine is destroyed.
        SoundManager::Initialize();
        messages.questMenuMessage =
            BuildMessage({{QuestMenuMsgNo::QUEST_MENU_MSG_ACHIEVE_LOG_MESSAGE_SCRIPT, "Done: <x0>"}});
        context.messageResource = &messages;
        context.uiLogWindowController = &log;
        context.serverDateTime = DateTime(2024, 5, 8, 12); // a Wednesday
        // The manager keeps its progress at fixed places in these flags, so they need their full
        // size before the first save.
        saveData.flags.resize(3072);
    }
    ~MissionAchievementManagerTest() override { SoundManager::Terminate(); }

    // Adds a mission that can appear on every day of the week and isn't left to chance. Ids count
    // up from 1 in the order of the calls, and the tests rely on that. The returned reference may
    // become invalid with the next call, so use it at once.
    MissionAchievementData& AddMission(std::int32_t flags, MissionCategory category, std::int32_t targetCount) {
        auto& missions = masterDatas.masterMissionAchievementData->records;
        MissionAchievementData mission;
        mission.id = static_cast<std::int32_t>(missions.size()) + 1;
        mission.explanation = "mission " + std::to_string(mission.id);
        mission.flags = flags;
        mission.missionCategory = category;
        mission.targetCount = targetCount;
        mission.occurrenceRatio = 100;
        mission.dayOfWeekFlags = 0x7F;
        missions.push_back(mission);
        return missions.back();
    }
    static std::vector<std::int32_t> GetIds(const MissionAchievementManager::MissionList& list) {
        std::vector<std::int32_t> ids;
        for (const MissionProgressData& progress : list)
            ids.push_back(progress.missionData->id);
        return ids;
    }

    engine::Engine engine{{}};
    MasterDatas masterDatas;
    SaveData saveData;
    FieldMessageResource messages;
    UILogWindowController log{saveData.chatLogMessages};
    FieldContext context;
    // Declared last, because it is built from the context, the master data and the save data, and
    // must be destroyed before them.
    MissionAchievementManager manager{context, masterDatas, saveData};
};

TEST_F(MissionAchievementManagerTest, SelectsFiveRandomAndAllFixedMissions) {
    AddMission(kDaily, MissionCategory::Chat, 1).occurrenceRatio = 0;
    AddMission(kDaily, MissionCategory::Chat, 1).dayOfWeekFlags = 1; // Sundays
    for (int i = 0; i < 6; ++i)
        AddMission(kDaily, MissionCategory::Chat, 1);
    AddMission(kDaily | kFixed, MissionCategory::DailyAllComplete, 1);
    AddMission(kDaily | kFixed, MissionCategory::Chat, 1);
    manager.Update();
    // Mission 1 has no chance to appear and mission 2 is for Sundays only. Of the six equal
    // missions 3 to 8, the first five are taken, and 9 follows them; 8 and 10 are left out.
    EXPECT_EQ(GetIds(manager.dailyDataList), (std::vector{3, 4, 5, 6, 7, 9}));
    // The target of 1 from the master data is replaced by the number of other missions in the
    // list: 3 to 7 make five.
    EXPECT_EQ(manager.dailyDataList.back().targetCount, 5);
}

// Progress can be the first thing that happens on a new day, in a menu or a battle that was open at midnight.
TEST_F(MissionAchievementManagerTest, ProgressAfterMidnightCountsForTheNewDayAndWeek) {
    AddMission(kDaily, MissionCategory::Chat, 9);
    AddMission(kWeekly, MissionCategory::Chat, 9);
    // Daily counts start again on each new date, weekly ones on Monday. The step from the 8th to
    // the 9th thus resets only the first number, and the step from Sunday the 12th to Monday the
    // 13th resets both. The target of 9 is never reached, so no count is cut off.
    const struct {
        DateTime now;
        std::int32_t daily, weekly; // the counts after one more chat line
    } cases[] = {
        {DateTime(2024, 5, 8, 12), 1, 1}, // a Wednesday
        {DateTime(2024, 5, 8, 23, 59), 2, 2},  {DateTime(2024, 5, 9, 0, 1), 1, 3},
        {DateTime(2024, 5, 12, 23, 59), 1, 4}, // a Sunday
        {DateTime(2024, 5, 13, 0, 1), 1, 1},   {DateTime(2024, 5, 14), 1, 2},
        {DateTime(2024, 5, 21), 1, 1}, // a later week, of which the Monday wasn't played
    };
    for (const auto& test : cases) {
        context.serverDateTime = test.now;
        // No Update comes first, so this call has to replace outdated lists itself before it
        // counts. Otherwise the line would be added to the old day and lost with it.
        manager.CountProgress(MissionCategory::Chat, 1);
        EXPECT_EQ(manager.dailyDataList.at(0).count, test.daily) << test.now.ToText();
        EXPECT_EQ(manager.weeklyDataList.at(0).count, test.weekly) << test.now.ToText();
        // Nothing here calls Save, so the new manager finds the count only if CountProgress has
        // stored it.
        MissionAchievementManager again(context, masterDatas, saveData);
        again.Load();
        EXPECT_EQ(again.weeklyDataList.at(0).count, test.weekly) << test.now.ToText();
    }
    context.serverDateTime = DateTime(2024, 5, 22);
    manager.Update();
    EXPECT_EQ(manager.dailyDataList.at(0).count, 0);
    EXPECT_EQ(manager.weeklyDataList.at(0).count, 1);
    MissionAchievementManager again(context, masterDatas, saveData);
    again.Load();
    EXPECT_EQ(again.dailyDataList.at(0).count, 0);
}

TEST_F(MissionAchievementManagerTest, LastMissionCompletesTheMissionForAll) {
    AddMission(kDaily, MissionCategory::Chat, 5);
    AddMission(kDaily, MissionCategory::KillByEnemyId, 1).optionValue = 305;
    AddMission(kDaily | kFixed, MissionCategory::DailyAllComplete, 0);
    AddMission(kWeekly, MissionCategory::DailyCompleteCount, 3);
    AddMission(kWeekly | kFixed, MissionCategory::WeeklyAllComplete, 0);
    manager.Update();

    // Enemy 304 isn't the one the mission asks for, so nothing is counted.
    manager.CountProgress(MissionCategory::KillByEnemyId, 304, 1);
    EXPECT_EQ(manager.GetCanReceiveCount(), 0);
    manager.CountProgress(MissionCategory::KillByEnemyId, 305, 1);
    EXPECT_EQ(manager.GetCanReceiveCount(), 1);
    EXPECT_TRUE(manager.HasAddedNotice());
    // The first call has already cleared the notice.
    EXPECT_FALSE(manager.HasAddedNotice());
    manager.CountProgress(MissionCategory::Chat, 4);
    EXPECT_EQ(manager.dailyDataList[2].count, 1);
    EXPECT_EQ(manager.weeklyDataList[0].count, 1);
    // The count would be 4 + 3 = 7 but stops at the target of 5. That starts a chain: mission 1 is
    // the second of two, so it completes mission 3; this is the third completed daily mission and
    // completes mission 4, which in turn completes mission 5.
    manager.CountProgress(MissionCategory::Chat, 3);
    manager.CountProgress(MissionCategory::Chat, 3); // has no effect, as all chat missions are complete
    EXPECT_EQ(manager.dailyDataList[0].count, 5);
    EXPECT_EQ(manager.dailyDataList[2].count, 2);
    EXPECT_EQ(manager.weeklyDataList[0].count, 3); // two chat missions, and the mission to complete both
    EXPECT_EQ(manager.weeklyDataList[1].count, 1);
    EXPECT_EQ(manager.GetCanReceiveCount(), 5);
    ASSERT_EQ(saveData.chatLogMessages.records.size(), 5u) << "each is told once";
    EXPECT_EQ(saveData.chatLogMessages.records[0].msg, "Done: mission 2");
    EXPECT_EQ(saveData.chatLogMessages.records[0].speakCategory, ChatCategory::Mission);
}

TEST_F(MissionAchievementManagerTest, CompletedMissionIsAnnouncedAgainOnTheNextDay) {
    AddMission(kDaily, MissionCategory::Chat, 1);
    AddMission(kWeekly, MissionCategory::Chat, 1);
    std::size_t lines = 0;
    for (const std::int32_t day : {8, 9}) { // in the same week
        context.serverDateTime = DateTime(2024, 5, day, 12);
        manager.CountProgress(MissionCategory::Chat, 1);
        // On the 8th both missions are announced. On the 9th only the daily one starts again, as
        // the weekly one is already complete, which makes three lines in all.
        lines += day == 8 ? 2 : 1;
        EXPECT_EQ(saveData.chatLogMessages.records.size(), lines) << day;
        // The weekly reward is still waiting on the 9th, and the daily one can be earned anew. The
        // unclaimed daily reward of the 8th isn't added.
        EXPECT_EQ(manager.GetCanReceiveCount(), 2) << day;
    }
}

TEST_F(MissionAchievementManagerTest, CampaignsHaveMissionsAndRewardsOfTheirOwn) {
    constexpr std::int32_t campaign = 3, usual = 11, special = 12;
    IntervalQuestEventData period;
    period.id = campaign;
    period.startTimeIntervalString = "2024/05/08";
    period.endTimeIntervalString = "2024/05/09";
    masterDatas.masterIntervalQuestEventData->records = {period};
    // The period is given as text, so the table is written and read back to pass through its
    // loading code.
    masterDatas.masterIntervalQuestEventData->LoadBinary(masterDatas.masterIntervalQuestEventData->SaveBinary());
    for (const std::int32_t reward : {usual, special})
        masterDatas.masterQuestRewardData->records.emplace_back().id = reward;
    // This reference must not be used after the next AddMission, which may move the records.
    MissionAchievementData& always = AddMission(kDaily, MissionCategory::Chat, 1);
    always.questRewardId = usual;
    always.intervalRewards = {{campaign, special}};
    AddMission(kDaily, MissionCategory::Chat, 1).intervalId = campaign;
    // The days lie before, in and after the campaign. Mission 2 exists only during it, while
    // mission 1 is always there and just changes its reward from 11 to 12.
    const struct {
        DateTime now;
        std::vector<std::int32_t> missions;
        std::int32_t reward; // of the first one
    } days[] = {{DateTime(2024, 5, 7, 12), {1}, usual},
                {DateTime(2024, 5, 8, 12), {1, 2}, special},
                {DateTime(2024, 5, 10, 12), {1}, usual}};
    for (const auto& [now, missions, reward] : days) {
        context.serverDateTime = now;
        manager.Update();
        EXPECT_EQ(GetIds(manager.dailyDataList), missions) << now.ToText();
        ASSERT_TRUE(manager.dailyDataList.at(0).questRewardData);
        EXPECT_EQ(manager.dailyDataList[0].questRewardData->id, reward) << now.ToText();
        MissionAchievementManager again(context, masterDatas, saveData); // at the next login
        again.Load();
        ASSERT_TRUE(again.dailyDataList.at(0).questRewardData);
        EXPECT_EQ(again.dailyDataList[0].questRewardData->id, reward) << now.ToText();
    }
}

TEST_F(MissionAchievementManagerTest, RestoresProgressFromSaveData) {
    AddMission(kDaily, MissionCategory::Chat, 3);
    AddMission(kDaily, MissionCategory::LikeCount, 1);
    AddMission(kDaily | kFixed, MissionCategory::DailyAllComplete, 0);
    // The target is above 255 on purpose: a count saved in a single byte would come back as 2.
    AddMission(kWeekly, MissionCategory::Chat, 258);
    manager.Update();
    manager.CountProgress(MissionCategory::Chat, 258);
    manager.dailyDataList[0].received = true;
    manager.Save();
    // The place is part of the save format. Moving it would make existing saves lose or mix up
    // their progress.
    EXPECT_EQ(saveData.flags[2515 + 6], 1); // marks the reward as received

    MissionAchievementManager again(context, masterDatas, saveData);
    again.Load();
    // An update on the same day must keep the loaded lists instead of selecting new missions.
    again.Update();
    EXPECT_EQ(GetIds(again.dailyDataList), (std::vector{1, 2, 3}));
    EXPECT_TRUE(again.dailyDataList[0].received);
    EXPECT_EQ(again.dailyDataList[2].count, 1);
    EXPECT_EQ(again.dailyDataList[2].targetCount, 2);
    EXPECT_EQ(again.weeklyDataList.at(0).count, 258);
    // The reward of mission 1 has been received, and missions 2 and 3 aren't complete.
    EXPECT_EQ(again.GetCanReceiveCount(), 1) << "the reward of the weekly mission";

    // Erasing a record may move the others, so lists that refer to them have to be rebuilt by Load
    // before they are read again. The saved entry of mission 1 no longer finds its record and is
    // dropped.
    masterDatas.masterMissionAchievementData->records.erase(masterDatas.masterMissionAchievementData->records.begin());
    again.Load();
    EXPECT_EQ(GetIds(again.dailyDataList), (std::vector{2, 3})) << "without the mission that is gone";
}

} // namespace
} // namespace game
