#pragma once

#include "world/tools/Sculpture.h"
#include "world/ui/Brushes.h"

#include <cstdint>

namespace world {

// What an item looks like that has no model in the world. Empty for one that isn't known.
Sculpture MakeItemSculpture(std::int32_t item);
Sculpture MakeDye(Color color);
Sculpture MakeSongSheet(std::int32_t song);
Brush ShowSculpture(const Sculpture& sculpture); // for the interface

} // namespace world
