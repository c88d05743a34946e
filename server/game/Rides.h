#pragma once

namespace server {

class Player;

// Returns true if the player may ride on this map. Riders who enter a map without riding are dismounted.
bool MayRide(Player& player);

} // namespace server
