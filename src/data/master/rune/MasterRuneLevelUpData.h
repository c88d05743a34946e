/*
 * Holds the experience steps of runes, one list per row. A rune's levelupTableId selects the row,
 * then GetByLevel picks the entry.
 */
#pragma once

#include "data/master/MasterTable.h"

namespace game {

struct RuneLevelUpLevelData {
    std::int32_t level = 0;
    std::int32_t nextLevelExp = 0;
};

struct RuneLevelUpData : IdData {
    void Serialize(TableFile& file, std::int32_t /*version*/) {
        file.Int(id);
        file.IntList(levels, [&](RuneLevelUpLevelData& data) {
            file.Int(data.level);
            file.Int(data.nextLevelExp);
        });
    }

    // Matches the level value, not the position in the list. Check the result for null before
    // using it.
    const RuneLevelUpLevelData* GetByLevel(std::int32_t level) const {
        return FindRow(levels, &RuneLevelUpLevelData::level, level);
    }

    std::vector<RuneLevelUpLevelData> levels;
};

class MasterRuneLevelUpData : public MasterTable<RuneLevelUpData> {
public:
    MasterRuneLevelUpData();
};

} // namespace game
