#pragma once

#include <cstdint>
#include <string>
#include <vector>

namespace game {

// A line of a ranking.
struct RankingPointData {
    std::string PlayerId; // a number, as text
    std::int32_t Point = 0, Rank = 0;
    std::string PlayerName;
    std::int32_t LineNumber = 0; // from 1 on; 0 for who isn't in it
};

// Some lines of one, and what is said of all.
struct RankingPointDataList {
    std::int32_t TotalRankingDataAmount = 0;
    std::string PeriodForCalculatingStart, PeriodForCalculatingEnd; // for which points count
    std::string LatestUpdateTime;                                   // another one whenever anything has changed
    std::int32_t UpdateIntervalCategory = 0;                        // how the next is told: hours, days, weeks, minutes
    std::string UpdateIntervalValue;
    RankingPointData MyRanking;
    std::vector<RankingPointData> RankingList;
};

} // namespace game
