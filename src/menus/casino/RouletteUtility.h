#pragma once

#include "menus/casino/CasinoUtility.h"

namespace game {

struct RouletteUtility {
    // Where bets are laid: the corner of the first number, and the middle.
    static constexpr engine::Vector3 AREA_CENTER_OF_ONE =
        CasinoUtility::SecretRoomCenterPos + engine::Vector3{-5, 0, 1};
    static constexpr engine::Vector3 AREA_CENTER = AREA_CENTER_OF_ONE + engine::Vector3{1.08f, 0, 0.09f};
};

} // namespace game
