#include "core/const/ProgressFlags.h"
#include "core/util/FlagUtil.h"
#include "net/message/activity/QuestMessages.h"
#include "server/game/Advertising.h"
#include "server/game/World.h"

namespace server {
namespace {

using game::StoryProgressConstant, game::StoryProgressPacket;

constexpr Shelf<StoryProgressPacket> progressShelf{"progress"};

// Whoever begins can use every menu; no story teaches them.
StoryProgressPacket MakeProgress() {
    StoryProgressPacket progress;
    progress.flags.resize(StoryProgressConstant::FlagsMax);
    for (std::int32_t flag = game::GlobalFlag::PresentMenuEnabled; flag <= game::GlobalFlag::FriendTutorialClearEnabled;
         ++flag)
        game::FlagUtil::SetFlag(progress.flags, flag, true);
    return progress;
}

void TellProgress(Player& player) {
    game::StoryProgressEvent event;
    event.storyProgress = player.world.store.Find(progressShelf, player.id).value_or(MakeProgress());
    player.Send(event);
}

void KeepProgress(Player& player, const game::StoryProgressUpdateReq& request) {
    if (request.storyProgress.flags.size() == StoryProgressConstant::FlagsMax)
        player.Put(progressShelf, request.storyProgress);
}

// The game itself knows when a quest is done; its flags come with the progress.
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

} // namespace

void AddProgress(Services& services) {
    services.login.push_back(TellProgress);
    services.On(KeepProgress);
    services.On(ConfirmQuest);
}

} // namespace server
