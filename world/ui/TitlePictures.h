#pragma once

#include "world/tools/Picture.h"

namespace world {

class Files;

void AddTitlePictures(Files& files); // ui/title: a frame, an emblem, an ornament and a button
// The sun over a lake, in a ring with eight rays. `at` goes from 0 to 1.
Color PaintEmblem(Vector2 at);

} // namespace world
