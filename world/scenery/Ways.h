#pragma once

#include "world/scenery/Site.h"

#include <string>
#include <vector>

namespace world {

// The points by which characters find their way on a map. The road comes first; more are added around it until one is
// in sight of wherever somebody can walk.
void AddWays(Files& files, const std::string& map, const Site& site, const std::vector<Vector2>& road);

} // namespace world
