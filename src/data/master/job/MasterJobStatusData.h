#pragma once

#include "data/master/MasterTable.h"
#include "data/player/status/CharacterStatusParameter.h"

namespace game {

struct JobStatusLevelData {
    std::int32_t level = 0;
    std::int32_t nextExp = 0; // experience needed for the next level
    CharacterStatusBaseParameter baseParameter;
};

// A character's base status at each level of a job. The ID is that of the job.
struct JobStatusData : IdData {
    void Serialize(TableFile& file, std::int32_t /*version*/) {
        file.Int(id);
        file.IntList(levels, [&](JobStatusLevelData& data) {
            file.Int(data.level);
            file.Int(data.nextExp);
            data.baseParameter.Serialize(file);
        });
    }

    std::vector<JobStatusLevelData> levels; // in ascending order
};

class MasterJobStatusData : public MasterTable<JobStatusData> {
public:
    MasterJobStatusData();
};

} // namespace game
