/*
 * Plays roulette over network connections to a running server, and checks the events that it sends
 * and the medals that it stores. A seat is one connected player at a table: it enters, places
 * bets, asks for the draw and the reward, and sends Retry to join the next round. The tests set
 * the server's clock themselves, as betting ends by the clock and not by a request. They read and
 * change the medals directly in the database, beside the running server.
 */
#include "data/rules/casino/RouletteUtility.h"
#include "net/GameServerFixture.h"
#include "net/message/activity/CasinoMessages.h"
#include "net/message/item/InventoryMessages.h"
#include "server/game/Inventory.h"

#include <atomic>

namespace game {
namespace {

using RouletteCode = CasinoRouletteOperationCode;
using RouletteResult = CasinoRouletteResult;

constexpr std::int32_t firstMedals = 1000;

class RouletteTables : public testing::Test {
protected:
    struct Seat {
        Seat(const RunningServer& server, const std::string& name) : player(server, name) {
            player.requests.SendEnterField(121);
            player.Finish();
        }
        CasinoRouletteEvent Ask(RouletteCode operation) {
            Send(operation);
            return Receive(operation);
        }
        // Bet isn't among these, as it needs more than the room and has its own method; an
        // operation that isn't listed is sent as Exit. Enter goes without a room, since the server
        // picks the table.
        void Send(RouletteCode operation) {
            NetworkCommandBuffer& requests = player.requests;
            if (operation == RouletteCode::Enter)
                requests.SendCasinoRouletteEnterReq();
            else if (operation == RouletteCode::BetErasure)
                requests.SendCasinoRouletteBetErasureReq(room);
            else if (operation == RouletteCode::RouletteStart)
                requests.SendCasinoRouletteRouletteStartReq(room);
            else if (operation == RouletteCode::Reward)
                requests.SendCasinoRouletteRewardReq(room);
            else if (operation == RouletteCode::Retry)
                requests.SendCasinoRouletteRetryReq(room);
            else
                requests.SendCasinoRouletteExitReq(room);
        }
        CasinoRouletteEvent Bet(BettingRule rule, std::int32_t index, std::int32_t medals) {
            CasinoRouletteBetPointParameter bet;
            bet.rule = rule;
            bet.index = static_cast<std::uint8_t>(index);
            bet.betMedal = medals;
            player.requests.SendCasinoRouletteBetReq(bet, room);
            return Receive(RouletteCode::Bet);
        }
        std::vector<CasinoRouletteEvent> ReceiveAll() { return player.Receive<CasinoRouletteEvent>(); }
        // Takes all waiting events, so those of other kinds are lost to later calls. A test that
        // needs the order or several kinds uses ReceiveAll instead.
        CasinoRouletteEvent Receive(RouletteCode operation) { // returns the last event of this kind
            CasinoRouletteEvent found;
            for (const CasinoRouletteEvent& event : ReceiveAll())
                if (event.Operation == operation)
                    found = event;
            EXPECT_EQ(found.Operation, operation);
            return found;
        }
        void Enter() { room = Ask(RouletteCode::Enter).RoomInfo.roomId; }

        FieldPlayer player;
        std::int32_t room = 0;
    };

    RouletteTables() { Start(); }
    // Apart from the constructor, so that a test can start a second server on the same folder,
    // with the stored characters of the first.
    void Start() {
        server::GameServerOptions options;
        options.clock = [this] { return time.load(); };
        server.emplace(folder, options);
    }
    std::int32_t GetId(const char* name) const { return *server::Store(folder / "characters.db").FindCharacter(name); }
    std::int32_t GetMedals(const char* name) const {
        return server::Store(folder / "characters.db").Get(server::walletShelf, GetId(name)).casinoMedal;
    }
    void SetMedals(const char* name, std::int32_t medals) const {
        server::Store store(folder / "characters.db");
        TradePacketParameter wallet = store.Get(server::walletShelf, GetId(name));
        wallet.casinoMedal = medals;
        store.Put(server::walletShelf, GetId(name), 0, wallet);
    }
    // The order matters: GetId needs a stored character, so the seat connects before the wallet is
    // changed. The medals are set before the player enters a table.
    void Sit(std::optional<Seat>& seat, const char* name) {
        seat.emplace(*server, name);
        SetMedals(name, firstMedals);
        seat->Enter();
    }
    void Pass(double seconds, Seat& seat) { // advances the time, and waits until the server has handled it
        time = time + seconds;
        seat.player.Finish();
        seat.player.Finish();
    }

