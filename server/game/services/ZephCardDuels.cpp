/*
 * Takes an accepted duel from the choice of decks through alternating turns of choosing cards and
 * showing the result, up to a rematch, which returns to the decks. A CardDuel holds the step,
 * choices and board that belong to a ZephCardMatch. Requests reach the handlers through
 * AnswerDuellist, which looks up the match, the duel and the player's side, while UpdateCardDuels
 * moves a duel on when its deadline has passed. Both paths use the same step functions, and
 * BeginStep clears the choices at each change. EndCardDuel erases the match and the duel, so
 * references to them must not be used afterwards.
 */
#include "data/master/card/MasterZephCardData.h"
#include "server/game/ZephCardBoard.h"
#include "server/game/ZephCards.h"

#include <algorithm>
#include <map>
#include <optional>
#include <random>

// Runs a card duel after both players have accepted. Every step has a timeout, so that no player waits indefinitely: a
// player who doesn't choose a card in time plays the next one, and a player who leaves during a match loses it. A slow
// client may still show the last turn when the next one begins, and takes part in it once it is ready.

namespace server {
namespace {

using game::ZephCardBattleColor, game::ZephCardBattleEvent, game::ZephCardBattleReq;
using DuelOperation = game::ZephCardBattleOperationCode;
using DuelResult = game::ZephCardBattleResult;

// Time limits of the steps, in seconds.
constexpr std::int64_t timeForDeck = 60, timeForCard = 30, timeForTurn = 20, timeForRematch = 60;

// The default values describe a duel that has just been accepted: it waits for decks and has no
// board.
struct CardDuel {
    enum class Step {
        Decks,   // both players choose a deck
        Showing, // the clients show the last turn, until they request the next one
        Cards,   // both players choose a card
        Rematch, // the match is decided, and both players choose whether to play another one
    };
    struct Side {
        std::optional<game::ZephCardBattleDeckParameter> deck;
        // 0 means that no card has been chosen yet, so a turn can be decided once both sides hold
        // another value.
        std::int32_t card = 0; // chosen for this turn
        bool isReady = false;  // for the next turn, or for another match
    };
    bool AreReady() const { return sides[0].isReady && sides[1].isReady; }

