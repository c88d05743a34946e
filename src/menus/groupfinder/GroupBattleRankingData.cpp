/*
 * Turns the server's group battle event into totals and a ranked list; without a ranking in the
 * event, only the totals are filled.
 */
#include "menus/groupfinder/GroupBattleRankingData.h"

#include "net/message/battle/GroupMessages.h"

#include <algorithm>

namespace game {

GroupBattleRankingItemDataList::GroupBattleRankingItemDataList(const GroupBattleEvent& event)
    : playerTotalPoint(event.PlayerTotalPoint),
      enemyTotalPoint(event.EnemyTotalPoint),
      ownTotalPoint(event.OwnTotalPoint) {
    if (!event.Ranking)
        return;
    for (const GroupBattleRankingParameter& each : *event.Ranking)
        records.push_back({each.PlayerId, each.PlayerName, each.TotalPoint, -1, each.IsPlayerGroup});
    // Players with equal points keep the server's order.
    std::ranges::stable_sort(records, std::greater(), &GroupBattleRankingData::Point);
    // Points of 50, 40, 40 and 30 give the ranks 1, 2, 2 and 4.
    for (std::size_t i = 0; i < records.size(); ++i)
        records[i].Rank =
            i > 0 && records[i].Point == records[i - 1].Point ? records[i - 1].Rank : static_cast<std::int32_t>(i) + 1;
}

} // namespace game
