#pragma once

#include <cstdint>
#include <string>
#include <vector>

namespace game {

struct GroupBattleEvent;

// The result of one player in a group battle.
struct GroupBattleRankingData {
    std::int32_t PlayerId = 0;
    std::string PlayerName;
    std::int32_t Point = 0;
    std::int32_t Rank = -1; // starting at 1; players with equal points share a rank
    bool IsPlayerGroup = false;
};

// All players of a group battle, sorted by rank.
struct GroupBattleRankingItemDataList {
    GroupBattleRankingItemDataList() = default;
    explicit GroupBattleRankingItemDataList(const GroupBattleEvent& event);

    std::vector<GroupBattleRankingData> records;
    std::int32_t playerTotalPoint = 0, enemyTotalPoint = 0; // total points of the two groups
    std::int32_t ownTotalPoint = 0;                         // the player's own points
};

} // namespace game
