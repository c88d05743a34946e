/*
 * Moves a player to another place and channel for a while, then restores the old ones. The running
 * outing is kept in the world's memory and the way back in its store, so a login can still return
 * the player when the memory entry is gone. TakeOut writes both and End clears both. AddOutings
 * hooks Return to login and CheckPlace to arrival.
 */
#include "server/game/Outings.h"

#include "world/tables/Ids.h"

#include <algorithm>
#include <map>
#include <utility>

namespace server {
namespace {

constexpr Shelf<Place> wayBackShelf{"way back"};

struct Outing {
    Place place;
    Channel channel, before;
};
using Outings = std::map<std::int32_t, Outing>; // by player ID

Outings& GetOutings(const Player& player) { return player.world.memories.Get<Outings>(); }

// Without an outing in memory, the channel stays as it is and just the stored way back is removed.
void End(Player& player) {
    if (const auto outing = GetOutings(player).extract(player.id))
        player.SetChannel(outing.mapped().before);
    player.world.store.Remove(wayBackShelf, player.id);
}

// After a disconnect, returns the player to the others, if they are still playing.
void Return(Player& player) {
    const auto outing = GetOutings(player).find(player.id);
    if (outing != GetOutings(player).end()) {
        // The channel the player logged in with becomes the one to restore later.
        outing->second.before = player.GetChannel();
        player.SetChannel(outing->second.channel);
    } else if (const auto place = player.world.store.Find(wayBackShelf, player.id)) {
        player.SetPlace(*place);
        End(player);
    }
    if (IsClosedTo(player, player.GetPlace().mapId))
        player.SetPlace(player.world.GetHome(player.id));
}

void CheckPlace(Player& player) {
    const auto outing = GetOutings(player).find(player.id);
    if (outing != GetOutings(player).end() && outing->second.place.mapId != player.GetPlace().mapId)
        End(player);
}

} // namespace

void TakeOut(Player& player, const Place& place, const Channel& channel) {
    // A second outing started during the first keeps the original channel and way back.
    const auto [outing, isNew] = GetOutings(player).try_emplace(player.id, Outing{{}, {}, player.GetChannel()});
    if (isNew)
        player.Put(wayBackShelf, player.GetPlace());
    // Set before GoTo, since CheckPlace ends an outing whose map differs from the player's.
    outing->second.place = place;
    outing->second.channel = channel;
    player.SetChannel(channel);
    player.GoTo(place);
}

void BringBack(Player& player) {
    // Read first, because End removes it.
    const auto place = player.world.store.Find(wayBackShelf, player.id);
    End(player);
    if (place)
        player.GoTo(*place);
}

// Leaves the stored way back, which Return uses at the next login.
void ForgetOuting(World& world, std::int32_t characterId) { world.memories.Get<Outings>().erase(characterId); }
bool IsOut(const Player& player) { return GetOutings(player).contains(player.id); }

bool HasOuting(World& world, const Channel& channel) {
    return std::ranges::any_of(world.memories.Get<Outings>(),
                               [&](const auto& outing) { return outing.second.channel == channel; });
}

bool IsClosedTo(const Player& player, std::int32_t mapId) {
    const bool isForOutings = mapId == world::DuelGround || (mapId >= world::CupGate && mapId <= world::PicnicMeadow);
    return isForOutings && !(IsOut(player) && GetOutingStart(player).mapId == mapId);
}

// Throws if there is no outing, so IsClosedTo checks IsOut first.
Place GetOutingStart(const Player& player) { return GetOutings(player).at(player.id).place; }
Place GetWayBack(const Player& player) { return player.world.store.Get(wayBackShelf, player.id); }

void AddOutings(Services& services) {
    services.login.push_back(Return);
    services.arrive.push_back(CheckPlace);
}

} // namespace server
