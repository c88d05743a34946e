/*
 * Checks three builders of menu rows against hand-filled master tables, without a running game.
 * Each test appends rows to the tables, wraps the player's progress in the message that the server
 * would send, and compares the resulting list with the expected order, filtering and remaining
 * time. The fixture ties tables, save, user data, config and texts together through one context,
 * whose server time stands still unless a test changes it. Periods given as strings take effect
 * only after the round trip through SaveBinary and LoadBinary, so their rows have to be complete
 * before it.
 */
#include "core/BuildMessage.h"
#include "core/const/msgno/PanelMissionMsgNo.h"
#include "data/master/MasterDatas.h"
#include "data/master/event/MasterCampaignData.h"
#include "data/master/event/MasterIntervalQuestEventData.h"
#include "data/master/quest/MasterAchieveData.h"
#include "data/master/quest/MasterMissionAchievementData.h"
#include "data/master/quest/MasterPanelMissionData.h"
#include "data/player/GameConfigData.h"
#include "data/player/SaveData.h"
#include "data/player/UserData.h"
#include "data/text/FieldMessageResource.h"
#include "field/FieldContext.h"
#include "menus/achievement/UIAchieveDataList.h"
#include "menus/campaign/UICampaignDataList.h"
#include "menus/panelmission/UIPanelMissionDataList.h"
#include "net/ServerTime.h"
#include "net/message/activity/AchievementMessages.h"
#include "net/message/activity/CampaignMessages.h"
#include "net/message/activity/QuestMessages.h"

#include <array>

#include <gtest/gtest.h>

namespace game {
namespace {

// The rows that the menus of achievements, campaigns and panels show, on a Wednesday at noon.
struct GoalLists : testing::Test {
    GoalLists() {
        context.masterDatas = &tables;
        context.saveData = &saveData;
        context.userData = &userData;
        context.gameConfigData = &config;
        context.messageResource = &texts;
        context.serverDateTime = now;
        // No save is loaded here, so the flags get their size by hand.
        saveData.flags.resize(3072);
        texts.panelmissionMessage = BuildMessage({{PanelMissionMsgNo::PANELMISSION_MISSION_NAME, "Mission <x0>"}});
    }

