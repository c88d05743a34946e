#pragma once

#include "data/master/MasterTable.h"

#include <string>

namespace game {

class MasterJobStatusData;

struct JobData : IdData {
    void Serialize(TableFile& file, std::int32_t version);

    std::int32_t GetLevelMax(const MasterJobStatusData& masterJobStatusData) const;

    std::string jobName;
    std::string jobExplanation;
    std::string jobQuestExplanation;
    std::int32_t levelFreeRevive = 0; // up to this base level, reviving in battle is free
    std::int32_t rank = 0;
    std::int32_t weaponLimit = 0; // family of usable weapons in MasterWeaponFamilyRelationData; 0: all weapons
};

class MasterJobData : public MasterTable<JobData> {
public:
    MasterJobData();
};

} // namespace game
