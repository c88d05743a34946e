/*
 * Provides a fixed machine position as a compile-time constant.
 */
#pragma once

#include "engine/math/Vector.h"

namespace game {

struct SlotUtility {
    static constexpr engine::Vector3 MachinePos{-317, -1, 8};
};

} // namespace game
