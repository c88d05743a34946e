#include "net/message/ConnectionMessages.h"
#include "net/message/activity/CollectionMessages.h"
#include "server/game/World.h"

#include <cmath>

namespace server {
namespace {

constexpr float farthest = 100'000; // where nothing is any more

bool IsPosition(const game::Vector3Parameter& position) { // and no number that isn't one
    return std::abs(position.x) < farthest && std::abs(position.y) < farthest && std::abs(position.z) < farthest;
}

void TellHome(Player& player) {
    const Place home = player.world.store.Find(homeShelf, player.id).value_or(player.world.GetStart());
    game::HomePointInfoEvent event;
    event.MapId = home.mapId;
    event.Position = home.position;
    event.RotateY = home.rotationY;
    player.Send(event);
}

// Before anybody can enter, the game has to show the map that the player is on. It learns here which that is.
void Enter(Player& player, const game::EnterFieldReq& request) {
    player.Start();
    game::EnterFieldEvent answer;
    answer.mapId = player.GetPlace().mapId;
    answer.entered = request.readyMapId == answer.mapId;
    answer.channelId = 1;
    answer.Flags = static_cast<std::int32_t>(game::EnterFieldFlag::SendOtherPartner) |
                   static_cast<std::int32_t>(game::EnterFieldFlag::AllowJobChangeAnywhere) |
                   static_cast<std::int32_t>(game::EnterFieldFlag::IsCharacterRideMap);
    player.Send(answer);
    if (answer.entered)
        player.EnterField();
}

void Move(Player& player, const game::MoveReq& request) {
    if (!IsPosition(request.position) || !std::isfinite(request.rotationY))
        return;
    Place place = player.GetPlace();
    place.position = request.position;
    place.rotationY = request.rotationY;
    player.SetPlace(place);
    game::MoveEvent event;
    event.objectId = player.id;
    event.objectType = game::ObjectType::User;
    event.position = request.position;
    event.rotationY = request.rotationY;
    event.moveMode = request.moveMode;
    player.SendAround(event);
}

void GoToMap(Player& player, const game::ReplaceFieldReq& request) {
    Place place;
    place.mapId = request.mapGameId;
    place.position = request.position;
    place.rotationY = request.rotationY;
    game::ReplaceFieldEvent answer;
    answer.success = player.world.HasMap(place.mapId) && IsPosition(place.position) && std::isfinite(place.rotationY);
    player.Send(answer);
    if (answer.success)
        player.GoTo(place);
}

} // namespace

void AddField(Services& services) {
    services.login.push_back(TellHome);
    services.On(Enter);
    services.On(Move);
    services.On(GoToMap);
}

} // namespace server
