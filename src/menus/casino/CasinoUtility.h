#pragma once

#include "engine/math/Vector.h"

namespace game {

struct CasinoUtility {
    static constexpr engine::Vector3 SecretRoomCenterPos{-317, 0, -10}; // the room with the tables
};

} // namespace game
