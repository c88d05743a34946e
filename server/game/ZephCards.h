#pragma once

#include "net/message/activity/ZephMessages.h"
#include "server/game/World.h"

#include <cstdint>
#include <optional>
#include <vector>

namespace server {

// The cards of the card game. Everybody begins with a few, and a deck made of them.

std::vector<std::int32_t> GetZephCards(const Player& player); // that the player has
// Gives a card that the player doesn't have yet, rare ones less often, and tells the game. 0 when there is none left.
std::int32_t GiveZephCard(Player& player);
// Nothing for a deck that can't be played. Each player has one deck, with the number 0.
std::optional<game::ZephCardBattleDeckParameter> FindZephCardDeck(const Player& player, std::uint8_t number);

// Two players who play against each other, from the moment on when both of them want it: their invitation puts them
// into the list of World::memories, and whoever leads the game takes them out when it is over. Nobody else invites them
// until then.
struct ZephCardMatch {
    std::int32_t blue = 0, red = 0; // the characters' ids; blue has invited red
    game::ZephCardBattleRule rule{};
    std::int64_t endTime = 0; // until when both choose a deck, in UTC ticks
};
using ZephCardMatches = std::vector<ZephCardMatch>;
ZephCardMatch* FindZephCardMatch(const Player& player); // null for none
void LeaveZephCardMatch(Player& player);                // if there is one; it ends for both

} // namespace server
