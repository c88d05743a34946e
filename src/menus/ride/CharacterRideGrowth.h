#pragma once

#include <cstdint>

namespace game {

class MasterDatas;
struct CharacterRideStatus;

// The growth of a mount. Its level, experience and number of limit breaks are the base values, which come from the
// player's data; the other values are calculated.
struct CharacterRideGrowth {
    static constexpr std::int32_t RareRankMax = 9;

    void SetBaseDefault() { level = exp = limitBreakCount = 0; } // for a mount that the player doesn't own
    void SetBaseStatus(const CharacterRideStatus& rideStatus);
    // Calculates all other members from the base values.
    void CalcGrowth(std::int32_t rideMasterId, const MasterDatas& masterDatas);
    // Returns the differences from `rideGrowth`. The number of limit breaks isn't subtracted.
    CharacterRideGrowth Subtract(const CharacterRideGrowth& rideGrowth) const;
    // Returns the changes by the next limit break.
    CharacterRideGrowth GetNextLimitBreak(std::int32_t rideMasterId, const MasterDatas& masterDatas) const;

    std::int32_t rank = 0, maxRank = 0; // currently, and after the last limit break
    std::int32_t level = 0, maxLevel = 0;
    std::int32_t exp = 0, nextExp = 0; // within this level; nextExp is 0 at the highest level
    std::int32_t limitBreakCount = 0;
};

} // namespace game
