#pragma once

#include "data/master/MasterTable.h"
#include "data/player/status/CharacterStatusParameter.h"

namespace game {

// A limit break of equipment. The id is that of ItemData::equipMaxstateId, which has one for each that can be made.
struct EquipLimitBreakData : IdData {
    std::int32_t limitBreak = 0;          // how many the equipment has had
    CharacterStatusEquipParameter status; // added to the equipment's own
    std::int32_t abilityId = 0;           // replaces the equipment's own; 0 keeps that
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
