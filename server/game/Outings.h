#pragma once

#include "server/game/World.h"

namespace server {

// Outings: temporary warps of players to an activity with others. The server stores where each player came from, also
// if the connection is lost, and returns them there. A player who leaves by another warp has ended the outing.
void TakeOut(Player& player, const Place& place, const Channel& channel); // also warps between the maps of an outing
void BringBack(Player& player);
void ForgetOuting(World& world, std::int32_t characterId); // for offline players; the next login returns them
bool IsOut(const Player& player);
bool HasOuting(World& world, const Channel& channel);      // also true while all players of the outing are disconnected
bool IsClosedTo(const Player& player, std::int32_t mapId); // a map for outings, where other players would be trapped
// Only for players on an outing:
Place GetOutingStart(const Player& player); // where the outing began, or its last map
Place GetWayBack(const Player& player);

} // namespace server
