#pragma once

#include <cstdint>
#include <string>
#include <vector>

namespace game {

// A row of a ranking.
struct RankingPointData {
    std::string PlayerId; // a number as a string
    std::int32_t Point = 0, Rank = 0;
    std::string PlayerName;
    std::int32_t LineNumber = 0; // starts at 1; 0 for a player without a rank
};

// A loaded part of a ranking, with the ranking's period, update interval and the player's own rank.
struct RankingPointDataList {
    std::int32_t TotalRankingDataAmount = 0;
    std::string PeriodForCalculatingStart, PeriodForCalculatingEnd; // the period in which points count
    std::string LatestUpdateTime;            // differs from the previous value whenever the ranking has changed
    std::int32_t UpdateIntervalCategory = 0; // the interval's unit: 0 hours, 1 days, 2 weeks, 3 minutes
    std::string UpdateIntervalValue;
    RankingPointData MyRanking;
    std::vector<RankingPointData> RankingList;
};

} // namespace game
