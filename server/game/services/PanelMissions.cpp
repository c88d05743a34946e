/*
 * Tracks each player's progress on mission panels, whose blocks have goals to count towards, and
 * hands out rewards for single blocks and whole panels. CountForPanels raises the counts and marks
 * what is achieved, and Answer lets the client collect it. Both start from GetPanel, which merges
 * the stored progress with the master tables into a copy, so a change lasts only if that copy is
 * put back on the shelf. Open panels are also sent at login.
 */
#include "data/master/quest/MasterPanelMissionData.h"
#include "net/message/activity/QuestMessages.h"
#include "server/game/Missions.h"
#include "world/tables/Missions.h"

#include <algorithm>

namespace server {
namespace {

using game::PanelMissionBlockParameter, game::PanelMissionData, game::PanelMissionEvent, game::PanelMissionParameter,
    game::PanelMissionReq;
using PanelOperation = game::PanelMissionOperationCode;
using PanelResult = game::PanelMissionResult;
using PanelState = game::PanelMissionRewardState;

// Returns null for a block without a goal. Such a block is not added to panels and never gains
// progress.
const world::PanelGoal* FindGoal(std::int32_t block) {
    const auto* const goal = std::ranges::find(world::panelGoals, block, &world::PanelGoal::block);
    return goal != std::end(world::panelGoals) ? goal : nullptr;
}

// Both ends are inclusive. Callers pass endTime for counting progress but receiveTime for showing
// panels and giving rewards, so the two periods can end at different times.
bool IsOpen(const Player& player, const PanelMissionData& row, game::DateTime end) {
    const std::int64_t now = GetCalendar(player.world).ticks;
    return row.startTime.ticks <= now && now <= end.ticks;
}

// Returns the player's panel with all of its fields, including those without progress.
PanelMissionParameter GetPanel(const Player& player, const PanelMissionData& row) {
    PanelMissionParameter panel = player.Get(panelShelf, row.id);
    panel.panelMissionId = row.id;
    // A missing block list marks a panel without saved progress.
    if (!panel.panelBlockList) {
        panel.completeRewardState = PanelState::NotAchieved;
        panel.panelBlockList.emplace();
    }
    for (const auto& each : player.world.tables.masterPanelMissionBlockData->GetListById(row.id)) {
        const world::PanelGoal* const goal = FindGoal(each.blockId);
        // Blocks that were saved earlier keep their count and state; just the missing ones are
        // appended with no progress.
        if (!goal || std::ranges::count(*panel.panelBlockList, each.blockId, &PanelMissionBlockParameter::blockId))
            continue;
        PanelMissionBlockParameter& block = panel.panelBlockList->emplace_back();
        block.blockId = each.blockId;
        block.rewardState = PanelState::NotAchieved;
        block.maxCount = goal->count;
    }
    return panel;
}

void SendPanels(Player& player) {
    PanelMissionEvent event;
    event.Operation = PanelOperation::SendPanelMissionInfo;
    for (const PanelMissionData& row : player.world.tables.masterPanelMissionData->records)
        if (IsOpen(player, row, row.receiveTime))
            event.PanelMissionList.push_back(GetPanel(player, row));
    player.Send(event);
}

// Returns 0 if the panel has no such block.
std::int32_t FindReward(const Player& player, const PanelMissionData& row, std::int32_t blockId) {
    if (blockId == 0)
        return row.rewardId;
    const auto blocks = player.world.tables.masterPanelMissionBlockData->GetListById(row.id);
    const auto block = std::ranges::find(blocks, blockId, &game::PanelMissionBlockData::blockId);
    return block != blocks.end() ? block->rewardId : 0;
}

// Puts the money and items of one reward into a single exchange and reports the outcome. The
// client gets the trade update only after Finish has succeeded.
PanelResult Give(Player& player, std::int32_t rewardId) {
    const auto* const reward = player.world.tables.masterPanelMissionRewardData->GetById(rewardId);
    if (!reward)
        return PanelResult::ReceiptFailure;
    Exchange exchange(player);
    game::TradePacketParameter money;
    money.gold = reward->rewardZell;
    money.gem = reward->rewardGem;
    money.kariGold = reward->rewardKariGold;
    money.casinoMedal = reward->rewardCasinoMedal;
    exchange.Give(money);
    // A build-up of 0 in the table is given as 1.
    for (const auto& item : reward->rewardItem)
        exchange.Give(item.itemMstId, item.itemNum, std::max(item.itemBuildUp, 1));
    const Exchange::Result result = exchange.Finish();
    if (result == Exchange::Result::Success)
        exchange.SendUpdate(game::TradeType::PanelMission);
    return result == Exchange::Result::Success     ? PanelResult::Success
           : result == Exchange::Result::BagIsFull ? PanelResult::BagIsFull
                                                   : PanelResult::ReceiptFailure;
}

// `blockId` is 0 for the reward of the whole panel.
PanelResult Reward(Player& player, const PanelMissionData& row, std::int32_t blockId, PanelMissionParameter& panel) {
    if (!IsOpen(player, row, row.receiveTime))
        return PanelResult::OutOfPeriod;
    const auto block = std::ranges::find(*panel.panelBlockList, blockId, &PanelMissionBlockParameter::blockId);
    if (blockId != 0 && block == panel.panelBlockList->end())
        return PanelResult::Failure;
    // Refers into the caller's panel, so Answer sends the new state back to the client. The block
    // is dereferenced only for a nonzero ID, which the check above has found in the list.
    PanelState& state = blockId == 0 ? panel.completeRewardState : block->rewardState;
    if (state != PanelState::Achieved)
        return state == PanelState::Received ? PanelResult::ReceiptFailure : PanelResult::NotAchieved;
    const PanelResult result = Give(player, FindReward(player, row, blockId));
    // The reward is marked as received only after it was given. With a full bag it stays Achieved,
    // and the player can ask again.
    if (result == PanelResult::Success) {
        state = PanelState::Received;
        player.Put(panelShelf, panel, row.id);
    }
    return result;
}

void Answer(Player& player, const PanelMissionReq& request) {
    PanelMissionEvent answer;
    answer.Operation = request.Operation;
    answer.Result = PanelResult::Failure;
    const PanelMissionParameter& wanted = request.PanelMissionParam;
    const bool isBlock = request.Operation == PanelOperation::GetPanelMissionBlockReward;
    // Only the first block in the request counts. Without one the ID stays 0.
    const std::int32_t blockId = isBlock && wanted.panelBlockList && !wanted.panelBlockList->empty()
                                     ? wanted.panelBlockList->front().blockId
                                     : 0;
    const PanelMissionData* const row = player.world.tables.masterPanelMissionData->GetById(wanted.panelMissionId);
    // A block request with ID 0 is refused here, because Reward would take 0 for the whole panel.
    if (row && (isBlock ? blockId != 0 : request.Operation == PanelOperation::GetPanelMissionCompleteReward)) {
        PanelMissionParameter panel = GetPanel(player, *row);
        answer.Result = Reward(player, *row, blockId, panel);
        answer.PanelMissionList = {panel};
    }
    player.Send(answer);
}

} // namespace

// Adds `count` to the matching unfinished blocks of the panels that are still running. One call
// can advance several blocks and panels, and the changed panels go out in a single event.
void CountForPanels(Player& player, game::MissionAchievementMissionCategory what, std::int32_t option,
                    std::int32_t count) {
    PanelMissionEvent event;
    event.Operation = PanelOperation::PanelMissionBlockAchieved;
    for (const PanelMissionData& row : player.world.tables.masterPanelMissionData->records) {
        if (!IsOpen(player, row, row.endTime))
            continue;
        PanelMissionParameter panel = GetPanel(player, row);
        bool hasChanged = false;
        for (PanelMissionBlockParameter& block : *panel.panelBlockList) {
            const world::PanelGoal* const goal = FindGoal(block.blockId);
            // A goal with option 0 accepts any option; otherwise the options must be equal.
            if (block.rewardState != PanelState::NotAchieved || !goal || goal->what != what ||
                (goal->option != 0 && goal->option != option))
                continue;
            // The count stops at the maximum: 4 of 5 plus 3 gives 5, and the block becomes
            // Achieved.
            block.count = std::min(block.count + count, block.maxCount);
            if (block.count >= block.maxCount)
                block.rewardState = PanelState::Achieved;
            hasChanged = true;
        }
        if (!hasChanged)
            continue;
        // Blocks whose reward was already received count as done too, so the order of collecting
        // and finishing does not matter.
        if (panel.completeRewardState == PanelState::NotAchieved &&
            !std::ranges::count(*panel.panelBlockList, PanelState::NotAchieved,
                                &PanelMissionBlockParameter::rewardState))
            panel.completeRewardState = PanelState::Achieved;
        player.Put(panelShelf, panel, row.id);
        event.PanelMissionList.push_back(panel);
    }
    if (!event.PanelMissionList.empty())
        player.Send(event);
}

void AddPanelMissions(Services& services) {
    services.login.push_back(SendPanels);
    services.On(Answer);
}

} // namespace server
