#pragma once

#include "net/message/activity/QuestMessages.h"

#include <cstdint>
#include <vector>

namespace game {

// How far the player is on the boards of MasterPanelMissionData, as the server told it.
class PanelMissionProgressData {
public:
    struct UserPanelMissionParameter {
        explicit UserPanelMissionParameter(const PanelMissionParameter& parameter);

        void Update(const PanelMissionParameter& parameter); // which may lack blocks that haven't changed
        const PanelMissionBlockParameter* GetBlockProgressData(std::int32_t blockId) const; // null for none
        bool IsContainsBlock(std::int32_t blockId) const { return GetBlockProgressData(blockId); }
        std::int32_t GetAchievedBlockNum() const; // rewards to be had, with that of the whole board
        std::int32_t GetAcheivedAndReceivedBlockNum() const;

        std::int32_t panelId = 0;
        PanelMissionRewardState state{}; // of the reward for the whole board
        std::vector<PanelMissionBlockParameter> blockList;
    };

    void FromPacket(const PanelMissionEvent& event);                              // in place of all boards
    void Update(const PanelMissionEvent& event);                                  // the boards that it has
    const UserPanelMissionParameter* GetProgressData(std::int32_t panelId) const; // null for none
    bool IsContainsPanel(std::int32_t panelId) const { return GetProgressData(panelId); }
    bool IsContainsEnablePanel() const { return !progress.empty(); }
    std::int32_t GetAchievedBlockNum() const; // rewards to be had

    std::vector<UserPanelMissionParameter> progress;
};

} // namespace game
