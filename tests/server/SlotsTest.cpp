/*
 * Tests the slot machines in two ways. The first tests call PlaySlot directly with chosen draws,
 * which makes the odds and the course of a bonus exact. The others run a game server with two
 * connected players, who take a seat, start the reels and stop them, while the test opens the same
 * database to set and read medals, opening hours and unfinished bonuses. A win is stored when the
 * reels start, so much of the checking is about amounts staying the same afterwards.
 */
#include "data/master/casino/MasterCasinoSlotData.h"
#include "net/GameServerFixture.h"
#include "net/message/activity/CasinoMessages.h"
#include "server/game/Inventory.h"
#include "server/game/Slots.h"
#include "world/tables/Slots.h"

#include <map>

namespace game {
namespace {

using Mode = SlotUtility::Mode;
using Type = SlotUtility::PatternType;
using SlotResult = CasinoSlotResult;

constexpr std::uint8_t ToByte(Mode mode) { return static_cast<std::uint8_t>(mode); }

// The odds are calculated over all possible draws.
TEST(SlotGames, PayOutSlightlyLessThanTheyCost) {
    // These are sums over one game for each draw. A new SlotPlay each time keeps the draws
    // independent of one another.
    double takes = 0, brings = 0, bonusBrings = 0;
    std::map<Mode, int> won;
    for (std::int32_t chance = 0; chance < server::slotChances; ++chance) {
        server::SlotPlay play;
        brings += server::PlaySlot(play, chance).payOut;
        takes += play.isFree ? 0 : server::slotCost; // the cost of the next game, which is free after a replay
        ++won[static_cast<Mode>(play.mode)];
        server::SlotPlay bonus;
        bonus.mode = ToByte(Mode::Bonus);
        // Net of the cost, as the games of a bonus aren't counted in `takes`.
        bonusBrings += server::PlaySlot(bonus, chance).payOut - server::slotCost;
    }
    // The average gain of a bonus game, multiplied by the games that were won: eight for each draw
    // that leads to BonusWait and four for RegularWait. Five draws of the first kind would add 40
    // average games.
    brings += bonusBrings / server::slotChances * (8 * won[Mode::BonusWait] + 4 * won[Mode::RegularWait]);
    // Players get back between 90% and 100% of what they pay.
    EXPECT_GT(brings / takes, 0.9);
    EXPECT_LT(brings / takes, 1);
    EXPECT_GE(won[Mode::BonusWait], 5);
}

TEST(SlotGames, BonusStartsWhenNothingElseIsWon) {
    server::SlotPlay play;
    // A bonus of four games has been won but hasn't begun.
    play.mode = play.won = ToByte(Mode::RegularWait);
    play.bonusGames = 4;
    EXPECT_EQ(server::PlaySlot(play, 0).type, Type::Replay); // a replay doesn't end the wait for the bonus
    EXPECT_EQ(play.mode, ToByte(Mode::RegularWait));
    // The last draw is a blank, which starts the bonus. The returned game still has the old mode,
    // while `play` already holds the mode of the next game.
    const server::SlotGame game = server::PlaySlot(play, server::slotChances - 1);
    EXPECT_EQ(game.type, Type::Blank);
    EXPECT_EQ(game.mode, Mode::RegularWait); // the mode while the reels are spinning
    EXPECT_EQ(play.mode, ToByte(Mode::Bonus));
    // Four games are played. The mode stays Bonus after the first three, and the fourth returns it
    // to Normal.
    for (int left = 3; left >= 0; --left) {
        EXPECT_EQ(server::PlaySlot(play, 0).mode, Mode::Bonus);
        EXPECT_EQ(play.mode, ToByte(left > 0 ? Mode::Bonus : Mode::Normal));
    }
}

class SlotServices : public testing::Test {
protected:
    SlotServices() {
        // Written before the server starts, so that the tests don't depend on the time of day.
        SetHours(0, 0);
        server::GameServerOptions options;
        options.addRows = [](MasterDatas& tables) {
            tables.masterCasinoSlotData->records.emplace_back().id = 1;
            tables.masterCasinoSlotWheelData->records.push_back(world::GetSlotWheels());
            tables.masterCasinoSlotWheelData->records.back().id = 1;
        };
        server.emplace(folder, options);
        Enter(mira, "mira");
        Enter(tom, "tom");
    }

