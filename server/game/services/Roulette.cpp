/*
 * Runs roulette games from taking a seat to the payment. Play turns a request into an action on
 * the player's seat, while the tick calls UpdateTables, which ends the betting and starts the
 * following rounds, so clients can only ask for results. Both work on the same list of tables in
 * the world's service states. Bets stay in the seat until Draw settles them. It leaves the number
 * in the seat and the results in the table, where clients fetch them at their own pace before they
 * send Retry to bet again.
 */
#include "data/rules/casino/RouletteUtility.h"
#include "net/message/activity/CasinoMessages.h"
#include "server/game/Casino.h"

#include <algorithm>
#include <limits>
#include <optional>
#include <random>
#include <utility>
#include <vector>

// Roulette tables, with up to four players each. Rounds only depend on the server's clock: when the betting time is
// over, the number is drawn, and all bets are charged and paid in one step, whatever the clients show by then. No
// medals are moved before that, so a player who leaves earlier loses nothing.

namespace server {
namespace {

using game::CasinoRouletteBetPointParameter, game::CasinoRouletteEvent, game::CasinoRoulettePlayerParameter;
using game::CasinoRouletteReq, game::RouletteUtility;
using RouletteOperation = game::CasinoRouletteOperationCode;
using RouletteResult = game::CasinoRouletteResult;
using RouletteState = game::CasinoRouletteRoomState;
using Bets = std::vector<CasinoRouletteBetPointParameter>;
using Players = std::vector<CasinoRoulettePlayerParameter>;

constexpr std::uint8_t betTime = 30; // seconds
constexpr double longestGame = 45;   // seconds from the last bet to the next round, if a player isn't ready
constexpr std::size_t mostPlayers = 4;
constexpr std::int32_t mostBet = game::CasinoUtility::MaxBet; // per player and round

// The seat doesn't own the player, so it must be removed before the player object goes. A seat
// taken after the draw has neither the right to bet nor a number until it joins a round.
struct Seat {
    Player* player;
    bool isBetting = false;              // in this round
    bool isReady = false;                // for the next round
    Bets bets{};                         // at most one for each area
    std::optional<std::uint8_t> drawn{}; // in the last round in which the player could bet
};

// Between requests, a table has at least one seat, as Enter fills a new table at once and Leave
// erases an empty one. The state goes from Bet to RouletteStart in Draw, to Reward once a client
// asks for the results, and back to Bet in StartRound.
struct Table {
    std::int32_t id;
    RouletteState state = RouletteState::Bet;
    double end = 0; // of the betting time, or the latest start of the next round
    std::vector<Seat> seats{};
    Players paid{}; // the players' results of the last round
};
using Tables = std::vector<Table>;

// Adding or erasing a table can move the others in memory, so don't keep a reference to a table or
// seat across Enter or Leave.
Tables& GetTables(const Player& player) { return player.world.serviceStates.Get<Tables>(); }

std::int32_t GetMedals(const Player& player) { return player.Get(walletShelf).casinoMedal; }
std::int64_t Sum(const Bets& bets) {
    // Uses 64 bits because CheckBet adds the client's amount, which can be as high as
    // 2,147,483,647, before it compares the sum with the limits.
    std::int64_t sum = 0;
    for (const CasinoRouletteBetPointParameter& bet : bets)
        sum += bet.betMedal;
    return sum;
}

// Making and sending events

CasinoRoulettePlayerParameter Describe(const Player& player, const Bets& bets, std::int32_t medals) {
    game::HumanAvatarPacket look;
    CasinoRoulettePlayerParameter packet;
    packet.characterId = player.id;
    packet.characterName = player.world.store.GetCharacter(player.id, look);
    packet.betPoint = bets;
    packet.totalMedal = medals;
    return packet;
}
CasinoRoulettePlayerParameter Describe(const Seat& seat) {
    // Shows the whole wallet, including medals that are on the table, as these aren't charged yet.
    return Describe(*seat.player, seat.bets, GetMedals(*seat.player));
}
// Describes the bets, with the number of medals left for betting.
CasinoRoulettePlayerParameter DescribeBets(const Seat& seat, const Bets& bets) {
    // Subtracts all bets of the seat, even if the packet lists only some. With 500 medals and bets
    // of 100 and 50, an event about the second bet lists 50 and shows 350 medals left.
    return Describe(*seat.player, bets, static_cast<std::int32_t>(GetMedals(*seat.player) - Sum(seat.bets)));
}

CasinoRouletteEvent MakeEvent(RouletteOperation operation, RouletteResult result = RouletteResult::Success) {
    CasinoRouletteEvent event;
    event.Operation = operation;
    event.Result = result;
    return event;
}
CasinoRouletteEvent MakeEvent(const World& world, const Table& table, RouletteOperation operation,
                              const Players& players) {
    CasinoRouletteEvent event = MakeEvent(operation);
    event.PlayerData = players;
    event.RoomInfo.roomId = table.id;
    event.RoomInfo.roomState = table.state;
    // Clients get the end as universal time, so the seconds left on the server's clock are added
    // to the current time. If `end` is 12.5 seconds ahead, the result is now plus 12.5 seconds in
    // ticks.
    event.RoomInfo.endTime.ticksOfUniversalTime =
        world.GetTime().ticks +
        static_cast<std::int64_t>((table.end - world.clock()) * double{game::DateTime::TicksPerSecond});
    event.RoomInfo.rouletteBetTimeSeconds = betTime;
    return event;
}
// Players who aren't betting still watch the previous round.
void SendToBettors(const Table& table, const CasinoRouletteEvent& event) {
    for (const Seat& seat : table.seats)
        if (seat.isBetting)
            seat.player->Send(event);
}
void SendToOthers(const Table& table, const Player& player, const CasinoRouletteEvent& event) {
    for (const Seat& seat : table.seats)
        if (seat.player != &player)
            seat.player->Send(event);
}

// Playing rounds

void Join(const Table& table, Seat& seat) { // the other players may have bet already
    // Clearing `isReady` keeps an old Retry from counting for the round after this one. Clearing
    // `drawn` ends the access to the previous number.
    seat.isBetting = true;
    seat.isReady = false;
    seat.drawn.reset();
    Players players, bettors;
    for (const Seat& each : table.seats) {
        players.push_back(Describe(each));
        if (!each.bets.empty())
            bettors.push_back(DescribeBets(each, each.bets));
    }
    const World& world = seat.player->world;
    seat.player->Send(MakeEvent(world, table, RouletteOperation::Retry, players));
    // Sent only to a player who joins after others have bet. At the start of a round, no seat has
    // bets yet.
    if (!bettors.empty())
        seat.player->Send(MakeEvent(world, table, RouletteOperation::Bet, bettors));
}

void StartRound(const World& world, Table& table) {
    // State and end have to be set before Join, which copies them into the event for the player.
    // Seats that aren't ready stay without a turn but can still join with Retry during the betting
    // time.
    table.state = RouletteState::Bet;
    table.end = world.clock() + betTime;
    for (Seat& seat : table.seats)
        if (seat.isReady)
            Join(table, seat);
}

void Pay(Player& player, const Bets& bets, std::uint8_t number) {
    const std::int64_t medals = GetMedals(player), cost = Sum(bets);
    if (bets.empty() || cost > medals) // the player has spent the medals on something else, so the bets are void
        return;
    std::int64_t won = 0;
    // Each winning bet adds its medals times the rate of its rule, and the cost of all bets is
    // subtracted once at the end. If 10 medals win at a rate of 3 and another 10 lose, `won` is 30
    // and the player gains 10.
    for (const CasinoRouletteBetPointParameter& bet : bets)
        if (RouletteUtility::GetIsHit(bet, number))
            won += std::int64_t{bet.betMedal} * RouletteUtility::GetRateByBettingRule(bet.rule);
    constexpr std::int64_t most = std::numeric_limits<std::int32_t>::max();
    // Keeps the balance within 32 bits: a player with 2,147,483,600 medals who wins 100 receives
    // only 47. A loss can't exceed the balance, as the cost was compared with it above.
    MoveMedals(player, static_cast<std::int32_t>(std::min(won - cost, most - medals)), game::TradeType::CasinoRoulette);
}

void Draw(const World& world, Table& table) {
    static std::random_device random;
    // The distribution includes both ends, hence the -1. Zero can be drawn too.
    const auto number = static_cast<std::uint8_t>(
        std::uniform_int_distribution<std::int32_t>(0, RouletteUtility::EUROPEAN_STYLE - 1)(random));
    table.state = RouletteState::RouletteStart;
    table.end = world.clock() + longestGame;
    table.paid.clear();
    for (Seat& seat : table.seats) {
        if (seat.isBetting) {
            // The exchange empties the seat's bets even if Pay finds them void, so they can't
            // return in the next round. Payment comes before Describe, so that the results show
            // the new balance.
            Pay(*seat.player, std::exchange(seat.bets, {}), number);
            seat.drawn = number;
            seat.isBetting = false;
        }
        table.paid.push_back(Describe(seat));
    }
}

void UpdateTables(World& world) {
    // Betting lasts its full time, even if everyone has bet. The pause after the draw ends early
    // once all seats have sent Retry, including those taken after the draw; otherwise it lasts
    // until `end`.
    for (Table& table : world.serviceStates.Get<Tables>())
        if (const bool isOver = world.clock() >= table.end; table.state == RouletteState::Bet) {
            if (isOver)
                Draw(world, table);
        } else if (isOver || std::ranges::all_of(table.seats, &Seat::isReady)) {
            StartRound(world, table);
        }
}

// Handling requests

bool Leave(Player& player) { // false for players without a seat
    Tables& tables = GetTables(player);
    // Any open bets vanish with the seat. The search can stop at the first match, because Enter
    // gives up the old seat first and so a player has only one. Stopping is also necessary, as
    // erasing the table invalidates the iterator.
    for (auto table = tables.begin(); table != tables.end(); ++table)
        if (std::erase_if(table->seats, [&](const Seat& seat) { return seat.player == &player; }) > 0) {
            SendToOthers(*table, player,
                         MakeEvent(player.world, *table, RouletteOperation::Exit, {Describe(player, {}, 0)}));
            if (table->seats.empty())
                tables.erase(table);
            return true;
        }
    return false;
}

void SendTableExit(Player& player) {
    // The player has no seat any more, so the event describes an empty table with ID 0.
    player.Send(MakeEvent(player.world, {}, RouletteOperation::Exit, {Describe(player, {}, 0)}));
}

void Enter(Player& player) {
    // Only players in the field can sit down, since leaving the field is what clears the seat of a
    // player who goes without an Exit request.
    if (!player.IsInField())
        return player.Send(MakeEvent(RouletteOperation::Enter, RouletteResult::FailureEnter));
    Leave(player);
    const World& world = player.world;
    Tables& tables = GetTables(player);
    auto table = std::ranges::find_if(tables, [](const Table& each) { return each.seats.size() < mostPlayers; });
    if (table == tables.end()) {
        table = tables.insert(table, {player.world.store.MakeNumber()});
        // A new table starts in the state Bet. With its default end of 0, the next tick would draw
        // at once.
        table->end = world.clock() + betTime;
    }
    // Someone who arrives after the draw takes the seat but has to wait for a round.
    table->seats.push_back({&player, table->state == RouletteState::Bet});
    Players players;
    for (const Seat& seat : table->seats)
        players.push_back(Describe(seat));
    player.Send(MakeEvent(world, *table, RouletteOperation::Enter, players));
    // The new seat is the last one, so players.back() describes the player who has just entered.
    SendToOthers(*table, player, MakeEvent(world, *table, RouletteOperation::OtherEnter, {players.back()}));
}

RouletteResult CheckBet(const Seat& seat, const CasinoRouletteBetPointParameter& bet) {
    const std::int64_t sum = Sum(seat.bets) + bet.betMedal;
    // Amounts of zero or less are refused first, as a negative one would lower the sum and pass
    // the limits below. These apply to all bets of the seat together: with 500 medals and 450
    // already bet, another 100 gives 550 and is refused.
    if (bet.betMedal <= 0 || !RouletteUtility::IsBetPoint(bet))
        return RouletteResult::Failure;
    if (sum > GetMedals(*seat.player))
        return RouletteResult::NotHaveBetAmount;
    return sum > mostBet ? RouletteResult::BetAmountOver : RouletteResult::Success;
}

void Bet(const Table& table, Seat& seat, const CasinoRouletteBetPointParameter& bet) {
    if (const RouletteResult result = CheckBet(seat, bet); result != RouletteResult::Success)
        return seat.player->Send(MakeEvent(RouletteOperation::Bet, result));
    // Medals for an area that already has a bet are added to it, which keeps one entry for each
    // rule and index.
    const auto same = std::ranges::find_if(
        seat.bets, [&](const auto& each) { return each.rule == bet.rule && each.index == bet.index; });
    if (same == seat.bets.end())
        seat.bets.push_back(bet);
    else
        same->betMedal += bet.betMedal;
    // Lists only the added medals, not the total of the area, but shows what is left after the
    // change. A refused bet is answered to its player alone.
    SendToBettors(table, MakeEvent(seat.player->world, table, RouletteOperation::Bet, {DescribeBets(seat, {bet})}));
}

void TakeBack(const Table& table, Seat& seat) {
    // There is nothing to pay back, because the bets haven't been charged.
    seat.bets.clear();
    SendToBettors(table, MakeEvent(seat.player->world, table, RouletteOperation::BetErasure, {DescribeBets(seat, {})}));
}

void ShowDraw(const Table& table, const Seat& seat) {
    CasinoRouletteEvent answer = MakeEvent(seat.player->world, table, RouletteOperation::RouletteStart, {});
    // The caller has to check that the seat has a number. It lasts until the seat joins again, so
    // a slow client can still ask for it after the others have started a new round.
    answer.RoomInfo.rouletteResultNumber = *seat.drawn;
    seat.player->Send(answer);
}

void ShowPayment(Table& table, const Seat& seat) {
    // Only a table that has just drawn changes its state. A late request during the next betting
    // time must not end that, and it still gets the last results.
    if (table.state == RouletteState::RouletteStart)
        table.state = RouletteState::Reward;
    seat.player->Send(MakeEvent(seat.player->world, table, RouletteOperation::Reward, table.paid));
}

void Play(Player& player, const CasinoRouletteReq& request) {
    // Enter and Exit come before the loop, since they add or remove seats and tables, which would
    // invalidate the references used there.
    if (request.Operation == RouletteOperation::Enter)
        return Enter(player);
    if (request.Operation == RouletteOperation::Exit) {
        Leave(player);
        return SendTableExit(player);
    }
    for (Table& table : GetTables(player))
        for (Seat& seat : table.seats) {
            if (seat.player != &player || table.id != request.RoomId)
                continue;
            // The state alone isn't enough: a seat that hasn't joined this round may watch but not
            // bet.
            const bool canBet = table.state == RouletteState::Bet && seat.isBetting;
            if (request.Operation == RouletteOperation::Bet && canBet && request.betPoint)
                return Bet(table, seat, *request.betPoint);
            if (request.Operation == RouletteOperation::BetErasure && canBet)
                return TakeBack(table, seat);
            if (request.Operation == RouletteOperation::RouletteStart && seat.drawn)
                return ShowDraw(table, seat);
            if (request.Operation == RouletteOperation::Reward)
                return ShowPayment(table, seat);
            if (request.Operation == RouletteOperation::Retry) {
                seat.isReady = true;
                // During the betting time, the player joins at once. Otherwise only the flag
                // remains, and the answer follows when StartRound calls Join.
                if (table.state == RouletteState::Bet)
                    Join(table, seat);
                return;
            }
        }
    // Reached if the player has no seat at the given table, or if the operation doesn't fit the
    // current state, such as a bet after the draw.
    player.Send(MakeEvent(request.Operation, RouletteResult::Failure));
}

} // namespace

void AddRoulette(Services& services) {
    services.leaveField.push_back([](Player& player) {
        if (Leave(player)) // the client may still show the table
            SendTableExit(player);
    });
    services.tick.push_back(UpdateTables);
    // One handler takes all operations, as most of them need the same search for the seat.
    services.On(Play);
}

} // namespace server
