#pragma once

#include "data/master/MasterTable.h"

namespace game {

// An enhancement level of equipment. The ID is ItemData::equipLevelupId, with one row per level.
struct EquipLevelupData : IdData {
    void Serialize(TableFile& file, std::int32_t /*version*/) {
        file.Int(id);
        file.Int(level);
        file.Int(nextExp);
    }

    std::int32_t level = 0;   // enhancement level
    std::int32_t nextExp = 0; // experience needed for the next level
};

class MasterEquipLevelupData : public MasterTable<EquipLevelupData> {
public:
    MasterEquipLevelupData();

    std::span<const EquipLevelupData> GetListByGrowthId(std::int32_t growthId) const { return GetListById(growthId); }
};

} // namespace game
