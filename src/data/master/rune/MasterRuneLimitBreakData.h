/*
 * Maps a rune's number of limit breaks to its maximum level. Rows have no separate ID, so lookups
 * search for limitBreakCount.
 */
#pragma once

#include "data/master/MasterTable.h"

namespace game {

// The maximum level of a rune by its number of limit breaks.
struct RuneLimitBreakData {
    void Serialize(TableFile& file, std::int32_t /*version*/) {
        file.Int(limitBreakCount);
        file.Int(maxLevel);
    }

    std::int32_t limitBreakCount = 0;
    std::int32_t maxLevel = 0;
};

class MasterRuneLimitBreakData : public MasterTable<RuneLimitBreakData> {
public:
    MasterRuneLimitBreakData();

    const RuneLimitBreakData* GetByLimitBreakCount(std::int32_t limitBreakCount) const {
        return FindRow(records, &RuneLimitBreakData::limitBreakCount, limitBreakCount);
    }
    std::int32_t GetMaxLevelByLimitBreakCount(std::int32_t limitBreakCount) const { // 0 if not found
        const RuneLimitBreakData* row = GetByLimitBreakCount(limitBreakCount);
        return row ? row->maxLevel : 0;
    }
    // Takes the last row without comparing counts, so the rows must be in ascending order: with
    // counts 0, 1, 2 it returns the row for 2. Null if the table is empty.
    const RuneLimitBreakData* GetMaxLimitBreakCountData() const { return records.empty() ? nullptr : &records.back(); }
};

} // namespace game
