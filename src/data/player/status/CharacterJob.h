#pragma once

#include <cstdint>
#include <vector>

namespace game {

struct JobListEvent;

struct CharacterJobStatus {
    std::int32_t jobId = 0;
    std::int32_t jobLv = 0;
    std::int32_t jobExp = 0;
};

// A character's jobs. They are requested from the server when a menu needs them.
class CharacterJob {
public:
    void FromPacket(const JobListEvent& packet);

    const CharacterJobStatus* GetJobStatus(std::int32_t jobId) const; // null if it doesn't have the job
    bool HasJob(std::int32_t jobId) const { return GetJobStatus(jobId); }

    std::vector<CharacterJobStatus> jobList;
    bool updateJobList = true; // the list must be requested again
};

} // namespace game
