#pragma once

#include <cstdint>

namespace game {

// Sort criteria for lists of owned items, each ascending or descending.
enum class ItemSortType : std::int32_t {
    DefaultAsc = 0,
    DefaultDesc = 1,
    ObtainedTimeAsc = 2,
    ObtainedTimeDesc = 3,
    RareRankAsc = 4,
    RareRankDesc = 5,
    LimitBreakAsc = 6,
    LimitBreakDesc = 7,
    LevelAsc = 8,
    LevelDesc = 9,
    TotalPowerAsc = 10,
    TotalPowerDesc = 11,
    PhysicalAttackAsc = 12,
    PhysicalAttackDesc = 13,
    MagicAttackAsc = 14,
    MagicAttackDesc = 15,
    PhysicalDefenseAsc = 16,
    PhysicalDefenseDesc = 17,
    MagicDefenseAsc = 18,
    MagicDefenseDesc = 19,
    Max = 20,
};

} // namespace game
