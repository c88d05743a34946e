#pragma once

#include "data/master/skill/SkillData.h"

namespace game {

// Battle skills of characters.
class MasterCardData : public MasterTable<SkillData> {
public:
    MasterCardData();

private:
    void Serialize(TableFile& file, std::int32_t version, std::vector<SkillData>& rows) override;
};

} // namespace game
