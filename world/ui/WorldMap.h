#pragma once

namespace world {

class Files;

void AddWorldMap(Files& files); // the map without icons, which are in a sprite sheet

} // namespace world
