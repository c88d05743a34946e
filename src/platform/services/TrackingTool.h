#pragma once

#include <cstdint>
#include <string>

namespace game {

// Reports the player's progress to the install tracking service.
class TrackingTool {
public:
    // The developer's account ID at the tracking service: 22 letters and digits. Store builds set it before the game
    // starts.
    static inline std::string developerKey;

    static void Initialize(const std::string& appId);
    static void Terminate() {}

    static void TutorialCompletedEvent(std::int32_t questId);
    static void QuestCompletedEvent(std::int32_t questId);
    static void MissionClearEvent(std::int32_t missionId, std::int32_t questId);
    static void MissionSkipEvent(std::int32_t questSkipId, std::int32_t skipStartMissionId,
                                 std::int32_t skipEndMissionId);
};

} // namespace game
