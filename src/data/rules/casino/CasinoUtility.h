#pragma once

#include "engine/math/Vector.h"

#include <array>
#include <cstdint>

namespace game {

enum class CasinoChipType : std::int32_t { None = -1, Chip_1 = 0, Chip_5 = 1, Chip_25 = 2, Chip_100 = 3, Num = 4 };

// The chip colour of a player, unique at a table.
enum class CasinoChipColorType : std::int32_t { Red = 0, Blue = 1, Green = 2, Purple = 3, Num = 4 };

// The possible amounts of a single bet.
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

// Chip values and table positions.
struct CasinoUtility {
    static constexpr engine::Vector3 SecretRoomCenterPos{-317, 0, -10}; // the room with the tables
    static constexpr std::int32_t MaxBet = 5000;                        // per blackjack game or roulette round

    static std::int32_t GetValueByChipType(CasinoChipType type); // 0 for None
    static CasinoChipType GetChipTypeByValue(std::int32_t value);
    static std::int32_t GetValueByBetType(CasinoChipBetType type); // 0 for Num
    // Returns how many chips of this type make one of the next larger type, or -1 for the largest.
    static std::int32_t GetUpperShiftCountByCasinoChipType(CasinoChipType type);
    // Returns the smallest set of chips with this value: the number of each CasinoChipType.
    static std::array<std::int32_t, 4> GetBetPatternByMedalNum(std::int32_t medalNum);
    static std::int32_t GetMinBetChipCountByMedalNum(std::int32_t medalNum);
};

} // namespace game
