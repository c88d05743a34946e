#include "data/master/map/MasterMapData.h"
#include "data/master/map/MasterMapPosData.h"
#include "data/player/SaveData.h"
#include "net/message/ConnectionMessages.h"
#include "net/message/activity/CollectionMessages.h"
#include "net/message/activity/FieldServiceMessages.h"
#include "net/message/activity/QuestMessages.h"
#include "server/game/ActivityWarps.h"
#include "server/game/Inventory.h"

namespace server {
namespace {

constexpr Shelf<game::ByteParameter> seenShelf{"seen"}; // visited places, by MapData::placeId

// Returns the price of the warp to this place in gold, or 0 if the map doesn't offer this warp.
std::int32_t GetFare(const Player& player, const Place& place) {
    const game::MasterDatas& tables = player.world.tables;
    const std::int32_t mapId = player.GetPlace().mapId;
    for (const std::int32_t id : {mapId, game::FieldData::GetDisplayId(mapId)})
        for (const game::WarpData& way : tables.masterWarpData->GetListByWarpId(id))
            if (ToBytes(player.world.GetEnd(way.warpMapPosId)) == ToBytes(place))
                return way.fare;
    return 0;
}

void Warp(Player& player, const Place& wanted) {
    if (player.IsWarping()) // the client sent this before it received the other warp, whose response is sufficient
        return;
    const Place place = IsClosedTo(player, wanted.mapId) ? player.world.GetHome(player.id) : wanted;
    game::ReplaceFieldEvent answer;
    Exchange fare(player);
    fare.wallet.gold -= GetFare(player, place);
    answer.success = player.world.IsPlace(place) && fare.Finish() == Exchange::Result::Success;
    answer.AfterGold = player.Get(walletShelf).gold;
    player.Send(answer);
    if (answer.success)
        player.GoTo(place);
}

void WarpTo(Player& player, const game::ReplaceFieldReq& request) {
    Place place;
    // Reloading the current map, or returning from an activity, can lead to a room of a house.
    if (player.GetPlace().mapId == request.mapGameId)
        place = player.GetPlace();
    else if (IsInActivity(player) && GetReturnPlace(player).mapId == request.mapGameId)
        place = GetReturnPlace(player);
    place.mapId = request.mapGameId;
    place.position = request.position;
    place.rotationY = request.rotationY;
    Warp(player, place);
}

void WarpToPoint(Player& player, const game::NewReplaceFieldReq& request) {
    Warp(player, player.world.GetEnd(request.MapPosId));
}

void SetHome(Player& player, const game::SetHomePointReq&) {
    game::SetHomePointEvent answer;
    answer.result = player.GetPlace().ownerId == 0; // not in a house, as the house may be closed later
    if (answer.result)
        player.Put(homeShelf, player.GetPlace());
    player.Send(answer);
}

void SendHomePoint(Player& player) {
    const Place home = player.world.GetHome(player.id);
    game::HomePointInfoEvent event;
    event.MapId = home.mapId;
    event.Position = home.position;
    event.RotateY = home.rotationY;
    player.Send(event);
}

void RememberPlace(Player& player) {
    const std::int32_t mapId = game::FieldData::GetDisplayId(player.GetPlace().mapId);
    if (const game::MapData* const map = player.world.tables.masterMapData->GetById(mapId))
        player.Put(seenShelf, 1, map->placeId);
}

void ListPlaces(Player& player, const game::TraveledWorldMapListReq&) {
    game::TraveledWorldMapListEvent answer;
    for (const auto& [placeId, seen] : player.GetAll(seenShelf))
        answer.TraveledMapIds.push_back(static_cast<std::int32_t>(placeId));
    player.Send(answer);
}

} // namespace

void AddWarps(Services& services) {
    services.login.push_back(SendHomePoint);
    services.enterField.push_back(RememberPlace);
    services.On(WarpTo);
    services.On(WarpToPoint);
    services.On(SetHome);
    services.On(ListPlaces);
}

} // namespace server
