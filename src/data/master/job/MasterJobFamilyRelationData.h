#pragma once

#include "data/master/MasterTable.h"

namespace game {

// A job that belongs to a family, whose id this is.
struct JobFamilyRelationData : IdData {
    void Serialize(TableFile& file, std::int32_t /*version*/) {
        file.Int(id);
        file.Int(jobId);
    }

    std::int32_t jobId = 0;
};

class MasterJobFamilyRelationData : public MasterTable<JobFamilyRelationData> {
public:
    MasterJobFamilyRelationData();

    std::span<const JobFamilyRelationData> GetListByJobFamilyId(std::int32_t jobFamilyId) const {
        return GetListById(jobFamilyId);
    }
    bool CheckUsableJob(std::int32_t jobFamilyId, std::int32_t jobId) const { // family 0 takes all
        return jobFamilyId == 0 || FindRow(GetListById(jobFamilyId), &JobFamilyRelationData::jobId, jobId);
    }
    std::int32_t GetJobFamilyId(std::int32_t jobId) const { // the first that has the job; 0 when none has
        const auto* row = FindRow(records, &JobFamilyRelationData::jobId, jobId);
        return row ? row->id : 0;
    }
};

} // namespace game
