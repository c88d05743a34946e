/*
 * Builds solids as functions from a point to a signed distance, and combines them with colours
 * into sculptures. Moving, sizing and turning wrap a solid in another function that maps the point
 * back before asking the inner one. Placed nests these wrappers so that a sculpture is turned
 * first, then sized, then moved.
 */
#include "world/things/SculptureParts.h"

#include "engine/math/Matrix.h"

#include <algorithm>
#include <cmath>
#include <utility>

namespace world {

Solid Moved(Solid solid, Vector3 by) {
    return [=](Vector3 p) { return solid(p - by); };
}
Solid Sized(Solid solid, float factor) {
    // Multiplying the result back keeps it a true distance; the factor must not be 0.
    return [=](Vector3 p) { return solid(p / factor) * factor; };
}
Solid Turned(Solid solid, Vector3 degrees) {
    const Quaternion back = engine::Inverse(Quaternion::Euler(degrees));
    return [=](Vector3 p) { return solid(back * p); };
}
Solid Lathe(std::vector<Vector2> outline, float roundness) {
    // Both ends are closed towards the axis, so the outline needs at least one point. Two points
    // at radius 0.48 become a solid cylinder.
    outline.push_back({0, outline.back().y});
    outline.insert(outline.begin(), {0, outline.front().y});
    return [shape = Polygon(std::move(outline)), roundness](Vector3 p) {
        return shape({Length(Vector2{p.x, p.z}), p.y}) - roundness;
    };
}
Solid Plate(Shape shape, float halfThickness, float roundness) {
    return [=, shape = std::move(shape)](Vector3 p) {
        // Shrinking by the roundness before growing by it keeps the stated thickness.
        const Vector2 out{shape({p.x, p.y}) + roundness, std::abs(p.z) - halfThickness + roundness};
        return Length(Vector2{std::max(out.x, 0.f), std::max(out.y, 0.f)}) + std::min(std::max(out.x, out.y), 0.f) -
               roundness;
    };
}
Solid Ball(Vector3 at, float radius) {
    return [=](Vector3 p) { return Length(p - at) - radius; };
}
Solid Stick(Vector3 from, Vector3 to, float radius) { return Cone(from, radius, to, radius); }
Sculpture operator+(Sculpture a, const Sculpture& b) {
    a.insert(a.end(), b.begin(), b.end());
    return a;
}
Sculpture Placed(Sculpture all, Vector3 by, float size, Vector3 turn) {
    for (Lump& lump : all)
        lump.solid = Moved(Sized(Turned(lump.solid, turn), size), by);
    return all;
}
Lump Print(Shape shape, Color color, Vector2 at, float size, float height) {
    return {Moved(Plate([=](Vector2 p) { return shape(p / size) * size; }, 0.03f, 0.01f), {at.x, at.y, height}), color,
            0};
}
Sculpture Star5(Color color, float thickness) {
    return {{Plate(Star(5, 0.95f, 0.48f), thickness, 0.12f), color, 0.6f}};
}
Sculpture Crescent(Color color) {
    return {{Plate(Cut(Disc({-0.05f, 0}, 0.85f), Disc({0.32f, 0.14f}, 0.68f)), 0.16f, 0.1f), color, 0.8f}};
}

} // namespace world
