#pragma once

#include "engine/math/Vector.h"

#include <cstdint>
#include <optional>

namespace engine {

struct SurfaceHit {
    float distance; // on the way that was asked about
    Vector3 normal; // towards where the way came from
};

// Finds out what is in the way. Colliders count where they stood at the first question of the frame.
class Physics {
public:
    // How far a ball gets before it touches something in one of these layers (a bit for each). Nothing for the whole
    // length.
    static std::optional<SurfaceHit> SphereCast(Vector3 from, float radius, Vector3 direction, float length,
                                                std::uint32_t layers);
};

} // namespace engine
