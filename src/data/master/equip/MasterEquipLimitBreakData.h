#pragma once

#include "data/master/MasterTable.h"
#include "data/player/status/CharacterStatusParameter.h"

namespace game {

// A limit break of equipment. The ID is ItemData::equipMaxstateId, with one row per possible limit break.
struct EquipLimitBreakData : IdData {
    std::int32_t limitBreak = 0;          // number of limit breaks, including this one
    CharacterStatusEquipParameter status; // added to the equipment's base status
    std::int32_t abilityId = 0;           // ability that replaces the equipment's own; 0: no change
};

class MasterEquipLimitBreakData : public MasterTable<EquipLimitBreakData> {
public:
    MasterEquipLimitBreakData();

    std::span<const EquipLimitBreakData> GetListByGrowthId(std::int32_t growthId) const {
        return GetListById(growthId);
    }
    std::int32_t GetListCountByGrowthId(std::int32_t growthId) const {
        return static_cast<std::int32_t>(GetListById(growthId).size());
    }

private:
    void Serialize(TableFile& file, std::int32_t version, std::vector<EquipLimitBreakData>& rows) override;
};

} // namespace game
