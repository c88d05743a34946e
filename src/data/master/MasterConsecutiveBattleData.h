#pragma once

#include "data/master/MasterTable.h"

namespace game {

struct ConsecutiveBattleEnemyPartyData {
    std::int32_t enemyPartyId = 0;
};

// Battles that follow each other without a pause.
struct ConsecutiveBattleData : IdData {
    void Serialize(TableFile& file, std::int32_t /*version*/) {
        file.Int(id);
        file.IntList(enemyPartys, [&](ConsecutiveBattleEnemyPartyData& party) { file.Int(party.enemyPartyId); });
    }

    std::vector<ConsecutiveBattleEnemyPartyData> enemyPartys; // one for each wave
};

class MasterConsecutiveBattleData : public MasterTable<ConsecutiveBattleData> {
public:
    MasterConsecutiveBattleData();

    // Null when the party is in none. The wave counts from 0.
    const ConsecutiveBattleData* GetByEnemyPartyId(std::int32_t enemyPartyId, std::int32_t& nowWave,
                                                   std::int32_t& maxWave) const;
};

} // namespace game
