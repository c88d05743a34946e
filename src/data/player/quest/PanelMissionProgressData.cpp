/*
 * Maintains a local copy of the player's mission panels by merging server messages into it. Panels
 * and their blocks are matched by ID: known ones are overwritten, new ones appended. Only
 * FromPacket removes panels, by clearing the list before it merges. The counting methods derive
 * their numbers from the merged state on each call.
 */
#include "data/player/quest/PanelMissionProgressData.h"

#include <algorithm>

namespace game {
namespace {

// Returns the first row whose field has the given value, or null. The pointer is const if the rows are const.
template <class Rows, class Field>
auto* FindPanelMission(Rows& rows, Field field, std::int32_t id) {
    // Searches linearly. The pointer refers into the vector, so it must not be kept across an
    // update that can append or clear.
    const auto found = std::ranges::find(rows, id, field);
    return found == rows.end() ? nullptr : &*found;
}

} // namespace

using UserPanel = PanelMissionProgressData::UserPanelMissionParameter;

UserPanel::UserPanelMissionParameter(const PanelMissionParameter& parameter) : panelId(parameter.panelMissionId) {
    Update(parameter);
}

void UserPanel::Update(const PanelMissionParameter& parameter) {
    state = parameter.completeRewardState;
    // Without a block list, only the panel's reward state changes and the blocks already held
    // stay.
    if (!parameter.panelBlockList)
        return;
    for (const PanelMissionBlockParameter& block : *parameter.panelBlockList) {
        if (auto* held = FindPanelMission(blockList, &PanelMissionBlockParameter::blockId, block.blockId))
            *held = block;
        else
            blockList.push_back(block);
    }
}

const PanelMissionBlockParameter* UserPanel::GetBlockProgressData(std::int32_t blockId) const {
    return FindPanelMission(blockList, &PanelMissionBlockParameter::blockId, blockId);
}

std::int32_t UserPanel::GetAchievedBlockNum() const {
    const auto blocks =
        std::ranges::count(blockList, PanelMissionRewardState::Achieved, &PanelMissionBlockParameter::rewardState);
    // The comparison adds 1 if the reward for the whole panel is claimable. With two blocks
    // Achieved, one already received and the panel Achieved, the result is 3.
    return static_cast<std::int32_t>(blocks) + (state == PanelMissionRewardState::Achieved);
}

std::int32_t UserPanel::GetAcheivedAndReceivedBlockNum() const {
    // Counts blocks whose reward is claimable or already claimed. Unlike GetAchievedBlockNum, it
    // leaves out the reward for the whole panel.
    return static_cast<std::int32_t>(std::ranges::count_if(blockList, [](const PanelMissionBlockParameter& block) {
        return block.rewardState != PanelMissionRewardState::NotAchieved;
    }));
}

void PanelMissionProgressData::FromPacket(const PanelMissionEvent& event) {
    progress.clear();
    // With the list empty, the first entry for each panel ID creates a new panel, and a repeated
    // ID is merged into it.
    Update(event);
}

void PanelMissionProgressData::Update(const PanelMissionEvent& event) {
    for (const PanelMissionParameter& parameter : event.PanelMissionList) {
        if (auto* held = FindPanelMission(progress, &UserPanel::panelId, parameter.panelMissionId))
            held->Update(parameter);
        else
            progress.emplace_back(parameter);
    }
}

const UserPanel* PanelMissionProgressData::GetProgressData(std::int32_t panelId) const {
    return FindPanelMission(progress, &UserPanel::panelId, panelId);
}

std::int32_t PanelMissionProgressData::GetAchievedBlockNum() const {
    std::int32_t sum = 0;
    for (const UserPanel& panel : progress)
        sum += panel.GetAchievedBlockNum();
    return sum;
}

} // namespace game
