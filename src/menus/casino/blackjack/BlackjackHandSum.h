#pragma once

#include <cstdint>
#include <vector>

namespace game {

struct CasinoCardParameter;

// What the cards of a hand count together, and when the dealer takes no more, for the table and for the server that
// judges: pictures are 10, and an ace is 1 or, where that doesn't lead over 21, once 11.
struct BlackjackHandSum {
    static constexpr std::int32_t BustNum = 22, BlackjackNum = 21;

    explicit BlackjackHandSum(const std::vector<CasinoCardParameter>& hand);

    bool IsBust() const { return hard >= BustNum; }
    bool Is21() const { return GetBest() == BlackjackNum; }
    bool IsOver17() const { return GetBest() > 16; } // the dealer draws no more
    std::int32_t GetBest() const { return soft != -1 ? soft : hard; }

    std::int32_t hard = 0;  // all aces are 1
    std::int32_t soft = -1; // one of them is 11; -1 when none can be
};

} // namespace game
