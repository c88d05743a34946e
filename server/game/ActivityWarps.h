#pragma once

#include "server/game/World.h"

namespace server {

// Temporary warps of players to an activity with others. The server stores where each player came from, also
// if the connection is lost, and returns them there. A player who leaves by another warp has ended the activity.
// Also warps between the maps of an activity.
void WarpToActivity(Player& player, const Place& place, const Channel& channel);
void ReturnFromActivity(Player& player);
void ForgetActivity(World& world, std::int32_t characterId); // lets offline players log in outside the activity
bool IsInActivity(const Player& player);
// Also returns true while all players of the activity are disconnected.
bool IsActivityRunning(World& world, const Channel& channel);
bool IsClosedTo(const Player& player, std::int32_t mapId); // a map for activities, where other players would be trapped
// Only for players in an activity:
Place GetActivityStart(const Player& player); // the destination of the last WarpToActivity
Place GetReturnPlace(const Player& player);

} // namespace server
