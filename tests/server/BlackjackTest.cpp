/*
 * Tests blackjack at two levels. The first test gives fixed hands straight to the scoring code;
 * the others play through a running server, sending requests as a client and reading the replies.
 * They set up and check games by opening the character database beside that server, so the stored
 * wallet and shoe are the state both sides share. A game runs from the deal through the player's
 * turn and the dealer's turn to the judgment. The stake leaves the wallet at the deal, and a win
 * brings it back together with the winnings.
 */
#include "net/GameServerFixture.h"
#include "net/message/item/InventoryMessages.h"
#include "server/game/Blackjack.h"
#include "server/game/Inventory.h"

#include <algorithm>
#include <limits>

namespace game {
namespace {

using Blackjack = CasinoBlackjackEvent;
using Verdict = CasinoBlackjackResult;
using Side = CasinoBlackjackActionType;

// Suits play no part in these tests, so every card is a heart and a hand may hold the same card
// twice.
std::vector<CasinoCardParameter> MakeHand(const std::vector<std::int32_t>& numbers) {
    std::vector<CasinoCardParameter> hand;
    for (const std::int32_t number : numbers) {
        hand.emplace_back().number = number;
        hand.back().suit = CasinoCardSuit::Heart;
    }
    return hand;
}

TEST(BlackjackOutcome, FollowsTheRules) {
    constexpr std::int32_t ace = 1, queen = 12, king = 13;
    const struct {
        std::vector<std::int32_t> player, dealer;
        Verdict result;
        std::int32_t won;
    } games[] = {
        {{10, 9}, {10, 8}, Verdict::PlayerWin, 11},
        {{10, 8}, {10, 9}, Verdict::DealerWin, 0},
        {{10, 7}, {ace, 6}, Verdict::Draw, 0},
        {{10, 2}, {10, 6, king}, Verdict::PlayerWin, 11},        // the dealer is bust
        {{10, 6, king}, {10, 6, king}, Verdict::DealerWin, 0},   // the player is bust first
        {{ace, ace, 9}, {queen, king}, Verdict::PlayerWin, 11},  // two aces and a 9 count 21
        {{ace, queen, king}, {ace, king, 10}, Verdict::Draw, 0}, // both hands count 21
        {{ace, king}, {10, 7}, Verdict::PlayerWin, 17},          // a natural pays 3 to 2
        {{ace, king}, {7, 7, 7}, Verdict::PlayerWin, 17},        // a natural beats any other 21
        {{7, 7, 7}, {ace, king}, Verdict::DealerWin, 0},
        {{ace, king}, {ace, queen}, Verdict::Draw, 0},
    };
    for (const auto& game : games) {
        // The stake of 11 is odd to pin down the rounding: 3 to 2 on 11 is 16.5, and 17 is
        // expected. The amount won excludes the stake, so a draw and a loss both give 0.
        const server::BlackjackOutcome outcome(MakeHand(game.player), MakeHand(game.dealer), 11);
        EXPECT_EQ(outcome.result, game.result) << testing::PrintToString(game.player);
        EXPECT_EQ(outcome.won, game.won) << testing::PrintToString(game.player);
    }
}

class BlackjackTables : public testing::Test {
protected:
    BlackjackTables() {
        // The character must exist before the medals are set, because GetId dereferences the
        // lookup result without a check.
        Start();
        SetMedals(100);
    }

    void Start() {
        // The folder outlives the server, so calling this again restarts on the same stored
        // characters and games.
        server.emplace(folder);
        player.emplace(*server, "mira").requests.SendEnterField(121);
        player->Finish();
        // Drops what arrived while entering, so that the tests see only the messages of their own
        // requests.
        player->heard.clear();
    }
    server::Store OpenStore() const { return server::Store(folder / "characters.db"); }
    std::int32_t GetId() const { return *OpenStore().FindCharacter("mira"); }
    void SetMedals(std::int32_t medals) {
        server::Store store = OpenStore();
        TradePacketParameter wallet = store.Get(server::walletShelf, GetId());
        wallet.casinoMedal = medals;
        store.Put(server::walletShelf, GetId(), 0, wallet);
    }
    std::int32_t GetMedals() const { return OpenStore().Get(server::walletShelf, GetId()).casinoMedal; }
    // Stacks the next cards: two for the player, two for the dealer, and then those to be drawn.
    void StackShoe(std::vector<std::int32_t> numbers) {
        // Twos fill the shoe up to 40 cards, so draws beyond the listed ones have a known value.
        numbers.resize(40, 2);
        // Cards are dealt from the back of the shoe, so the first listed number has to end up
        // last.
        std::ranges::reverse(numbers);
        server::Store store = OpenStore();
        server::BlackjackTable table = store.Get(server::blackjackShelf, GetId());
        table.shoe = MakeHand(numbers);
        store.Put(server::blackjackShelf, GetId(), 0, table);
    }
    Blackjack Receive() { return player->Receive<Blackjack>().at(0); }
    Blackjack Play(std::int32_t stake) {
        player->requests.SendCasinoBlackjackPlayReq(stake);
        return Receive();
    }
    Blackjack Hit(Side side) {
        player->requests.SendCasinoBlackjackHitReq(side);
        return Receive();
    }
    Blackjack Stand(Side side) {
        player->requests.SendCasinoBlackjackStandReq(side);
        return Receive();
    }
    Blackjack Judge() {
        player->requests.SendCasinoBlackjackPlayJudgmentReq();
        return Receive();
    }

