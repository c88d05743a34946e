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

// A mission of a panel, or the reward for all of them.
struct UIPanelMissionBlockData {
    using State = PanelMissionRewardState;

    bool IsOver() const { return state == State::Received || (state == State::NotAchieved && isReceiveOnly); }

    std::int32_t blockId = 0; // 0 for the whole panel
    std::int32_t rewardId = 0;
    State state = State::NotAchieved;
    bool isReceiveOnly = false; // the panel is over: rewards can be taken, but nothing more achieved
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

// The panels that the player can see now, by their tags. It is made when the menu opens; later only the states change.
class UIPanelMissionDataList {
public:
    explicit UIPanelMissionDataList(const FieldContext& fieldContext);

    void UpdateDataList(); // call it after a reward
    std::int32_t GetPanelCount(std::int32_t tag) const;
    const UIPanelMissionData* GetPanelMissionData(std::int32_t tag,
                                                  std::int32_t page) const; // from 1 on; null for none

    bool requireImproveUI = false; // whether any panel has a picture

private:
    bool IsListed(const PanelMissionData& row) const;
    UIPanelMissionData MakePanel(const PanelMissionData& row, bool isReceiveOnly) const;
    void UpdateState(UIPanelMissionData& panel) const;

    const FieldContext& _fieldContext;
    std::map<std::int32_t, std::vector<UIPanelMissionData>> _panelMissionData;
};

} // namespace game
