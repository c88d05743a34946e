#pragma once

#include <cstdint>

namespace game {

struct JobChangeParameter;
struct LevelUpEvent;
struct PlayerStatusPacket;

// A character's level and experience in the current job.
class CharacterGrowth {
public:
    void FromPacket(const PlayerStatusPacket& packet);
    void FromPacket(const LevelUpEvent& packet);
    void FromPacket(const JobChangeParameter& packet);

    void SetBaseExp(std::int32_t value) { baseExp = value < 0 ? 0 : value; }
    void AddBaseExp(std::int32_t value);

    std::int32_t baseLevel = 0;
    std::int32_t baseExp = 0;     // never negative
    std::int32_t baseNextExp = 0; // experience required for the next level
    std::int32_t jobId = 0;
};

} // namespace game
