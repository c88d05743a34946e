/*
 * Checks which contents the group finder's list offers, in what order and with what marks. The
 * first fixture fills small master tables in memory, and its tests let InitContentList build rows
 * from them for a fixed date and player level, then read the rows back from dataList. Changes to
 * the tables show up only after another InitContentList. The last test needs real message texts
 * instead, so it uses a fixture with loaded resources and compares the reward labels with them.
 */
#include "core/const/msgno/QuestMenuMsgNo.h"
#include "data/master/MakePeriod.h"
#include "data/master/MasterDatas.h"
#include "data/master/activity/MasterGroupFinderConditionData.h"
#include "data/master/activity/MasterGroupFinderData.h"
#include "data/master/activity/MasterGroupFinderIntervalData.h"
#include "data/player/SaveData.h"
#include "data/player/UserData.h"
#include "data/player/status/CharacterStatus.h"
#include "field/FieldContext.h"
#include "field/NavigateInfo.h"
#include "field/quest/QuestManager.h"
#include "menus/groupfinder/UIGroupFinderDataList.h"
#include "net/message/item/TradeMessages.h"
#include "ui/menuwidgets/sortfilter/SocialSortFilters.h"
#include "ui/panel/PanelFixture.h"

#include <memory>
#include <vector>

#include <gtest/gtest.h>

namespace game {
namespace {

// The context only points to the members below, so a test can change the tables or the player at
// any time before it builds the list.
class GroupFinderListTest : public testing::Test {
protected:
    // Noon on July 15 decides which periods are open, and base level 10 decides which level ranges
    // let the player in. The expected values below depend on both.
    GroupFinderListTest() {
        context.masterDatas = &tables;
        context.saveData = &saveData;
        context.userData = &user;
        context.questManager = &quests;
        context.serverDateTime = {2026, 7, 15, 12};
        saveData.GetPlayer().status = std::make_shared<CharacterStatus>();
        saveData.GetPlayer().status->growth.baseLevel = 10;
    }
    // Uses one id for the content and its condition, so every content has level ranges of its own.
    // Periods are shared by id instead: two contents with the same period open on the same day.
    void Add(std::int32_t id, std::int32_t period, std::vector<std::pair<std::int32_t, std::int32_t>> levels) {
        GroupFinderData& content = tables.masterGroupFinderData->records.emplace_back();
        content.id = content.conditionId = id;
        content.intervalId = period;
        GroupFinderConditionData& condition = tables.masterGroupFinderConditionData->records.emplace_back();
        condition.id = id;
        for (const auto& [lowest, highest] : levels)
            condition.elems.push_back({.minLevel = lowest, .maxLevel = highest});
    }
    // An empty end leaves the period open-ended. The cast assigns only the Period part of the row,
    // so the id set before it is kept.
    void AddPeriod(std::int32_t id, const char* start, const char* end) {
        GroupFinderIntervalData& row = tables.masterGroupFinderIntervalData->records.emplace_back();
        row.id = id;
        static_cast<Period&>(row) = MakePeriod(start, end);
    }
    std::vector<std::int32_t> GetIds() const {
        std::vector<std::int32_t> ids;
        for (const UIGroupFinderListItemData& row : list.dataList)
            ids.push_back(row.contentData->id);
        return ids;
    }

