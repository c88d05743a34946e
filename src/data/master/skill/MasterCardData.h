#pragma once

#include "data/master/skill/SkillData.h"

namespace game {

// The battle skills of characters, which are displayed as cards.
class MasterCardData : public MasterTable<SkillData> {
public:
    MasterCardData();

private:
    void Serialize(TableFile& file, std::int32_t version, std::vector<SkillData>& rows) override;
};

} // namespace game
