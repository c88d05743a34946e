#pragma once

#include "data/master/MasterTable.h"
#include "data/player/status/CharacterStatusParameter.h"

namespace game {

// The status of an equipment item at an enhancement level. The ID is ItemData::equipMaxstateId.
struct EquipMaxStateData : IdData {
    void Serialize(TableFile& file, std::int32_t /*version*/) {
        file.Int(id);
        file.Int(maxLevel);
        status.Serialize(file);
    }

    std::int32_t maxLevel = 0;
    CharacterStatusEquipParameter status;
};

class MasterEquipMaxStateData : public MasterTable<EquipMaxStateData> {
public:
    MasterEquipMaxStateData();

    std::span<const EquipMaxStateData> GetListByGrowthId(std::int32_t growthId) const { return GetListById(growthId); }
};

} // namespace game
