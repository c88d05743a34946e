#pragma once

#include "core/util/DateTime.h"
#include "menus/quest/LimitTime.h"
#include "net/message/activity/QuestMessages.h"

#include <cstdint>
#include <map>
#include <string>
#include <vector>

namespace game {

struct FieldContext;
struct PanelMissionData;

// A mission of a panel, or the reward for completing the panel.
struct UIPanelMissionBlockData {
    using State = PanelMissionRewardState;

    bool IsOver() const { return state == State::Received || (state == State::NotAchieved && isReceiveOnly); }

    std::int32_t blockId = 0; // 0 for the whole panel
    std::int32_t rewardId = 0;
    State state = State::NotAchieved;
    bool isReceiveOnly = false; // the panel has expired: rewards can be received, but no progress made
    LimitTime limitTime;
    std::string missionName, missionExplanation;
};

struct UIPanelMissionData {
    std::int32_t id = 0;
    std::string name;
    std::int32_t bannerId = 0; // 0 for none
    DateTime endTime;
    UIPanelMissionBlockData completeReward;
    std::vector<UIPanelMissionBlockData> blockData;
};

// The panels that the player can currently see, by tag. They are loaded when the menu opens; afterwards only their
// states are updated.
class UIPanelMissionDataList {
public:
    explicit UIPanelMissionDataList(const FieldContext& fieldContext);

    void UpdateDataList(); // call it after receiving a reward
    std::int32_t GetPanelCount(std::int32_t tag) const;
    // `page` starts at 1; null if not found.
    const UIPanelMissionData* GetPanelMissionData(std::int32_t tag, std::int32_t page) const;

    bool requireImproveUI = false; // whether any panel has an image

private:
    bool IsListed(const PanelMissionData& row) const;
    UIPanelMissionData MakePanel(const PanelMissionData& row, bool isReceiveOnly) const;
    void UpdateState(UIPanelMissionData& panel) const;

    const FieldContext& _fieldContext;
    std::map<std::int32_t, std::vector<UIPanelMissionData>> _panelMissionData;
};

} // namespace game
