#pragma once

#include "data/master/MasterTable.h"

namespace game {

struct RuneItemCostData {
    void Serialize(TableFile& file) {
        file.Int(itemId);
        file.Int(itemLevel);
        file.Int(itemCount);
    }

    std::int32_t itemId = 0;
    std::int32_t itemLevel = 0;
    std::int32_t itemCount = 0;
};

// The cost of unlocking a rune. The ID is that of the rune.
struct RuneOpenMaterialData : IdData {
    void Serialize(TableFile& file, std::int32_t /*version*/) {
        file.Int(id);
        file.Int(costZell);
        file.IntList(itemCosts, [&](RuneItemCostData& cost) { cost.Serialize(file); });
    }

    std::int32_t costZell = 0; // gold
    std::vector<RuneItemCostData> itemCosts;
};

class MasterRuneOpenMaterialData : public MasterTable<RuneOpenMaterialData> {
public:
    MasterRuneOpenMaterialData();
};

} // namespace game
