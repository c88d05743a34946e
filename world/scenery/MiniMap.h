#pragma once

#include "world/tools/Model.h"

namespace world {

// A map from above, as the game's mini map wants it: west is right, and what is farther from the middle than the site's
// half size is outside. What stands higher than `highest` is only hinted at, so that roads are seen below leaves.
Picture MakeMiniMap(const Model& land, float highest, float halfSize);

// The same on old paper, with a cross at a place.
Picture MakeTreasureMap(const Picture& miniMap, float x, float z);

} // namespace world
