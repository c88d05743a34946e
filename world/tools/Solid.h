#pragma once

#include "world/tools/Model.h"

#include <functional>
#include <utility>

namespace world {

// A solid body as a function: how far a point is from its surface, less than 0 inside. Bodies melt into each other
// over the width `melt`.
using Solid = std::function<float(Vector3)>;

Solid Ellipsoid(Vector3 center, Vector3 radii);
Solid Box(Vector3 center, Vector3 halfSize, float roundness);
Solid Cone(Vector3 from, float fromRadius, Vector3 to, float toRadius); // with round ends
// Thick and thin along a line of points, as a lock of hair or an arm.
Solid Strand(const std::vector<std::pair<Vector3, float>>& points);
Solid Ring(Vector3 center, Vector2 radii, float thickness); // lies level

Solid Join(std::vector<Solid> solids, float melt = 0);
Solid Cut(Solid solid, Solid by, float melt = 0);
Solid Common(Solid a, Solid b, float melt = 0);
Solid Grow(Solid solid, float by);
Solid Mirror(Solid right); // with its mirror image at the left

Vector3 GetNormal(const Solid& solid, Vector3 point);
// Triangles of its surface within the box, about as large as `cell`.
Mesh MakeMesh(const Solid& solid, Vector3 min, Vector3 max, float cell);
// How open a point of a surface lies to the light from all around: 0 to 1.
float GetOpenness(const Solid& all, Vector3 point, Vector3 normal, float reach);

} // namespace world
