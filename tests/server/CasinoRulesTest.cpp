/*
 * Plays slot machines, roulette and blackjack and follows the players' medals. The tests send a
 * request for an operation, then compare the answer, the wallet kept by the server and the changes
 * that the player was told of. Where chance would blur the result, they write the state of a game
 * to its shelf, try all possible draws, or place bets whose payment can be reckoned for whatever
 * number comes. Time is moved by hand, since seats, rounds and opening hours depend on it.
 */
#include "data/master/casino/MasterCasinoSlotData.h"
#include "data/rules/casino/BlackjackHandSum.h"
#include "data/rules/casino/RouletteUtility.h"
#include "net/message/activity/CasinoMessages.h"
#include "net/message/item/InventoryMessages.h"
#include "server/ServiceFixture.h"
#include "server/game/Blackjack.h"
#include "server/game/Slots.h"

#include <map>
#include <set>
#include <string>

namespace game {
namespace {

class CasinoRules : public ServiceFixture {
protected:
    using SlotCode = CasinoSlotOperationCode;
    using TableCode = CasinoRouletteOperationCode;
    using Mode = SlotUtility::Mode;
    using Pattern = SlotUtility::PatternType;

    CasinoRules() {
        world.tables.masterCasinoSlotData->records.emplace_back().id = 1;
        CasinoSlotWheelData& wheel = world.tables.masterCasinoSlotWheelData->records.emplace_back();
        wheel.id = 1;
        wheel.patternNum = 20;
        // Equal hours leave no closed time, so tests that don't deal with the hours can play.
        SetHours(0, 0);
        mira = &Enter("mira");
        tom = &Enter("tom");
    }
    server::Player& Enter(const std::string& name) {
        server::Player& player = LogIn(name);
        SetMedals(player, 1000);
        return player;
    }
    static void SetMedals(const server::Player& player, std::int32_t medals) {
        ChangeWallet(player, [=](TradePacketParameter& wallet) { wallet.casinoMedal = medals; });
    }
    static std::int32_t GetMedals(const server::Player& player) { return player.Get(server::walletShelf).casinoMedal; }
    // Losses count as negative, so a loss of 5 and a win of 30 give 25. Calling this without using
    // the result clears what was told before, so that the next call measures a single step.
    std::int32_t GetToldGain(const server::Player& player) { // since the last call
        std::int32_t gain = 0;
        for (const InventoryUpdateEvent& event : Receive<InventoryUpdateEvent>(player))
            gain += event.inventoryGet.casinoMedal - event.inventoryLose.casinoMedal;
        return gain;
    }

    // Slot machines

    void SetHours(std::int32_t closes, std::int32_t opens) {
        server::CasinoHours hours;
        hours.closes = closes;
        hours.opens = opens;
        world.store.Put(server::casinoHoursShelf, 0, 0, hours);
    }
    CasinoSlotEvent Play(server::Player& player, SlotCode operation, std::uint8_t seat = 0) {
        CasinoSlotReq request;
        request.Operation = operation;
        request.enterParam.emplace().seatId = seat;
        request.conditionParam.emplace().wheelIndex = {1, 2, 3};
        return Ask<CasinoSlotEvent>(player, request);
    }
    // Sitting down takes two requests: the first has a seat offered, the second takes it. A
    // refusal of the first is returned at once, and the second isn't sent.
    CasinoSlotResult Sit(server::Player& player, std::uint8_t seat) {
        const CasinoSlotResult result = Play(player, SlotCode::EnterConfirm, seat).Result;
        return result == CasinoSlotResult::Success ? Play(player, SlotCode::Enter).Result : result;
    }

    // Roulette

    CasinoRouletteEvent Ask(server::Player& player, TableCode operation, BettingRule rule = {}, std::int32_t index = 0,
                            std::int32_t medals = 0) {
        CasinoRouletteReq request;
        request.Operation = operation;
        request.RoomId = room;
        if (operation == TableCode::Bet) {
            request.betPoint.emplace().rule = rule;
            request.betPoint->index = static_cast<std::uint8_t>(index);
            request.betPoint->betMedal = medals;
        }
        // Calls the inherited template. The using declaration below keeps it visible to the tests
        // as well, which this overload would otherwise hide.
        return ServiceFixture::Ask<CasinoRouletteEvent>(player, request);
    }
    using ServiceFixture::Ask;

