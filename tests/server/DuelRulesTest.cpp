/*
 * Tests duels from the challenge to the return home, by sending requests to the server and reading
 * its events. The fixture's helpers play the client's part: Challenge or Withdraw, then Reply by
 * the one who was asked, then Arrive on the map that the server has chosen. Reading events uses
 * them up, so a check sees what has come in since the last read of that type.
 */
#include "net/message/ConnectionMessages.h"
#include "net/message/battle/BattleEntryMessages.h"
#include "net/message/battle/BattleHelpMessages.h"
#include "net/message/battle/BattleMessages.h"
#include "server/ServiceFixture.h"
#include "server/game/battle/Battles.h"
#include "world/tables/Ids.h"

namespace game {
namespace {

class DuelRules : public ServiceFixture {
protected:
    using Player = server::Player;
    using Answer = ApplyPvPBattleInfoReason;

    // Returns whether the other player is asked.
    bool Challenge(Player& player, const Player& other) {
        // Drops older challenges, so that only one caused by this request counts below.
        Receive<ApplyPvPBattleEvent>(other);
        TryPvPBattleReq request;
        request.targetId = other.id;
        Ask(player, request);
        return !Receive<ApplyPvPBattleEvent>(other).empty();
    }
    // A challenge to oneself takes back the open one.
    void Withdraw(Player& player) { Challenge(player, player); }
    void Reply(Player& player, ApplyPvPBattleReason reason) {
        ApplyPvPBattleReq request;
        request.PvPReason = reason;
        Ask(player, request);
    }
    // Returns the last answer to a challenge that the player has received since the last call.
    std::optional<Answer> Hear(const Player& player) {
        const auto answers = Receive<ApplyPvPBattleInfoEvent>(player);
        return answers.empty() ? std::nullopt : std::optional(answers.back().PvPReason);
    }
    void Arrive(Player& player) { // on the map to which the server has sent the player
        EnterFieldReq request;
        // The map is read from the server's own state, so this has to come after the reply that
        // moves the player.
        request.readyMapId = player.GetPlace().mapId;
        Ask(player, request);
    }
};

TEST_F(DuelRules, EachPlayerIsAskedOnceAtATime) {
    Player &mira = LogIn("mira"), &tom = LogIn("tom"), &lou = LogIn("lou"), &ada = LogIn("ada");
    EXPECT_TRUE(Challenge(mira, tom));
    EXPECT_FALSE(Challenge(lou, tom)) << "while he is asked";
    EXPECT_EQ(Hear(lou), Answer::Cancel);
    EXPECT_FALSE(Challenge(lou, mira)) << "while she waits for Tom";
    // Mira still waits for Tom, so she can't open a second challenge.
    EXPECT_FALSE(Challenge(mira, lou));
    EXPECT_TRUE(Challenge(lou, ada));           // they are free
    Reply(mira, ApplyPvPBattleReason::Success); // only Tom can accept
    // Had her own reply counted as an acceptance, she would now arrive on the duel ground.
    Arrive(mira);
    EXPECT_NE(mira.GetPlace().mapId, world::DuelGround);

    Withdraw(mira);
    EXPECT_EQ(Hear(tom), Answer::Cancel);
    Reply(ada, ApplyPvPBattleReason::SelectCancel);
    EXPECT_EQ(Hear(lou), Answer::SelectCancel);
    // Tom is free again since Mira's withdrawal. Lou asks him and not Ada, because her refusal
    // makes Lou wait before asking her again.
    EXPECT_TRUE(Challenge(lou, tom));
}

TEST_F(DuelRules, RefusedPlayersHaveToWaitBeforeTheyAskAgain) {
    const struct {
        const char* name;
        std::optional<ApplyPvPBattleReason> reply; // none: the challenge is withdrawn
        double wait;
    } cases[] = {{"refused by the player", ApplyPvPBattleReason::SelectCancel, 30},
                 {"refused by a busy client", ApplyPvPBattleReason::AutoCancel, 0},
                 {"withdrawn", std::nullopt, 3}};
    for (const auto& [name, reply, wait] : cases) {
        Player &mira = LogIn("mira"), &tom = LogIn("tom"), &lou = LogIn("lou");
        EXPECT_TRUE(Challenge(mira, tom));
        reply ? Reply(tom, *reply) : Withdraw(mira);
        if (wait > 0) {
            // With a wait of 30 this stops at 29, where Tom still can't be asked. The 1.1 below
            // makes it 30.1. The failed attempt in between must not start the wait anew.
            Update(wait - 1);
            EXPECT_FALSE(Challenge(mira, tom)) << name;
            // The wait concerns Tom alone, so Lou can be asked at once.
            EXPECT_TRUE(Challenge(mira, lou)) << name;
            // Closes the challenge to Lou without a new wait, or Mira would not be free to ask Tom
            // below.
            Reply(lou, ApplyPvPBattleReason::AutoCancel);
            Update(1.1);
        }
        EXPECT_TRUE(Challenge(mira, tom)) << name;
        for (Player* const player : {&mira, &tom, &lou})
            LogOut(*player);
        // Longer than the longest wait, 30, so that no wait reaches the next case, which uses the
        // same names.
        Update(100);
    }
}

// Two duels take place at the same time. Each pair sees only each other, and fights as long as it takes.
TEST_F(DuelRules, EachPairHasTheGroundForItself) {
    Player &mira = LogIn("mira"), &tom = LogIn("tom"), &lou = LogIn("lou"), &ada = LogIn("ada");
    // All four are compared with this map at the end, so they have to start on the same one.
    const std::int32_t home = mira.GetPlace().mapId;
    const std::vector<Player*> players{&mira, &tom, &lou, &ada};
    for (const auto& [challenger, challenged] : {std::pair{&mira, &tom}, {&lou, &ada}}) {
        EXPECT_TRUE(Challenge(*challenger, *challenged));
        Reply(*challenged, ApplyPvPBattleReason::Success);
    }
    for (Player* const player : players) {
        EXPECT_EQ(player->GetPlace().mapId, world::DuelGround);
        Arrive(*player);
    }
    EXPECT_EQ(mira.GetOthers(), std::vector{&tom});
    EXPECT_EQ(ada.GetOthers(), std::vector{&lou});
    for (int i = 0; i < 5; ++i)
        Update(1);
    for (Player* const player : players) {
        Ask(*player, EnterBattleAckReq());
        // A player's own fighters have the player's id as their parent. All other entrants have to
        // be enemies.
        for (const BattleEntrantEvent& entrant : Receive<BattleEntrantEvent>(*player))
            EXPECT_EQ(entrant.objectType == ObjectType::BattleEnemy, entrant.ParentObjectId != player->id);
    }
    for (int i = 0; i < 50; ++i)
        Update(1);
    const server::Battles& battles = world.serviceStates.Get<server::Battles>();
    for (const Player* const player : players) {
        EXPECT_TRUE(battles.IsFighting(*player));
        EXPECT_EQ(player->GetPlace().mapId, world::DuelGround);
    }
    // Both pairs are on the same map id, so only the battles themselves tell them apart.
    EXPECT_NE(battles.FindOf(mira), battles.FindOf(lou));
    for (Player* const player : players)
        Ask(*player, ExitBattleReq());
    for (int i = 0; i < 22; ++i)
        Update(1);
    for (Player* const player : players) {
        Arrive(*player);
        EXPECT_EQ(player->GetPlace().mapId, home);
    }
}

} // namespace
} // namespace game
