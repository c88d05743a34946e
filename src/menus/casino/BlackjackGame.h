/*
 * Places the blackjack table one unit above the secret room's centre, at (-317, 1, -10).
 */
#pragma once

#include "menus/casino/CasinoUtility.h"

namespace game {

class BlackjackGame {
public:
    static constexpr engine::Vector3 BLACKJACK_TABLE_POSITION =
        CasinoUtility::SecretRoomCenterPos + engine::Vector3{0, 1, 0};
};

} // namespace game
