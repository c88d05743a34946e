#pragma once

#include "engine/math/Matrix.h"

#include <cstdint>
#include <optional>

namespace engine {

class Transform;

struct SurfaceHit {
    float distance; // on the way that was asked about
    Vector3 point;  // where it was touched
    Vector3 normal; // towards where the way came from
};

// Finds out what is in the way: how far something gets before it touches a surface in one of these layers (a bit for
// each), or nothing for the whole length. Colliders count where they stood at the first question of the frame, or since
// MoveColliders.
class Physics {
public:
    // What belongs to `except` isn't in the way.
    static std::optional<SurfaceHit> RayCast(Vector3 from, Vector3 direction, float length, std::uint32_t layers,
                                             const Transform* except = nullptr);
    static std::optional<SurfaceHit> SphereCast(Vector3 from, float radius, Vector3 direction, float length,
                                                std::uint32_t layers);
    // An upright one, between the centres of its round ends.
    static std::optional<SurfaceHit> CapsuleCast(Vector3 bottom, Vector3 top, float radius, Vector3 direction,
                                                 float length, std::uint32_t layers);

    // Whether a surface runs through a box.
    static bool OverlapsBox(Vector3 middle, Vector3 halfSize, Quaternion rotation, std::uint32_t layers);

    static void MoveColliders(); // some have moved since the last question of this frame

private:
    static void PlaceColliders(); // once a frame
};

} // namespace engine