    server::Player *mira = nullptr, *tom = nullptr;
    // Taken from the answer to Enter, and sent with the roulette requests that follow.
    std::int32_t room = 0;
};

TEST_F(CasinoRules, SlotMachineTakesItsPriceAndPaysItsWins) {
    const std::map<Pattern, std::int32_t> wins{
        {Pattern::Replay, 0},          {Pattern::Bell, 30},          {Pattern::Cherry, 20},
        {Pattern::Mellon, 50},         {Pattern::CherryAndBar, 20},  {Pattern::CherryAndBonus, 20},
        {Pattern::MellonAndBonus, 50}, {Pattern::ReplayAndBonus, 0}, {Pattern::Blank, 0},
        {Pattern::BonusBell, 50},      {Pattern::SpBell, 80}};
    ASSERT_EQ(Sit(*mira, 1), CasinoSlotResult::Success);
    // The rows are a paid game, a free one, and the last two games of a bonus. After the row with
    // 1 game left, the mode is expected to be Normal again.
    const struct {
        Mode mode;
        std::int32_t bonusGames;
        bool isFree;
    } games[] = {{Mode::Normal, 0, false}, {Mode::Normal, 0, true}, {Mode::Bonus, 2, false}, {Mode::Bonus, 1, false}};
    for (const auto& [mode, bonusGames, isFree] : games) {
        server::SlotPlay play;
        play.mode = static_cast<std::uint8_t>(mode);
        play.bonusGames = bonusGames;
        play.isFree = isFree;
        mira->Put(server::slotPlayShelf, play);
        const std::int32_t medals = GetMedals(*mira), cost = isFree ? 0 : server::slotCost;
        GetToldGain(*mira);
        const CasinoSlotEvent start = Play(*mira, SlotCode::Start);
        const std::int32_t won = wins.at(static_cast<Pattern>(start.slotParam.type));
        // The win is in the wallet as soon as the game starts, but the player isn't told yet. With
        // 1000 medals and a Bell the wallet holds 1030 less the price, whereas the answer shows
        // 1000 less the price until Result.
        EXPECT_EQ(start.TotalMedal, medals - cost);
        EXPECT_EQ(GetToldGain(*mira), -cost);
        EXPECT_EQ(GetMedals(*mira), medals - cost + won) << static_cast<int>(start.slotParam.type);
        if (mode == Mode::Bonus) {
            EXPECT_GT(won, 0);
            EXPECT_EQ(mira->Get(server::slotPlayShelf).bonusGames, bonusGames - 1);
        }
        EXPECT_EQ(Play(*mira, SlotCode::Result).TotalMedal, medals - cost + won);
        EXPECT_EQ(GetToldGain(*mira), won);
    }
    EXPECT_EQ(mira->Get(server::slotPlayShelf).mode, static_cast<std::uint8_t>(Mode::Normal)) << "after the bonus";
    EXPECT_EQ(GetMedals(*tom), 1000);

    server::SlotPlay bonus; // each of its games wins
    bonus.mode = static_cast<std::uint8_t>(Mode::Bonus);
    bonus.bonusGames = 2;
    mira->Put(server::slotPlayShelf, bonus);
    GetToldGain(*mira);
    const std::int32_t medals = GetMedals(*mira);
    Play(*mira, SlotCode::Start);
    // Leaving before Result must not hide the win: the told sum has to equal the change of the
    // wallet, price included.
    Play(*mira, SlotCode::Exit); // while the reels are spinning
    EXPECT_EQ(GetToldGain(*mira), GetMedals(*mira) - medals);
    ASSERT_EQ(Sit(*mira, 1), CasinoSlotResult::Success);
    mira->Put(server::slotPlayShelf, {});
    // The price comes off first: what remains is 99,999,999 here, which is refused, and 99,999,998
    // in the second case, which is allowed.
    SetMedals(*mira, 99'999'999 + server::slotCost);
    EXPECT_EQ(Play(*mira, SlotCode::Start).Result, CasinoSlotResult::HaveMedalLimitOver);
    SetMedals(*mira, 99'999'998 + server::slotCost);
    EXPECT_EQ(Play(*mira, SlotCode::Start).Result, CasinoSlotResult::Success);
}

TEST_F(CasinoRules, BigBonusHasTwiceAsManyGames) {
    std::map<Mode, std::set<std::int32_t>> games;
    // Goes through the complete range of chances with a fresh play each time, so the result holds
    // for all outcomes of such a game and not for a sample.
    for (std::int32_t chance = 0; chance < server::slotChances; ++chance) {
        server::SlotPlay play;
        const Pattern type = server::PlaySlot(play, chance).type;
        EXPECT_EQ(play.isFree, type == Pattern::Replay || type == Pattern::ReplayAndBonus) << chance;
        EXPECT_EQ(play.won, play.mode) << chance; // an interrupted bonus begins with this mode again
        // The set would show if a mode came with different numbers of games. One number each is
        // expected: 8 for BonusWait, twice the 4 of RegularWait.
        games[static_cast<Mode>(play.mode)].insert(play.bonusGames);
    }
    EXPECT_EQ(games, (std::map<Mode, std::set<std::int32_t>>{
                         {Mode::Normal, {0}}, {Mode::BonusWait, {8}}, {Mode::RegularWait, {4}}}));
}

TEST_F(CasinoRules, SlotMachinesAreClosedBetweenTheirHours) {
    SetHours(5, 9);
    ASSERT_EQ(Sit(*mira, 1), CasinoSlotResult::Success); // at noon
    ASSERT_EQ(Sit(*tom, 2), CasinoSlotResult::Success);
    Update();
    EXPECT_TRUE(Receive<CasinoSlotEvent>(*mira).empty());
    const DateTime midnight = now.GetDate();
    // 29 hours after midnight is 5 o'clock on the next day, the hour of closing. Both players
    // still sit at their machines and have to be told once.
    now.ticks = midnight.ticks + 29 * DateTime::TicksPerHour;
    Update();
    for (server::Player* const player : {mira, tom}) {
        const auto news = Receive<CasinoSlotEvent>(*player);
        ASSERT_EQ(news.size(), 1u);
        EXPECT_EQ(news[0].Operation, SlotCode::OutsideBusinessHoursInfo);
    }
    seconds = 0;
    // The hours lie on both sides of each limit: 4 is open and 5 closed, 8 closed and 9 open. 23
    // and 0 show that the open time runs past midnight.
    for (const auto& [hour, isOpen] : {std::pair{0, true}, {4, true}, {5, false}, {8, false}, {9, true}, {23, true}}) {
        now.ticks = midnight.ticks + hour * DateTime::TicksPerHour;
        EXPECT_EQ(Sit(*mira, 1) == CasinoSlotResult::Success, isOpen) << hour;
        Play(*mira, SlotCode::Exit);
    }
}

TEST_F(CasinoRules, OfferedSeatIsFreeAgainAfterAWhile) {
    const auto ask = [this](server::Player& player) {
        return Play(player, SlotCode::EnterConfirm, 3).enterParam.seatId;
    };
    EXPECT_EQ(ask(*mira), 3);
    seconds += 29;
    EXPECT_NE(ask(*tom), 3);
    // 31 seconds after the offer to Mira the seat is free for Tom; at 29 it wasn't. Entering turns
    // his offer into a seat that 1000 more seconds don't free.
    seconds += 2;
    EXPECT_EQ(ask(*tom), 3);
    EXPECT_EQ(Play(*tom, SlotCode::Enter).Result, CasinoSlotResult::Success);
    seconds += 1000;
    EXPECT_NE(ask(*mira), 3) << "taken, not only offered";
}

TEST_F(CasinoRules, RoulettePaysAllPlayersForTheirOwnBets) {
    server::Player& ada = Enter("ada");
    for (server::Player* const player : {mira, tom, &ada})
        room = Ask(*player, TableCode::Enter).RoomInfo.roomId;
    // Every number wins on one of Mira's thirds, and on one of Tom's numbers.
    for (const BettingRule dozen : {BettingRule::DozenFirst, BettingRule::DozenSecond, BettingRule::DozenThird})
        for (int i = 0; i < 2; ++i) // adds to the same bet
            Ask(*mira, TableCode::Bet, dozen, 0, 10);
    // Two bets of 10 on each of three thirds are 60, and these 20 on number 0 make 80.
    const CasinoRouletteEvent last = Ask(*mira, TableCode::Bet, BettingRule::Single, 0, 20);
    EXPECT_EQ(last.PlayerData.value().at(0).totalMedal, 1000 - 80) << "what is left for other bets";
    // 37 numbers with 2 medals each cost 74, and the one that wins pays 72, so Tom ends with 998
    // whatever comes.
    for (std::int32_t number = 0; number < RouletteUtility::EUROPEAN_STYLE; ++number)
        Ask(*tom, TableCode::Bet, BettingRule::Single, number, 2);
    for (const BettingRule colour : {BettingRule::Red, BettingRule::Black})
        Ask(ada, TableCode::Bet, colour, 0, 100);
    const CasinoRouletteEvent erased = Ask(ada, TableCode::BetErasure); // takes all of them back
    EXPECT_EQ(erased.PlayerData.value().at(0).totalMedal, 1000);
    SetMedals(ada, 7); // she bets all of them
    Ask(ada, TableCode::Bet, BettingRule::Red, 0, 7);
    Update(31);
    const std::int32_t number = Ask(*mira, TableCode::RouletteStart).RoomInfo.rouletteResultNumber;
    // If 0 comes, the thirds lose and the 20 on it pay 720, which makes 1640. Otherwise one third
    // with its two bets pays 20 * 3 = 60, which leaves 980.
    EXPECT_EQ(GetMedals(*mira), 1000 - 80 + (number == 0 ? 20 * 36 : 20 * 3));
    EXPECT_EQ(GetMedals(*tom), 1000 - 37 * 2 + 2 * 36);
    CasinoRouletteBetPointParameter red;
    red.rule = BettingRule::Red;
    EXPECT_EQ(GetMedals(ada), (RouletteUtility::GetIsHit(red, number) ? 14 : 0));
    std::map<std::int32_t, std::int32_t> shown;
    const CasinoRouletteEvent paid = Ask(*tom, TableCode::Reward);
    for (const CasinoRoulettePlayerParameter& player : paid.PlayerData.value())
        shown[player.characterId] = player.totalMedal;
    for (const server::Player* const player : {mira, tom, &ada})
        EXPECT_EQ(shown[player->id], GetMedals(*player));
}

TEST_F(CasinoRules, RouletteRoundStartsOnceAllAreReady) {
    for (server::Player* const player : {mira, tom})
        room = Ask(*player, TableCode::Enter).RoomInfo.roomId;
    // The draw begins before Ada enters, so she joins the room in the middle of a round.
    Update(31);
    server::Player& ada = Enter("ada");
    EXPECT_EQ(Ask(ada, TableCode::Enter).RoomInfo.roomId, room);
    EXPECT_EQ(Ask(ada, TableCode::Bet, BettingRule::Red, 0, 7).Result, CasinoRouletteResult::Failure)
        << "during a draw";
    // The update gives the server a chance to open the next round after each answer. It must not
    // do so before Tom, the last player, is ready.
    const auto beReady = [this](server::Player& player) {
        CasinoRouletteReq request;
        request.Operation = TableCode::Retry;
        request.RoomId = room;
        Ask(player, request);
        Update();
    };
    beReady(ada);
    beReady(*mira);
    EXPECT_EQ(Ask(*mira, TableCode::Bet, BettingRule::Red, 0, 7).Result, CasinoRouletteResult::Failure)
        << "before Tom is ready";
    beReady(*tom);
    for (server::Player* const player : {mira, tom, &ada})
        EXPECT_EQ(Ask(*player, TableCode::Bet, BettingRule::Red, 0, 7).Result, CasinoRouletteResult::Success);
    // Mira leaves with 7 medals on Red and still has 1000, so a bet that wasn't drawn costs her
    // nothing.
    Ask(*mira, TableCode::Exit); // the others go on playing
    EXPECT_EQ(Ask(*tom, TableCode::Bet, BettingRule::Red, 0, 7).Result, CasinoRouletteResult::Success);
    EXPECT_EQ(GetMedals(*mira), 1000);
}

TEST_F(CasinoRules, BlackjackPlayersDrawUntilTheyAreBustAndDealersUntil17) {
    using Code = CasinoBlackjackOperationCode;
    using Side = CasinoBlackjackActionType;
    const auto ask = [this](Code operation, Side side = {}) {
        CasinoBlackjackReq request;
        request.Operation = operation;
        request.ActionType = side;
        request.CostMedal = 100;
        return Ask<CasinoBlackjackEvent>(*mira, request);
    };
    const auto play = [&](std::vector<std::int32_t> cards) { // two each, and then those to be drawn
        // Fills up with twos to 60 cards, so that the shoe is long enough to be kept. One with too
        // few cards is replaced, as the test of the shoe shows.
        cards.resize(60, 2);
        server::BlackjackTable table;
        // Cards are dealt from the end of the shoe, so the list goes in backwards and its first
        // number is dealt first.
        for (auto number = cards.rbegin(); number != cards.rend(); ++number)
            table.shoe.emplace_back().number = *number;
        mira->Put(server::blackjackShelf, table);
        EXPECT_EQ(ask(Code::Play).Result, CasinoBlackjackResult::Success);
    };
    // The player has 10 + 6 = 16 and the dealer 10 + 7 = 17. Drawing the 9 makes 25, after which
    // the player can neither draw nor stand.
    play({10, 6, 10, 7, 9});
    EXPECT_EQ(ask(Code::Hit, Side::Player).Result, CasinoBlackjackResult::Success);
    EXPECT_EQ(ask(Code::Hit, Side::Player).Result, CasinoBlackjackResult::Failure) << "with 25";
    EXPECT_EQ(ask(Code::Stand, Side::Player).Result, CasinoBlackjackResult::Failure) << "with 25";
    EXPECT_EQ(ask(Code::PlayJudgment).Result, CasinoBlackjackResult::DealerWin);
    // Now the player stands with 19 against 17, and the dealer may not draw. This win makes up for
    // the 100 lost in the first game, hence 1000 at the end.
    play({10, 9, 10, 7, 9});
    EXPECT_EQ(ask(Code::Stand, Side::Player).Result, CasinoBlackjackResult::Success);
    EXPECT_EQ(ask(Code::Hit, Side::Dealer).Result, CasinoBlackjackResult::Failure) << "with 17";
    EXPECT_EQ(ask(Code::PlayJudgment).Result, CasinoBlackjackResult::PlayerWin);
    EXPECT_EQ(GetMedals(*mira), 1000);
}

TEST_F(CasinoRules, BlackjackShoeHasFourDecks) {
    CasinoBlackjackReq request;
    request.Operation = CasinoBlackjackOperationCode::Play;
    request.CostMedal = 1;
    // Counts the cards in the shoe and on the table together, since the deal has moved some out of
    // the shoe.
    const auto deal = [&] {
        Ask(*mira, request);
        const server::BlackjackTable table = mira->Get(server::blackjackShelf);
        std::map<std::pair<std::int32_t, CasinoCardSuit>, int> cards;
        for (const auto* const place : {&table.shoe, &table.player, &table.dealer})
            for (const CasinoCardParameter& card : *place)
                ++cards[{card.number, card.suit}];
        return cards;
    };
    const auto expectAll = [](const auto& cards) {
        EXPECT_EQ(cards.size(), 52u);
        for (const auto& [card, count] : cards)
            EXPECT_EQ(count, 4) << card.first;
    };
    expectAll(deal());
    server::BlackjackTable table = mira->Get(server::blackjackShelf);
    table.stake = 0;
    // With 10 cards left, the deal has to bring a new shoe: otherwise far fewer than 4 * 52 = 208
    // cards would be counted.
    table.shoe.resize(10); // not enough for the longest game
    mira->Put(server::blackjackShelf, table);
    expectAll(deal());
}

} // namespace
} // namespace game
