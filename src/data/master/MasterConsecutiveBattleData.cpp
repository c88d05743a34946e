/*
 * Finds the battle that a party belongs to, and the party's position in it, by a linear search in
 * which the first battle that lists the party wins.
 */
#include "data/master/MasterConsecutiveBattleData.h"

#include <algorithm>

namespace game {

MasterConsecutiveBattleData::MasterConsecutiveBattleData() : MasterTable(1) {}

const ConsecutiveBattleData* MasterConsecutiveBattleData::GetByEnemyPartyId(std::int32_t enemyPartyId,
                                                                            std::int32_t& nowWave,
                                                                            std::int32_t& maxWave) const {
    // Callers get 0 for both if nothing is found.
    nowWave = maxWave = 0;
    for (const ConsecutiveBattleData& battle : records) {
        const auto& partys = battle.enemyPartys;
        const auto found = std::ranges::find(partys, enemyPartyId, &ConsecutiveBattleEnemyPartyData::enemyPartyId);
        if (found == partys.end())
            continue;
        // For the third of five parties, nowWave is 2 and maxWave is 5.
        nowWave = static_cast<std::int32_t>(found - partys.begin());
        maxWave = static_cast<std::int32_t>(partys.size());
        return &battle;
    }
    return nullptr;
}

} // namespace game
