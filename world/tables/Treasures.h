#pragma once

#include "world/tables/Ids.h"

namespace world {

// The position of a treasure. Each kind of treasure map leads to one of the treasures of its group.
struct Treasure {
    std::int32_t id, group;
    Map map;
    const char* mapName;
    float x, y, z; // on the ground
};
inline constexpr Treasure treasures[] = {
    {1, 1, Village, "village", 7, 0, 9},      {2, 1, Meadow, "meadow", 10, 0, 9},
    {3, 2, Meadow, "meadow", -13, 0.07f, 16}, {4, 2, Forest, "forest", 10, 0, -6},
    {5, 3, Forest, "forest", -5, 1.67f, 5},   {6, 3, Cave, "cave", -3, 0, 1},
};

} // namespace world
