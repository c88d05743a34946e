#pragma once

namespace server {

class Player;

// Returns true if the player may ride on this map. Otherwise also dismounts the player.
bool MayRide(Player& player);

} // namespace server
