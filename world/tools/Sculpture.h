#pragma once

#include "world/tools/Picture.h"
#include "world/tools/Solid.h"

#include <vector>

namespace world {

// A small thing that is only looked at, made of solids in their colours: x is right, y up, and z to the viewer. It may
// have any size around zero up to about 1.
struct Lump {
    Solid solid;
    Color color;
    float gloss = 0.25f; // how much it shines, up to 1
};
using Sculpture = std::vector<Lump>;

// As large as it can be, seen a little from above and from the left, with a dark edge.
Picture DrawSculpture(const Sculpture& sculpture, int size);

} // namespace world
