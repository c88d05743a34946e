#pragma once

#include "server/game/World.h"
#include "server/game/battle/Battle.h"

#include <cstdint>
#include <memory>
#include <vector>

namespace server {

// All battles that go on. World::memories has them.
class Battles {
public:
    Battle* FindOf(const Player& player) const;      // null when the player isn't in one
    bool IsFighting(const Player& player) const;     // false until the player's client has entered
    Battle* FindAround(std::int32_t symbolId) const; // that monster of a map; null for none
    // The fight of a series that can be joined now; null for none. Others may still be at the one before.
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
    double returns = 0; // by the world's clock; 0 while it is there
};
Symbol* FindSymbol(const Player& player, std::int32_t id); // near the player; null for none
Symbol* FindSymbol(World& world, std::int32_t id);
void SetFighting(World& world, Symbol& symbol, bool isFighting);
void Chase(World& world, Symbol& symbol); // it has lost, and stays away for a while, or from a group for good

// Whether the player can be taken to another map: neither in a battle nor out with others, nor on the way somewhere.
bool IsFree(Player& player);
// With the first one's party, too, as far as it is near and leaves room for those who are still on their way.
void StartBattle(const std::vector<Player*>& players, const Encounter& encounter, std::int32_t symbolId,
                 std::size_t coming = 0);

} // namespace server