    // Noon matters to the expectations below: a period that ends at midnight leaves half a day, as
    // in the 4 days and 12 hours until May 11.
    const DateTime now{2026, 5, 6, 12};
    MasterDatas tables;
    SaveData saveData;
    UserData userData;
    GameConfigData config;
    FieldMessageResource texts;
    // The context points to the members above. As the last member it is destroyed first, so its
    // pointers don't outlive their targets.
    FieldContext context;
};

// The rows form two groups, those with a reward to claim and the rest, each by ascending sortId.
// As sortId is 10 - id, 5 (sort 5) precedes 1 (sort 9), and then 4 (sort 6) precedes 2 (sort 8).
TEST_F(GoalLists, AchievementsWithARewardComeFirst) {
    for (const std::int32_t id : {1, 2, 3, 4, 5}) {
        AchieveData& row = tables.masterAchieveData->records.emplace_back();
        row.id = id;
        row.sortId = 10 - id;
        row.ConditionCount = 5;
    }
    MasterAchievementIntervalData& periods = *tables.masterAchievementIntervalData;
    // Period 3 ended an hour before now, which hides its achievement although the count is
    // complete. Period 4 ends in 2 days and 3 hours. The other achievements have no period and
    // stay visible.
    for (const auto& [id, end] : {std::pair{3, "2026/05/06 11:00:00"}, {4, "2026/05/08 15:00:00"}}) {
        AchievementIntervalData& period = periods.records.emplace_back();
        period.id = id;
        period.startTimeIntervalString = "2026/05/01";
        period.endTimeIntervalString = end;
    }
    periods.LoadBinary(periods.SaveBinary()); // parses the dates
    AchievementMidListEvent event;
    // A count of 5 meets the condition, and 4 just misses it. ID 99 has no master row and has to
    // be skipped.
    for (const auto& [id, count] : {std::pair{1, 5}, {2, 4}, {3, 5}, {4, 0}, {5, 5}, {99, 5}}) {
        event.Achievement.emplace_back().AchieveID = id;
        event.Achievement.back().CurrentState = count;
    }
    std::vector<std::array<std::int32_t, 3>> shown; // ID, progress, and whether there is a reward
    const auto rows = UIAchieveDataList::CreateForActiveAchieve(event, context);
    for (const UIAchieveItemData& row : rows)
        shown.push_back({row.achieveData->id, row.nowCount, row.isDispRecieveButton});
    EXPECT_EQ(shown, (std::vector<std::array<std::int32_t, 3>>{{5, 5, 1}, {1, 5, 1}, {4, 0, 0}, {2, 4, 0}}))
        << "The third is over.";
    // Row 2 is achievement 4, the only listed one with a period.
    EXPECT_EQ(rows.at(2).limitTime.day, 2);
    EXPECT_EQ(rows[2].limitTime.hour, 3);
}

// Campaigns come from two sources: those that the server lists with an end time, and the one for
// daily rewards, whose time follows from the period of a mission. Both are merged by ascending
// sortId: 2 (sort 5), 3 (sort 7), 1 (sort 9).
TEST_F(GoalLists, CampaignsAreSortedAndEndInTime) {
    constexpr std::int32_t week = 7, mission = 8;
    using enum CampaignCategory;
    for (const auto& [id, sort, category] :
         {std::tuple{1, 9, EquipBuildUpProbUp}, {2, 5, BossDropUp}, {3, 7, DailyRewardUp}, {4, 1, BossDropUp}}) {
        CampaignData& row = tables.masterCampaignData->records.emplace_back();
        row.id = id;
        row.sortId = sort;
        row.category = category;
        row.transitionArgs1 = mission;
    }
    MasterIntervalQuestEventData& periods = *tables.masterIntervalQuestEventData;
    periods.records.emplace_back().id = week;
    periods.records[0].startTimeIntervalString = "2026/05/04";
    periods.records[0].endTimeIntervalString = "2026/05/11";
    periods.LoadBinary(periods.SaveBinary()); // parses the dates
    MissionAchievementData& row = tables.masterMissionAchievementData->records.emplace_back();
    row.id = mission;
    // The first value names the period, so campaign 3, which refers to this mission through
    // transitionArgs1, lasts as long as the week.
    row.intervalRewards = {{week, 1}};
    CampaignListEvent event;
    // Campaign 4 has no time left and drops out, though its sortId of 1 would put it first.
    // Campaign 3 isn't in the answer and still has to appear. The 30 hours of campaign 1 become 1
    // day and 6 hours.
    for (const auto& [id, hours] : {std::pair{1, 30}, {2, 1}, {4, 0}}) {
        event.Campaigns.emplace_back().campaignId = id;
        // The message carries UTC while now is server time. Without the conversion, the remaining
        // hours would be off by any difference between the two.
        event.Campaigns.back().endTime.ticksOfUniversalTime =
            ServerTime::ServerTimeToUtcTime(DateTime(now.ticks + hours * DateTime::TicksPerHour)).ticks;
    }
    // Captures the context by reference, so each call uses the server time set at that moment.
    const auto list = [&](const CampaignListEvent* answer) {
        std::vector<std::array<std::int32_t, 3>> shown; // ID, days and hours
        for (const UICampaignItemData& each : CreateCampaignList(answer, context))
            shown.push_back({each.campaignData->id, each.limitTime.day, each.limitTime.hour});
        return shown;
    };
    EXPECT_EQ(list(&event), (std::vector<std::array<std::int32_t, 3>>{{2, 0, 1}, {3, 4, 12}, {1, 1, 6}}));
    // Without an answer, only the campaign derived from the mission's period is left.
    EXPECT_EQ(list(nullptr), (std::vector<std::array<std::int32_t, 3>>{{3, 4, 12}}));
    // By May 12, the week is over as well as campaigns 1 and 2.
    context.serverDateTime = DateTime(2026, 5, 12);
    EXPECT_EQ(list(&event).size(), 0u);
}

// Panels 1 and 2 are listed under their tag. Panel 4 has ended, but its deadline is still ahead,
// so it moves to ReceiveOnlyTag. Hidden are 3 (panel 4 isn't completed), 5 (its deadline passed
// twelve hours ago), 6 (starts tomorrow) and 7 (not sent).
TEST_F(GoalLists, PanelsAppearInTheirPeriodAndOrder) {
    constexpr std::int32_t tag = 3;
    const struct {
        std::int32_t id;
        DateTime begin, end, deadline;
        std::int32_t before; // the panel that has to be completed first
    } panels[] = {{1, DateTime(2026, 5, 1), DateTime(2026, 5, 9), DateTime(2026, 5, 20), 0},
                  {2, DateTime(2026, 5, 1), DateTime(2026, 5, 9), DateTime(2026, 5, 20), 1},
                  {3, DateTime(2026, 5, 1), DateTime(2026, 5, 9), DateTime(2026, 5, 20), 4},
                  {4, DateTime(2026, 5, 1), DateTime(2026, 5, 5), DateTime(2026, 5, 7), 0},
                  {5, DateTime(2026, 5, 1), DateTime(2026, 5, 2), DateTime(2026, 5, 6), 0},
                  {6, DateTime(2026, 5, 7), DateTime(2026, 5, 9), DateTime(2026, 5, 20), 0},
                  {7, DateTime(2026, 5, 1), DateTime(2026, 5, 9), DateTime(2026, 5, 20), 0}};
    using enum PanelMissionRewardState;
    PanelMissionEvent event;
    for (const auto& [id, begin, end, deadline, before] : panels) {
        PanelMissionData& row = tables.masterPanelMissionData->records.emplace_back();
        row.id = id;
        row.tag = tag;
        row.startTime = begin;
        row.endTime = end;
        row.receiveTime = deadline;
        row.needCompletePanelId = before;
        for (const std::int32_t block : {1, 2}) {
            PanelMissionBlockData& mission = tables.masterPanelMissionBlockData->records.emplace_back();
            mission.id = id;
            // Block IDs are unique across the panels, such as 21 and 22 for panel 2.
            mission.blockId = 10 * id + block;
        }
        if (id == 7)
            continue; // the server hasn't sent this one
        PanelMissionParameter& progress = event.PanelMissionList.emplace_back();
        progress.panelMissionId = id;
        // Panel 1 counts as completed, which unlocks panel 2.
        progress.completeRewardState = id == 1 ? Received : NotAchieved;
        // The server sends just the second block, so the first one has to appear as NotAchieved.
        progress.panelBlockList.emplace().emplace_back().blockId = 10 * id + 2;
        progress.panelBlockList->back().rewardState = Achieved;
    }
    userData.panelMissionData.FromPacket(event);
    UIPanelMissionDataList list(context);
    // The counts are asserted first, since the pointers to these panels are dereferenced below.
    // The index of a panel starts at 1.
    ASSERT_EQ(list.GetPanelCount(tag), 2);
    ASSERT_EQ(list.GetPanelCount(PanelMissionData::ReceiveOnlyTag), 1);
    const UIPanelMissionData &first = *list.GetPanelMissionData(tag, 1), &second = *list.GetPanelMissionData(tag, 2),
                             &over = *list.GetPanelMissionData(PanelMissionData::ReceiveOnlyTag, 1);
    EXPECT_EQ(first.id, 1);
    EXPECT_EQ(first.completeReward.state, Received);
    EXPECT_EQ(second.id, 2);
    EXPECT_EQ(second.endTime.ticks, panels[1].end.ticks);
    ASSERT_EQ(second.blockData.size(), 2u);
    EXPECT_EQ(second.blockData[0].state, NotAchieved);
    EXPECT_EQ(second.blockData[1].state, Achieved);
    // The number in the name isn't the block ID, which is 22.
    EXPECT_EQ(second.blockData[1].missionName, "Mission 2");
    EXPECT_EQ(over.id, 4);
    // For an ended panel, the deadline for rewards takes the place of the end time.
    EXPECT_EQ(over.endTime.ticks, panels[3].deadline.ticks);
    EXPECT_TRUE(over.blockData[0].IsOver()) << "too late for this mission";
    EXPECT_FALSE(over.blockData[1].IsOver()) << "the reward is left";

    // Index 1 is panel 2, so the update carries a single panel.
    event.PanelMissionList = {event.PanelMissionList[1]};
    event.PanelMissionList[0].panelBlockList->back().rewardState = Received;
    userData.panelMissionData.Update(event);
    list.UpdateDataList();
    // The reference was taken before the update, so the list has to change the panel in place.
    EXPECT_EQ(second.blockData[1].state, Received);
}

} // namespace
} // namespace game
