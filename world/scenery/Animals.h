#pragma once

#include "world/scenery/Site.h"

namespace world {

Mesh MakeSheep(std::uint32_t seed, bool grazes);
Mesh MakeCat(Color fur); // asleep

// Animals with a looping animation, which circle around `middle`.
void AddDucks(Site& site, Vector3 middle, Vector2 reach);
void AddBirds(Site& site, Vector3 middle, float reach, Color above = FromHex(0xF4F6FA), Color tips = FromHex(0x9AA4B4));
void AddButterfly(Site& site, Vector3 middle, Color wings, std::uint32_t seed);

} // namespace world
