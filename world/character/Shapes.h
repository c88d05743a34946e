#pragma once

#include "world/tools/Solid.h"

namespace world {

// The bodies that the hero is made of. The face is laid onto the head.
Solid MakeHead();
Solid MakeHair();
Solid MakeTail();

Color GetCreaseShade(const Solid& all, const Vertex& vertex);

} // namespace world