    // Members are destroyed in reverse: the seats disconnect, then the server stops, and the
    // folder goes last, when the server no longer uses it. The clock function reads time, so time
    // has to outlive the server as well.
    TempFolder folder;
    std::atomic<double> time = 1000;
    std::optional<RunningServer> server;
    std::optional<Seat> mira, tom;
};

TEST_F(RouletteTables, PaysEachKindOfBet) {
    Sit(mira, "mira");
    std::vector<CasinoRouletteBetPointParameter> bets;
    for (std::int32_t rule = 1; rule <= 18; ++rule)
        for (std::int32_t i = 0; i <= RouletteUtility::GetMaxIndexByBettingRule(BettingRule(rule)); ++i) {
            const CasinoRouletteEvent event = mira->Bet(BettingRule(rule), i, 1 + rule % 2);
            ASSERT_EQ(event.Result, RouletteResult::Success);
            bets.push_back(event.PlayerData->at(0).betPoint.at(0));
        }
    EXPECT_EQ(GetMedals("mira"), firstMedals); // the stakes aren't taken before the draw
    EXPECT_EQ(mira->Ask(RouletteCode::RouletteStart).Result, RouletteResult::Failure);
    Pass(31, *mira);
    const CasinoRouletteEvent draw = mira->Ask(RouletteCode::RouletteStart);
    ASSERT_EQ(draw.Result, RouletteResult::Success);
    std::int32_t medals = firstMedals;
    for (const CasinoRouletteBetPointParameter& bet : bets) {
        // The rate includes the stake: 10 medals on a single number pay 360, which is a gain of
        // 350.
        medals -= bet.betMedal;
        if (RouletteUtility::GetIsHit(bet, draw.RoomInfo.rouletteResultNumber))
            medals += bet.betMedal * RouletteUtility::GetRateByBettingRule(bet.rule);
    }
    EXPECT_EQ(GetMedals("mira"), medals);
    EXPECT_EQ(mira->Ask(RouletteCode::Reward).PlayerData->at(0).totalMedal, medals);
    EXPECT_EQ(mira->player.Receive<InventoryUpdateEvent>().back().tradeType, TradeType::CasinoRoulette);
}

TEST_F(RouletteTables, AcceptOnlyAffordableBets) {
    Sit(mira, "mira");
    EXPECT_EQ(mira->Bet(BettingRule::Red, 0, 600).PlayerData->at(0).totalMedal, 400); // the remaining medals
    // 600 of 1000 medals are staked, so 400 are left and 401 are too many, although the wallet
    // itself still holds 1000.
    EXPECT_EQ(mira->Bet(BettingRule::Single, 7, 401).Result, RouletteResult::NotHaveBetAmount);
    EXPECT_EQ(mira->Bet(BettingRule::Single, 7, -5).Result, RouletteResult::Failure);
    EXPECT_EQ(mira->Bet(BettingRule::Single, 37, 1).Result, RouletteResult::Failure);
    EXPECT_EQ(mira->Bet(BettingRule(77), 0, 1).Result, RouletteResult::Failure);
    EXPECT_EQ(mira->Ask(RouletteCode::BetErasure).PlayerData->at(0).totalMedal, firstMedals);
    // Enough that the balance can't be the reason for a refusal: a bet of 5000 passes, and one
    // more medal goes over the limit.
    SetMedals("mira", 2'000'000'000);
    EXPECT_EQ(mira->Bet(BettingRule::Red, 0, 5000).Result, RouletteResult::Success);
    EXPECT_EQ(mira->Bet(BettingRule::Red, 0, 1).Result, RouletteResult::BetAmountOver);
    SetMedals("mira", 4999); // less than the stake of 5000, so the bet becomes void
    Pass(31, *mira);
    EXPECT_EQ(GetMedals("mira"), 4999);
    EXPECT_EQ(mira->Bet(BettingRule::Red, 0, 1).Result, RouletteResult::Failure); // too late for a bet
    const std::int32_t room = std::exchange(mira->room, mira->room + 1);
    EXPECT_EQ(mira->Ask(RouletteCode::RouletteStart).Result, RouletteResult::Failure); // another player's table
    mira->room = room;
    EXPECT_EQ(mira->Ask(RouletteCode::RouletteStart).Result, RouletteResult::Success);
}

TEST_F(RouletteTables, WaitForSlowPlayersUntilATimeout) {
    Sit(mira, "mira");
    Sit(tom, "tom");
    EXPECT_EQ(tom->room, mira->room);
    EXPECT_EQ(mira->Receive(RouletteCode::OtherEnter).PlayerData->at(0).characterName, "tom");
    mira->Bet(BettingRule::Red, 0, 5);
    EXPECT_EQ(tom->Receive(RouletteCode::Bet).PlayerData->at(0).betPoint.at(0).betMedal, 5);
    Pass(31, *mira);

    // The next round waits for players who aren't ready, until a timeout. Here, Mira is ready, but Tom's client still
    // shows the last number.
    mira->Send(RouletteCode::Retry);
    // Tom has asked for the draw but not for the next round, so he holds it up. Mira hears nothing
    // after 5 seconds; after 50 the server goes on without him.
    const std::uint8_t number = tom->Ask(RouletteCode::RouletteStart).RoomInfo.rouletteResultNumber;
    Pass(5, *mira);
    EXPECT_TRUE(mira->ReceiveAll().empty());
    Pass(45, *mira); // past the timeout
    EXPECT_EQ(mira->Receive(RouletteCode::Retry).RoomInfo.roomState, CasinoRouletteRoomState::Bet);
    mira->Bet(BettingRule::Black, 0, 7);
    const std::vector<CasinoRouletteEvent> news = tom->ReceiveAll();
    EXPECT_TRUE(news.empty()); // not notified of new bets, as Tom's client still shows the last round
    // Until he sends Retry, Tom stays in the old round: he gets its number again, and his bet is
    // refused.
    EXPECT_EQ(tom->Ask(RouletteCode::RouletteStart).RoomInfo.rouletteResultNumber, number);
    EXPECT_EQ(tom->Bet(BettingRule::Odd, 0, 1).Result, RouletteResult::Failure);
    tom->Send(RouletteCode::Retry);
    // Two events bring him up to date, in this order: the new round, then the 7 medals that Mira
    // has already staked in it.
    const std::vector<CasinoRouletteEvent> round = tom->ReceiveAll();
    ASSERT_EQ(round.size(), 2u);
    EXPECT_EQ(round[0].Operation, RouletteCode::Retry);
    EXPECT_EQ(round[1].PlayerData->at(0).betPoint.at(0).betMedal, 7);
    EXPECT_EQ(tom->Bet(BettingRule::Odd, 0, 1).Result, RouletteResult::Success);
}

TEST_F(RouletteTables, RefundBetsOfLeavingPlayers) {
    Sit(mira, "mira");
    Sit(tom, "tom");
    for (const bool isLost : {false, true}) {
        tom->Bet(BettingRule::Single, 0, 900);
        if (isLost)
            tom.reset(); // disconnects without leaving
        else
            EXPECT_EQ(tom->Ask(RouletteCode::Exit).PlayerData->at(0).characterId, GetId("tom"));
        // Tom leaves by request in the first round and by a lost connection in the second. The
        // server may notice the latter late, so this repeats until the last event that Mira got is
        // an Exit.
        EXPECT_TRUE(NetworkPlayer::WaitFor([&] { mira->player.Finish(); },
                                           [&] {
                                               const auto events = mira->ReceiveAll();
                                               return !events.empty() && events.back().Operation == RouletteCode::Exit;
                                           }));
        EXPECT_EQ(GetMedals("tom"), firstMedals);
        if (!isLost)
            tom->Enter();
    }

    // Wins are paid even if the player hasn't seen the draw.
    for (std::int32_t dozen = 7; dozen <= 9; ++dozen)
        mira->Bet(BettingRule(dozen), 0, 100);
    // The three dozens cover 1 to 36 and this bet covers 0, so one bet wins whatever is drawn. For
    // 1 to 36 a dozen pays 300 of the 310 staked, which leaves 990; 0 pays 360, which leaves 1050.
    mira->Bet(BettingRule::Single, 0, 10);
    time = time + 31;
    EXPECT_TRUE(
        NetworkPlayer::WaitFor([&] { mira->player.Finish(); }, [&] { return GetMedals("mira") != firstMedals; }));
    const std::int32_t medals = GetMedals("mira");
    EXPECT_TRUE(medals == firstMedals - 10 || medals == firstMedals - 310 + 360) << medals;
    // The restarted server has to find the draw settled, and not pay it again. The old bets are
    // gone too, or the whole balance couldn't be staked.
    mira.reset();
    server.reset();
    Start();
    mira.emplace(*server, "mira");
    EXPECT_EQ(GetMedals("mira"), medals);
    mira->Enter();
    EXPECT_EQ(mira->Bet(BettingRule::Red, 0, medals).Result, RouletteResult::Success);
}

TEST_F(RouletteTables, SeatAtMostFourPlayers) {
    std::vector<std::unique_ptr<Seat>> seats;
    for (const char* name : {"mira", "tom", "ada", "ben", "cleo"}) {
        seats.push_back(std::make_unique<Seat>(*server, name));
        const CasinoRouletteEvent event = seats.back()->Ask(RouletteCode::Enter);
        // A table fills up before a new one opens: the sizes are 1, 2, 3, 4 and, for the fifth
        // player, 1 again, as (5 - 1) % 4 + 1 = 1.
        EXPECT_EQ(event.PlayerData->size(), (seats.size() - 1) % 4 + 1);
        seats.back()->room = event.RoomInfo.roomId;
    }
    EXPECT_NE(seats[4]->room, seats[3]->room);
}

} // namespace
} // namespace game
