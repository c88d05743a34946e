/*
 * Keeps each player's table in the store between requests, so that every handler loads it, checks
 * whether the action is allowed, changes it and puts it back. A stake above 0 marks a running
 * game. Play takes the stake and deals, Hit and Stand carry the game through the player's and then
 * the dealer's turn, and Judge settles it. Finish is the one place where a game is settled and the
 * stake cleared, also for games that were abandoned.
 */
#include "server/game/Blackjack.h"

#include "data/rules/casino/BlackjackHandSum.h"
#include "data/rules/casino/CasinoUtility.h"
#include "server/game/Casino.h"

#include <algorithm>
#include <limits>
#include <random>

// Runs blackjack games: deals cards, decides the winner and pays. The client reveals the dealer's cards one by one, but
// their values and the dealer's decisions are determined here. A player who leaves during a game stands with the
// current hand: the dealer finishes, and winnings are paid.

namespace server {

using game::BlackjackHandSum, game::CasinoBlackjackActionType, game::CasinoBlackjackEvent, game::CasinoBlackjackReq,
    game::CasinoBlackjackResult, game::CasinoCardParameter;
using Cards = std::vector<CasinoCardParameter>;

PACKET_MEMBERS(BlackjackTable, {0, &Self::shoe}, {1, &Self::player}, {2, &Self::dealer}, {3, &Self::stake},
               {4, &Self::isDealersTurn})

BlackjackOutcome::BlackjackOutcome(const Cards& player, const Cards& dealer, std::int32_t stake) {
    const BlackjackHandSum own(player), other(dealer);
    const auto isBlackjack = [](const Cards& hand, const BlackjackHandSum& sum) {
        return hand.size() == 2 && sum.Is21(); // a blackjack, which beats any other 21
    };
    const bool ownBlackjack = isBlackjack(player, own), otherBlackjack = isBlackjack(dealer, other);
    // Has to be tested first, as a player who is bust loses even if the dealer's hand is bust too.
    if (own.IsBust())
        return;
    // The blackjack needs its own condition, since its sum of 21 is no higher than that of a
    // longer hand.
    if (other.IsBust() || own.GetBest() > other.GetBest() || (ownBlackjack && !otherBlackjack)) {
        result = CasinoBlackjackResult::PlayerWin;
        // Winnings exclude the stake itself. A blackjack pays one and a half times the stake,
        // rounded up: a stake of 5 wins 5 + 3 = 8.
        won = ownBlackjack ? stake + (stake + 1) / 2 : stake;
    } else if (own.GetBest() == other.GetBest() && ownBlackjack == otherBlackjack) {
        // Equal sums are a draw only if both hands or neither are a blackjack. A dealer's
        // blackjack against another 21 gets no result here and counts like a lower hand.
        result = CasinoBlackjackResult::Draw;
    }
}

namespace {

// Makes 4 * 4 * 13 = 208 cards in random order. The generator is seeded once and shared by all
// tables.
Cards MakeShoe() {
    constexpr int decks = 4;
    static std::mt19937 dice(std::random_device{}());
    Cards shoe;
    for (int deck = 0; deck < decks; ++deck)
        for (const auto suit : {game::CasinoCardSuit::Spade, game::CasinoCardSuit::Heart, game::CasinoCardSuit::Diamond,
                                game::CasinoCardSuit::Club})
            for (std::int32_t number = 1; number <= 13; ++number) {
                CasinoCardParameter& card = shoe.emplace_back();
                card.number = number;
                card.suit = suit;
            }
    std::ranges::shuffle(shoe, dice);
    return shoe;
}

// Takes the last card, so the shoe mustn't be empty. Play sees to this before each game.
void Deal(BlackjackTable& table, Cards& hand) {
    hand.push_back(table.shoe.back());
    table.shoe.pop_back();
}

// Ends the current game, if any. The stake was paid when the cards were dealt.
BlackjackOutcome Finish(Player& player, BlackjackTable& table) {
    // The dealer draws only against a hand that isn't bust. If the dealer's turn has already been
    // played to its end, nothing is added here.
    while (!BlackjackHandSum(table.player).IsBust() && !BlackjackHandSum(table.dealer).IsOver17())
        Deal(table, table.dealer);
    BlackjackOutcome outcome(table.player, table.dealer, table.stake);
    if (outcome.result != CasinoBlackjackResult::DealerWin) {
        // The wallet can't exceed the largest 32-bit number, so the payment is cut to the room
        // left. With a stake of 10, winnings of 10 and room for 15, the player gets 15 and the
        // winnings are reported as 5. With room for 4, they are reported as 0, not -6.
        const std::int32_t room = std::numeric_limits<std::int32_t>::max() - player.Get(walletShelf).casinoMedal,
                           paid = std::min(table.stake + outcome.won, room);
        if (paid < table.stake + outcome.won) {
            outcome.result = CasinoBlackjackResult::HaveMedalLimitOver;
            outcome.won = std::max(paid - table.stake, 0);
        }
        MoveMedals(player, paid, game::TradeType::CasinoBlackjack);
    }
    // Ends the game. If the stake stayed in the store, the next Play or login would pay the same
    // game again.
    table.stake = 0;
    player.Put(blackjackShelf, table);
    return outcome;
}

void FinishWithout(Player& player) {
    if (BlackjackTable table = player.Get(blackjackShelf); table.stake > 0)
        Finish(player, table);
}

// Settles a game that is still open before charging for the new one, so its payment can already
// cover the new stake. The stake is charged only after its range has been checked.
CasinoBlackjackResult Play(Player& player, const CasinoBlackjackReq& request, CasinoBlackjackEvent& answer) {
    constexpr std::size_t mostCardsOfGame = 30;
    FinishWithout(player);
    if (request.CostMedal < 1)
        return CasinoBlackjackResult::Failure;
    if (request.CostMedal > game::CasinoUtility::MaxBet)
        return CasinoBlackjackResult::CostOver;
    if (!MoveMedals(player, -request.CostMedal, game::TradeType::CasinoBlackjack))
        return CasinoBlackjackResult::NotHaveCost;
    // Must be loaded after FinishWithout, which stores a changed table.
    BlackjackTable table = player.Get(blackjackShelf);
    // The shoe is replaced only between games. Having at least 30 cards at the start leaves enough
    // for both hands, so it needn't be refilled during a game.
    if (table.shoe.size() < mostCardsOfGame)
        table.shoe = MakeShoe();
    table.stake = request.CostMedal;
    table.isDealersTurn = false;
    for (Cards* const hand : {&table.player, &table.dealer}) {
        hand->clear();
        Deal(table, *hand);
        Deal(table, *hand);
    }
    player.Put(blackjackShelf, table);
    answer.PlayerCardList = table.player;
    answer.DealerCardList = table.dealer;
    return CasinoBlackjackResult::Success;
}

// Checks that a game is running and that the request comes for the side whose turn it is. The
// player may act until bust. The dealer has no choice: Hit is accepted only while IsOver17 is
// false, and Stand only once it is true.
bool IsTurn(const BlackjackTable& table, const CasinoBlackjackReq& request) {
    if (table.stake == 0 || table.isDealersTurn != (request.ActionType == CasinoBlackjackActionType::Dealer))
        return false;
    if (!table.isDealersTurn)
        return !BlackjackHandSum(table.player).IsBust();
    const bool stands = request.Operation == game::CasinoBlackjackOperationCode::Stand;
    return BlackjackHandSum(table.dealer).IsOver17() == stands;
}

CasinoBlackjackResult Hit(Player& player, const CasinoBlackjackReq& request, CasinoBlackjackEvent& answer) {
    BlackjackTable table = player.Get(blackjackShelf);
    if (!IsTurn(table, request))
        return CasinoBlackjackResult::Failure;
    Cards& hand = table.isDealersTurn ? table.dealer : table.player;
    // Only the new card is sent, whereas Play sends both hands in full.
    Deal(table, hand);
    (table.isDealersTurn ? answer.DealerCardList : answer.PlayerCardList).push_back(hand.back());
    player.Put(blackjackShelf, table);
    return CasinoBlackjackResult::Success;
}

CasinoBlackjackResult Stand(Player& player, const CasinoBlackjackReq& request, CasinoBlackjackEvent&) {
    BlackjackTable table = player.Get(blackjackShelf);
    if (!IsTurn(table, request))
        return CasinoBlackjackResult::Failure;
    // Passes the turn to the dealer. When the dealer stands, the flag is already set and the table
    // stays the same.
    table.isDealersTurn = true;
    player.Put(blackjackShelf, table);
    return CasinoBlackjackResult::Success;
}

// Needs only a running game, as Finish deals the cards that the dealer still lacks. The medals
// reported are the winnings without the returned stake.
CasinoBlackjackResult Judge(Player& player, const CasinoBlackjackReq&, CasinoBlackjackEvent& answer) {
    BlackjackTable table = player.Get(blackjackShelf);
    if (table.stake == 0)
        return CasinoBlackjackResult::Failure;
    const BlackjackOutcome outcome = Finish(player, table);
    answer.GetMedal = outcome.won;
    return outcome.result;
}

CasinoBlackjackResult Exit(Player& player, const CasinoBlackjackReq&, CasinoBlackjackEvent&) {
    FinishWithout(player);
    return CasinoBlackjackResult::Success;
}

// Taking the handler as a template argument gives each operation a plain function of the type that
// the registration below expects. The operation is copied into the event, which shows the client
// what is being answered.
template <CasinoBlackjackResult (*answer)(Player&, const CasinoBlackjackReq&, CasinoBlackjackEvent&)>
void Answer(Player& player, const CasinoBlackjackReq& request) {
    CasinoBlackjackEvent event;
    event.Operation = request.Operation;
    event.Result = answer(player, request, event);
    player.Send(event);
}

} // namespace

void AddBlackjack(Services& services) {
    using Code = game::CasinoBlackjackOperationCode;
    const auto on = [&](Code operation, void (*answer)(Player&, const CasinoBlackjackReq&)) {
        services.On(&CasinoBlackjackReq::Operation, operation, answer);
    };
    on(Code::Play, Answer<Play>);
    on(Code::Hit, Answer<Hit>);
    on(Code::Stand, Answer<Stand>);
    on(Code::PlayJudgment, Answer<Judge>);
    on(Code::Exit, Answer<Exit>);
    services.login.push_back(FinishWithout);  // after a server stop during a game
    services.logout.push_back(FinishWithout); // if the client hasn't sent Exit, as it does when changing maps
}

} // namespace server
