#pragma once

#include "engine/math/Vector.h"

namespace game {

// Overlap tests. Boxes are given by centre and half extents. Touching shapes overlap.
class CollisionHelper {
public:
    static bool IntersectAABBAABB(engine::Vector3 c1, engine::Vector3 h1, engine::Vector3 c2, engine::Vector3 h2);
    static bool IntersectAABBPoint(engine::Vector3 c, engine::Vector3 h, engine::Vector3 p) {
        return IntersectAABBAABB(c, h, p, {});
    }
    static bool IntersectSphereSphere(engine::Vector3 c1, float r1, engine::Vector3 c2, float r2);
    static bool IntersectSpherePoint(engine::Vector3 c, float r, engine::Vector3 p) {
        return IntersectSphereSphere(c, r, p, 0);
    }
    static bool IntersectCylinderPoint(engine::Vector3 start, engine::Vector3 end, float r, engine::Vector3 p);
    // The length of `direction` is the height of the cone; `angle` is its full opening angle, in degrees.
    static bool IntersectConePoint(engine::Vector3 origin, engine::Vector3 direction, float angle, engine::Vector3 p);
    // Ignores triangles seen from behind. `t` is negative if the triangle is behind the origin.
    static bool IntersectRayTriangle(engine::Vector3 origin, engine::Vector3 direction, engine::Vector3 v1,
                                     engine::Vector3 v2, engine::Vector3 v3, float& t, float& u, float& v);
};

class Collision2DHelper {
public:
    static bool IntersectRectRect(const engine::Rect& a, const engine::Rect& b) {
        return a.x <= b.Right() && a.Right() >= b.x && a.y <= b.Top() && b.y <= a.Top();
    }
};

} // namespace game
