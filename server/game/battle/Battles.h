#pragma once

#include "server/game/World.h"
#include "server/game/battle/Battle.h"

#include <cstdint>
#include <memory>
#include <vector>

namespace server {

// All current battles, stored in World::serviceStates.
class Battles {
public:
    Battle* FindOf(const Player& player) const;      // the player's battle; null if none
    bool IsFighting(const Player& player) const;     // false until the player's client has entered
    Battle* FindAround(std::int32_t symbolId) const; // the battle with that monster of a map; null if none
    // Returns the battle of a series that can be joined now, or null if there is none. Other players may still be in
    // the previous one.
    Battle* FindOfSeries(std::int32_t series, const Encounter& encounter) const;
    Battle& Start(World& world, const Encounter& encounter, std::int32_t symbolId, std::int32_t series = 0);

    std::vector<std::unique_ptr<Battle>> running;
};

// A monster that can be met on a map.
struct Symbol {
    std::int32_t id = 0;
    const Encounter* encounter = nullptr;
    Place place;
    Channel channel;
    bool isFighting = false;
    double returns = 0; // respawn time by the world's clock; 0 while the monster is present
};
Symbol* FindSymbol(const Player& player, std::int32_t id); // near the player; null if none
Symbol* FindSymbol(World& world, std::int32_t id);
void SetFighting(World& world, Symbol& symbol, bool isFighting);
void Chase(World& world, Symbol& symbol); // removes the monster until it respawns, or permanently on a group's map

// Returns true if the player can be warped: not in a battle, not in an activity with others, and not between maps.
bool IsFree(Player& player);
// Also invites nearby members of the first player's party, but leaves space for `coming` players who are on their way.
void StartBattle(const std::vector<Player*>& players, const Encounter& encounter, std::int32_t symbolId,
                 std::size_t coming = 0);

} // namespace server
