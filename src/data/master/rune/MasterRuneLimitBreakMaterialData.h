#pragma once

#include "data/master/rune/MasterRuneOpenMaterialData.h"

namespace game {

struct RuneLimitBreakMaterialLevelData {
    std::int32_t limitBreakCount = 0; // number of limit breaks, including this one
    std::int32_t costZell = 0;        // gold
    std::vector<RuneItemCostData> itemCosts;
};

// The costs of a rune's limit breaks. The ID is that of the rune.
struct RuneLimitBreakMaterialData : IdData {
    void Serialize(TableFile& file, std::int32_t /*version*/) {
        file.Int(id);
        file.IntList(costs, [&](RuneLimitBreakMaterialLevelData& data) {
            file.Int(data.limitBreakCount);
            file.Int(data.costZell);
            file.IntList(data.itemCosts, [&](RuneItemCostData& cost) { cost.Serialize(file); });
        });
    }

    const RuneLimitBreakMaterialLevelData* GetByLimitBreakCount(std::int32_t limitBreakCount) const {
        return FindRow(costs, &RuneLimitBreakMaterialLevelData::limitBreakCount, limitBreakCount);
    }

    std::vector<RuneLimitBreakMaterialLevelData> costs;
};

class MasterRuneLimitBreakMaterialData : public MasterTable<RuneLimitBreakMaterialData> {
public:
    MasterRuneLimitBreakMaterialData();
};

} // namespace game
