#pragma once

namespace server {

class Player;

// Whether the player may ride on this map. Whoever rides on where that isn't allowed gets off.
bool MayRide(Player& player);

} // namespace server
