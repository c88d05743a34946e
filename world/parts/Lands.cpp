/*
 * Adds scenery to the demo files, and maps and rooms to the downloaded assets.
 */
#include "world/parts/Part.h"
#include "world/scenery/Scenery.h"

void world::Make(Part& part) {
    AddScenery(part.demo);
    AddMaps(part.assets);
    AddRooms(part.assets);
}
