#pragma once

#include "engine/math/Vector.h"

namespace game {

// The position from which the ambient sounds of a map are heard.
struct Sound3dListener {
    engine::Vector3 position;
    engine::Vector3 orientationForward{0, 0, 1};
    engine::Vector3 orientationUp{0, 1, 0};
    engine::Vector3 velocity;
    float distanceFactor = 1;
};

} // namespace game
