#pragma once

#include "world/tables/MiniMapArea.h"
#include "world/tools/Model.h"

namespace world {

// Renders a map from above for the client's mini map: west is right. It shows `halfSize` in each direction from the
// centre, and the rest of `area` is transparent. Parts above `highest` are nearly transparent, so that roads are
// visible below leaves.
Picture MakeMiniMap(const Model& land, float highest, float halfSize, const MiniMapArea& area);

// Draws the same map on old paper, with a cross at the given position.
Picture MakeTreasureMap(const Picture& miniMap, float x, float z);

} // namespace world
