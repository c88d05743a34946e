/*
 * Replaces the learned jobs by the server's list and finds them by ID.
 */
#include "data/player/status/CharacterJob.h"

#include "data/master/MasterTable.h"
#include "net/message/activity/JobMessages.h"

namespace game {

void CharacterJob::FromPacket(const JobListEvent& packet) {
    jobList.clear();
    for (const JobListParameter& job : packet.JobList)
        jobList.push_back({job.JobId, job.JobLv, job.JobExp});
    updateJobList = false;
}

// The pointer refers to an element of jobList, so the next FromPacket invalidates it.
const CharacterJobStatus* CharacterJob::GetJobStatus(std::int32_t jobId) const {
    return FindRow(jobList, &CharacterJobStatus::jobId, jobId);
}

} // namespace game
