/*
 * Moves players into the channel and place of an activity and brings them back afterwards. The
 * current warp is kept in memory by player ID, while the place to return to lies in the store and
 * so outlasts a server stop. WarpToActivity fills both and End clears both; at login, Return
 * decides from what is left of them where the player belongs.
 */
#include "server/game/ActivityWarps.h"

#include "world/tables/Ids.h"

#include <algorithm>
#include <map>
#include <utility>

namespace server {
namespace {

constexpr Shelf<Place> returnShelf{"way back"};

struct ActivityWarp {
    Place place;
    Channel channel, before;
};
using ActivityWarps = std::map<std::int32_t, ActivityWarp>; // by player ID

ActivityWarps& GetActivityWarps(const Player& player) { return player.world.serviceStates.Get<ActivityWarps>(); }

// Also works without a warp in memory: the channel then stays as it is and only the stored place
// is removed.
void End(Player& player) {
    if (const auto warp = GetActivityWarps(player).extract(player.id))
        player.SetChannel(warp.mapped().before);
    player.world.store.Remove(returnShelf, player.id);
}

// After a login, returns the player to the activity if it is still running, or else to the place before it.
void Return(Player& player) {
    const auto warp = GetActivityWarps(player).find(player.id);
    if (warp != GetActivityWarps(player).end()) {
        // The channel of this login replaces the remembered one, so that End later restores the
        // current channel and not that of an earlier session.
        warp->second.before = player.GetChannel();
        player.SetChannel(warp->second.channel);
    } else if (const auto place = player.world.store.Find(returnShelf, player.id)) {
        player.SetPlace(*place);
        End(player);
    }
    if (IsClosedTo(player, player.GetPlace().mapId))
        player.SetPlace(player.world.GetHome(player.id));
}

// Only the maps are compared, so moving about within the activity's map doesn't end it.
void CheckPlace(Player& player) {
    const auto warp = GetActivityWarps(player).find(player.id);
    if (warp != GetActivityWarps(player).end() && warp->second.place.mapId != player.GetPlace().mapId)
        End(player);
}

} // namespace

void WarpToActivity(Player& player, const Place& place, const Channel& channel) {
    // try_emplace keeps an existing warp. A player who goes from one activity straight to another
    // still returns to the channel and place before the first.
    const auto [warp, isNew] =
        GetActivityWarps(player).try_emplace(player.id, ActivityWarp{{}, {}, player.GetChannel()});
    if (isNew)
        player.Put(returnShelf, player.GetPlace());
    // Must be set before GoTo, as CheckPlace compares it with the map on arrival and would
    // otherwise end the new activity.
    warp->second.place = place;
    warp->second.channel = channel;
    player.SetChannel(channel);
    player.GoTo(place);
}

void ReturnFromActivity(Player& player) {
    // Has to be read before End, which removes it from the store.
    const auto place = player.world.store.Find(returnShelf, player.id);
    End(player);
    if (place)
        player.GoTo(*place);
}

void ForgetActivity(World& world, std::int32_t characterId) {
    world.serviceStates.Get<ActivityWarps>().erase(characterId);
}
bool IsInActivity(const Player& player) { return GetActivityWarps(player).contains(player.id); }

bool IsActivityRunning(World& world, const Channel& channel) {
    return std::ranges::any_of(world.serviceStates.Get<ActivityWarps>(),
                               [&](const auto& warp) { return warp.second.channel == channel; });
}

// Relies on the map IDs from CupGate to PicnicMeadow being contiguous. IsInActivity is asked first
// because GetActivityStart throws for a player without a warp.
bool IsClosedTo(const Player& player, std::int32_t mapId) {
    const bool isForActivities =
        mapId == world::DuelGround || (mapId >= world::CupGate && mapId <= world::PicnicMeadow);
    return isForActivities && !(IsInActivity(player) && GetActivityStart(player).mapId == mapId);
}

Place GetActivityStart(const Player& player) { return GetActivityWarps(player).at(player.id).place; }
Place GetReturnPlace(const Player& player) { return player.world.store.Get(returnShelf, player.id); }

void AddActivityWarps(Services& services) {
    services.login.push_back(Return);
    services.arrive.push_back(CheckPlace);
}

} // namespace server
