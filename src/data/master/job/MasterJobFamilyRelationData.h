#pragma once

#include "data/master/MasterTable.h"

namespace game {

// Assigns a job to a job family. The ID is that of the family.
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
    bool CheckUsableJob(std::int32_t jobFamilyId, std::int32_t jobId) const { // family 0 contains all jobs
        return jobFamilyId == 0 || FindRow(GetListById(jobFamilyId), &JobFamilyRelationData::jobId, jobId);
    }
    std::int32_t GetJobFamilyId(std::int32_t jobId) const { // the first family that contains the job, or 0
        const auto* row = FindRow(records, &JobFamilyRelationData::jobId, jobId);
        return row ? row->id : 0;
    }
};

} // namespace game
