#pragma once

#include "world/tools/Sculpture.h"
#include "world/ui/Brushes.h"

#include <cstdint>

namespace world {

// Returns the sculpture for the icon of an item without a model in the world. Empty for unknown items.
Sculpture MakeItemSculpture(std::int32_t item);
Sculpture MakeDye(Color color);
Sculpture MakeSongSheet(std::int32_t song);
Brush ShowSculpture(const Sculpture& sculpture); // returns a brush that draws an image of the sculpture

} // namespace world
