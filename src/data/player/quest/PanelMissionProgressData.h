#pragma once

#include "net/message/activity/QuestMessages.h"

#include <cstdint>
#include <vector>

namespace game {

// The player's progress on the mission panels of MasterPanelMissionData, as received from the server.
class PanelMissionProgressData {
public:
    struct UserPanelMissionParameter {
        explicit UserPanelMissionParameter(const PanelMissionParameter& parameter);

        void Update(const PanelMissionParameter& parameter); // the message can omit unchanged blocks
        const PanelMissionBlockParameter* GetBlockProgressData(std::int32_t blockId) const; // null if not found
        bool IsContainsBlock(std::int32_t blockId) const { return GetBlockProgressData(blockId); }
        std::int32_t GetAchievedBlockNum() const; // number of claimable rewards, including that for the whole panel
        std::int32_t GetAcheivedAndReceivedBlockNum() const;

        std::int32_t panelId = 0;
        PanelMissionRewardState state{}; // state of the reward for the whole panel
        std::vector<PanelMissionBlockParameter> blockList;
    };

    void FromPacket(const PanelMissionEvent& event); // replaces all panels
    void Update(const PanelMissionEvent& event);     // only updates the panels in the message
    const UserPanelMissionParameter* GetProgressData(std::int32_t panelId) const; // null if not found
    bool IsContainsPanel(std::int32_t panelId) const { return GetProgressData(panelId); }
    bool IsContainsEnablePanel() const { return !progress.empty(); }
    std::int32_t GetAchievedBlockNum() const; // number of claimable rewards on all panels

    std::vector<UserPanelMissionParameter> progress;
};

} // namespace game
