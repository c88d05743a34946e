#pragma once

#include "data/master/skill/SkillData.h"

namespace game {

// The skills that characters fight with.
class MasterCardData : public MasterTable<SkillData> {
public:
    MasterCardData();

private:
    void Serialize(TableFile& file, std::int32_t version, std::vector<SkillData>& rows) override;
};

} // namespace game
