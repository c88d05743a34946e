#pragma once

#include "world/tools/Picture.h"

namespace world {

class Files;

void AddTitlePictures(Files& files); // ui/title: a frame, an emblem, an ornament and a button
// Returns the colour of the game's emblem at a position from 0 to 1: a sun over a lake, in a ring with eight rays.
Color PaintEmblem(Vector2 at);

} // namespace world