    // Members are destroyed in reverse order: the client goes first, then the server, and the
    // folder last, once nothing uses its database.
    TempFolder folder;
    std::optional<RunningServer> server;
    std::optional<FieldPlayer> player;
};

TEST_F(BlackjackTables, PlayAGameAndPay) {
    StackShoe({10, 6, 10, 5, 3, 10});
    const Blackjack dealt = Play(30);
    EXPECT_EQ(dealt.Result, Verdict::Success);
    ASSERT_EQ(dealt.PlayerCardList.size(), 2u);
    EXPECT_EQ(dealt.PlayerCardList[1].number, 6);
    EXPECT_EQ(dealt.DealerCardList.at(1).number, 5);
    EXPECT_EQ(GetMedals(), 70);

    EXPECT_EQ(Hit(Side::Dealer).Result, Verdict::Failure); // it's the player's turn
    // A hit replies with the drawn card alone, so index 0 is the new 3 and not the 10 dealt first.
    // The player now has 19.
    EXPECT_EQ(Hit(Side::Player).PlayerCardList.at(0).number, 3);
    EXPECT_EQ(Stand(Side::Player).Result, Verdict::Success);
    EXPECT_EQ(Hit(Side::Player).Result, Verdict::Failure);
    EXPECT_EQ(Stand(Side::Dealer).Result, Verdict::Failure); // the dealer can't stand with 15
    // The dealer goes from 15 to 25 and is bust.
    EXPECT_EQ(Hit(Side::Dealer).DealerCardList.at(0).number, 10);
    const Blackjack judged = Judge();
    EXPECT_EQ(judged.Result, Verdict::PlayerWin);
    // The reply reports the profit of 30, while the wallet receives 60: 70 + 60 = 130.
    EXPECT_EQ(judged.GetMedal, 30);
    EXPECT_EQ(GetMedals(), 130);
    std::int32_t told = 0;
    // The inventory events must add up to the net change: 30 lost at the deal and 60 gained at the
    // judgment.
    for (const InventoryUpdateEvent& event : player->Receive<InventoryUpdateEvent>())
        told += event.inventoryGet.casinoMedal - event.inventoryLose.casinoMedal;
    EXPECT_EQ(told, 30);
    EXPECT_EQ(Judge().Result, Verdict::Failure); // each game is judged only once
    EXPECT_EQ(GetMedals(), 130);
}

TEST_F(BlackjackTables, RejectInvalidStakes) {
    EXPECT_EQ(Play(0).Result, Verdict::Failure);
    EXPECT_EQ(Play(-5).Result, Verdict::Failure);
    EXPECT_EQ(Play(101).Result, Verdict::NotHaveCost);
    // The player can't afford 5001 either, so this result shows that the stake limit is checked
    // before the wallet.
    EXPECT_EQ(Play(5001).Result, Verdict::CostOver);
    EXPECT_EQ(GetMedals(), 100);
    SetMedals(std::numeric_limits<std::int32_t>::max() - 10); // the payout would exceed the maximum
    StackShoe({1, 10, 10, 7});
    Play(100);
    Stand(Side::Player);
    // The dealer already has 17, so the game can be judged without a dealer's turn.
    const Blackjack judged = Judge();
    EXPECT_EQ(judged.Result, Verdict::HaveMedalLimitOver);
    // The natural would return 250 to a wallet that is 110 below the maximum. The wallet is filled
    // up instead, and the reported gain is measured from before the stake: 110 - 100 = 10.
    EXPECT_EQ(judged.GetMedal, 10);
    EXPECT_EQ(GetMedals(), std::numeric_limits<std::int32_t>::max());
}

// The dealer finishes the abandoned game, and pays.
TEST_F(BlackjackTables, FinishAbandonedGames) {
    // The player has 20 and the dealer 16, so the dealer must draw the 8 and is bust with 24. A
    // finished game therefore gives 60 + 80 = 140, while a dropped one would leave 60.
    const auto begin = [&] {
        SetMedals(100);
        StackShoe({10, 10, 10, 6, 8});
        Play(40);
        EXPECT_EQ(GetMedals(), 60);
    };
    begin();
    player->requests.SendCasinoBlackjackExitReq();
    EXPECT_EQ(Receive().Operation, CasinoBlackjackOperationCode::Exit);
    EXPECT_EQ(GetMedals(), 140);

    begin(); // the connection is lost during this game
    player.reset();
    // The server notices the lost connection in its own time, so the wallet is polled.
    EXPECT_TRUE(NetworkPlayer::WaitFor([] {}, [&] { return GetMedals() == 140; }));
    player.emplace(*server, "mira").requests.SendEnterField(121);
    player->Finish();
    // Coming back must not pay the finished game a second time.
    EXPECT_EQ(GetMedals(), 140);

    begin(); // the server stops during this game
    // The server goes first, so the client is still connected when it stops.
    server.reset();
    player.reset();
    Start();
    EXPECT_EQ(GetMedals(), 140);

    begin(); // the player starts another game during this one
    // This replaces the 8 too, so the dealer finishes the first game with 16 + 2 = 18 and still
    // loses to 20.
    StackShoe({2, 2, 2, 2});
    Play(1);
    // The old game pays before the new stake is taken: 60 + 80 - 1 = 139.
    EXPECT_EQ(GetMedals(), 139);
}

} // namespace
} // namespace game
