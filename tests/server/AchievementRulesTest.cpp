#include "data/master/item/MasterItemData.h"
#include "data/master/quest/MasterAchieveData.h"
#include "data/master/quest/MasterPanelMissionData.h"
#include "data/master/quest/MasterQuestData.h"
#include "net/message/activity/AchievementMessages.h"
#include "net/message/activity/QuestMessages.h"
#include "server/ServiceFixture.h"
#include "server/game/Achievements.h"
#include "server/game/Missions.h"
#include "world/tables/Ids.h"

namespace game {
namespace {

class AchievementRules : public ServiceFixture {
protected:
    using Result = AchievementGetRewardEvent::AchievementGetRewardResult;
    using Counts = std::vector<std::int32_t>; // in the order of the table

    static constexpr std::int32_t cake = 5, hat = 6;

    AchievementRules() {
        for (const std::int32_t id : {cake, hat})
            world.tables.masterItemData->records.emplace_back().id = id;
        world.tables.masterItemData->records[0].flags = static_cast<int>(ItemFlag::StackEnabled);
    }
    AchieveData& Add(AchievementCategory category, std::int32_t count, std::array<std::int32_t, 3> conditions = {}) {
        auto& rows = world.tables.masterAchieveData->records;
        AchieveData& row = rows.emplace_back();
        row.id = static_cast<std::int32_t>(rows.size());
        row.ReferParam = category;
        row.ConditionCount = count;
        row.ConditionIDAry = conditions;
        return row;
    }
    Counts GetCounts(server::Player& player) {
        Counts counts;
        for (const AchievementParameter& each :
             Ask<AchievementMidListEvent>(player, AchievementMidListReq()).Achievement)
            counts.push_back(each.CurrentState);
        return counts;
    }
    std::vector<std::int32_t> GetNews(const server::Player& player) { // IDs of the completed achievements
        std::vector<std::int32_t> ids;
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
    const struct {
        std::int32_t gain;
        Counts counts, completed;
    } steps[] = {
        {1, {1, 1, 1}, {}}, {3, {2, 4, 4}, {1}}, {3, {2, 5, 7}, {2}}, {9, {2, 5, 10}, {3}}, {1, {2, 5, 10}, {}}};
    for (const auto& [gain, counts, completed] : steps) {
        server::Achieve(mira, AchievementCategory::BUILD_UP_TOTAL, 0, gain);
        server::Achieve(mira, AchievementCategory::COMPOSITE_TOTAL, 0, gain);
        EXPECT_EQ(GetCounts(mira), counts) << gain;
        EXPECT_EQ(GetNews(mira), completed) << gain;
    }
    EXPECT_EQ(GetCounts(tom), (Counts{0, 0, 0}));
}

TEST_F(AchievementRules, CountOnlyTheirMonstersAndMaps) {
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
    mira.LeaveField();
    mira.SetPlace(cave);
    mira.EnterField();
    EXPECT_EQ(GetCounts(mira), (Counts{3, 1, 4, 1}));
}

TEST_F(AchievementRules, EachKindOfQuestCountsForItsAchievements) {
    using enum AchievementCategory;
    constexpr std::int32_t one = 101; // the first quest of each kind, as the others come after it
    const QuestCategory kinds[] = {QuestCategory::Main, QuestCategory::Sub, QuestCategory::Job, QuestCategory::Daily,
                                   QuestCategory::Weekly};
    for (std::int32_t i = 0; i < 5; ++i)
        for (const std::int32_t id : {one + 10 * i, one + 10 * i + 1}) {
            QuestData& quest = world.tables.masterQuestData->records.emplace_back();
            quest.id = id;
            quest.questCategory = kinds[i];
        }
    for (const AchievementCategory all : {MAINQUEST_CLEAR, SUBQUEST_CLEAR, DAILY_CLEAR, WEEKLY_CLEAR})
        Add(all, 99);
    Add(MAINQUEST_CLEAR, 99, {one});
    Add(SUBQUEST_CLEAR_BYID, 99, {one + 10, one + 20});
    Add(DAILY_CLEAR_BYID, 99, {one + 30});
    Add(WEEKLY_CLEAR_BYID, 99, {one + 40});
    server::Player& mira = LogIn("mira");
    for (const QuestData& quest : world.tables.masterQuestData->records)
        server::CountQuest(mira, quest.id);
    EXPECT_EQ(GetCounts(mira), (Counts{2, 4, 2, 2, 1, 2, 1, 1}));
}

TEST_F(AchievementRules, GiveAllPartsOfTheirRewardOnce) {
    AchieveData& row = Add(AchievementCategory::GACHA_TOTAL, 1);
    row.rewardZell = 20;
    row.rewardGem = 3;
    row.rewardKariGold = 4;
    row.rewardTitleID = 77;
    row.rewardItemDataAry = {{{cake, 6}, {}, {hat, 1}}};
    Add(AchievementCategory::GACHA_TOTAL, 1);
    server::Player* mira = &LogIn("mira");
    const TradePacketParameter before = mira->Get(server::walletShelf);
    EXPECT_EQ(Take(*mira, 1), Result::NOT_FOUND_REWARD) << "before the draw";
    server::Achieve(*mira, AchievementCategory::GACHA_TOTAL);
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

    LogOut(*mira);
    mira = &LogIn("mira");
    EXPECT_EQ(GetNews(*mira), std::vector{2}) << "only the reward that is left";
    EXPECT_EQ(Ask<AchievementCompleteListEvent>(*mira, AchievementCompleteListReq()).AchievementIdList, std::vector{1});
}

// An event counts for each panel that is open, and for each of its blocks.
TEST_F(AchievementRules, PanelsCountSideBySide) {
    constexpr std::int32_t pufflings = 2, chat = 5; // the goal is three Pufflings, and one chat line
    for (const std::int32_t panel : {1, 2, 3}) {
        PanelMissionData& row = world.tables.masterPanelMissionData->records.emplace_back();
        row.id = panel;
        row.startTime = DateTime(2026, 7, 1);
        row.endTime = row.receiveTime = DateTime(2026, 7, 30);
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

    LogOut(*mira);
    mira = &LogIn("mira");
    using enum PanelMissionRewardState;
    std::vector<PanelMissionRewardState> states;
    const auto kept = Receive<PanelMissionEvent>(*mira);
    for (const PanelMissionParameter& panel : kept.at(0).PanelMissionList)
        for (const PanelMissionBlockParameter& block : panel.panelBlockList.value())
            states.push_back(block.rewardState);
    EXPECT_EQ(states, (std::vector{NotAchieved, Achieved, NotAchieved, Received, NotAchieved}));
}

} // namespace
} // namespace game
