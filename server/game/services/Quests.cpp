#include "data/master/quest/MasterQuestData.h"
#include "data/master/quest/MasterQuestProgressData.h"
#include "data/master/quest/MasterQuestRewardData.h"
#include "data/player/SaveData.h"
#include "server/game/Achievements.h"
#include "server/game/Advertising.h"
#include "server/game/Inventory.h"
#include "server/game/JobWeapons.h"
#include "server/game/Progress.h"

#include <algorithm>
#include <iterator>
#include <map>

namespace server {
namespace {

using game::QuestProgressData, game::QuestSkipResult;

constexpr std::int32_t isKnown = 0; // the number of a record that exists after KnowEarlierQuests

std::vector<const QuestProgressData*> GetSteps(const Player& player, std::int64_t questId) {
    std::vector<const QuestProgressData*> steps;
    for (const QuestProgressData& row :
         player.world.tables.masterQuestProgressData->GetListByQuestId(static_cast<std::int32_t>(questId)))
        if (row.sequence >= 0) // after the quest was accepted
            steps.push_back(&row);
    std::ranges::sort(steps, {}, &QuestProgressData::sequence);
    return steps;
}

// Monsters can be defeated and items found anywhere, so the target of such a step is only a suggestion.
bool CanHaveDone(const Player& player, const QuestProgressData& step, const QuestRun& run) {
    for (std::size_t i = 0; i < step.subCountDatas.size(); ++i)
        if (i >= run.counts.size() || run.counts[i] < step.subCountDatas[i].count)
            return false;
    const bool isAnywhere =
        step.goalType == game::QuestProgressGoalType::World && !(step.subCountDatas.empty() && step.itemDatas.empty());
    return isAnywhere || step.mapGoalId == player.GetPlace().mapId;
}

bool HasItems(const Player& player, const QuestProgressData& step) {
    std::map<std::int32_t, std::int32_t> counts; // by item ID
    for (const auto& [uniqueId, item] : player.GetAll(bagShelf))
        counts[item.itemId] += item.itemStack;
    return std::ranges::all_of(step.itemDatas, [&](const auto& item) { return counts[item.itemId] >= item.count; });
}

// Passes the steps that can have been completed by now, up to the last one, and stores the run.
void PutRun(const Player& player, std::int64_t questId, QuestRun run) {
    const auto steps = GetSteps(player, questId);
    for (; run.step + 1 < std::ssize(steps) && CanHaveDone(player, *steps[static_cast<std::size_t>(run.step)], run);
         ++run.step)
        run.counts.clear();
    player.Put(questRunShelf, run, questId);
}

void ArriveForQuests(Player& player) {
    for (const auto& [questId, run] : player.GetAll(questRunShelf))
        if (questId != isKnown)
            PutRun(player, questId, run);
}

// Earlier versions didn't store these records, so all steps of the quests from then may have been completed.
void KnowEarlierQuests(Player& player) {
    if (player.world.store.Find(questRunShelf, player.id, isKnown))
        return;
    game::SaveData progress;
    progress.FromPacket(GetProgress(player));
    for (const game::OfferQuestData& quest : progress.offerQuests)
        if (quest.questId != 0) {
            QuestRun run;
            run.step = static_cast<std::int32_t>(GetSteps(player, quest.questId).size());
            player.Put(questRunShelf, run, quest.questId);
        }
    player.Put(questRunShelf, {}, isKnown);
}

void ConfirmQuest(Player& player, const game::QuestOperationReq& request) {
    AnswerQuest(player, request, game::OperationResult::Success);
}

// Completes a quest with its reward, as if it had been played. Only chapters of the main story can be skipped, in
// order.
QuestSkipResult SkipQuest(Player& player, const game::QuestData* quest) {
    const game::MasterDatas& tables = player.world.tables;
    if (!quest || quest->questCategory != game::QuestCategory::Main)
        return QuestSkipResult::Failure;
    game::SaveData progress;
    progress.FromPacket(GetProgress(player));
    if (progress.IsQuestComplete(quest->clearBitNum))
        return QuestSkipResult::AlreadyQuestClear;
    for (const std::int32_t id : quest->needClearQuestIds) {
        const game::QuestData* const need = tables.masterQuestData->GetById(id);
        if (need && !progress.IsQuestComplete(need->clearBitNum))
            return QuestSkipResult::Failure;
    }
    const game::QuestRewardData* const reward = tables.masterQuestRewardData->GetById(quest->questRewardId);
    Exchange exchange(player);
    const Exchange::Result result = reward ? GiveReward(player, exchange, *reward) : exchange.Finish();
    if (result == Exchange::Result::Success)
        exchange.SendUpdate(game::TradeType::QuestReward, quest->questRewardId);
    else if (result != Exchange::Result::AlreadyRewarded)
        return result == Exchange::Result::BagIsFull ? QuestSkipResult::BagIsFull : QuestSkipResult::NotGetQuestReward;
    progress.SetQuestComplete(quest->clearBitNum, true);
    progress.SetQuestCancel(quest->id);
    SetProgress(player, progress.ToStoryProgressPacket());
    CountQuest(player, quest->id);
    return QuestSkipResult::Success;
}

// Skips the quest. If that succeeds, warps the player to their current position, as the client reloads its quests when
// it enters a map.
void Skip(Player& player, const game::QuestSkipReq& request) {
    game::QuestSkipEvent answer;
    answer.Operation = request.Operation;
    answer.Result = SkipQuest(player, player.world.tables.masterQuestData->GetById(request.SkipId));
    player.Send(answer);
    if (answer.Result == QuestSkipResult::Success)
        player.GoTo(player.GetPlace());
}

} // namespace

PACKET_MEMBERS(QuestRun, {1, &Self::step}, {2, &Self::counts})

void AnswerQuest(Player& player, const game::QuestOperationReq& request, game::OperationResult result) {
    using Operation = game::QuestOperation;
    const bool isProgress = !request.WayPassage.empty();
    // Progress also begins a quest whose acceptance couldn't be saved, for example while the disk was full. The run's
    // record stays after the end of the quest, as the client's progress without the quest may get lost.
    if (request.OpCode == Operation::Receive && result == game::OperationResult::Success &&
        player.world.tables.masterQuestData->GetById(request.QuestId) &&
        !(isProgress && player.world.store.Find(questRunShelf, player.id, request.QuestId)))
        PutRun(player, request.QuestId, {});
    game::QuestOperationEvent answer;
    answer.Category = request.Category;
    answer.QuestId = request.QuestId;
    answer.OpCode = request.OpCode;
    answer.Result = result;
    answer.WayPassage = request.WayPassage;
    player.Send(answer);
    if (request.OpCode == Operation::Achievement)
        AnnounceAfterQuest(player, request.QuestId);
}

void CountForQuests(const Player& player, game::QuestProgressSubCountTarget what, std::int32_t monster) {
    for (auto& [questId, run] : player.GetAll(questRunShelf)) {
        const auto steps = GetSteps(player, questId);
        if (run.step >= std::ssize(steps))
            continue;
        const auto& goals = steps[static_cast<std::size_t>(run.step)]->subCountDatas;
        run.counts.resize(goals.size());
        bool isCounted = false;
        for (std::size_t i = 0; i < goals.size(); ++i)
            if (goals[i].target == what && (goals[i].enemyId == monster || goals[i].enemyId == 0)) {
                ++run.counts[i];
                isCounted = true;
            }
        if (isCounted)
            PutRun(player, questId, run);
    }
}

bool IsOfUnfinishedQuest(const Player& player, std::int32_t rewardId) {
    const game::MasterDatas& tables = player.world.tables;
    const game::QuestData* const quest =
        game::FindRow(tables.masterQuestData->records, &game::QuestData::questRewardId, rewardId);
    if (!quest)
        return false;
    const auto run = player.world.store.Find(questRunShelf, player.id, quest->id);
    const auto steps = GetSteps(player, quest->id);
    const bool isAtEnd = run && (run->step >= std::ssize(steps) ||
                                 (run->step + 1 == std::ssize(steps) && CanHaveDone(player, *steps.back(), *run) &&
                                  HasItems(player, *steps.back())));
    return !isAtEnd || IsWeaponMissing(player, quest->id);
}

void AddQuests(Services& services) {
    services.login.push_back(KnowEarlierQuests);
    services.enterField.push_back(ArriveForQuests);
    services.On(ConfirmQuest);
    services.On(Skip);
}

} // namespace server
