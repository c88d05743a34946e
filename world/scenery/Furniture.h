#pragma once

#include "world/scenery/Site.h"

namespace world {

// What people put in front of their houses and along their roads. All stand on the ground at the origin, and look along
// z where they have a front.
void AddLantern(Site& site, float x, float z, float turn);
Mesh MakeFence(float length); // along x
Mesh MakeBench();
Mesh MakeBarrel();
Mesh MakeCrate(Color fruit);
Mesh MakeFlowerBox(std::uint32_t seed);
Mesh MakeStall(Color cloth, Color fruit);  // a table under an awning
Mesh MakeAwning(float width, Color cloth); // on a wall
Mesh MakeBoat(Color paint);
Mesh MakeWoodpile();
Mesh MakeBush(std::uint32_t seed, Color flowers);
Mesh MakeOldTree();
Mesh MakeArch(); // across a road
Mesh MakeReeds(std::uint32_t seed);
// A line of little flags that hangs between two points.
Mesh MakeFlags(Vector3 from, Vector3 to);

// The signs of shops, on an arm that points along z.
enum class Trade { Baker, Tailor, Smith, Herbs, Games };
Mesh MakeShopSign(Trade trade);

} // namespace world
