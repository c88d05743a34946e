/*
 * Collects monsters, mounts and fish in the downloaded assets.
 */
#include "world/parts/Part.h"
#include "world/things/Things.h"

void world::Make(Part& part) {
    AddMonsters(part.assets);
    AddMounts(part.assets);
    AddFish(part.assets);
}
