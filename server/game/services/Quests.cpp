#include "data/master/quest/MasterQuestData.h"
#include "data/master/quest/MasterQuestRewardData.h"
#include "data/player/SaveData.h"
#include "server/game/Achievements.h"
#include "server/game/Advertising.h"
#include "server/game/Inventory.h"
#include "server/game/Progress.h"

namespace server {
namespace {

using game::QuestSkipResult;

// The client itself detects completed quests, and sends their flags with the progress.
void ConfirmQuest(Player& player, const game::QuestOperationReq& request) {
    game::QuestOperationEvent answer;
    answer.Category = request.Category;
    answer.QuestId = request.QuestId;
    answer.OpCode = request.OpCode;
    answer.Result = game::OperationResult::Success;
    answer.WayPassage = request.WayPassage;
    player.Send(answer);
    if (request.OpCode == game::QuestOperation::Achievement)
        AnnounceAfterQuest(player, request.QuestId);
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

void AddQuests(Services& services) {
    services.On(ConfirmQuest);
    services.On(Skip);
}

} // namespace server
