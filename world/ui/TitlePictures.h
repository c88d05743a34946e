#pragma once

namespace world {

class Files;

void AddTitlePictures(Files& files); // ui/title: a frame, an emblem, an ornament and a button

} // namespace world
