/*
 * Sends requests about quests, jobs, achievements, panel missions and raids. Each method creates
 * its message with Add and fills the returned reference; several need no fields at all, and their
 * message type alone is the question. Quest operations share one message type and differ by
 * operation code, which FillQuest sets together with the category and id. Panel mission requests
 * get their operation code when they are created, and FillPanelBlock adds the block where one is
 * needed.
 */
#include "data/master/quest/MasterQuestData.h"
#include "net/NetworkCommandBuffer.h"
#include "net/message/activity/AchievementMessages.h"
#include "net/message/activity/JobMessages.h"
#include "net/message/activity/QuestMessages.h"
#include "net/message/battle/RaidMessages.h"

namespace game {
namespace {

// Category and id are set together because each quest operation here sends both to name its quest.
void FillQuest(QuestOperationReq& request, QuestCategory category, std::int32_t questId, QuestOperation operation) {
    request.Category = category;
    request.QuestId = questId;
    request.OpCode = operation;
}

void FillPanelBlock(PanelMissionParameter& panel, std::int32_t panelId, std::int32_t blockId) {
    panel.panelMissionId = panelId;
    // Creates the block list with exactly one element and writes the id into it, so [0] is valid
    // right after the emplace. For panel 3 and block 8 the request carries panelMissionId 3 and a
    // list holding only block 8.
    panel.panelBlockList.emplace(1)[0].blockId = blockId;
}

} // namespace

void NetworkCommandBuffer::SendReceiveQuest(QuestCategory category, std::int32_t questId) {
    FillQuest(Add<QuestOperationReq>(), category, questId, QuestOperation::Receive);
}

void NetworkCommandBuffer::SendProgressQuest(QuestCategory category, std::int32_t questId,
                                             std::vector<std::uint8_t> saveWork) {
    auto& request = Add<QuestOperationReq>();
    FillQuest(request, category, questId, QuestOperation::Receive); // Receive also reports a quest's progress
    // The saved work is what sets a progress report apart from SendReceiveQuest, which uses the
    // same operation code but leaves WayPassage untouched.
    request.WayPassage = std::move(saveWork);
}

void NetworkCommandBuffer::SendClearQuest(QuestCategory category, std::int32_t questId) {
    // Clearing a quest is sent as the Achievement operation; it is unrelated to the achievement
    // messages further down.
    FillQuest(Add<QuestOperationReq>(), category, questId, QuestOperation::Achievement);
}

void NetworkCommandBuffer::SendCancelQuest(QuestCategory category, std::int32_t questId) {
    FillQuest(Add<QuestOperationReq>(), category, questId, QuestOperation::Cancel);
}

void NetworkCommandBuffer::SendQuestSkipExecute(std::int32_t skipId) {
    // The skip is named by its own id, not by a quest category and quest id.
    Add<QuestSkipReq>(QuestSkipOperationCode::ExecuteSkip).SkipId = skipId;
}

void NetworkCommandBuffer::SendAvailableJob() { Add<JobListReq>(); }

// Asks for possible quests restricted to the Job category, while SendAvailableJob requests the job
// list itself.
void NetworkCommandBuffer::SendAvailableJobChangeQueset() { Add<PossibleQuestReq>().Category = QuestCategory::Job; }

void NetworkCommandBuffer::SendChangeJob(std::int32_t jobId) { Add<JobChangeReq>().JobId = jobId; }

void NetworkCommandBuffer::SendAchieveMidListReq() { Add<AchievementMidListReq>(); }

void NetworkCommandBuffer::SendAchieveCompliteListReq() { Add<AchievementCompleteListReq>(); }

void NetworkCommandBuffer::SendAchievementGetRewardReq(std::int32_t id) {
    Add<AchievementGetRewardReq>().AchievementID = id;
}

void NetworkCommandBuffer::SendAchievementQuestCompletedReq(std::int32_t questID, QuestCategory cat) {
    auto& request = Add<AchievementQuestCompletedReq>();
    request.QuestId = questID;
    request.Category = cat;
}

void NetworkCommandBuffer::SendPanelMissionBlockAchievedReq(std::int32_t panelId, std::int32_t blockId) {
    // Reporting a block as achieved and fetching its reward carry the same data, so the operation
    // code is the only thing that separates the two requests.
    auto& request = Add<PanelMissionReq>(PanelMissionOperationCode::PanelMissionBlockAchieved);
    FillPanelBlock(request.PanelMissionParam, panelId, blockId);
}

void NetworkCommandBuffer::SendPanelMissionBlockRewardReq(std::int32_t panelId, std::int32_t blockId) {
    auto& request = Add<PanelMissionReq>(PanelMissionOperationCode::GetPanelMissionBlockReward);
    FillPanelBlock(request.PanelMissionParam, panelId, blockId);
}

void NetworkCommandBuffer::SendPanelMissionCompleteRewardReq(std::int32_t panelId) {
    auto& request = Add<PanelMissionReq>(PanelMissionOperationCode::GetPanelMissionCompleteReward);
    // The reward for a completed panel concerns the whole panel, so only the panel id is set and
    // no block list is created.
    request.PanelMissionParam.panelMissionId = panelId;
}

void NetworkCommandBuffer::SendRaidListCount() { Add<RaidListCountReq>(); }

void NetworkCommandBuffer::SendRaidRanking(std::int32_t startIndex, std::int32_t reqCount, std::int32_t reqFilter,
                                           std::int32_t reqSort) {
    // Index, count, filter and sort are forwarded unchanged, with no range check, so the caller
    // must pass values that already make sense together.
    auto& request = Add<RaidRankingReq>();
    request.StartIndex = startIndex;
    request.ReqCount = reqCount;
    request.ReqFilter = reqFilter;
    request.ReqSort = reqSort;
}

void NetworkCommandBuffer::SendRaidReward(std::int64_t raidId) { Add<RaidRewardReq>().RaidId = raidId; }

} // namespace game
