#pragma once

#include "net/message/battle/RaidMessages.h"
#include "server/game/World.h"

namespace server {

// What a player did in a raid.
struct RaidDeeds {
    std::int32_t monster = 0; // its kind
    std::int32_t players = 0; // who took part
    bool isWon = false;
    bool hasDoneMost = false, hasBeatenIt = false; // the last hit
};

// Keeps the raid in the player's list, with its rewards. The player may be away.
void KeepRaid(World& world, std::int32_t player, const RaidDeeds& deeds);

} // namespace server
