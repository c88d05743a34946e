#pragma once

#include "data/master/MasterTable.h"

namespace game {

struct JobSkillLevelData {
    std::int32_t level = 0;
    std::vector<std::int32_t> skillIds;
};

// The skills that a job learns at each level. The ID is that of the job.
struct JobSkillData : IdData {
    void Serialize(TableFile& file, std::int32_t /*version*/) {
        file.Int(id);
        file.IntList(levels, [&](JobSkillLevelData& data) {
            file.Int(data.level);
            file.IntList(data.skillIds, [&](std::int32_t& skill) { file.Int(skill); });
        });
    }

    std::vector<JobSkillLevelData> levels;
};

class MasterJobSkillData : public MasterTable<JobSkillData> {
public:
    MasterJobSkillData();
};

} // namespace game
