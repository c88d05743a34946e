#pragma once

#include "data/master/MasterTable.h"
#include "data/player/status/CharacterStatusParameter.h"

namespace game {

struct JobStatusLevelData {
    std::int32_t level = 0;
    std::int32_t nextExp = 0; // experience to the next level
    CharacterStatusBaseParameter baseParameter;
};

// What a character with a job, whose id this is, has at each level.
struct JobStatusData : IdData {
    void Serialize(TableFile& file, std::int32_t /*version*/) {
        file.Int(id);
        file.IntList(levels, [&](JobStatusLevelData& data) {
            file.Int(data.level);
            file.Int(data.nextExp);
            data.baseParameter.Serialize(file);
        });
    }

    std::vector<JobStatusLevelData> levels; // ascending
};

class MasterJobStatusData : public MasterTable<JobStatusData> {
public:
    MasterJobStatusData();
};

} // namespace game
