#include "engine/math/Vector.h"
#include "net/message/ConnectionMessages.h"
#include "net/message/activity/HousingMessages.h"
#include "server/game/ActivityWarps.h"
#include "server/game/GuildHalls.h"
#include "server/game/Houses.h"
#include "server/game/Progress.h"
#include "server/game/Rides.h"
#include "server/game/World.h"

namespace server {
namespace {

void LetIn(Player& player, bool isReady, bool isRoomReady) {
    game::EnterFieldEvent answer;
    answer.mapId = player.GetPlace().mapId;
    answer.entered = isReady;
    if (answer.entered) {
        Services::Run(player.world.services.arrive, player);
        game::SoloModeEvent mode; // an activity or a call for help may have changed it
        mode.soloMode = player.GetChannel().mode;
        player.Send(mode);
    }
    answer.EnableEnterRoom = isRoomReady;
    const bool hasNumber = !IsInActivity(player) && (player.GetChannel().mode == game::SoloMode::Multi ||
                                                     player.GetChannel().mode == game::SoloMode::UserChannel);
    answer.channelId = hasNumber ? player.GetChannel().id : game::GameConstant::ChannelInvalidId;
    answer.Flags = static_cast<std::int32_t>(game::EnterFieldFlag::SendOtherPartner) |
                   static_cast<std::int32_t>(game::EnterFieldFlag::AllowJobChangeAnywhere);
    answer.Flags |= static_cast<std::int32_t>(IsInActivity(player) ? game::EnterFieldFlag::ForbiddenReplaceDungeon
                                                                   : game::EnterFieldFlag::AllowGroupFinder);
    if (MayRide(player))
        answer.Flags |= static_cast<std::int32_t>(game::EnterFieldFlag::IsCharacterRideMap);
    player.Send(answer);
    if (answer.entered)
        player.EnterField();
}

// Lets the player enter once the client has loaded the right map. Until then, the response only tells the client which
// map that is. For a room, the client then receives its contents, and enters with EnterRoomReq.
void Enter(Player& player, const game::EnterFieldReq& request) {
    player.Start();
    LeaveClosedHouse(player);
    ChooseHall(player);
    RenewProgress(player);
    const bool isReady = request.readyMapId == player.GetPlace().mapId, isRoom = player.GetPlace().roomId != 0;
    if (isReady && isRoom)
        SendRoomContents(player);
    LetIn(player, isReady && !isRoom, isReady && isRoom);
}

// The client sends this request when it has received the whole room, and again when it has built it. If the room has
// changed by then, the client starts again.
void EnterRoom(Player& player, const game::EnterRoomReq&) {
    if (const auto isTheSame = IsSentRoomCurrent(player))
        LetIn(player, *isTheSame, false);
}

void LeaveMap(Player& player, const game::ExitFieldAckReq&) { player.LeaveField(); }

void MovePlayer(Player& player, const game::MoveReq& request) {
    Place place = player.GetPlace();
    place.position = request.position;
    place.rotationY = request.rotationY;
    if (!player.IsInField() || !player.world.IsPlace(place)) // a late request refers to the previous map
        return;
    player.SetPlace(place);
    // Teleportation means that the player has entered a room through a door, where other players may stand.
    if (request.moveMode == game::MoveInterpolation::Teleportation)
        player.StandBesideOthers();
    game::MoveEvent event;
    event.objectId = player.GetLeaderId();
    event.objectType = game::ObjectType::User;
    event.position = player.GetPlace().position;
    event.rotationY = request.rotationY;
    event.moveMode = request.moveMode;
    player.SendAround(event);
    if (engine::Vector3(event.position) != engine::Vector3(request.position))
        player.Send(event);
}

void Leave(Player& player, const game::LogoutReq&) {
    player.Send(game::LogoutEvent()); // makes the client log out when it leaves the map, instead of loading another
    player.GoTo(player.GetPlace());
}

} // namespace

void AddField(Services& services) {
    services.On(Enter);
    services.On(LeaveMap);
    services.On(EnterRoom);
    services.On(MovePlayer);
    services.On(Leave);
}

} // namespace server
