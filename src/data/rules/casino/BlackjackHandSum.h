#pragma once

#include <cstdint>
#include <vector>

namespace game {

struct CasinoCardParameter;

// Calculates the total of a hand, and when the dealer stops drawing. Shared by the client and the server. Face cards
// count 10, and aces 1. One ace counts 11 if the total doesn't exceed 21.
struct BlackjackHandSum {
    static constexpr std::int32_t BustNum = 22, BlackjackNum = 21;

    explicit BlackjackHandSum(const std::vector<CasinoCardParameter>& hand);

    bool IsBust() const { return hard >= BustNum; }
    bool Is21() const { return GetBest() == BlackjackNum; }
    bool IsOver17() const { return GetBest() > 16; } // the dealer stops drawing
    std::int32_t GetBest() const { return soft != -1 ? soft : hard; }

    std::int32_t hard = 0;  // total with all aces as 1
    std::int32_t soft = -1; // total with one ace as 11; -1 if impossible
};

} // namespace game
