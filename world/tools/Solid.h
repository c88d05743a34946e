#pragma once

#include "world/tools/Model.h"

#include <functional>
#include <utility>

namespace world {

// A solid as a signed distance function, negative inside. Solids are blended smoothly over the width `melt`.
using Solid = std::function<float(Vector3)>;

Solid Ellipsoid(Vector3 center, Vector3 radii);
Solid Box(Vector3 center, Vector3 halfSize, float roundness);
Solid Cone(Vector3 from, float fromRadius, Vector3 to, float toRadius); // with round ends
// A tube of varying radius along a line of points, such as a lock of hair or an arm.
Solid Strand(const std::vector<std::pair<Vector3, float>>& points);
Solid Ring(Vector3 center, Vector2 radii, float thickness); // in the horizontal plane

Solid Join(std::vector<Solid> solids, float melt = 0);
Solid Cut(Solid solid, Solid by, float melt = 0);
Solid Common(Solid a, Solid b, float melt = 0);
Solid Grow(Solid solid, float by);
Solid Mirror(Solid right); // adds its mirror image on the left

Vector3 GetNormal(const Solid& solid, Vector3 point);
// Triangulates the solid's surface within the box from `min` to `max`. `cell` is the approximate size of the triangles.
Mesh MakeMesh(const Solid& solid, Vector3 min, Vector3 max, float cell);
// Returns the ambient occlusion of a surface point, from 0 (covered) to 1 (open).
float GetOpenness(const Solid& all, Vector3 point, Vector3 normal, float reach);

} // namespace world
