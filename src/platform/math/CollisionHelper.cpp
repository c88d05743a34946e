/*
 * Tests simple shapes for contact without keeping any state. Distances are compared as squares,
 * which avoids square roots.
 */
#include "platform/math/CollisionHelper.h"

#include <cfloat>
#include <cmath>
#include <numbers>

namespace game {

using engine::Vector3;

bool CollisionHelper::IntersectAABBAABB(Vector3 c1, Vector3 h1, Vector3 c2, Vector3 h2) {
    return std::abs(c1.x - c2.x) <= h1.x + h2.x && std::abs(c1.z - c2.z) <= h1.z + h2.z &&
           std::abs(c1.y - c2.y) <= h1.y + h2.y;
}

bool CollisionHelper::IntersectSphereSphere(Vector3 c1, float r1, Vector3 c2, float r2) {
    const Vector3 way = c1 - c2;
    return Dot(way, way) <= (r1 + r2) * (r1 + r2);
}

bool CollisionHelper::IntersectCylinderPoint(Vector3 start, Vector3 end, float r, Vector3 p) {
    const Vector3 axis = end - start, way = p - start;
    const float squared = Dot(axis, axis), along = Dot(way, axis);
    // `along` is the projection onto the axis multiplied by the axis length, so 0 to `squared`
    // spans the space between the two flat ends.
    if (along < 0 || along > squared)
        return false;
    // Pythagoras gives the squared distance from the axis: for the axis (0, 0, 2) and `way` (1, 0,
    // 1), it is 2 - 2 * 2 / 4 = 1. If start equals end, this becomes a sphere test.
    return Dot(way, way) - (squared > 0 ? along * along / squared : 0) <= r * r;
}

bool CollisionHelper::IntersectConePoint(Vector3 origin, Vector3 direction, float angle, Vector3 p) {
    const Vector3 way = p - origin;
    if (angle <= 0 || Dot(way, way) > Dot(direction, direction))
        return false;
    // A larger cosine means closer to the axis: an angle of 90 accepts points less than 45 degrees
    // from it.
    return angle >= 360 ||
           Dot(Normalize(way), Normalize(direction)) > std::cos(angle * 0.5f * (std::numbers::pi_v<float> / 180));
}

bool CollisionHelper::IntersectRayTriangle(Vector3 origin, Vector3 direction, Vector3 v1, Vector3 v2, Vector3 v3,
                                           float& t, float& u, float& v) {
    t = u = v = 0;
    const Vector3 e1 = v2 - v1, e2 = v3 - v1, p = Cross(direction, e2);
    const float det = Dot(e1, p);
    // A ray parallel to the triangle has a determinant of 0, so this also protects the divisions
    // below.
    if (det <= FLT_TRUE_MIN)
        return false;
    const float a = Dot(origin - v1, p);
    const Vector3 q = Cross(origin - v1, e1);
    const float b = Dot(direction, q);
    // a and b are u and v multiplied by det, so misses are rejected before any division.
    if (a < 0 || a > det || b < 0 || a + b > det)
        return false;
    t = Dot(e2, q) / det;
    u = a / det;
    v = b / det;
    return true;
}

} // namespace game
