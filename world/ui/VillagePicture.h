#pragma once

#include "world/tools/Picture.h"

namespace world {

// Paints Brightmere as seen from the lake: houses, the pier with its lamp, and the ruin of the bell tower, with their
// reflections. The shore is at y 0; the houses reach from x -1 to 1, and up to 0.55. `pixel` is the size of a pixel.
// At `night` 1, the windows are lit.
Color PaintVillage(Vector2 at, float pixel, float night = 0);

} // namespace world
