#pragma once

#include <cstdint>

namespace game {

class MasterDatas;
struct CharacterRideStatus;

// How far a mount has come, by what the player's data say of it.
struct CharacterRideGrowth {
    static constexpr std::int32_t RareRankMax = 9;

    void SetBaseDefault() { level = exp = limitBreakCount = 0; } // of one that isn't the player's
    void SetBaseStatus(const CharacterRideStatus& rideStatus);
    void CalcGrowth(std::int32_t rideMasterId, const MasterDatas& masterDatas); // all the others
    CharacterRideGrowth Subtract(const CharacterRideGrowth& rideGrowth) const;  // but for the limit breaks
    // What another limit break would change.
    CharacterRideGrowth GetNextLimitBreak(std::int32_t rideMasterId, const MasterDatas& masterDatas) const;

    std::int32_t rank = 0, maxRank = 0; // now, and after all limit breaks
    std::int32_t level = 0, maxLevel = 0;
    std::int32_t exp = 0, nextExp = 0; // of this level; 0 at the last one
    std::int32_t limitBreakCount = 0;
};

} // namespace game