    Step step = Step::Decks;
    std::array<Side, 2> sides; // blue, then red
    // Empty until both decks are known, and kept during Rematch, so EndCardDuel can tell from it
    // whether a match is still being played.
    std::optional<ZephCardBoard> board;
};
// Card duels by the ID of the inviter. ZephCardMatch contains the players and the deadline of the current step.
using CardDuels = std::map<std::int32_t, CardDuel>;

// Creates the duel on first access, so accepting an invitation needs no entry here. The entry has
// to be erased when the duel ends, or the inviter's next duel would continue with the old step and
// decks.
CardDuel& GetCardDuel(World& world, const ZephCardMatch& match) {
    return world.serviceStates.Get<CardDuels>()[match.blue];
}
std::array<Player*, 2> GetDuellists(World& world, const ZephCardMatch& match) {
    return {world.FindPlayer(match.blue), world.FindPlayer(match.red)};
}

// Sets the deadline and clears the chosen cards and readiness of both sides. A caller that needs
// these flags in the new step must copy them before the call, as BeginTurn does, or set them after
// it, as StartCardMatch does.
void BeginStep(const World& world, ZephCardMatch& match, CardDuel& duel, CardDuel::Step step, std::int64_t seconds) {
    duel.step = step;
    match.endTime = world.GetTime().ticks + seconds * game::DateTime::TicksPerSecond;
    for (CardDuel::Side& side : duel.sides) {
        side.card = 0;
        side.isReady = false;
    }
}

// Accepts null for a player who can't be found, and then sends nothing. An end time of 0 is sent
// with events that start no deadline.
void SendToDuellist(const Player* player, DuelOperation operation, std::int64_t endTime = 0,
                    DuelResult result = DuelResult::Success) {
    ZephCardBattleEvent event;
    event.Operation = operation;
    event.Result = result;
    event.EndTime.ticksOfUniversalTime = endTime;
    if (player)
        player->Send(event);
}

// Ends the duel, and tells the remaining players why.
void EndCardDuel(World& world, const ZephCardMatch match, const Player* leaver = nullptr) {
    // This refers into the duel, so it has to be evaluated before the duel is erased. The match is
    // a parameter by value for the same reason: callers pass the very record that is erased here.
    const std::optional<ZephCardBoard>& board = GetCardDuel(world, match).board;
    const bool isPlaying = board && !board->IsOver();
    world.serviceStates.Get<CardDuels>().erase(match.blue);
    std::erase_if(world.serviceStates.Get<ZephCardMatches>(),
                  [&](const ZephCardMatch& each) { return each.blue == match.blue; });
    // On a timeout there is no leaver, so both players receive the cancellation.
    for (Player* const player : GetDuellists(world, match)) {
        if (player == leaver)
            SendToDuellist(player, DuelOperation::Exit);
        else
            SendToDuellist(player, DuelOperation::DeckSelection, 0, DuelResult::BattleCancel);
        // The remaining player is rewarded only if the other one left an undecided match. While
        // decks are chosen there is no board, and at a rematch the board is over and its reward
        // already given.
        if (player && leaver && player != leaver && isPlaying)
            GiveZephCard(*player);
    }
}

std::minstd_rand& GetCardDice() {
    static std::minstd_rand dice(std::random_device{}());
    return dice;
}

// Needs a chosen deck. It shuffles a copy, so the order of the deck itself is kept; under other
// rules the cards are dealt in that order.
ZephCardBoard::Cards DealCards(const CardDuel::Side& side, game::ZephCardBattleRule rule) {
    ZephCardBoard::Cards cards = side.deck->cardIds;
    if (rule == game::ZephCardBattleRule::Random)
        std::ranges::shuffle(cards, GetCardDice());
    return cards;
}

// Needs the decks of both sides. The first turn starts at once, without a request from the
// clients, which is why both sides are marked as ready here.
void StartCardMatch(World& world, ZephCardMatch& match, CardDuel& duel) {
    const std::array<Player*, 2> players = GetDuellists(world, match);
    duel.board.emplace(world.tables, match.rule,
                       std::array{DealCards(duel.sides[0], match.rule), DealCards(duel.sides[1], match.rule)});
    BeginStep(world, match, duel, CardDuel::Step::Cards, timeForCard);
    ZephCardBattleEvent event;
    event.Operation = DuelOperation::DeckSelection;
    event.EndTime.ticksOfUniversalTime = match.endTime;
    for (std::size_t side = 0; side < players.size(); ++side) {
        // BeginStep has just cleared this flag, and without it ChooseDuelCard would ignore the
        // player's first card.
        duel.sides[side].isReady = true;
        event.Decks.push_back(*duel.sides[side].deck);
        // The clients receive the order in which the cards were dealt, which differs from the deck
        // after a shuffle.
        event.Decks.back().cardIds = duel.board->sides[side].cards;
    }
    for (std::size_t side = 0; side < players.size(); ++side) {
        // Both players get the same decks, blue first, and differ only in the colour that tells
        // them which side is theirs.
        event.BattleColor = static_cast<ZephCardBattleColor>(side);
        players[side]->Send(event);
    }
}

// Draws one of the buffs of the given type with equal chances, or returns 0 if the tables contain
// none.
std::int32_t DrawFieldBuff(const World& world, game::ZephCardAbilityType type) {
    std::vector<std::int32_t> ids;
    for (const game::ZephCardFieldBuffData& buff : world.tables.masterZephCardFieldBuffData->records)
        if (buff.zephCardAbilityType == type)
            ids.push_back(buff.id);
    return ids.empty() ? 0 : ids[GetCardDice()() % ids.size()];
}

// Reports one side of the board as it stands after Play. Victories and element values are sent as
// single bytes, so they have to stay between 0 and 255: 256 would arrive as 0.
game::ZephCardBattleActionParameter DescribeTurn(std::int32_t characterId, const ZephCardBoard::Side& side,
                                                 const std::vector<std::int32_t>& fieldBuffs) {
    using Element = game::ZephCardElementalType;
    game::ZephCardBattleActionParameter action;
    action.characterId = characterId;
    action.victoriesCount = static_cast<std::uint8_t>(side.victories);
    action.fieldBuffIds = fieldBuffs;
    const game::ZephCardStatusData& card = side.played;
    for (const auto& [element, value] : {std::pair{Element::Fire, card.fire}, std::pair{Element::Water, card.water},
                                         std::pair{Element::Earth, card.earth}, std::pair{Element::Wind, card.wind}}) {
        game::ZephCardBattleActionEffectParameter& effect = action.effect.emplace_back();
        effect.elementalType = element;
        effect.value = static_cast<std::uint8_t>(value);
    }
    return action;
}

// Needs a card on both sides: ChooseDuelCard waits for the second one, and ChooseMissingCards
// fills the gaps after a timeout.
void DecideTurn(World& world, ZephCardMatch& match, CardDuel& duel) {
    ZephCardBoard& board = *duel.board;
    // One buff and one debuff are drawn anew each turn. The board and both players' descriptions
    // get the same pair, so that the clients show what was calculated.
    const std::vector<std::int32_t> fieldBuffs = {DrawFieldBuff(world, game::ZephCardAbilityType::Buff),
                                                  DrawFieldBuff(world, game::ZephCardAbilityType::Debuff)};
    const std::array cards{duel.sides[0].card, duel.sides[1].card};
    board.Play(cards, fieldBuffs);
    ZephCardBattleEvent event;
    event.Operation = DuelOperation::CardSelection;
    event.CardIds = {cards.begin(), cards.end()};
    event.ActionParam = {DescribeTurn(match.blue, board.sides[0], fieldBuffs),
                         DescribeTurn(match.red, board.sides[1], fieldBuffs)};
    if (board.IsOver())
        BeginStep(world, match, duel, CardDuel::Step::Rematch, timeForRematch);
    else
        BeginStep(world, match, duel, CardDuel::Step::Showing, timeForTurn);
    const std::array<Player*, 2> players = GetDuellists(world, match);
    // The result is sent before the reward, so that a winner's client learns of the last turn
    // before its inventory changes.
    for (std::size_t side = 0; side < players.size(); ++side) {
        players[side]->Send(event);
        if (board.HasWon(side))
            GiveZephCard(*players[side]);
    }
}

// Runs when both players have asked for the turn, or when the time for showing the last one is
// over. In the second case a player may not be ready: the event is then held back until
// AskForTurn, while the time for choosing already runs.
void BeginTurn(World& world, ZephCardMatch& match, CardDuel& duel) {
    // Saved because BeginStep clears the flags. If only blue is ready, for example, they are true
    // and false before and after the call, and only blue receives the event now.
    const std::array isReady{duel.sides[0].isReady, duel.sides[1].isReady};
    const std::array<Player*, 2> players = GetDuellists(world, match);
    BeginStep(world, match, duel, CardDuel::Step::Cards, timeForCard);
    for (std::size_t side = 0; side < players.size(); ++side)
        if ((duel.sides[side].isReady = isReady[side]))
            SendToDuellist(players[side], DuelOperation::BattleJudg, match.endTime);
}

// Handling requests

struct CardSeat {
    Player& player;
    // The match and the duel belong to the world's service states. A handler that calls
    // EndCardDuel must return without using them again.
    ZephCardMatch& match;
    CardDuel& duel;
    CardDuel::Side& side;
};

// A player may choose again until the other one has a deck too. A failed choice also clears an
// earlier one, so the match can't start until the player sends a valid deck.
void ChooseDuelDeck(const CardSeat& seat, const ZephCardBattleReq& request) {
    if (seat.duel.step != CardDuel::Step::Decks)
        return;
    seat.side.deck = FindZephCardDeck(seat.player, request.CardDeckNumber);
    if (!seat.side.deck)
        return SendToDuellist(&seat.player, DuelOperation::DeckSelection, 0, DuelResult::NoHaveDeck);
    if (seat.duel.sides[0].deck && seat.duel.sides[1].deck)
        StartCardMatch(seat.player.world, seat.match, seat.duel);
}

// Ignores a request outside the step, from a player who hasn't asked for the turn yet, after a
// card was chosen, or with any number of cards other than one.
void ChooseDuelCard(const CardSeat& seat, const ZephCardBattleReq& request) {
    if (seat.duel.step != CardDuel::Step::Cards || !seat.side.isReady || seat.side.card != 0 || !request.CardId ||
        request.CardId->size() != 1)
        return;
    // CardSeat has no index, so the side is recognized by its address.
    const std::size_t side = &seat.side == &seat.duel.sides[0] ? 0 : 1;
    // If the board returns 0, the side still counts as undecided and the player can send another
    // card.
    seat.side.card = seat.duel.board->Choose(side, request.CardId->front());
    if (seat.duel.sides[0].card != 0 && seat.duel.sides[1].card != 0)
        DecideTurn(seat.player.world, seat.match, seat.duel);
}

// Marks the player as ready for the next turn. The second request during Showing starts it; a
// request during Cards comes from a late player, who joins with the deadline that already applies.
void AskForTurn(const CardSeat& seat, const ZephCardBattleReq&) {
    if (seat.side.isReady || (seat.duel.step != CardDuel::Step::Showing && seat.duel.step != CardDuel::Step::Cards))
        return;
    seat.side.isReady = true;
    if (seat.duel.step == CardDuel::Step::Cards) // the other player has already started the turn
        SendToDuellist(&seat.player, DuelOperation::BattleJudg, seat.match.endTime);
    else if (seat.duel.AreReady())
        BeginTurn(seat.player.world, seat.match, seat.duel);
}

// The reward was given when the match was decided, so this only repeats the event.
void AskForReward(const CardSeat& seat, const ZephCardBattleReq&) {
    if (seat.duel.step == CardDuel::Step::Rematch)
        SendToDuellist(&seat.player, DuelOperation::Reward, seat.match.endTime);
}

// A missing or negative answer ends the duel for both players, without waiting for the other one.
// The next match starts when both have agreed, with the same colours and rule.
void AnswerRematch(const CardSeat& seat, const ZephCardBattleReq& request) {
    if (seat.duel.step != CardDuel::Step::Rematch)
        return;
    World& world = seat.player.world;
    if (!request.InviteParam || !request.InviteParam->isAccept)
        return EndCardDuel(world, seat.match, &seat.player);
    seat.side.isReady = true;
    if (!seat.duel.AreReady())
        return;
    seat.duel.board.reset();
    // If the old decks were kept, the first player to choose one would start the match with the
    // other's previous deck.
    for (CardDuel::Side& side : seat.duel.sides)
        side.deck.reset();
    BeginStep(world, seat.match, seat.duel, CardDuel::Step::Decks, timeForDeck);
    for (const Player* const player : GetDuellists(world, seat.match))
        SendToDuellist(player, DuelOperation::Retry, seat.match.endTime);
}

// Isn't wrapped in AnswerDuellist, because a player without a match should get the Exit event here
// too, not a cancellation.
void ExitDuel(Player& player, const ZephCardBattleReq&) {
    if (FindZephCardMatch(player))
        LeaveZephCardMatch(player);
    else
        SendToDuellist(&player, DuelOperation::Exit);
}

// Passes the request to `answer`. If the player's duel is over, repeats the event that it has ended, as the client may
// not have received it yet.
template <void (*answer)(const CardSeat&, const ZephCardBattleReq&)>
void AnswerDuellist(Player& player, const ZephCardBattleReq& request) {
    ZephCardMatch* const match = FindZephCardMatch(player);
    if (!match)
        return SendToDuellist(&player, DuelOperation::DeckSelection, 0, DuelResult::BattleCancel);
    CardDuel& duel = GetCardDuel(player.world, *match);
    // The inviter is blue and uses the first side, and the invited player the second, as in
    // GetDuellists.
    answer({player, *match, duel, duel.sides[match->blue == player.id ? 0 : 1]}, request);
}

// Timeouts

void ChooseMissingCards(World& world, ZephCardMatch& match, CardDuel& duel) {
    // A card that was chosen in time is kept; only a side that still has 0 gets the first card on
    // its board.
    for (std::size_t side = 0; side < duel.sides.size(); ++side)
        if (duel.sides[side].card == 0)
            duel.sides[side].card = duel.board->sides[side].cards.front();
    DecideTurn(world, match, duel);
}

// Called on each tick. Of the expired duels, those in Showing or Cards go on without the missing
// input, and those waiting for decks or a rematch are ended.
void UpdateCardDuels(World& world) {
    ZephCardMatches& matches = world.serviceStates.Get<ZephCardMatches>();
    // Iterates over a copy, because EndCardDuel erases from the list during the loop.
    for (const ZephCardMatch& each : ZephCardMatches(matches)) {
        if (world.GetTime().ticks < each.endTime)
            continue;
        // The steps write a new deadline, so they need the stored match and not its copy.
        ZephCardMatch& match = *std::ranges::find(matches, each.blue, &ZephCardMatch::blue);
        CardDuel& duel = GetCardDuel(world, match);
        switch (duel.step) {
            case CardDuel::Step::Showing:
                BeginTurn(world, match, duel);
                break;
            case CardDuel::Step::Cards:
                ChooseMissingCards(world, match, duel);
                break;
            default:
                EndCardDuel(world, match);
        }
    }
}

} // namespace

void LeaveZephCardMatch(Player& player) {
    if (const ZephCardMatch* const match = FindZephCardMatch(player))
        EndCardDuel(player.world, *match, &player);
}

void AddZephCardDuels(Services& services) {
    const auto on = [&](DuelOperation operation, void (*answer)(Player&, const ZephCardBattleReq&)) {
        services.On(&ZephCardBattleReq::Operation, operation, answer);
    };
    on(DuelOperation::DeckSelection, AnswerDuellist<ChooseDuelDeck>);
    on(DuelOperation::CardSelection, AnswerDuellist<ChooseDuelCard>);
    on(DuelOperation::BattleJudg, AnswerDuellist<AskForTurn>);
    on(DuelOperation::Reward, AnswerDuellist<AskForReward>);
    on(DuelOperation::Retry, AnswerDuellist<AnswerRematch>);
    on(DuelOperation::Exit, ExitDuel);
    // StartCardMatch and DecideTurn dereference both players, so a match has to end before one of
    // them is gone.
    services.leaveField.push_back(LeaveZephCardMatch);
    services.tick.push_back(UpdateCardDuels);
}

} // namespace server
