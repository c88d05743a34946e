/*
 * Defines three passive skill tables that share one file routine and differ in a constructor flag.
 */
#pragma once

#include "data/master/skill/SkillData.h"

namespace game {

// Base class of the passive skill tables for jobs, runes and mounts.
class MasterSkillPassiveData : public MasterTable<SkillData> {
protected:
    // 3 is the newest layout that Serialize distinguishes: it has pooled texts like version 2, and
    // the explanation again.
    explicit MasterSkillPassiveData(bool hasJobs) : MasterTable(3), _hasJobs(hasJobs) {}

private:
    void Serialize(TableFile& file, std::int32_t version, std::vector<SkillData>& rows) override;

    // Whether each row has a job ID byte after its ID. It must match the file, or all later fields
    // are read from the wrong position.
    bool _hasJobs;
};

class MasterJobSkillPassiveData : public MasterSkillPassiveData {
public:
    MasterJobSkillPassiveData() : MasterSkillPassiveData(true) {}
};

// Its rows have no job ID, so SkillData::jobId stays 0. The same holds for mounts.
class MasterRuneSkillPassiveData : public MasterSkillPassiveData {
public:
    MasterRuneSkillPassiveData() : MasterSkillPassiveData(false) {}
};

class MasterRideSkillPassiveData : public MasterSkillPassiveData {
public:
    MasterRideSkillPassiveData() : MasterSkillPassiveData(false) {}
};

} // namespace game
