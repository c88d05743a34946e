/*
 * Keeps each player's story progress and sends it to the client. GetProgress combines the stored
 * record, or a new one, with the current state of the hall, so its result can differ from what is
 * stored. SetProgress stores and sends a progress, and RenewProgress does so only if the flags
 * have changed.
 */
#include "server/game/Progress.h"

#include "core/const/ProgressFlags.h"
#include "core/util/FlagUtil.h"
#include "server/game/GuildHalls.h"
#include "server/game/Missions.h"

namespace server {
namespace {

using game::StoryProgressConstant, game::StoryProgressPacket;

constexpr Shelf<StoryProgressPacket> progressShelf{"progress"};

// New players can use every menu, as there is no story that unlocks them. The last menu flag is left out: it
// belongs to a tutorial.
StoryProgressPacket MakeProgress() {
    StoryProgressPacket progress;
    // The flags need their full size before any is set, and KeepProgress accepts no other size.
    progress.flags.resize(StoryProgressConstant::FlagsMax);
    for (std::int32_t flag = game::GlobalFlag::PresentMenuEnabled; flag < game::GlobalFlag::FriendTutorialClearEnabled;
         ++flag)
        game::FlagUtil::SetFlag(progress.flags, flag, true);
    return progress;
}

void KeepProgress(Player& player, const game::StoryProgressUpdateReq& request) {
    // The request replaces the whole record, so one with the wrong number of flags is dropped
    // without an answer.
    if (request.storyProgress.flags.size() != StoryProgressConstant::FlagsMax)
        return;
    player.Put(progressShelf, request.storyProgress);
    KeepChosenMissions(player, request.storyProgress);
}

} // namespace

StoryProgressPacket GetProgress(const Player& player) {
    StoryProgressPacket progress = player.world.store.Find(progressShelf, player.id).value_or(MakeProgress());
    // Changes only this copy. The store keeps the old flags until SetProgress is called.
    MarkHall(player, progress.flags);
    return progress;
}
void SetProgress(Player& player, const StoryProgressPacket& progress) {
    player.Put(progressShelf, progress);
    game::StoryProgressEvent event;
    event.storyProgress = progress;
    player.Send(event);
}
void RenewProgress(Player& player) {
    const StoryProgressPacket progress = GetProgress(player);
    // Compares with the record as stored, without the hall's flags applied.
    if (player.world.store.Get(progressShelf, player.id).flags != progress.flags)
        SetProgress(player, progress);
}

void AddProgress(Services& services) {
    services.login.push_back([](Player& player) {
        // ShowMissionsOfToday works on this copy, so it has to run before SetProgress stores and
        // sends it.
        StoryProgressPacket progress = GetProgress(player);
        ShowMissionsOfToday(player, progress);
        SetProgress(player, progress);
    });
    services.On(KeepProgress);
}

} // namespace server
