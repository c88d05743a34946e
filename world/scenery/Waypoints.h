#pragma once

#include "world/scenery/Site.h"

#include <string>
#include <vector>

namespace world {

// Adds the waypoints for pathfinding on a map. The road's points come first; more are added until one is in sight of
// every walkable position.
void AddWaypoints(Files& files, const std::string& map, const Site& site, const std::vector<Vector2>& road);

} // namespace world