    // The old connection is closed before the new one opens, so this also serves for logging in
    // again. Events of the login are dropped, because Ask takes the first slot event it finds.
    void Enter(std::optional<FieldPlayer>& player, const char* name) {
        player.reset();
        player.emplace(*server, name).requests.SendEnterField(121);
        player->Finish();
        player->heard.clear();
    }
    // Opens the server's own database file a second time, so the tests see what is stored and not
    // just what the events say.
    server::Store OpenStore() const { return server::Store(folder / "characters.db"); }
    // The casino is closed from `closes` until `opens`: 0 to 0 leaves no closed hours, and 0 to 24
    // closes it all day.
    void SetHours(std::int32_t closes, std::int32_t opens) {
        server::CasinoHours hours;
        hours.closes = closes;
        hours.opens = opens;
        OpenStore().Put(server::casinoHoursShelf, 0, 0, hours);
    }
    void SetMedals(const char* name, std::int32_t medals) {
        server::Store store = OpenStore();
        const std::int32_t id = *store.FindCharacter(name);
        TradePacketParameter wallet = store.Get(server::walletShelf, id);
        wallet.casinoMedal = medals;
        store.Put(server::walletShelf, id, 0, wallet);
    }
    std::int32_t GetMedals(const char* name) const {
        const server::Store store = OpenStore();
        return store.Get(server::walletShelf, *store.FindCharacter(name)).casinoMedal;
    }

    CasinoSlotEvent Ask(FieldPlayer& player) { return player.Receive<CasinoSlotEvent>().at(0); }
    // Takes two requests: the first asks for a seat, and the second sits down on the one that was
    // offered. That may be another seat if the requested one is taken.
    SlotResult Sit(FieldPlayer& player, std::uint8_t seat) {
        player.requests.SendCasinoSlotEnterConfirmReq(seat);
        const SlotResult result = Ask(player).Result;
        if (result != SlotResult::Success)
            return result;
        player.requests.SendCasinoSlotEnterReq();
        return Ask(player).Result;
    }
    CasinoSlotEvent Start(FieldPlayer& player) {
        player.requests.SendCasinoSlotStartReq();
        return Ask(player);
    }
    // Needs one position for each of the three reels.
    CasinoSlotEvent Stop(FieldPlayer& player, std::vector<std::uint8_t> positions = {1, 2, 3}) {
        player.requests.SendCasinoSlotResultReq(std::move(positions));
        return Ask(player);
    }

