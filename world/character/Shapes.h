#pragma once

#include "world/character/Character.h"
#include "world/tools/Solid.h"

#include <functional>

namespace world {

// The solids of the human body. The face is projected onto the head.
Solid MakeHead();
Solid MakeHair();
Solid MakeTail();
Solid MakeTorso();
Solid MakeHand();   // the right hand
Solid MakeSleeve(); // the right sleeve
Solid MakeBoots();
Solid LevelSlab(float bottom, float top);
// A lock of hair along the head, from one direction to another. Each is a yaw to the right and a pitch upwards, in
// degrees.
Solid MakeLock(Vector2 from, Vector2 to, float radius);
void AddPartedFringe(std::vector<Solid>& hair); // parted to the right of the crown
constexpr Vector3 hairCenter{0, 1.262f, -0.01f}, hairRadii{0.166f, 0.166f, 0.164f};

// Maps a whole layer to the cell of one plain colour in the texture.
std::function<Vector2(Vector3)> Plain(Paint paint);
Vector2 GetHairPlace(Vector3 p);

Color GetCreaseShade(const Solid& all, const Vertex& vertex);

} // namespace world
