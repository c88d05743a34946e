#pragma once

#include "data/master/MasterTable.h"

namespace game {

struct ConsecutiveBattleEnemyPartyData {
    std::int32_t enemyPartyId = 0;
};

// Battles in waves, without a pause between them.
struct ConsecutiveBattleData : IdData {
    void Serialize(TableFile& file, std::int32_t /*version*/) {
        file.Int(id);
        file.IntList(enemyPartys, [&](ConsecutiveBattleEnemyPartyData& party) { file.Int(party.enemyPartyId); });
    }

    std::vector<ConsecutiveBattleEnemyPartyData> enemyPartys; // one per wave
};

class MasterConsecutiveBattleData : public MasterTable<ConsecutiveBattleData> {
public:
    MasterConsecutiveBattleData();

    // Returns null if no consecutive battle includes the party. `nowWave` counts from 0.
    const ConsecutiveBattleData* GetByEnemyPartyId(std::int32_t enemyPartyId, std::int32_t& nowWave,
                                                   std::int32_t& maxWave) const;
};

} // namespace game
