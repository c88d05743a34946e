#pragma once

#include "engine/math/Vector.h"

#include <array>
#include <cstdint>

namespace game {

enum class CasinoChipType : std::int32_t { None = -1, Chip_1 = 0, Chip_5 = 1, Chip_25 = 2, Chip_100 = 3, Num = 4 };

// The colour of a player's chips; each player at a table has another.
enum class CasinoChipColorType : std::int32_t { Red = 0, Blue = 1, Green = 2, Purple = 3, Num = 4 };

// What can be staked at once.
enum class CasinoChipBetType : std::int32_t {
    Bet_1 = 0,
    Bet_5 = 1,
    Bet_25 = 2,
    Bet_100 = 3,
    Bet_500 = 4,
    Bet_1000 = 5,
    Bet_5000 = 6,
    Num = 7,
};

// What chips are worth, and where the tables stand.
struct CasinoUtility {
    static constexpr engine::Vector3 SecretRoomCenterPos{-317, 0, -10}; // the room with the tables
    static constexpr std::int32_t MaxBet = 5000;                        // in a game of blackjack or a round of roulette

    static std::int32_t GetValueByChipType(CasinoChipType type); // 0 for none
    static CasinoChipType GetChipTypeByValue(std::int32_t value);
    static std::int32_t GetValueByBetType(CasinoChipBetType type); // 0 for Num
    // How many chips of this type make one of the next larger type; -1 for the largest.
    static std::int32_t GetUpperShiftCountByCasinoChipType(CasinoChipType type);
    // The fewest chips that are worth this many medals: how many of each CasinoChipType.
    static std::array<std::int32_t, 4> GetBetPatternByMedalNum(std::int32_t medalNum);
    static std::int32_t GetMinBetChipCountByMedalNum(std::int32_t medalNum);
};

} // namespace game
