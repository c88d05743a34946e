#pragma once

#include "server/game/World.h"

namespace server {

// Temporary warps of players to a shared activity, and between its maps. The server stores where each player came from,
// even if the connection is lost, and returns them there. If a player leaves by another warp, the activity ends for
// that player only, who then isn't returned.
void WarpToActivity(Player& player, const Place& place, const Channel& channel);
void ReturnFromActivity(Player& player);
void ForgetActivity(World& world, std::int32_t characterId); // lets offline players log in outside the activity
bool IsInActivity(const Player& player);
// Also returns true while all players of the activity are disconnected.
bool IsActivityRunning(World& world, const Channel& channel);
// Returns true for a map that is reserved for activities, unless the player's current activity is on it. Other players
// would be trapped there.
bool IsClosedTo(const Player& player, std::int32_t mapId);
// Only for players in an activity:
Place GetActivityStart(const Player& player); // the destination of the last WarpToActivity
Place GetReturnPlace(const Player& player);

} // namespace server