    // The order matters: quests is built from references to context, navigateInfo, tables and
    // saveData, so it has to be declared after them and is destroyed before them.
    MasterDatas tables;
    SaveData saveData;
    UserData user;
    NavigateInfo navigateInfo;
    FieldContext context;
    QuestManager quests{context, navigateInfo, tables, saveData};
    UIGroupFinderDataList list;
};

// On July 15 at noon, period 3 ended a day earlier and period 4 begins the next day, so contents 3
// and 4 are left out. Content 5 has no period row and comes first, then 2 from July 1, then 1 and
// 6, which both begin on July 10 and keep the order of their ids.
TEST_F(GroupFinderListTest, SortsOpenContentByItsFirstDay) {
    AddPeriod(1, "2026/07/10 00:00:00", "");
    AddPeriod(2, "2026/07/01 00:00:00", "2026/07/20 00:00:00");
    AddPeriod(3, "2026/07/01 00:00:00", "2026/07/14 00:00:00"); // is over
    AddPeriod(4, "2026/07/16 00:00:00", "");                    // hasn't begun
    for (const std::int32_t id : {1, 2, 3, 4, 5, 6})
        Add(id, id == 6 ? 1 : id, {{1, 99}}); // 5 is always open
    list.InitContentList(context);
    EXPECT_EQ(GetIds(), (std::vector{5, 2, 1, 6}));
    // The new sort type gives the exact reverse, also for the tie, so 6 now precedes 1.
    list.SetSortType(GroupFinderSortType::NewRegister);
    list.SortContentList();
    EXPECT_EQ(GetIds(), (std::vector{6, 1, 2, 5}));
    // Building the list again must keep the chosen sort type instead of falling back to the first
    // order.
    list.InitContentList(context); // another visit of the same category
    EXPECT_EQ(GetIds(), (std::vector{6, 1, 2, 5}));
}

// A player of level 10 may enter if at least one range includes 10, bounds included. needLevel is
// the lowest minimum of all ranges, whatever their order: {30, 40} and {5, 12} give an open row
// with 5, while {20, 99} and {15, 18} give a locked one with 15.
TEST_F(GroupFinderListTest, MarksWhatThePlayerCantEnterAndWhatIsReceived) {
    const struct {
        std::vector<std::pair<std::int32_t, std::int32_t>> levels;
        bool isOpen;
        std::int32_t lowest;
    } cases[] = {{{{10, 10}}, true, 10},
                 {{{1, 9}}, false, 1},
                 {{{11, 99}}, false, 11},
                 {{{20, 99}, {15, 18}}, false, 15},
                 {{{15, 18}, {20, 99}}, false, 15},
                 {{{30, 40}, {5, 12}}, true, 5}};
    std::int32_t id = 0;
    // No row exists for period 0, so the schedule hides none of these contents and the ids run
    // from 1 to 6.
    for (const auto& each : cases)
        Add(++id, 0, each.levels);
    // These are content ids, so ids 2 and 5 are the rows with index 1 and 4 in the loop below.
    list.SetReceivedReward({2, 5});
    list.InitContentList(context);
    ASSERT_EQ(list.dataList.size(), std::size(cases));
    for (std::size_t i = 0; i < std::size(cases); ++i) {
        const UIGroupFinderListItemData& row = list.dataList[i];
        EXPECT_EQ(row.IsEnabled(), cases[i].isOpen) << row.contentData->id;
        EXPECT_EQ(row.needLevel, cases[i].lowest) << row.contentData->id;
        EXPECT_EQ(row.rewardReceived, i == 1 || i == 4) << row.contentData->id;
    }
    // The first content was enabled in the loop above, so only the missing item can lock it now.
    tables.masterGroupFinderData->records[0].needItemId = 7; // the player has none
    tables.masterGroupFinderData->records[0].needItemCount = 1;
    list.InitContentList(context);
    EXPECT_FALSE(list.dataList[0].IsEnabled());
}

class GroupFinderRewards : public LoadedPanelFixture {};

TEST_F(GroupFinderRewards, AreMarkedByProbabilityOrNumber) {
    FieldContext context;
    context.messageResource = GlobalData::messageResource.get();
    using No = QuestMenuMsgNo;
    using Type = QuestRewardChargeType;
    // The samples show where the labels change: 99 and 50 share one, 30 already has the next, and
    // 0.1 and 0.05 differ. Only 100 counts as a regular reward, and a rate of 0 gives an empty
    // text.
    const std::pair<float, std::int32_t> rates[] = {{100, No::QUEST_MENU_MSG_QUEST_REWARD_LIST_REGULAR_DROP_REWARD},
                                                    {99, No::QUEST_MENU_MSG_QUEST_REWARD_LIST_VERY_HIGH_DROP_REWARD},
                                                    {50, No::QUEST_MENU_MSG_QUEST_REWARD_LIST_VERY_HIGH_DROP_REWARD},
                                                    {30, No::QUEST_MENU_MSG_QUEST_REWARD_LIST_HIGH_DROP_REWARD},
                                                    {2, No::QUEST_MENU_MSG_QUEST_REWARD_LIST_MID_DROP_REWARD},
                                                    {0.1f, No::QUEST_MENU_MSG_QUEST_REWARD_LIST_LOW_DROP_REWARD},
                                                    {0.05f, No::QUEST_MENU_MSG_QUEST_REWARD_LIST_VERY_LOW_DROP_REWARD}};
    for (const auto& [percent, text] : rates)
        EXPECT_EQ(UIGroupFinderDataList::GetDropRateText(percent, context), GetText(QuestMenuMsgNo{text})) << percent;
    EXPECT_EQ(UIGroupFinderDataList::GetDropRateText(0, context), "");
    const std::pair<Type, std::int32_t> periods[] = {
        {Type::Hour, No::QUEST_MENU_MSG_QUEST_REWARD_LIST_CHARGE_HOURLY_REWARD},
        {Type::Daily, No::QUEST_MENU_MSG_QUEST_REWARD_LIST_CHARGE_DAILY_REWARD},
        {Type::Weekly, No::QUEST_MENU_MSG_QUEST_REWARD_LIST_CHARGE_WEEKLY_REWARD},
        {Type::Month, No::QUEST_MENU_MSG_QUEST_REWARD_LIST_CHARGE_MONTHLY_REWARD}};
    // The count is put into the message of the period, and a count of 0 gives no text at all.
    for (const auto& [type, text] : periods)
        for (const std::int32_t count : {1, 3})
            EXPECT_EQ(UIGroupFinderDataList::GetChargeText(count, type, context), GetText(QuestMenuMsgNo{text}, count));
    EXPECT_EQ(UIGroupFinderDataList::GetChargeText(0, Type::Daily, context), "");
}

} // namespace
} // namespace game
