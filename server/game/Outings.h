#pragma once

#include "server/game/World.h"

namespace server {

// Where players are taken for a while, to play something with others. The server remembers where each of them was
// before, also when the connection breaks, and brings them back there. Who leaves by another way has ended the outing.
void TakeOut(Player& player, const Place& place, const Channel& channel); // also from one map of an outing to the next
void BringBack(Player& player);
void ForgetOuting(World& world, std::int32_t characterId); // of somebody who has gone; the next login leads back
bool IsOut(const Player& player);
bool HasOuting(World& world, const Channel& channel);      // also while all of its players are disconnected
bool IsClosedTo(const Player& player, std::int32_t mapId); // a map for outings, where anybody else would be shut in
// Only for players who are out:
Place GetOutingStart(const Player& player); // where the outing has begun, or its last map
Place GetWayBack(const Player& player);

} // namespace server
