#pragma once

#include "net/message/battle/RaidMessages.h"
#include "server/game/World.h"

namespace server {

// A player's contribution to a raid.
struct RaidContribution {
    std::int32_t monster = 0; // MonsterKind ID of the boss
    std::int32_t players = 0; // number of participants
    bool isWon = false;
    bool hasDoneMost = false, hasBeatenIt = false; // has dealt the most damage; has made the last hit
};

// Adds the raid to the player's list, with its rewards. The player may be offline.
void KeepRaid(World& world, std::int32_t player, const RaidContribution& contribution);

} // namespace server
