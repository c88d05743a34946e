/*
 * Reports tutorial, quest and mission progress as events to the install attribution service. The
 * event functions choose a name and a content ID, and SendTrackingEvent adds the attributes that
 * they share.
 */
#include "platform/services/TrackingTool.h"

#include "engine/device/InstallAttribution.h"

namespace game {
namespace {

// Success is fixed at "true", so send an event only once the step has happened.
void SendTrackingEvent(const std::string& name, std::int32_t contentId) {
    engine::InstallAttribution::Get().SendEvent(name,
                                                {{"af_content_id", std::to_string(contentId)}, {"af_success", "true"}});
}

} // namespace

void TrackingTool::Initialize(const std::string& appId) {
    // Reads developerKey now, so it must be set before this call.
    engine::InstallAttribution::Get().Start(developerKey, appId);
}

void TrackingTool::TutorialCompletedEvent(std::int32_t questId) { SendTrackingEvent("TutorialCompleted", questId); }
void TrackingTool::QuestCompletedEvent(std::int32_t questId) { SendTrackingEvent("QuestCompleted", questId); }
void TrackingTool::MissionClearEvent(std::int32_t missionId, std::int32_t questId) {
    // The mission is part of the name, the quest is the content: mission 12 of quest 3 sends
    // "vlm_mission_clear_12" with ID 3.
    SendTrackingEvent("vlm_mission_clear_" + std::to_string(missionId), questId);
}
void TrackingTool::MissionSkipEvent(std::int32_t questSkipId, std::int32_t skipStartMissionId, std::int32_t) {
    // Only the first skipped mission is reported; the last one is ignored.
    SendTrackingEvent("vlm_mission_skip_" + std::to_string(skipStartMissionId), questSkipId);
}

} // namespace game
