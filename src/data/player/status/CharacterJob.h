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

// The jobs that a character has learned. The client requests them from the server when a menu needs them.
class CharacterJob {
public:
    void FromPacket(const JobListEvent& packet);

    const CharacterJobStatus* GetJobStatus(std::int32_t jobId) const; // null if the character doesn't have the job
    bool HasJob(std::int32_t jobId) const { return GetJobStatus(jobId); }

    std::vector<CharacterJobStatus> jobList;
    bool updateJobList = true; // whether the list must be requested again
};

} // namespace game
