#pragma once

#include "world/tables/Ids.h"

namespace world {

// Where treasures lie that a treasure map leads to. Each kind of map leads to one of those of its group.
struct Treasure {
    std::int32_t id, group;
    Map map;
    const char* mapName;
    float x, z;
};
inline constexpr Treasure treasures[] = {
    {1, 1, Village, "village", -14, 13}, {2, 1, Meadow, "meadow", 15, -13}, {3, 2, Meadow, "meadow", -16, 16},
    {4, 2, Forest, "forest", -13, 6},    {5, 3, Forest, "forest", 12, -18}, {6, 3, Cave, "cave", 9, -5},
};

} // namespace world
