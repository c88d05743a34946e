#pragma once

#include "world/scenery/Site.h"

namespace world {

Mesh MakeSheep(std::uint32_t seed, bool grazes);
Mesh MakeCat(Color fur); // asleep

// These move, for as long as anybody looks. Each goes round its middle.
void AddDucks(Site& site, Vector3 middle, Vector2 reach);
void AddGulls(Site& site, Vector3 middle, float reach);
void AddButterfly(Site& site, Vector3 middle, Color wings, std::uint32_t seed);

} // namespace world
