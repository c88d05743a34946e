#pragma once

#include "world/scenery/Site.h"

namespace world {

// Props in front of houses and along roads. All stand on the ground at the origin, and face z if they have a front.
void AddLantern(Site& site, float x, float z, float turn);
Mesh MakeFence(float length); // along x
Mesh MakeBench();
Mesh MakeBarrel();
Mesh MakeCrate(Color fruit);
Mesh MakeFlowerBox(std::uint32_t seed);
Mesh MakeStall(Color cloth, Color fruit);  // a table under an awning
Mesh MakeAwning(float width, Color cloth); // for a wall
Mesh MakeBoat(Color paint);
Mesh MakeWoodpile();
Mesh MakeBush(std::uint32_t seed, Color flowers);
// Low plants in bloom that fill a box or a spot in a garden bed. `half` is half their size; their roots are at y = 0.
Mesh MakeFlowers(std::uint32_t seed, Vector3 half, const std::vector<Color>& petals);
Mesh MakeHedge(Vector3 half, Color flowers); // half its size
Mesh MakeOldTree();
Mesh MakeArch(); // across a road
Mesh MakeReeds(std::uint32_t seed);
// A line of bunting between two points.
Mesh MakeFlags(Vector3 from, Vector3 to);

// The shop signs, on a bracket that points along z.
enum class Trade { Baker, Tailor, Smith, Herbs, Games };
Mesh MakeShopSign(Trade trade);

} // namespace world
