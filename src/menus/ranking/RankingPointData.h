#pragma once

#include <cstdint>
#include <string>
#include <vector>

namespace game {

// A line of a ranking.
struct RankingPointData {
    std::string PlayerId; // a number, as a text
    std::int32_t Point = 0, Rank = 0;
    std::string PlayerName;
    std::int32_t LineNumber = 0; // from 1 on; 0 for a player who isn't in the ranking
};

// Some lines of a ranking, and what is said of the whole.
struct RankingPointDataList {
    std::int32_t TotalRankingDataAmount = 0;
    std::string PeriodForCalculatingStart, PeriodForCalculatingEnd; // the time in which points count
    std::string LatestUpdateTime;            // differs from the last one whenever the ranking has changed
    std::int32_t UpdateIntervalCategory = 0; // the unit of the interval: hours, days, weeks or minutes
    std::string UpdateIntervalValue;
    RankingPointData MyRanking;
    std::vector<RankingPointData> RankingList;
};

} // namespace game