    // Members are destroyed from last to first: the players disconnect, then the server stops, and
    // the folder goes last.
    TempFolder folder;
    std::optional<RunningServer> server;
    std::optional<FieldPlayer> mira, tom;
};

TEST_F(SlotServices, EachSeatHasOnePlayer) {
    // Seats are numbered from 1 to slotSeats, so these two lie just outside.
    EXPECT_EQ(Sit(*mira, 0), SlotResult::InvalidSeatId);
    EXPECT_EQ(Sit(*mira, server::slotSeats + 1), SlotResult::InvalidSeatId);
    EXPECT_EQ(Start(*mira).Result, SlotResult::InvalidState); // a player without a seat can't play
    EXPECT_EQ(Sit(*mira, 2), SlotResult::Success);
    tom->requests.SendCasinoSlotEnterConfirmReq(2);
    EXPECT_EQ(Ask(*tom).enterParam.seatId, 1); // another free seat, as Mira has taken the requested one
    tom->requests.SendCasinoSlotEnterReq();
    EXPECT_EQ(Ask(*tom).Result, SlotResult::Success);
    mira->requests.SendCasinoSlotExitReq();
    EXPECT_EQ(Ask(*mira).Operation, CasinoSlotOperationCode::Exit);
    tom->requests.SendCasinoSlotExitReq();
    EXPECT_EQ(Ask(*tom).Result, SlotResult::Success);
    EXPECT_EQ(Sit(*tom, 2), SlotResult::Success);
    tom.reset(); // Tom loses the connection
    // The server may notice the lost connection a little later, so Mira tries until she gets a
    // seat.
    EXPECT_TRUE(NetworkPlayer::WaitFor([] {}, [&] { return Sit(*mira, 2) == SlotResult::Success; }));
}

TEST_F(SlotServices, SeatIsOfferedToOnePlayerOnly) {
    // Sends only the first of the two requests. The offer alone must reserve the seat, or both
    // players would be offered seat 3.
    const auto ask = [this](FieldPlayer& player) {
        player.requests.SendCasinoSlotEnterConfirmReq(3);
        return Ask(player).enterParam.seatId;
    };
    EXPECT_EQ(ask(*mira), 3);
    EXPECT_NE(ask(*tom), 3);
    for (FieldPlayer* const player : {&*mira, &*tom}) {
        player->requests.SendCasinoSlotEnterReq();
        EXPECT_EQ(Ask(*player).Result, SlotResult::Success);
    }
}

TEST_F(SlotServices, TakeAndPayMedalsOnce) {
    SetMedals("mira", 1000);
    ASSERT_EQ(Sit(*mira, 1), SlotResult::Success);
    std::int32_t medals = 1000;
    for (int game = 0; game < 40; ++game) {
        const CasinoSlotEvent start = Start(*mira);
        ASSERT_EQ(start.Result, SlotResult::Success);
        // Read between start and stop, this must already be the final amount, so that a player who
        // leaves now loses nothing.
        const std::int32_t kept = GetMedals("mira"); // the server has already paid the win
        // The event mustn't give the win away: it shows only the cost, or no change when a replay
        // made the game free.
        EXPECT_TRUE(start.TotalMedal == medals || start.TotalMedal == medals - server::slotCost);
        EXPECT_EQ(Start(*mira).Result, SlotResult::InvalidState); // the reels haven't stopped yet
        // Neither too few positions nor one beyond the reel ends the game; the valid stop below
        // still works.
        EXPECT_EQ(Stop(*mira, {1, 2}).Result, SlotResult::InvalidWheelIndex);
        EXPECT_EQ(Stop(*mira, {1, 2, 20}).Result, SlotResult::InvalidWheelIndex);
        // Now the client learns the total with the win, which is the starting amount of the next
        // game.
        medals = Stop(*mira).TotalMedal;
        EXPECT_EQ(medals, kept);
        EXPECT_EQ(Stop(*mira).Result, SlotResult::InvalidState);
        EXPECT_EQ(GetMedals("mira"), kept);
    }
    // Leaves a game unfinished. Logging in again neither pays it a second time nor takes the win
    // back, and there are no reels left to stop.
    Start(*mira);
    const std::int32_t kept = GetMedals("mira");
    Enter(mira, "mira"); // Mira logs in again during a game
    EXPECT_EQ(GetMedals("mira"), kept);
    EXPECT_EQ(Stop(*mira).Result, SlotResult::InvalidState);
}

TEST_F(SlotServices, RejectPlayersWithoutMedals) {
    // One medal short; the refused game must not take the others.
    SetMedals("mira", server::slotCost - 1);
    ASSERT_EQ(Sit(*mira, 1), SlotResult::Success);
    EXPECT_EQ(Start(*mira).Result, SlotResult::NotHaveCost);
    EXPECT_EQ(GetMedals("mira"), server::slotCost - 1);
}

TEST_F(SlotServices, EndGamesAtClosingTime) {
    SetMedals("mira", 1000);
    ASSERT_EQ(Sit(*mira, 1), SlotResult::Success);
    Start(*mira);
    // Closes the casino while the reels are spinning. The server has to find the new hours in the
    // database by itself.
    SetHours(0, 24);
    std::vector<CasinoSlotEvent> notices;
    // The notice answers no request, so it is awaited instead of being read with Ask.
    EXPECT_TRUE(
        NetworkPlayer::WaitFor([&] { notices = mira->Receive<CasinoSlotEvent>(); }, [&] { return !notices.empty(); }));
    EXPECT_EQ(notices.at(0).Operation, CasinoSlotOperationCode::OutsideBusinessHoursInfo);
    EXPECT_EQ(Stop(*mira).Result, SlotResult::InvalidState);
    EXPECT_EQ(Sit(*mira, 1), SlotResult::OutsideBusinessHours);
}

TEST_F(SlotServices, BonusIsKeptForPlayersWhoLeave) {
    SetMedals("mira", 1000);
    const std::int32_t id = *OpenStore().FindCharacter("mira");
    // The state of a player who left during a bonus with three games to go. It is stored before
    // Mira sits down.
    server::SlotPlay play;
    play.mode = ToByte(Mode::Bonus);
    play.won = ToByte(Mode::BonusWait);
    play.bonusGames = 3;
    OpenStore().Put(server::slotPlayShelf, id, 0, play);
    ASSERT_EQ(Sit(*mira, 1), SlotResult::Success);
    EXPECT_EQ(Start(*mira).slotParam.mode, ToByte(Mode::BonusWait)); // the bonus resumes once its symbols are in line
    // The game that waits for the symbols isn't one of the bonus games, so all three remain.
    EXPECT_EQ(OpenStore().Get(server::slotPlayShelf, id).bonusGames, 3);
}

} // namespace
} // namespace game
