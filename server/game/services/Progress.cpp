#include "server/game/Progress.h"

#include "core/const/ProgressFlags.h"
#include "core/util/FlagUtil.h"
#include "server/game/GuildHalls.h"

namespace server {
namespace {

using game::StoryProgressConstant, game::StoryProgressPacket;

constexpr Shelf<StoryProgressPacket> progressShelf{"progress"};

// Whoever begins can use every menu; no story teaches them. The last flag is that of a lesson.
StoryProgressPacket MakeProgress() {
    StoryProgressPacket progress;
    progress.flags.resize(StoryProgressConstant::FlagsMax);
    for (std::int32_t flag = game::GlobalFlag::PresentMenuEnabled; flag < game::GlobalFlag::FriendTutorialClearEnabled;
         ++flag)
        game::FlagUtil::SetFlag(progress.flags, flag, true);
    return progress;
}

void TellProgress(Player& player) {
    game::StoryProgressEvent event;
    event.storyProgress = GetProgress(player);
    player.Send(event);
}

// The game sends all of it, perhaps before it has heard what others have changed in the hall meanwhile. Then it hears
// of both together, or one of them would be lost.
void KeepProgress(Player& player, const game::StoryProgressUpdateReq& request) {
    if (request.storyProgress.flags.size() != StoryProgressConstant::FlagsMax)
        return;
    player.Put(progressShelf, request.storyProgress);
    TellHall(player);
}

} // namespace

StoryProgressPacket GetProgress(const Player& player) {
    return player.world.store.Find(progressShelf, player.id).value_or(MakeProgress());
}
void SetProgress(Player& player, const StoryProgressPacket& progress) {
    player.Put(progressShelf, progress);
    TellProgress(player);
}

void AddProgress(Services& services) {
    services.login.push_back(TellProgress);
    services.On(KeepProgress);
}

} // namespace server
