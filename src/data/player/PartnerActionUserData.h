#pragma once

#include <cstdint>

namespace game {

// How far the player is in a talk with the partner.
struct PartnerActionUserData {
    std::int32_t actionId = 0;
    std::uint16_t questionId = 0; // 0 if nothing was asked
    std::uint8_t answer = 0;      // counted from 1; 0 for none yet
    std::int32_t value = 0;       // the step that comes next
};

} // namespace game
