#pragma once

#include <cstdint>
#include <string>
#include <vector>

namespace game {

struct GroupBattleEvent;

// What one player has reached in a group battle.
struct GroupBattleRankingData {
    std::int32_t PlayerId = 0;
    std::string PlayerName;
    std::int32_t Point = 0;
    std::int32_t Rank = -1; // from 1 on; players with the same points share a rank
    bool IsPlayerGroup = false;
};

// All players of a group battle, the best first.
struct GroupBattleRankingItemDataList {
    GroupBattleRankingItemDataList() = default;
    explicit GroupBattleRankingItemDataList(const GroupBattleEvent& event);

    std::vector<GroupBattleRankingData> records;
    std::int32_t playerTotalPoint = 0, enemyTotalPoint = 0; // of the two groups
    std::int32_t ownTotalPoint = 0;                         // the player's own points
};

} // namespace game
