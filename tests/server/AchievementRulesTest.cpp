/*
 * Checks how events in the game become progress, news and rewards for achievements, mission panels
 * and weekly missions. Each test fills the master tables, logs players in and reports events
 * through server functions such as Achieve or CountForMissions. It then reads what the client
 * would get, which is either an answer to a request or a message that the server has sent by
 * itself. Where rewards are taken, the tests also look at the bag or the wallet, and repeat or
 * refuse requests to see that nothing is given twice.
 */
#include "core/const/GameConstant.h"
#include "data/master/item/MasterItemData.h"
#include "data/master/quest/MasterAchieveData.h"
#include "data/master/quest/MasterMissionAchievementData.h"
#include "data/master/quest/MasterPanelMissionData.h"
#include "data/master/quest/MasterQuestData.h"
#include "data/master/quest/MasterQuestRewardData.h"
#include "net/message/ConnectionMessages.h"
#include "net/message/activity/AchievementMessages.h"
#include "net/message/activity/QuestMessages.h"
#include "net/message/item/InventoryMessages.h"
#include "server/ServiceFixture.h"
#include "server/game/Achievements.h"
#include "server/game/Missions.h"
#include "world/tables/Ids.h"

#include <tuple>

namespace game {
namespace {

class AchievementRules : public ServiceFixture {
protected:
    using Result = AchievementGetRewardEvent::AchievementGetRewardResult;
    using Counts = std::vector<std::int32_t>; // in the order of the table

    static constexpr std::int32_t cake = 5, hat = 6;

