#include "net/message/social/ChatMessages.h"
#include "net/message/social/CommunityMessages.h"
#include "server/game/Characters.h"
#include "server/game/Friends.h"
#include "server/game/Inventory.h"
#include "server/game/Missions.h"

namespace server {
namespace {

using game::ChatType;

// The player's own client displays the line itself. Emotes, stamps and similar are lines with commands.
void Say(Player& player, const game::ChatReq& request) {
    if (!Speak(player, request.message))
        return;
    game::ChatEvent line;
    line.message = request.message;
    line.chatType = request.chatType;
    line.characterId = player.GetLeaderId();
    line.name = player.Get(statusShelf, line.characterId).name;
    switch (request.chatType) {
        case ChatType::Say:
        case ChatType::Shout:
        case ChatType::Yell:
            for (const Player* const other : player.GetOthers())
                if ((request.characterId == 0 || request.characterId == other->id ||
                     request.characterId == other->GetPartnerId()) && // 0 sends the line to all nearby players
                    !HasBlocked(player.world, other->id, player.id))
                    other->Send(line);
            return;
        case ChatType::Tell:
            if (const Player* const other = player.world.FindPlayer(request.characterId);
                other && !HasBlocked(player.world, other->id, player.id))
                other->Send(line);
            return;
        default: // players can't send system messages, and guild chat has its own requests
            return;
    }
}

constexpr std::int32_t mostLikesOfDay = 20;

// The day on which the player last received likes, and their number on that day.
struct Likes : game::ParameterPacketBase {
    PacketMembers GetMembers() const override;

    std::int64_t day = 0;
    std::int32_t count = 0;
};
PACKET_MEMBERS(Likes, {1, &Self::day}, {2, &Self::count})
constexpr Shelf<Likes> likesShelf{"likes"};

// Adds a like to the receiver's points, up to the daily limit. Receivers who are offline aren't notified.
void GiveLike(Player& player, std::int32_t receiver) {
    Store& store = player.world.store;
    if (receiver == player.id || !store.Find(walletShelf, receiver) || HasBlocked(player.world, receiver, player.id))
        return;
    Likes likes = store.Get(likesShelf, receiver);
    const std::int64_t today = GetRealCalendar(player.world).GetDate().ticks;
    if (likes.day != today)
        likes.count = 0;
    likes.day = today;
    if (++likes.count > mostLikesOfDay)
        return;
    store.Put(likesShelf, receiver, 0, likes);
    game::TradePacketParameter wallet = store.Get(walletShelf, receiver);
    ++wallet.likePoint;
    store.Put(walletShelf, receiver, 0, wallet);
    game::LikeNotifyEvent event;
    event.Increment = 1;
    event.TotalPoint = wallet.likePoint;
    event.SenderObjectId = player.id;
    event.SenderName = player.Get(statusShelf, player.id).name;
    event.CountInDay = likes.count;
    if (const Player* const other = player.world.FindPlayer(receiver))
        other->Send(event);
}

void Like(Player& player, const game::LikeReq& request) {
    if (!player.world.FindPlayer(request.DestinationObjectId))
        return;
    GiveLike(player, request.DestinationObjectId);
    CountForMissions(player, game::MissionAchievementMissionCategory::LikeCount);
}

// Adds a like to the room that the player is in, if it still exists, and notifies its owner.
void LikeRoom(Player& player, const game::LikeWithTargetReq& request) {
    const Place& place = player.GetPlace();
    if (request.TargetType == game::LikeTargetType::Housing && place.roomId != 0 &&
        place.roomId == request.DestinationObjectId)
        GiveLike(player, place.ownerId);
}

} // namespace

void AddChat(Services& services) {
    services.On(Say);
    services.On(Like);
    services.On(LikeRoom);
}

} // namespace server
