/*
 * Tests what group contents cost and yield. Most tests start a content, report the victories over
 * its three encounters with Win, let the time run on and then compare gold, tickets and presents
 * with the values from before. The expected amounts come from the fixture: 50 gold for the normal
 * reward, 9 and 4 for the two cups, and 3 tickets as entry cost.
 */
#include "server/GroupRulesFixture.h"

#include <array>

namespace game {
namespace {

// Mira stays online, while her companion leaves before the end. Both must end up with the same,
// she directly and he as a present.
TEST_F(GroupRules, EntryCostIsRefundedUnlessTheContentIsWon) {
    const GroupFinderData content = MakeContent();
    for (const bool isWon : {true, false}) {
        // Each round has its own companion, so that the present from the victory isn't still in
        // the box when the refund is checked.
        const std::string offline = isWon ? "tom" : "lou";
        Player &mira = LogIn("mira"), *tom = &LogIn(offline);
        const std::int32_t home = mira.GetPlace().mapId, gold = GetGold(mira);
        Start(content, {&mira, tom});
        EXPECT_EQ(mira.GetPlace().mapId, world::LanternPath);
        LogOut(*tom);
        if (isWon)
            for (const std::int32_t encounter : {world::Capnaps, world::Barkbits, world::LanternThieves}) {
                // The gold stays the same before each of the three battles, so the reward comes
                // with the last one and not in parts.
                EXPECT_EQ(GetGold(mira), gold) << encounter;
                Win(mira, encounter);
            }
        // This is long enough for the return after a victory as well as for the time limit of a
        // content that isn't won.
        for (int i = 0; i < 3; ++i)
            Update(1000);
        Arrive(mira);
        EXPECT_EQ(mira.GetPlace().mapId, home);
        EXPECT_EQ(GetGold(mira), gold + (isWon ? 50 : 0));
        // Start has taken no tickets, so Mira begins with none and the refund is visible as
        // exactly 3.
        EXPECT_EQ(CountTickets(mira), isWon ? 0 : 3); // refunded
        for (int login = 0; login < 2; ++login) {     // only the first one brings something
            tom = &LogIn(offline);
            const auto box = tom->GetAll(presents);
            // The box must not be empty, since its first entry is read next. The size is still 1
            // at the second login, so nothing is handed out twice.
            ASSERT_EQ(box.size(), 1u);
            const LoginBonusCatalogParameter& present = box.begin()->second.Contents;
            // A victory gives 50 gold and no item, a defeat no gold but item 1 with a stack of 3.
            EXPECT_EQ((std::array{present.Gold, present.ItemMstId, present.ItemStack}),
                      isWon ? (std::array{50, 0, 0}) : (std::array{0, ticket, 3}));
            LogOut(*tom);
        }
        LogOut(mira);
        // Mira has received her share while online, so no present may be waiting for her.
        EXPECT_TRUE(LogIn("mira").GetAll(presents).empty());
        // Logs out the Mira of the line above, because the next round logs her in again.
        LogOut(*world.FindPlayer(*world.store.FindCharacter("mira")));
    }
}

// The same content is worth 9 gold instead of 50 when a roulette has chosen it, and its tickets
// are gone even without a victory.
TEST_F(GroupRules, RoulettesHaveTheirOwnRewardAndNoRefund) {
    GroupFinderRewardRouteData& route = world.tables.masterGroupFinderRewardData->records[0].routes.emplace_back();
    // The route is matched by the ID of the roulette, not by that of the chosen content.
    route.id = world::Surprise;
    route.questRewardId = world::CupForWinners;
    Add(MakeContent());
    GroupFinderData roulette = MakeContent();
    roulette.id = world::Surprise;
    roulette.contentCategory = GroupFinderContentCategory::Roulette;
    Add(roulette);
    GroupFinderRouletteData& choices = world.tables.masterGroupFinderRouletteData->records.emplace_back();
    choices.id = world::Surprise;
    // With a single choice, the roulette must lead to LanternWalk.
    choices.rouletteContentIds = {world::LanternWalk};
    for (const bool isWon : {true, false}) {
        Player& mira = LogIn(isWon ? "mira" : "tom");
        const std::int32_t gold = GetGold(mira);
        // Exactly the entry cost, so that 0 is left once the group has set out.
        Give(mira, ticket, 3);
        Want(mira, GroupFinderOperationCode::EntryGroupFinder, world::Surprise);
        // The content has room for four, so Mira alone is asked only after a wait.
        Update(30);
        Want(mira, GroupFinderOperationCode::FixGroup, world::Surprise);
        Arrive(mira);
        EXPECT_EQ(mira.GetPlace().mapId, world::LanternPath);
        if (isWon)
            for (const std::int32_t encounter : {world::Capnaps, world::Barkbits, world::LanternThieves})
                Win(mira, encounter);
        for (int i = 0; i < 3; ++i)
            Update(1000);
        EXPECT_EQ(GetGold(mira), gold + (isWon ? 9 : 0));
        // Zero in both rounds: in the second one, a refund would show up as 3.
        EXPECT_EQ(CountTickets(mira), 0);
    }
}

// Applying requires the tickets but takes none. They are taken from both members when the last
// consent arrives.
TEST_F(GroupRules, EachMemberPaysAtTheStart) {
    GroupFinderData content = MakeContent();
    content.minPlayerNum = content.maxPlayerNum = 2;
    Add(content);
    Player &mira = LogIn("mira"), &tom = LogIn("tom"), &lou = LogIn("lou");
    using enum GroupFinderOperationCode;
    EXPECT_EQ(Want(mira, EntryGroupFinder, content.id), GroupFinderMatchResult::NotHaveCostItem);
    for (const auto& [player, count] : {std::pair{&mira, 5}, {&tom, 3}, {&lou, 3}}) {
        Give(*player, ticket, count);
        EXPECT_EQ(Want(*player, EntryGroupFinder, content.id), GroupFinderMatchResult::ChangeWaitMatching);
    }
    Update(); // Mira and Tom are complete, and Lou waits for the next group
    for (Player* const player : {&mira, &tom}) {
        // In the second pass, Mira has already agreed and still has all five tickets, because
        // Tom's consent is outstanding.
        EXPECT_EQ(CountTickets(mira), 5);
        // Clears Mira's updates before each consent, so that the single one counted below belongs
        // to the start of the group.
        Receive<InventoryUpdateEvent>(mira);
        Want(*player, FixGroup, content.id);
    }
    EXPECT_EQ(Receive<InventoryUpdateEvent>(mira).size(), 1u); // Mira's client shows what she has paid
    // 5 - 3 = 2 for Mira and 3 - 3 = 0 for Tom, while Lou, who is still waiting, keeps his 3.
    EXPECT_EQ(CountTickets(mira), 2);
    EXPECT_EQ(CountTickets(tom), 0);
    EXPECT_EQ(CountTickets(lou), 3);
    for (const Player* const player : {&mira, &tom})
        EXPECT_EQ(player->GetPlace().mapId, content.mapId);
    EXPECT_NE(lou.GetPlace().mapId, content.mapId);
}

// The list contains the IDs of contents whose own reward has been received. A reward won by way of
// a roulette doesn't put the chosen content on it.
TEST_F(GroupRules, ReceivedRewardsAreListed) {
    // Row 0 is the normal reward with 50 gold, and row 1, changed below, is the one for the
    // roulette.
    world.tables.masterQuestRewardData->records[0].maxCharge = 1;
    const GroupFinderData content = MakeContent();
    Add(content);
    Player& mira = LogIn("mira");
    const auto list = [&] {
        GroupFinderReq request;
        request.Operation = GroupFinderOperationCode::GetReceivedRewardId;
        return Ask<GroupFinderEvent>(mira, request).ReceivedRewardId;
    };
    EXPECT_TRUE(list().empty());
    world.tables.masterQuestRewardData->records[1].maxCharge = 1;
    GroupFinderRewardRouteData& route = world.tables.masterGroupFinderRewardData->records[0].routes.emplace_back();
    route.id = world::Surprise;
    route.questRewardId = world::CupForWinners;
    // Passing the roulette's ID selects its route, so this victory brings the cup reward.
    server::StartContent(world, world.tables.masterGroupFinderData->records[0], world::Surprise, {&mira});
    Arrive(mira);
    for (const std::int32_t encounter : {world::Capnaps, world::Barkbits, world::LanternThieves})
        Win(mira, encounter);
    EXPECT_TRUE(list().empty()); // only the reward of the roulette has been received
    // Mira has to leave the finished run before she can start the same content directly.
    Want(mira, GroupFinderOperationCode::ReplaceTemporarySavePosition, world::LanternWalk);
    Arrive(mira);
    Start(content, {&mira});
    for (const std::int32_t encounter : {world::Capnaps, world::Barkbits, world::LanternThieves})
        Win(mira, encounter);
    EXPECT_EQ(list(), std::vector<std::int32_t>{world::LanternWalk});
}

// Mira and Tom are on opposite sides. Just victories between the begin and the end count, and the
// side with more points gets the better cup.
TEST_F(GroupRules, GroupBattlesAreWonByTheSideWithMorePoints) {
    GroupFinderData content;
    content.id = world::TumbleCup;
    content.contentCategory = GroupFinderContentCategory::GroupBattle;
    content.mapId = world::CupGate;
    Player &mira = LogIn("mira"), &tom = LogIn("tom");
    const std::int32_t gold = GetGold(mira);
    Start(content, {&mira, &tom});
    // If this counted, Mira's total below would be more than the points for Capnaps.
    Win(mira, world::TeaGuests); // before the begin
    seconds += 30;
    // A victory is worth ten points per level of each monster. Levels 3 and 5, for example, would
    // give 30 + 50 = 80.
    const auto getPoints = [](std::int32_t encounter) {
        std::int32_t points = 0;
        for (const std::int32_t monster : world::FindEncounter(encounter)->monsters)
            points += 10 * world::FindMonster(monster)->level;
        return points;
    };
    // Tom wins the same battle as Mira and one more, so he must be ahead.
    const std::int32_t few = getPoints(world::Capnaps), more = few + getPoints(world::Barkbits);
    Win(tom, world::Capnaps);
    Win(tom, world::Barkbits);
    Win(mira, world::Capnaps);
    GroupBattleReq request;
    // The first pass asks for the points during the battle, the second for the ranking after it.
    for (const auto operation : {GroupBattleOperationCode::GroupBattlePoint, GroupBattleOperationCode::GetRanking}) {
        request.Operation = operation;
        for (Player* const player : {&mira, &tom}) {
            const GroupBattleEvent event = Ask<GroupBattleEvent>(*player, request);
            const bool isMira = player == &mira;
            // Each side has one player, so a player's own total equals that of the side.
            EXPECT_EQ((std::array{event.OwnTotalPoint, event.PlayerTotalPoint, event.EnemyTotalPoint}),
                      isMira ? (std::array{few, few, more}) : (std::array{more, more, few}));
            if (operation != GroupBattleOperationCode::GetRanking)
                continue;
            for (const GroupBattleRankingParameter& row : event.Ranking.value()) {
                // Villagers fill up the ranking without points and can be on either side, so the
                // side is checked for the two players only.
                const bool isVillager = row.TotalPoint == 0;
                EXPECT_TRUE(isVillager || row.IsPlayerGroup == (row.PlayerId == player->id)) << row.PlayerName;
            }
            // Mira gets 4 gold although she has lost, Tom 9 as the winner.
            EXPECT_EQ(GetGold(*player), gold + (isMira ? 4 : 9));
        }
        // Ends the battle after the first pass. The second pass expects unchanged totals and so
        // proves that the late victory was ignored.
        seconds += 250;
        Win(mira, world::TeaGuests); // after the end
    }
}

} // namespace
} // namespace game
