/*
 * Serializes jobs in format versions 1 to 4 and finds a job's highest level through the separate
 * status table.
 */
#include "data/master/job/MasterJobData.h"

#include "data/master/job/MasterJobStatusData.h"

namespace game {

MasterJobData::MasterJobData() : MasterTable(4) {}

void JobData::Serialize(TableFile& file, std::int32_t version) {
    file.Int(id);
    file.Utf16(jobName);
    if (version >= 2)
        file.Utf16(jobExplanation);
    if (version >= 3)
        file.Utf16(jobQuestExplanation);
    else
        jobQuestExplanation = jobExplanation;
    if (version == 1)
        file.SkipByte();
    file.Int(levelFreeRevive);
    file.Byte(rank);
    if (version == 1) {
        std::string nothing;
        file.Utf8(nothing);
    }
    if (version >= 4)
        file.Byte(weaponLimit);
}

// Takes the last entry, which relies on the levels being in ascending order. A job without status
// data has level 1 as its maximum.
std::int32_t JobData::GetLevelMax(const MasterJobStatusData& masterJobStatusData) const {
    const JobStatusData* status = masterJobStatusData.GetById(id);
    return status && !status->levels.empty() ? status->levels.back().level : 1;
}

} // namespace game