    // The cake can be stacked and the hat can't, so six cakes fit in one place of the bag. The
    // flag goes to index 0 because the cake is the first record.
    AchievementRules() {
        for (const std::int32_t id : {cake, hat})
            world.tables.masterItemData->records.emplace_back().id = id;
        world.tables.masterItemData->records[0].flags = static_cast<int>(ItemFlag::StackEnabled);
    }
    // The ID is the new number of rows, so the first row gets 1 and tests can name rows by their
    // order. Change the returned row before the next Add, because a growing table may move it.
    AchieveData& Add(AchievementCategory category, std::int32_t count, std::array<std::int32_t, 3> conditions = {}) {
        auto& rows = world.tables.masterAchieveData->records;
        AchieveData& row = rows.emplace_back();
        row.id = static_cast<std::int32_t>(rows.size());
        row.ReferParam = category;
        row.ConditionCount = count;
        row.ConditionIDAry = conditions;
        return row;
    }
    // An achievement whose reward was taken is missing after the next login, so positions match
    // the table only before that.
    Counts GetCounts(server::Player& player) {
        Counts counts;
        for (const AchievementParameter& each :
             Ask<AchievementMidListEvent>(player, AchievementMidListReq()).Achievement)
            counts.push_back(each.CurrentState);
        return counts;
    }
    std::vector<std::int32_t> GetNews(const server::Player& player) { // IDs of the completed achievements
        std::vector<std::int32_t> ids;
        // Receive hands out what has arrived since the last call, so each check sees the news of
        // its own step.
        for (const AchievementInfoEvent& news : Receive<AchievementInfoEvent>(player))
            ids.push_back(news.AchievementId);
        return ids;
    }
    Result Take(server::Player& player, std::int32_t id) {
        AchievementGetRewardReq request;
        request.AchievementID = id;
        return Ask<AchievementGetRewardEvent>(player, request).Result;
    }
};

TEST_F(AchievementRules, AllStepsOfASeriesCountTogether) {
    for (const std::int32_t count : {2, 5, 10})
        Add(AchievementCategory::BUILD_UP_TOTAL, count);
    server::Player &mira = LogIn("mira"), &tom = LogIn("tom");
    // The sums after the steps are 1, 4, 7, 16 and 17. Each count stops at its own goal of 2, 5 or
    // 10, so a sum of 7 is shown as {2, 5, 7}. The news names the goal that the step has just
    // reached, and the last step reaches none.
    const struct {
        std::int32_t gain;
        Counts counts, completed;
    } steps[] = {
        {1, {1, 1, 1}, {}}, {3, {2, 4, 4}, {1}}, {3, {2, 5, 7}, {2}}, {9, {2, 5, 10}, {3}}, {1, {2, 5, 10}, {}}};
    for (const auto& [gain, counts, completed] : steps) {
        server::Achieve(mira, AchievementCategory::BUILD_UP_TOTAL, 0, gain);
        // An event of another category must not change these counts.
        server::Achieve(mira, AchievementCategory::COMPOSITE_TOTAL, 0, gain);
        EXPECT_EQ(GetCounts(mira), counts) << gain;
        EXPECT_EQ(GetNews(mira), completed) << gain;
    }
    EXPECT_EQ(GetCounts(tom), (Counts{0, 0, 0}));
}

TEST_F(AchievementRules, CountOnlyTheirMonstersAndMaps) {
    // The rows count the monsters 31 to 33, then 32 alone, then any monster because no condition
    // is set. The four kills below therefore give 3, 1 and 4. The row for the map has its
    // condition in the second place.
    Add(AchievementCategory::ENEMY_MASTERID, 9, {31, 32, 33});
    Add(AchievementCategory::ENEMY_MASTERID, 9, {32});
    Add(AchievementCategory::ENEMY_MASTERID, 9);
    Add(AchievementCategory::ARRIVAL_BEGIN_MAP, 9, {0, world::Cave});
    server::Player& mira = LogIn("mira");
    for (const std::int32_t monster : {31, 32, 33, 34})
        server::Achieve(mira, AchievementCategory::ENEMY_MASTERID, monster);
    EXPECT_EQ(GetCounts(mira), (Counts{3, 1, 4, 0}));
    server::Place cave = mira.GetPlace();
    cave.mapId = world::Cave;
    // The place is changed while the player is off the field, and entering the field then counts
    // as the arrival.
    mira.LeaveField();
    mira.SetPlace(cave);
    mira.EnterField();
    EXPECT_EQ(GetCounts(mira), (Counts{3, 1, 4, 1}));
}

TEST_F(AchievementRules, EachKindOfQuestCountsForItsAchievements) {
    using enum AchievementCategory;
    constexpr std::int32_t one = 101; // the first quest of the first kind. Each kind has one more than the last.
    const QuestCategory kinds[] = {QuestCategory::Main, QuestCategory::Sub, QuestCategory::Job, QuestCategory::Daily,
                                   QuestCategory::Weekly};
    // Creates one main, two sub, three job, four daily and five weekly quests, with IDs from 101,
    // 111, 121, 131 and 141. As the numbers differ, a count that includes the wrong kind shows in
    // the result.
    for (std::int32_t i = 0; i < 5; ++i)
        for (std::int32_t number = 0; number <= i; ++number) {
            QuestData& quest = world.tables.masterQuestData->records.emplace_back();
            quest.id = one + 10 * i + number;
            quest.questCategory = kinds[i];
        }
    for (const AchievementCategory all : {MAINQUEST_CLEAR, SUBQUEST_CLEAR, DAILY_CLEAR, WEEKLY_CLEAR})
        Add(all, 99);
    Add(MAINQUEST_CLEAR, 99, {one});
    // Job quests count as sub quests. This row names the first quest of both kinds and reaches 2,
    // while the row for the whole category reaches 2 + 3.
    Add(SUBQUEST_CLEAR_BYID, 99, {one + 10, one + 20});
    Add(DAILY_CLEAR_BYID, 99, {one + 30});
    Add(WEEKLY_CLEAR_BYID, 99, {one + 40});
    server::Player& mira = LogIn("mira");
    for (const QuestData& quest : world.tables.masterQuestData->records)
        server::CountQuest(mira, quest.id);
    EXPECT_EQ(GetCounts(mira), (Counts{1, 2 + 3, 4, 5, 1, 2, 1, 1}));
}

TEST_F(AchievementRules, GiveAllPartsOfTheirRewardOnce) {
    AchieveData& row = Add(AchievementCategory::GACHA_TOTAL, 2);
    row.rewardZell = 20;
    row.rewardGem = 3;
    row.rewardKariGold = 4;
    row.rewardTitleID = 77;
    row.rewardItemDataAry = {{{cake, 6}, {}, {hat, 1}}};
    // This row gets the ID 2 and is complete after one draw, while the first needs two.
    Add(AchievementCategory::GACHA_TOTAL, 1);
    server::Player* mira = &LogIn("mira");
    const TradePacketParameter before = mira->Get(server::walletShelf);
    server::Achieve(*mira, AchievementCategory::GACHA_TOTAL);
    EXPECT_EQ(Take(*mira, 1), Result::NOT_FOUND_REWARD) << "before the second draw";
    server::Achieve(*mira, AchievementCategory::GACHA_TOTAL);
    // One place can't hold both the cakes and the hat. The refusal must leave the bag and the gold
    // unchanged, so that the next request can still give the whole reward.
    ChangeWallet(*mira, [](TradePacketParameter& wallet) { wallet.bagQuota = 1; });
    EXPECT_EQ(Take(*mira, 1), Result::ITEM_BAG_FULL);
    EXPECT_EQ(Count(*mira), Amounts());
    EXPECT_EQ(mira->Get(server::walletShelf).gold, before.gold);
    ChangeWallet(*mira, [](TradePacketParameter& wallet) { wallet.bagQuota = 9; });
    EXPECT_EQ(Take(*mira, 1), Result::SUCSESS);
    EXPECT_EQ(Take(*mira, 1), Result::NOT_FOUND_REWARD) << "again";
    EXPECT_EQ(Count(*mira), (Amounts{{cake, 6}, {hat, 1}}));
    const TradePacketParameter wallet = mira->Get(server::walletShelf);
    EXPECT_EQ(wallet.gold, before.gold + 20);
    EXPECT_EQ(wallet.gem, before.gem + 3);
    EXPECT_EQ(wallet.kariGold, before.kariGold + 4);
    EXPECT_EQ(std::ranges::count(wallet.TrophyId, 77), 1);

    // The next login returns a player anew, which is why mira is a pointer. Achievement 1 must
    // then be in the complete list alone, and the news names only achievement 2.
    LogOut(*mira);
    mira = &LogIn("mira");
    EXPECT_EQ(GetNews(*mira), std::vector{2}) << "only the reward that is left";
    EXPECT_EQ(GetCounts(*mira), Counts{1}) << "of those without a reward so far";
    EXPECT_EQ(Ask<AchievementCompleteListEvent>(*mira, AchievementCompleteListReq()).AchievementIdList, std::vector{1});
}

// An event counts for each panel that is open, and for each of its blocks.
TEST_F(AchievementRules, PanelsCountSideBySide) {
    constexpr std::int32_t pufflings = 2, chat = 5; // IDs of blocks; their goals: three Pufflings, and one chat line
    // Panel 1 has just the chat block, while panels 2 and 3 have both. A reward ID is ten times
    // the panel plus the block, so the reward 32 below belongs to the Pufflings of panel 3.
    for (const std::int32_t panel : {1, 2, 3}) {
        PanelMissionData& row = world.tables.masterPanelMissionData->records.emplace_back();
        row.id = panel;
        row.startTime = DateTime(2026, 7, 1);
        row.endTime = DateTime(2026, 7, 20);
        row.receiveTime = DateTime(2026, 7, 30);
        for (const std::int32_t block : {pufflings, chat})
            if (panel != 1 || block == chat) {
                PanelMissionBlockData& mission = world.tables.masterPanelMissionBlockData->records.emplace_back();
                mission.id = panel;
                mission.blockId = block;
                mission.rewardId = panel * 10 + block;
            }
    }
    PanelMissionRewardData& reward = world.tables.masterPanelMissionRewardData->records.emplace_back();
    reward.id = 32;
    reward.rewardCasinoMedal = 50;
    reward.rewardItem.emplace_back().itemMstId = cake;
    reward.rewardItem[0].itemNum = 4;
    server::Player* mira = &LogIn("mira");
    // Takes the message of the login away, so that the next Receive shows the effect of the kills
    // alone.
    Receive<PanelMissionEvent>(*mira);
    server::CountForMissions(*mira, MissionAchievementMissionCategory::KillByEnemyId, world::Puffling, 3);
    const auto news = Receive<PanelMissionEvent>(*mira);
    ASSERT_EQ(news.size(), 1u);
    std::vector<std::int32_t> changed;
    for (const PanelMissionParameter& panel : news[0].PanelMissionList)
        changed.push_back(panel.panelMissionId);
    EXPECT_EQ(changed, (std::vector{2, 3}));

    PanelMissionReq request;
    request.Operation = PanelMissionOperationCode::GetPanelMissionBlockReward;
    request.PanelMissionParam.panelMissionId = 3;
    request.PanelMissionParam.panelBlockList.emplace().emplace_back().blockId = pufflings;
    const std::int32_t medals = mira->Get(server::walletShelf).casinoMedal;
    EXPECT_EQ(Ask<PanelMissionEvent>(*mira, request).Result, PanelMissionResult::Success);
    EXPECT_EQ(mira->Get(server::walletShelf).casinoMedal, medals + 50);
    EXPECT_EQ(Count(*mira), (Amounts{{cake, 4}}));

    server::Player& tom = LogIn("tom");
    server::CountForMissions(tom, MissionAchievementMissionCategory::Chat);
    // The request still names panel 3. Tom has completed its chat block but not its Pufflings, so
    // the reward for the whole panel is refused.
    request.Operation = PanelMissionOperationCode::GetPanelMissionCompleteReward;
    EXPECT_EQ(Ask<PanelMissionEvent>(tom, request).Result, PanelMissionResult::NotAchieved) << "one of two missions";

    LogOut(*mira);
    now = DateTime(2026, 7, 25); // the panels are over, but their rewards can be taken
    mira = &LogIn("mira");
    using enum PanelMissionRewardState;
    // The states follow the panels and their blocks: the chat of panel 1, then Pufflings and chat
    // for panels 2 and 3. The Pufflings are achieved in panel 2 but received in panel 3, where the
    // reward was taken.
    std::vector<PanelMissionRewardState> states;
    // The messages need a name, because before C++23 a temporary would be gone when the loop
    // starts.
    const auto kept = Receive<PanelMissionEvent>(*mira);
    for (const PanelMissionParameter& panel : kept.at(0).PanelMissionList)
        for (const PanelMissionBlockParameter& block : panel.panelBlockList.value())
            states.push_back(block.rewardState);
    EXPECT_EQ(states, (std::vector{NotAchieved, Achieved, NotAchieved, Received, NotAchieved}));
}

// The client also sends lines of its own, for example to play a motion on other players' screens.
TEST_F(AchievementRules, OnlyTypedLinesCountAsChat) {
    constexpr std::int32_t chat = 5;
    // The panel has no dates but must count as open, or the last check would fail.
    PanelMissionData& panel = world.tables.masterPanelMissionData->records.emplace_back();
    panel.id = 1;
    PanelMissionBlockData& mission = world.tables.masterPanelMissionBlockData->records.emplace_back();
    mission.id = 1;
    mission.blockId = chat;
    server::Player& mira = LogIn("mira");
    Receive<PanelMissionEvent>(mira);
    // Neither a motion command nor a text with a line break may count as a typed line.
    for (const std::string& line : {std::string(GameConstant::FishingMotionCommand) + "1", std::string("a\nb")})
        server::Speak(mira, line);
    EXPECT_TRUE(Receive<PanelMissionEvent>(mira).empty());
    // The same block reacts to an ordinary line, so the silence before came from the lines and not
    // from the setup.
    EXPECT_TRUE(server::Speak(mira, "hello"));
    EXPECT_EQ(Receive<PanelMissionEvent>(mira).size(), 1u);
}

TEST_F(AchievementRules, WeeklyRewardNeedsAllMissionsOfTheWeek) {
    using enum MissionAchievementMissionCategory;
    // The IDs are also the amounts of gold, so the sum at the end tells which rewards were paid.
    enum { Daily = 11, Chats, Harvests, All };
    // The first entry names the tuple type for the others. The last has the target 0, because it
    // depends on the other weekly missions and not on a count of its own.
    for (const auto& [id, category, count] : {std::tuple{Daily, LikeCount, 1},
                                              {Chats, Chat, 3},
                                              {Harvests, HarvestCount, 2},
                                              {All, WeeklyAllComplete, 0}}) {
        MissionAchievementData& mission = world.tables.masterMissionAchievementData->records.emplace_back();
        mission.id = mission.questRewardId = id;
        mission.flags = static_cast<int>(id == Daily ? MissionAchievementFlag::Daily : MissionAchievementFlag::Weekly);
        mission.missionCategory = category;
        mission.targetCount = count;
        // One bit for each day of the week.
        mission.dayOfWeekFlags = 0b1111111;
        QuestRewardData& reward = world.tables.masterQuestRewardData->records.emplace_back();
        reward.id = id;
        reward.rewardGold = id;
    }
    server::Player& mira = LogIn("mira");
    const auto take = [&](std::int32_t id) {
        InventoryUpdateReq request;
        request.tradeType = TradeType::QuestReward;
        request.tradeId = id;
        return Ask<InventoryUpdateEvent>(mira, request).responseCode == InventoryUpdateResponseCode::Success;
    };
    // The three lines reach the chat goal at once, but one harvest of two isn't enough, so the
    // weekly reward is refused until the second. It doesn't require that the other rewards have
    // been taken.
    server::CountForMissions(mira, Chat, 0, 3);
    server::CountForMissions(mira, HarvestCount);
    EXPECT_FALSE(take(All));
    server::CountForMissions(mira, HarvestCount);
    EXPECT_TRUE(take(All)) << "without the daily mission";
    EXPECT_FALSE(take(All)) << "again";
    EXPECT_TRUE(take(Chats));
    EXPECT_FALSE(take(Daily));
    // The player starts with 1000, and the two rewards add 14 and 12, which makes 1026. The
    // refused requests must add nothing.
    EXPECT_EQ(mira.Get(server::walletShelf).gold, 1000 + All + Chats);
}

} // namespace
} // namespace game
