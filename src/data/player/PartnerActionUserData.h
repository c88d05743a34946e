#pragma once

#include <cstdint>

namespace game {

// The player's progress in a conversation with the partner.
struct PartnerActionUserData {
    std::int32_t actionId = 0;
    std::uint16_t questionId = 0; // ID of the question, or 0
    std::uint8_t answer = 0;      // number of the answer, from 1; 0: not answered yet
    std::int32_t value = 0;       // ID of the next step of the conversation
};

} // namespace game
