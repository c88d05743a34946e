#pragma once

#include "server/game/World.h"

namespace server {

// Temporary warps of players to an activity with others. The server stores where each player came from, also
// if the connection is lost, and returns them there. A player who leaves by another warp has ended the activity.
void WarpToActivity(Player& player, const Place& place,
                    const Channel& channel); // also warps between the maps of an activity
void ReturnFromActivity(Player& player);
void ForgetActivity(World& world, std::int32_t characterId); // for offline players; they log in where they came from
bool IsInActivity(const Player& player);
bool IsActivityRunning(World& world,
                       const Channel& channel);            // also true while all of its players are disconnected
bool IsClosedTo(const Player& player, std::int32_t mapId); // a map for activities, where other players would be trapped
// Only for players in an activity:
Place GetActivityStart(const Player& player); // the destination of the last WarpToActivity
Place GetReturnPlace(const Player& player);

} // namespace server
