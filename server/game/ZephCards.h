#pragma once

#include "net/message/activity/ZephMessages.h"
#include "server/game/World.h"

#include <cstdint>
#include <optional>
#include <vector>

namespace server {

// Cards of the card game. All players start with a few cards, and a deck made of them.

std::vector<std::int32_t> GetZephCards(const Player& player); // the cards that the player owns
// Gives a random card that the player doesn't own yet, weighted by rarity, and notifies the client. Returns 0 if none
// is left.
std::int32_t GiveZephCard(Player& player);
// Returns nothing for an invalid deck. Each player has one deck, with the number 0.
std::optional<game::ZephCardBattleDeckParameter> FindZephCardDeck(const Player& player, std::uint8_t number);

// A card match between two players, which exists once both have accepted. The invitation adds it to the list in
// World::serviceStates, and the service that runs the match removes it at the end. Until then, neither can be invited
// by others.
struct ZephCardMatch {
    std::int32_t blue = 0, red = 0; // character IDs; blue has invited red
    game::ZephCardBattleRule rule{};
    std::int64_t endTime = 0; // deadline of the match's current step, in UTC ticks
};
using ZephCardMatches = std::vector<ZephCardMatch>;
ZephCardMatch* FindZephCardMatch(const Player& player); // null if there is none
void LeaveZephCardMatch(Player& player);                // ends the player's match for both players, if there is one

} // namespace server
