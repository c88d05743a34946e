#pragma once

#include "world/tables/Ids.h"

namespace world {

// Where treasures lie that a treasure map leads to. Each kind of map leads to one of those of its group.
struct Treasure {
    std::int32_t id, group;
    Map map;
    const char* mapName;
    float x, y, z; // on the ground
};
inline constexpr Treasure treasures[] = {
    {1, 1, Village, "village", -12, 0, -8},   {2, 1, Meadow, "meadow", 10, 0, 9},
    {3, 2, Meadow, "meadow", -16, 0.52f, 16}, {4, 2, Forest, "forest", 10, 0, -6},
    {5, 3, Forest, "forest", 6, 0.93f, -15},  {6, 3, Cave, "cave", -7, 0, 4},
};

} // namespace world
