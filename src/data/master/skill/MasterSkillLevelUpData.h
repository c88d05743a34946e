#pragma once

#include "data/master/MasterTable.h"

#include <array>

namespace game {

// The cost of reaching a skill level. The ID is SkillData::levelupId, with one row per level up to the maximum.
struct SkillLevelUpData : IdData {
    static constexpr std::int32_t MaterialItemMax = 3;

    void Serialize(TableFile& file, std::int32_t /*version*/) {
        file.Int(id);
        file.Int(level);
        file.Int(zell);
        for (std::size_t i = 0; i < materialItemIds.size(); ++i) {
            file.Int(materialItemIds[i]);
            file.Int(materialItemNums[i]);
        }
    }

    std::int32_t level = 0;
    std::int32_t zell = 0; // price in gold
    std::array<std::int32_t, MaterialItemMax> materialItemIds{};
    std::array<std::int32_t, MaterialItemMax> materialItemNums{};
};

class MasterSkillLevelUpData : public MasterTable<SkillLevelUpData> {
public:
    MasterSkillLevelUpData();
};

} // namespace game
