/*
 * Drives group runs through a simulated world and checks who shares a run, who is rewarded or
 * refunded, and when players get back. A test logs players in, sends them off with Start, then
 * wins battles, lets time pass or sends client requests, and finally looks at channels, gold,
 * tickets and presents. The clock and the reward tables belong to the shared world, so a step
 * affects everyone in it. A change of map is completed with Arrive, which has to come before the
 * next Start or a check of the player's place.
 */
#include "net/message/battle/BattleEntryMessages.h"
#include "server/GroupRulesFixture.h"
#include "server/game/ActivityWarps.h"
#include "server/game/battle/Battles.h"

#include <functional>

namespace game {
namespace {

// Runs of group contents with several players, from the departure to the return.
class GroupContents : public GroupRules {
protected:
    // The battles that complete a run. They may be split among the members, as the reward test
    // does.
    static constexpr std::int32_t thieves[] = {world::Capnaps, world::Barkbits, world::LanternThieves};

    void WinAll(Player& player) {
        for (const std::int32_t encounter : thieves)
            Win(player, encounter);
    }
    // Goods that don't fit into the bag or are earned while offline end up here, so this count
    // shows payments that the ticket count misses.
    std::size_t CountPresents(const Player& player) const { return player.GetAll(presents).size(); }

    const GroupFinderData content = MakeContent();
};

TEST_F(GroupContents, PlayersJoinARunThatStillHasRoomAndTime) {
    Player &mira = LogIn("mira"), &tom = LogIn("tom"), &lou = LogIn("lou"), &ada = LogIn("ada"), &ben = LogIn("ben");
    // Each change is applied to a run that mira has just started and before tom departs. The flag
    // tells whether tom should then land in her run.
    const struct {
        const char* name;
        std::function<void()> change;
        bool isShared;
    } cases[] = {{"a new run", [] {}, true},
                 {"closed by a player", [&] { Want(mira, GroupFinderOperationCode::JoinStop, content.id); }, false},
                 {"won", [&] { WinAll(mira); }, false},
                 {"half over", [&] { seconds += 460; }, false},
                 {"complete",
                  [&] {
                      Start(content, {&lou, &ada, &ben});
                      // The client then doesn't offer to close the run.
                      EXPECT_FALSE(Receive<GroupFinderEvent>(ben).back().CanJoinStop.value_or(ByteParameter()).value);
                  },
                  false},
                 {"complete until a player left",
                  [&] {
                      // With mira this makes four, which fills the run. Once ben has left, three
                      // remain and tom can be the fourth.
                      Start(content, {&lou, &ada, &ben});
                      Want(ben, GroupFinderOperationCode::ReplaceTemporarySavePosition, content.id);
                      Arrive(ben);
                  },
                  true}};
    for (const auto& [name, change, isShared] : cases) {
        Start(content, {&mira});
        change();
        Start(content, {&tom});
        // Two players share a run exactly when they are on the same channel.
        EXPECT_EQ(tom.GetChannel() == mira.GetChannel(), isShared) << name;
        // Everyone still inside has to leave before the next case, otherwise tom could be matched
        // with a run left over from this one.
        for (Player* const player : {&mira, &tom, &lou, &ada, &ben})
            if (server::IsInActivity(*player)) {
                Want(*player, GroupFinderOperationCode::ReplaceTemporarySavePosition, content.id);
                Arrive(*player);
            }
        Update();
    }
    // A group is never split: three members plus two would be five, one above the limit of four,
    // so tom and ben get a run of their own.
    Start(content, {&mira, &lou, &ada});
    Start(content, {&tom, &ben}); // only one of them would find room
    EXPECT_NE(tom.GetChannel(), mira.GetChannel());
    EXPECT_EQ(tom.GetChannel(), ben.GetChannel());
    LogOut(tom);
    Player& again = LogIn("tom");
    // Both runs still have room at this point, with mira's holding three, so only the different
    // reward can keep the player out of them.
    server::StartContent(world, content, world::Surprise, {&again}); // has another reward
    Arrive(again);
    EXPECT_NE(again.GetChannel(), mira.GetChannel());
    EXPECT_NE(again.GetChannel(), ben.GetChannel());
}

TEST_F(GroupContents, AllMembersAreRewardedOnce) {
    Player &mira = LogIn("mira"), &tom = LogIn("tom");
    // Taken from tom before the start but compared with both players below, which relies on them
    // beginning with equal gold.
    const std::int32_t gold = GetGold(tom);
    Start(content, {&mira, &tom});
    const auto states = Receive<GroupFinderEvent>(tom);
    ASSERT_FALSE(states.empty());
    EXPECT_EQ(states.back().Member, 2);
    EXPECT_TRUE(states.back().CanJoinStop.value_or(ByteParameter()).value);
    // The second round repeats the same wins. The gold must stay at 50 above the start, not rise
    // to 100.
    for (int time = 0; time < 2; ++time) {
        Win(mira, world::Capnaps);
        Win(tom, world::Barkbits);
        Win(mira, world::LanternThieves);
        for (const Player* const player : {&mira, &tom})
            EXPECT_EQ(GetGold(*player), gold + 50);
    }
    // The first state sent after the earlier Receive already withdraws the offer to close the run,
    // because it is won.
    EXPECT_FALSE(Receive<GroupFinderEvent>(tom).front().CanJoinStop.value_or(ByteParameter()).value);
}

TEST_F(GroupContents, OfflineMembersReceiveALimitedRewardOnce) {
    // With a limit of one, the first round leaves one present for tom and the second must add
    // none, so the count is 1 both times.
    world.tables.masterQuestRewardData->records[0].maxCharge = 1;
    Player& mira = LogIn("mira");
    for (int time = 0; time < 2; ++time) {
        Player& tom = LogIn("tom");
        Start(content, {&mira, &tom});
        LogOut(tom);
        WinAll(mira);
        // Long enough for mira to be sent back, so that she can start again in the next round.
        Pass(1100);
        Arrive(mira);
        Player& again = LogIn("tom");
        EXPECT_EQ(CountPresents(again), 1u);
        LogOut(again);
    }
}

TEST_F(GroupContents, PlayersWhoLeaveEarlyForfeitTheCost) {
    Player& mira = LogIn("mira");
    const std::int32_t home = mira.GetPlace().mapId;
    Start(content, {&mira});
    EXPECT_EQ(Want(mira, GroupFinderOperationCode::ItemBackRecieve, content.id), GroupFinderMatchResult::Failure)
        << "before the end";
    EXPECT_TRUE(server::IsInActivity(mira));
    // Leaving by this request works at any time, unlike the refund request above, but gives up the
    // tickets.
    Want(mira, GroupFinderOperationCode::ReplaceTemporarySavePosition, content.id);
    Arrive(mira);
    EXPECT_EQ(mira.GetPlace().mapId, home);
    // Well past the end of the run, so a refund that was merely delayed would show up after the
    // new login, either in the bag or as a present.
    Pass(2000);
    LogOut(mira);
    const Player& again = LogIn("mira");
    EXPECT_EQ(CountTickets(again), 0);
    EXPECT_EQ(CountPresents(again), 0u);
}

TEST_F(GroupContents, GoodsForAFullBagBecomePresents) {
    QuestRewardData& row = world.tables.masterQuestRewardData->records[0];
    row.maxCharge = 1;
    // The reward is a single ticket, the same item as the cost, so the full bag turns both refund
    // and reward into presents.
    row.rewardItemIds = {ticket};
    row.rewardItemLevels = row.rewardItemLimitBreaks = row.rewardItemNums = {1};
    Player& mira = LogIn("mira");
    ChangeWallet(mira, [](TradePacketParameter& wallet) { wallet.bagQuota = 0; });
    std::size_t count = 0;
    for (const bool isWon : {false, true, true}) { // the reward is only given once
        Start(content, {&mira});
        if (isWon)
            WinAll(mira);
        Pass(1100);
        Arrive(mira);
        EXPECT_FALSE(server::IsInActivity(mira));
        // Stores the new count and keeps the previous one for comparison.
        const std::size_t before = std::exchange(count, CountPresents(mira));
        if (!isWon)
            EXPECT_EQ(count, 1u); // the refund
        else
            EXPECT_EQ(count > before, before == 1u);
    }
    EXPECT_EQ(CountTickets(mira), 0);
}

TEST_F(GroupContents, RefundIsShownBeforeThePlayerReturns) {
    Player& mira = LogIn("mira");
    Start(content, {&mira});
    // Discards the messages caused by the departure, so that the checks below see only what the
    // end of the run sends.
    Receive<InventoryUpdateEvent>(mira);
    Receive<GroupFinderEvent>(mira);
    // Enough for the run to end and the refund to arrive, but short of the automatic return, so
    // the player can still look at the result.
    Pass(920);
    const auto updates = Receive<InventoryUpdateEvent>(mira);
    ASSERT_EQ(updates.size(), 1u);
    EXPECT_EQ(updates[0].tradeType, TradeType::GiveBackCost);
    EXPECT_EQ(Receive<GroupFinderEvent>(mira).back().GetItems.itemDatas.at(0).itemStack, 3);
    EXPECT_TRUE(server::IsInActivity(mira));
    // Now that the run is over, the request that failed before the end takes the player out. The
    // tickets stay at three, as the refund isn't paid a second time.
    EXPECT_EQ(Want(mira, GroupFinderOperationCode::ItemBackRecieve, content.id),
              GroupFinderMatchResult::TargetNotClearItemBackSuccess);
    EXPECT_FALSE(server::IsInActivity(mira));
    EXPECT_EQ(CountTickets(mira), 3);
}

// The time runs out during a battle. After a defeat, the player is back at the entrance.
TEST_F(GroupContents, BattlesAreNotInterrupted) {
    Player& mira = LogIn("mira");
    const std::int32_t home = mira.GetPlace().mapId;
    // The first battle has no time limit of its own and outlasts the run; the second is lost after
    // one second.
    const server::Encounter endless{.monsters = {world::OldQuartz}},
        brief{.monsters = {world::OldQuartz}, .seconds = 1};
    const auto fight = [&](const server::Encounter& encounter) {
        world.serviceStates.Get<server::Battles>().Start(world, encounter, 0).Join(mira);
        Ask(mira, EnterBattleAckReq());
    };
    Start(content, {&mira});
    const server::Place entrance = mira.GetPlace();
    server::Place deep = entrance;
    // Only the depth differs from the entrance. The map is the same, so the sign of z is what
    // later proves that the player was moved back.
    deep.position.z = -5;
    mira.SetPlace(deep);
    fight(brief);
    // Lets the one-second battle run out while the run itself still has time left.
    for (int i = 0; i < 700; ++i)
        Update();
    Ask(mira, ExitBattleReq());
    Arrive(mira);
    EXPECT_TRUE(server::IsInActivity(mira));
    EXPECT_EQ(mira.GetPlace().mapId, entrance.mapId);
    EXPECT_GT(mira.GetPlace().position.z, 0);

    fight(endless);
    // The run's time is long over, yet the player stays on its map because the battle is still
    // going on.
    Pass(2000);
    EXPECT_EQ(mira.GetPlace().mapId, entrance.mapId);
    EXPECT_TRUE(mira.IsInField());
    // Leaving the battle clears the way for the return, which follows within the next 100 seconds.
    Ask(mira, ExitBattleReq());
    Pass(100);
    Arrive(mira);
    EXPECT_EQ(mira.GetPlace().mapId, home);
}

} // namespace
} // namespace game
