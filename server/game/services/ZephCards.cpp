/*
 * Keeps the cards and the deck of a player, and handles invitations until a duel begins. Cards are
 * the fixed first ones plus those that GiveZephCard has stored, and CheckDeck tests decks against
 * them both when a deck is saved and when it is used. Invite records an invitation, which Reply,
 * or CallOffAll for either player, removes again. An accepted one becomes a ZephCardMatch, which
 * marks both players as busy and is the record that the duel steps work on. The invitations and
 * matches are shared by all players of a world, so lookups filter them by player ID.
 */
#include "server/game/ZephCards.h"

#include "data/master/card/MasterZephCardData.h"
#include "data/player/collection/ZephCardInventory.h"
#include "server/game/Friends.h"
#include "server/game/Limits.h"

#include <algorithm>
#include <random>
#include <set>

// Cards and decks of the card game, and invitations to duels.

namespace server {
namespace {

using game::ZephCardBattleDeckParameter, game::ZephCardBattleEvent, game::ZephCardBattleReq;
using CardOperation = game::ZephCardBattleOperationCode;
using CardResult = game::ZephCardBattleResult;

constexpr Shelf<game::IntegerParameter> cardShelf{"zeph cards"}; // by card ID
constexpr Shelf<ZephCardBattleDeckParameter> deckShelf{"zeph decks"};

// These aren't stored but added by GetZephCards, so a change here affects existing players too. An
// ID that a player already has in storage would then be listed twice.
constexpr std::int32_t firstCards[] = {1, 2, 3, 4, 5, 22, 23, 24, 25, 47, 11, 31};
// Has to pass CheckDeck using firstCards alone; otherwise a player without a saved deck could
// neither invite nor be invited.
constexpr std::int32_t firstDeck[] = {2, 11, 23, 24, 31};
// Inclusive: a deck with a total cost of 13 is accepted, and one with 14 gives DeckCostOver.
constexpr std::int32_t highestCost = 13;
// In ticks, and for the first choice of decks only. Later steps take their limits from BeginStep,
// whose time for decks is also 60 seconds.
constexpr std::int64_t timeForDecks = 60 * game::DateTime::TicksPerSecond;

// Cards and decks

ZephCardBattleEvent MakeCardEvent(CardOperation operation, CardResult result = CardResult::Success) {
    ZephCardBattleEvent event;
    event.Operation = operation;
    event.Result = result;
    return event;
}

void ListCards(Player& player, const ZephCardBattleReq&) {
    ZephCardBattleEvent answer = MakeCardEvent(CardOperation::ReceiveCardList);
    answer.CardIds = GetZephCards(player);
    player.Send(answer);
}

// Returns the first deck, without saving it, if the player hasn't saved one. There is a single
// deck per player, and requests have to name its number.
ZephCardBattleDeckParameter GetDeck(const Player& player) {
    return player.world.store.Find(deckShelf, player.id).value_or([] {
        ZephCardBattleDeckParameter deck;
        deck.name = "1";
        deck.cardIds = {std::begin(firstDeck), std::end(firstDeck)};
        return deck;
    }());
}

void ListDecks(Player& player, const ZephCardBattleReq&) {
    ZephCardBattleEvent answer = MakeCardEvent(CardOperation::ReceiveCardDeck);
    answer.Decks = {GetDeck(player)};
    player.Send(answer);
}

// A deck consists of five different cards that the player owns.
CardResult CheckDeck(const Player& player, const std::vector<std::int32_t>& cardIds) {
    const std::vector<std::int32_t> owned = GetZephCards(player);
    game::ZephCardDeck deck;
    // Checked first, since the loop accepts a shorter list as long as its cards are valid.
    if (cardIds.size() != deck.cardIds.size())
        return CardResult::Failure;
    // Fails at the first card that the player doesn't own or that the deck refuses to add.
    for (const std::int32_t id : cardIds)
        if (std::ranges::find(owned, id) == owned.end() || !deck.Add(id))
            return CardResult::Failure;
    return deck.GetTotalCost(*player.world.tables.masterZephCardData) > highestCost ? CardResult::DeckCostOver
                                                                                    : CardResult::Success;
}

// Replaces only the cards, so the name and number stay as they were. The answer contains the deck
// that is valid afterwards: the new one on success, and otherwise the previous one, so that the
// client can return to it.
void ChangeDeck(Player& player, const ZephCardBattleReq& request) {
    ZephCardBattleDeckParameter deck = GetDeck(player);
    ZephCardBattleEvent answer = MakeCardEvent(CardOperation::UpdateCardDeck, CardResult::Failure);
    // The result stays at Failure if the request has no cards or names another deck.
    if (request.CardId && request.CardDeckNumber == deck.number)
        answer.Result = CheckDeck(player, *request.CardId);
    if (answer.Result == CardResult::Success) {
        deck.cardIds = *request.CardId;
        player.Put(deckShelf, deck);
    }
    answer.Decks = {deck};
    player.Send(answer);
}

// Invitations

struct CardInvitation {
    std::int32_t inviter = 0, invited = 0;
    // Kept because the inviter may control another character later, while the client still refers
    // to the invitation by this one.
    std::int32_t inviterCharacter = 0; // ID of the character that the inviter controlled, as sent to the client
    game::ZephCardBattleRule rule{};
};
using CardInvitations = std::vector<CardInvitation>;

CardInvitations& GetInvitations(const Player& player) { return player.world.serviceStates.Get<CardInvitations>(); }

// A deadline is given only for an accepted invitation, where it limits the choice of decks. A
// player who can't be found is skipped.
void SendInvitationAnswer(const Player* player, bool isAccepted, std::int64_t endTime = 0) {
    ZephCardBattleEvent event = MakeCardEvent(CardOperation::BattleInviteResult);
    event.InviteParam.isAccept = isAccepted;
    event.EndTime.ticksOfUniversalTime = endTime;
    if (player)
        player->Send(event);
}

void SendWithdrawal(const Player* player, std::int32_t inviterCharacter) {
    ZephCardBattleEvent event = MakeCardEvent(CardOperation::BattleInviteResult, CardResult::BattleCancel);
    event.InviteParam.targetCharacterId = inviterCharacter;
    if (player)
        player->Send(event);
}

// Ends the player's invitations, and notifies the other players: inviters receive a refusal, invited players a
// cancellation.
void CallOffAll(Player& player) {
    World& world = player.world;
    // The predicate notifies the other player and also decides what to erase. Invitations between
    // other players return false and stay.
    std::erase_if(GetInvitations(player), [&](const CardInvitation& invitation) {
        if (invitation.invited == player.id)
            SendInvitationAnswer(world.FindPlayer(invitation.inviter), false);
        else if (invitation.inviter == player.id)
            SendWithdrawal(world.FindPlayer(invitation.invited), invitation.inviterCharacter);
        else
            return false;
        // Each entry has a counterpart made by AddInvitation. Both have to be removed together,
        // here as in Reply.
        RemoveInvitation(world, invitation.inviter, invitation.invited, InvitationType::Cards);
        return true;
    });
}

// Checks the inviter, then the target, and changes nothing until all checks have passed. The
// result tells the inviter which kind of obstacle was found.
CardResult Invite(Player& player, const game::ZephCardBattleInviteParameter& wanted) {
    const std::vector<Player*> others = player.GetOthers();
    const auto found = std::ranges::find(others, wanted.targetCharacterId, &Player::GetLeaderId);
    // The rule comes from the client, so it has to be in the range from Open up to, but not
    // including, Num.
    if (found == others.end() || wanted.gameRule < game::ZephCardBattleRule::Open ||
        wanted.gameRule >= game::ZephCardBattleRule::Num || IsBusy(player))
        return CardResult::Failure;
    Player& other = **found;
    // A block gives the same result as a target that isn't there, so the inviter can't tell the
    // two apart.
    if (HasBlocked(player.world, other.id, player.id))
        return CardResult::Failure;
    if (IsBusy(other) || !CanInvite(player, other, InvitationType::Cards))
        return CardResult::TargetOtherBattle;
    // Both players need a valid deck before the invitation is sent, as neither could get past the
    // choice of decks without one.
    if (!FindZephCardDeck(player, 0))
        return CardResult::NoHaveDeck;
    if (!FindZephCardDeck(other, 0))
        return CardResult::TargetNoHaveDeck;
    GetInvitations(player).push_back({player.id, other.id, player.GetLeaderId(), wanted.gameRule});
    // CallOffAll notifies only the other players, so the inviter has to be sent the refusal
    // separately.
    AddInvitation(player, other, InvitationType::Cards, [](Player& inviter) {
        CallOffAll(inviter);
        SendInvitationAnswer(&inviter, false);
    });
    ZephCardBattleEvent event = MakeCardEvent(CardOperation::ReceiveBattleInviteInfo);
    // The invited client sends this ID back, and Reply finds the invitation by it.
    event.InviteParam.targetCharacterId = player.GetLeaderId();
    event.InviteParam.gameRule = wanted.gameRule;
    other.Send(event);
    return CardResult::Success;
}

void AnswerInvite(Player& player, const ZephCardBattleReq& request) {
    player.Send(MakeCardEvent(CardOperation::SendBattleInvite,
                              request.InviteParam ? Invite(player, *request.InviteParam) : CardResult::Failure));
}

// Covers both directions: invitations that the player has received are refused as well.
void AnswerCancel(Player& player, const ZephCardBattleReq&) {
    CallOffAll(player);
    LeaveZephCardMatch(player); // in case the other player has already accepted
}

void Reply(Player& player, const ZephCardBattleReq& request) {
    World& world = player.world;
    CardInvitations& invitations = GetInvitations(player);
    const game::ZephCardBattleInviteParameter reply =
        request.InviteParam.value_or(game::ZephCardBattleInviteParameter());
    // Several players may have invited this one, so the character ID selects the invitation that
    // is answered.
    const auto found = std::ranges::find_if(invitations, [&](const CardInvitation& each) {
        return each.invited == player.id && each.inviterCharacter == reply.targetCharacterId;
    });
    if (found == invitations.end()) {
        if (reply.isAccept) // the invitation was cancelled meanwhile
            SendWithdrawal(&player, reply.targetCharacterId);
        return;
    }
    // Copied, because erasing the entry invalidates the iterator and its values are still needed
    // below.
    const CardInvitation invitation = *found;
    invitations.erase(found);
    RemoveInvitation(world, invitation.inviter, player.id, InvitationType::Cards);
    const Player* const inviter = world.FindPlayer(invitation.inviter);
    if (!reply.isAccept) {
        // Only a refusal by the invited player starts the cooldown; invitations ended by
        // CallOffAll don't.
        StartInvitationCooldown(world, invitation.inviter, player.id, InvitationType::Cards);
        return SendInvitationAnswer(inviter, false);
    }
    const std::int64_t endTime = world.GetTime().ticks + timeForDecks;
    // The inviter becomes blue and this player red. From here on FindZephCardMatch finds both of
    // them, and the duel itself is created when it is first accessed, waiting for decks.
    world.serviceStates.Get<ZephCardMatches>().push_back({invitation.inviter, player.id, invitation.rule, endTime});
    for (const Player* const each : {inviter, static_cast<const Player*>(&player)})
        SendInvitationAnswer(each, true, endTime);
}

} // namespace

std::vector<std::int32_t> GetZephCards(const Player& player) {
    std::vector<std::int32_t> cards(std::begin(firstCards), std::end(firstCards));
    for (const auto& [id, card] : player.GetAll(cardShelf))
        cards.push_back(static_cast<std::int32_t>(id));
    return cards;
}

// Gives a random card that the player doesn't own yet, stores it and sends the new collection.
// Returns its ID, or 0 without sending anything if the player has all cards.
std::int32_t GiveZephCard(Player& player) {
    const std::vector<std::int32_t> owned = GetZephCards(player);
    std::vector<std::int32_t> cards, chances;
    for (const game::ZephCardData& card : player.world.tables.masterZephCardData->records)
        if (std::ranges::find(owned, card.id) == owned.end()) {
            cards.push_back(card.id);
            // The lists run in parallel, and a higher rarity gets a lower weight. If cards of
            // rarity 1 and 4 are left, their weights are 5 and 2, so the chances are 5/7 and 2/7.
            // Rarities have to stay below 6: 6 would give no chance, and more a negative weight,
            // which the distribution doesn't allow.
            chances.push_back(6 - static_cast<std::int32_t>(card.rarity));
        }
    if (cards.empty())
        return 0;
    static std::minstd_rand dice(std::random_device{}());
    const std::int32_t card = cards[std::discrete_distribution<std::size_t>(chances.begin(), chances.end())(dice)];
    // Stored before the event is built, so that the list includes the new card.
    player.Put(cardShelf, card, card);
    ZephCardBattleEvent event = MakeCardEvent(CardOperation::UpdateCardInventory);
    event.CardIds = GetZephCards(player); // all cards, for a client that hasn't requested them yet
    player.Send(event);
    return card;
}

// Checks the saved deck again, so one that no longer meets the rules, for example after a change
// of costs, counts as missing. The result is a copy, and later changes to the deck don't affect a
// running match.
std::optional<ZephCardBattleDeckParameter> FindZephCardDeck(const Player& player, std::uint8_t number) {
    const ZephCardBattleDeckParameter deck = GetDeck(player);
    return number == deck.number && CheckDeck(player, deck.cardIds) == CardResult::Success ? std::optional(deck)
                                                                                           : std::nullopt;
}

// The pointer refers into the list of matches, so it must not be used after a match has been added
// or erased.
ZephCardMatch* FindZephCardMatch(const Player& player) {
    auto& matches = player.world.serviceStates.Get<ZephCardMatches>();
    const auto found = std::ranges::find_if(
        matches, [&](const ZephCardMatch& match) { return match.blue == player.id || match.red == player.id; });
    return found == matches.end() ? nullptr : &*found;
}

void AddZephCards(Services& services) {
    const auto on = [&](CardOperation operation, void (*answer)(Player&, const ZephCardBattleReq&)) {
        services.On(&ZephCardBattleReq::Operation, operation, answer);
    };
    on(CardOperation::ReceiveCardList, ListCards);
    on(CardOperation::ReceiveCardDeck, ListDecks);
    on(CardOperation::UpdateCardDeck, ChangeDeck);
    on(CardOperation::SendBattleInvite, AnswerInvite);
    on(CardOperation::SendBattleInviteCancel, AnswerCancel);
    on(CardOperation::BattleInviteResult, Reply);
    // A player is busy from the accepted invitation until the match is erased, including the
    // choice of decks and the wait for a rematch. Invite refuses busy players on both sides.
    services.busy.push_back([](Player& player) { return FindZephCardMatch(player) != nullptr; });
    // Ends pending invitations only; AddZephCardDuels registers its own function for matches.
    services.leaveField.push_back(CallOffAll);
    services.winBattle.push_back([](Player& player, const Encounter&) { GiveZephCard(player); });
}

} // namespace server
