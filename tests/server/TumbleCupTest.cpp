/*
 * Tests the group battle, from its start to the players' way home. Each test puts players into the
 * activity with Start, lets simulated time pass, and checks points, ranking, gold or maps. The
 * fight begins 25 seconds after Start and lasts 240, so tests pass 26 seconds to be in it and 270
 * to be beyond its end. Points are sent from the view of the player who receives them: one's own,
 * those of one's side and those of the opponents.
 */
#include "net/message/battle/BattleEntryMessages.h"
#include "server/GroupRulesFixture.h"
#include "server/game/ActivityWarps.h"
#include "server/game/Parties.h"
#include "server/game/battle/Battles.h"

#include <array>

namespace game {
namespace {

// The group battle: two sides, and villagers who help the smaller one.
class TumbleCup : public GroupRules {
protected:
    using Operation = GroupBattleOperationCode;

    TumbleCup() {
        content.id = world::TumbleCup;
        content.contentCategory = GroupFinderContentCategory::GroupBattle;
        content.mapId = world::CupGate;
    }

    GroupBattleEvent Request(Player& player, Operation operation) {
        GroupBattleReq request;
        request.Operation = operation;
        return Ask<GroupBattleEvent>(player, request);
    }
    // The request only starts the change of map, and Arrive completes it. The tests call this
    // after 26 seconds, when the fight has begun.
    void GoToGround(Player& player) {
        GroupBattleReq request;
        request.Operation = Operation::JumpGroupBattleMap;
        Ask(player, request);
        Arrive(player);
    }

    GroupFinderData content;
};

TEST_F(TumbleCup, VillagersHelpBothSidesOfALonelyPlayer) {
    Player& mira = LogIn("mira");
    Start(content, {&mira});
    const GroupBattleEvent info = Receive<GroupBattleEvent>(mira).at(0);
    EXPECT_EQ(info.Operation, Operation::GroupBattleStartTimeInfo);
    const auto getSeconds = [&](const DateTimePacket& time) {
        return static_cast<double>(time.ticksOfUniversalTime - world.GetTime().ticks) / DateTime::TicksPerSecond;
    };
    EXPECT_NEAR(getSeconds(info.StartTime), 25, 0.1);
    EXPECT_NEAR(getSeconds(info.EndTime), 25 + 240, 0.1);
    Pass(24);
    GroupBattleEvent points = Request(mira, Operation::GroupBattlePoint);
    EXPECT_EQ(points.PlayerTotalPoint + points.EnemyTotalPoint, 0);
    // 254 seconds after Start, the fight has lasted 229. The villagers together make about 10
    // points in 9 seconds, so 254 in all. Mira does nothing: her one villager earns about a third
    // of that, some 85, and the two opponents the rest.
    Pass(230);
    points = Request(mira, Operation::GroupBattlePoint);
    EXPECT_EQ(points.OwnTotalPoint, 0);
    EXPECT_GT(points.PlayerTotalPoint, 50);
    EXPECT_GT(points.EnemyTotalPoint, points.PlayerTotalPoint); // two villagers against one
    EXPECT_NEAR(points.PlayerTotalPoint + points.EnemyTotalPoint, 10 * 229 / 9, 30);
    Pass(20);
    const GroupBattleEvent end = Request(mira, Operation::GetRanking);
    std::array<std::int32_t, 2> sums{}; // of the opponents, and of the player's side
    for (const GroupBattleRankingParameter& row : end.Ranking.value())
        sums.at(row.IsPlayerGroup) += row.TotalPoint;
    EXPECT_EQ(sums, (std::array{end.EnemyTotalPoint, end.PlayerTotalPoint}));
    EXPECT_GT(sums[1], 0);
}

TEST_F(TumbleCup, PartiesFightTogetherFromTheirOwnEnd) {
    Player &mira = LogIn("mira"), &tom = LogIn("tom"), &lou = LogIn("lou"), &ada = LogIn("ada");
    // The two join a party before the start, which must put them on the same side. With two
    // against two there is no smaller side to help, so the points below can be exact.
    for (const Player* const player : {&mira, &tom})
        server::parties.Join(world.store, 1, player->id, {});
    Start(content, {&mira, &tom, &lou, &ada});
    Pass(26);
    for (Player* const player : {&mira, &tom, &lou, &ada}) {
        GoToGround(*player);
        EXPECT_EQ(player->GetPlace().mapId, world::CupGround);
        EXPECT_EQ(player->GetPlace().position.z > 0, player == &mira || player == &tom);
        // Drops the events received so far, so that the first one read after Tom's win is the one
        // it caused.
        Receive<GroupBattleEvent>(*player);
    }
    Win(tom, world::Capnaps);
    for (const Player* const player : {&mira, &lou}) { // each player sees the new points at once
        const GroupBattleEvent points = Receive<GroupBattleEvent>(*player).at(0);
        EXPECT_EQ(points.OwnTotalPoint, 0);
        EXPECT_EQ(points.PlayerTotalPoint, player == &mira ? 100 : 0); // two monsters of level 5
        EXPECT_EQ(points.EnemyTotalPoint, player == &mira ? 0 : 100);
    }
}

TEST_F(TumbleCup, BothSidesWinADraw) {
    Player &mira = LogIn("mira"), &tom = LogIn("tom"), &lou = LogIn("lou"), &ada = LogIn("ada");
    const std::int32_t gold = GetGold(mira);
    Start(content, {&mira, &tom, &lou, &ada});
    // Nobody fights, so the battle ends 0 to 0 and all four must get the same 9 gold.
    Pass(270);
    for (Player* const player : {&mira, &tom, &lou, &ada}) {
        Request(*player, Operation::GetRanking);
        EXPECT_EQ(GetGold(*player), gold + 9);
    }
}

TEST_F(TumbleCup, LastBattleMayLastLonger) {
    Player &mira = LogIn("mira"), &tom = LogIn("tom");
    const std::int32_t home = mira.GetPlace().mapId;
    const server::Encounter encounter{.monsters = {world::OldQuartz}};
    Start(content, {&mira, &tom});
    Pass(26);
    for (Player* const player : {&mira, &tom})
        GoToGround(*player);
    world.serviceStates.Get<server::Battles>().Start(world, encounter, 0).Join(mira);
    Ask(mira, EnterBattleAckReq());
    // This is long past the end at 265 seconds. Tom has been sent away, but Mira's battle keeps
    // her in the activity until she leaves it, and only then does she go back to the map she came
    // from.
    Pass(400);
    EXPECT_TRUE(server::IsInActivity(mira));
    EXPECT_FALSE(server::IsInActivity(tom));
    Ask(mira, ExitBattleReq());
    Pass(2);
    Arrive(mira);
    EXPECT_EQ(mira.GetPlace().mapId, home);
}

} // namespace
} // namespace game
