#pragma once

#include "data/master/MasterTable.h"

namespace game {

// A level that equipment can be built up to. The id is that of ItemData::equipLevelupId, which has one for each level.
struct EquipLevelupData : IdData {
    void Serialize(TableFile& file, std::int32_t /*version*/) {
        file.Int(id);
        file.Int(level);
        file.Int(nextExp);
    }

    std::int32_t level = 0;   // ascending
    std::int32_t nextExp = 0; // experience to the next level
};

class MasterEquipLevelupData : public MasterTable<EquipLevelupData> {
public:
    MasterEquipLevelupData();

    std::span<const EquipLevelupData> GetListByGrowthId(std::int32_t growthId) const { return GetListById(growthId); }
};

} // namespace game
