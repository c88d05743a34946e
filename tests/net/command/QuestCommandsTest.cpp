/*
 * Checks the requests that quest and panel mission commands produce. Each test queues a command on
 * a RequestReceiver, which sends it over a local connection, and then examines the request read
 * back from the received bytes. A Take follows each command, because it expects exactly one queued
 * request.
 */
#include "data/master/quest/MasterQuestData.h"
#include "net/command/RequestReceiver.h"
#include "net/message/activity/QuestMessages.h"

#include <functional>

namespace game {
namespace {

TEST(QuestCommands, OnlyProgressRequestsContainQuestData) {
    using Work = std::vector<std::uint8_t>;
    const struct {
        std::function<void(NetworkCommandBuffer&)> send;
        QuestOperation operation;
        Work work;
    } cases[] = {
        {[](auto& r) { r.SendReceiveQuest(QuestCategory::Sub, 12); }, QuestOperation::Receive, {}},
        {[](auto& r) {
             // Shares its operation with the plain receive request above, so among the members
             // checked here only the quest data tells the two apart.
             r.SendProgressQuest(QuestCategory::Sub, 12, {5, 6});
         },
         QuestOperation::Receive,
         {5, 6}},
        {[](auto& r) { r.SendClearQuest(QuestCategory::Sub, 12); }, QuestOperation::Achievement, {}},
        {[](auto& r) { r.SendCancelQuest(QuestCategory::Sub, 12); }, QuestOperation::Cancel, {}},
    };
    RequestReceiver server;
    for (const auto& [send, operation, work] : cases) {
        send(server.requests);
        const auto request = server.Take<QuestOperationReq>();
        EXPECT_EQ(request.OpCode, operation);
        EXPECT_EQ(request.WayPassage, work);
        EXPECT_EQ(request.QuestId, 12);
    }
}

TEST(QuestCommands, PanelMissionRequestContainsOneBlockOrNone) {
    RequestReceiver server;
    server.requests.SendPanelMissionBlockRewardReq(3, 8);
    const auto block = server.Take<PanelMissionReq>().PanelMissionParam;
    // Stops the test if the list is missing, as the next lines dereference it.
    ASSERT_TRUE(block.panelBlockList);
    ASSERT_EQ(block.panelBlockList->size(), 1u);
    EXPECT_EQ(block.panelBlockList->at(0).blockId, 8);

    server.requests.SendPanelMissionCompleteRewardReq(3);
    const auto whole = server.Take<PanelMissionReq>().PanelMissionParam;
    EXPECT_EQ(whole.panelMissionId, 3);
    // Without a block list, the request means the whole panel; an empty list would fail here.
    EXPECT_FALSE(whole.panelBlockList);
}

} // namespace
} // namespace game
