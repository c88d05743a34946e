/*
 * Makes sounds from the sound folder, divided between the downloaded assets and the client.
 */
#include "world/parts/Part.h"
#include "world/sound/Sound.h"

void world::Make(Part& part) { AddSounds(part.assets, part.builtIn, part.GetFolder("sound")); }
