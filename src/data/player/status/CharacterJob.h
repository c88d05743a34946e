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

// The jobs that a character has. The server is asked for them when a menu needs them.
class CharacterJob {
public:
    void FromPacket(const JobListEvent& packet);

    const CharacterJobStatus* GetJobStatus(std::int32_t jobId) const; // null for one that it doesn't have
    bool HasJob(std::int32_t jobId) const { return GetJobStatus(jobId); }

    std::vector<CharacterJobStatus> jobList;
    bool updateJobList = true; // it has to be asked for again
};

} // namespace game
