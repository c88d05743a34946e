#pragma once

#include "world/character/Character.h"
#include "world/tools/Solid.h"

#include <functional>

namespace world {

// The bodies that people are made of. The face is laid onto the head.
Solid MakeHead();
Solid MakeHair();
Solid MakeTail();
Solid MakeTorso();
Solid MakeHand();   // the right one
Solid MakeSleeve(); // the right one
Solid MakeBoots();
Solid LevelSlab(float bottom, float top);
// A lock that lies on the hair from one direction of the head to another; both are angles to the right and up.
Solid MakeLock(Vector2 from, Vector2 to, float radius);
void AddPartedFringe(std::vector<Solid>& hair); // parts at the right of the crown
constexpr Vector3 hairCenter{0, 1.262f, -0.01f}, hairRadii{0.166f, 0.166f, 0.164f};

// Where a layer has its colours in the texture.
std::function<Vector2(Vector3)> Plain(Paint paint);
Vector2 GetHairPlace(Vector3 p);

Color GetCreaseShade(const Solid& all, const Vertex& vertex);

} // namespace world
