/*
 * Follows a player's mission panels through packets. FromPacket replaces everything known, while
 * Update merges changes: known panels and blocks are overwritten by id, new ones are added, and
 * the rest stays.
 */
#include "data/player/quest/PanelMissionProgressData.h"

#include <gtest/gtest.h>

namespace game {
namespace {

using RewardState = PanelMissionRewardState;

PanelMissionParameter MakePanel(std::int32_t id, RewardState state,
                                std::vector<std::pair<std::int32_t, RewardState>> blocks) {
    PanelMissionParameter panel;
    panel.panelMissionId = id;
    panel.completeRewardState = state;
    // The block list is optional in the packet; creating it even without blocks makes it empty
    // rather than absent.
    panel.panelBlockList.emplace();
    for (const auto& [blockId, blockState] : blocks) {
        panel.panelBlockList->emplace_back();
        panel.panelBlockList->back().blockId = blockId;
        panel.panelBlockList->back().rewardState = blockState;
    }
    return panel;
}

TEST(PanelMissionProgressData, MergesChangedPanels) {
    PanelMissionEvent event;
    event.PanelMissionList = {
        MakePanel(1, RewardState::NotAchieved,
                  {{1, RewardState::Achieved}, {2, RewardState::Received}, {3, RewardState::NotAchieved}}),
    };
    PanelMissionProgressData data;
    data.FromPacket(event);
    EXPECT_EQ(data.GetAchievedBlockNum(), 1);

    // Block 3 changes and block 4 is new. Blocks 1 and 2 aren't sent, so they must survive the
    // merge.
    event.PanelMissionList = {
        MakePanel(1, RewardState::Achieved, {{3, RewardState::Achieved}, {4, RewardState::NotAchieved}}),
        MakePanel(7, RewardState::Received, {})};
    data.Update(event);
    const auto* panel = data.GetProgressData(1);
    ASSERT_TRUE(panel);
    EXPECT_EQ(panel->blockList.size(), 4u);
    EXPECT_EQ(panel->blockList[2].rewardState, RewardState::Achieved);
    EXPECT_EQ(panel->GetAcheivedAndReceivedBlockNum(), 3);
    // Blocks 1 and 3 and the board of panel 1 count. Block 2 and the board of panel 7 are already
    // received and don't.
    EXPECT_EQ(data.GetAchievedBlockNum(), 3) << "two blocks and the board";
    EXPECT_TRUE(data.IsContainsPanel(7));

    // An empty list means no changes to Update, but no panels at all to FromPacket.
    event.PanelMissionList.clear();
    data.Update(event);
    EXPECT_TRUE(data.IsContainsEnablePanel());
    data.FromPacket(event);
    EXPECT_FALSE(data.IsContainsEnablePanel());
}

} // namespace
} // namespace game
