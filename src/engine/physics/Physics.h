#pragma once

#include "engine/math/Matrix.h"

#include <cstdint>
#include <optional>

namespace engine {

class Transform;

struct SurfaceHit {
    float distance; // along the tested path
    Vector3 point;
    Vector3 normal; // surface normal, towards the start of the path
};

// Collision queries: how far an object can move before it hits a surface in one of the layers (a bit mask). Returns
// nothing if the path is free. Collider positions are updated by the first query of a frame, and by the first one after
// MoveColliders.
class Physics {
public:
    // Ignores colliders of `except` and its children.
    static std::optional<SurfaceHit> RayCast(Vector3 from, Vector3 direction, float length, std::uint32_t layers,
                                             const Transform* except = nullptr);
    static std::optional<SurfaceHit> SphereCast(Vector3 from, float radius, Vector3 direction, float length,
                                                std::uint32_t layers);
    // A vertical capsule. `bottom` and `top` are the centres of its half-spheres.
    static std::optional<SurfaceHit> CapsuleCast(Vector3 bottom, Vector3 top, float radius, Vector3 direction,
                                                 float length, std::uint32_t layers);

    // Whether a surface intersects the box.
    static bool OverlapsBox(Vector3 middle, Vector3 halfSize, Quaternion rotation, std::uint32_t layers);

    static void MoveColliders(); // call this if colliders have moved since the last query in this frame

private:
    static void PlaceColliders(); // updates all collider positions, unless this has been done in this frame
};

} // namespace engine
