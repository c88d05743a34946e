#pragma once

#include <cstdint>

namespace game {

class MasterDatas;
struct CharacterRideStatus;

// How far a mount is raised. The base values come from the player's data, and the others are calculated.
struct CharacterRideGrowth {
    static constexpr std::int32_t RareRankMax = 9;

    void SetBaseDefault() { level = exp = limitBreakCount = 0; } // for a mount that the player doesn't have
    void SetBaseStatus(const CharacterRideStatus& rideStatus);
    // Calculates all other members from the base values.
    void CalcGrowth(std::int32_t rideMasterId, const MasterDatas& masterDatas);
    // The differences; the limit breaks are kept.
    CharacterRideGrowth Subtract(const CharacterRideGrowth& rideGrowth) const;
    // What the next limit break would change.
    CharacterRideGrowth GetNextLimitBreak(std::int32_t rideMasterId, const MasterDatas& masterDatas) const;

    std::int32_t rank = 0, maxRank = 0; // now, and after the last limit break
    std::int32_t level = 0, maxLevel = 0;
    std::int32_t exp = 0, nextExp = 0; // experience in this level; nextExp is 0 at the highest level
    std::int32_t limitBreakCount = 0;
};

} // namespace game
