#include "net/message/social/ChatMessages.h"
#include "net/message/social/CommunityMessages.h"
#include "server/game/Characters.h"
#include "server/game/Collection.h"
#include "server/game/Friends.h"
#include "server/game/Inventory.h"
#include "server/game/Missions.h"

namespace server {
namespace {

using game::ChatType;

// The player's own game shows the line by itself. Emotions, stamps and the like are lines with commands.
void Say(Player& player, const game::ChatReq& request) {
    if (!MaySay(player, request.message))
        return;
    CountForMissions(player, game::MissionAchievementMissionCategory::Chat);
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
                if (!HasBlocked(player.world, other->id, player.id))
                    other->Send(line);
            return;
        case ChatType::Tell:
            if (const Player* const other = player.world.FindPlayer(request.characterId);
                other && !HasBlocked(player.world, other->id, player.id))
                other->Send(line);
            return;
        default: // nobody speaks for the server, and a guild's talk has requests of its own
            return;
    }
}

constexpr std::int32_t mostLikesOfDay = 20;

// On which day, and how many then.
struct Likes : game::ParameterPacketBase {
    PacketMembers GetMembers() const override;

    std::int64_t day = 0;
    std::int32_t count = 0;
};
PACKET_MEMBERS(Likes, {1, &Self::day}, {2, &Self::count})
constexpr Shelf<Likes> likesShelf{"likes"};

void Like(Player& player, const game::LikeReq& request) {
    Player* const other = player.world.FindPlayer(request.DestinationObjectId);
    if (!other || other == &player)
        return;
    Likes likes = other->Get(likesShelf);
    const std::int64_t today = player.world.GetTime().GetDate().ticks;
    if (likes.day != today)
        likes.count = 0;
    likes.day = today;
    if (++likes.count > mostLikesOfDay)
        return;
    other->Put(likesShelf, likes);
    Exchange gift(*other);
    ++gift.wallet.likePoint;
    gift.Finish();
    game::LikeNotifyEvent event;
    event.Increment = 1;
    event.TotalPoint = gift.wallet.likePoint;
    event.SenderObjectId = player.id;
    event.SenderName = player.Get(statusShelf, player.id).name;
    event.CountInDay = likes.count;
    other->Send(event);
}

} // namespace

void AddChat(Services& services) {
    services.On(Say);
    services.On(Like);
}

} // namespace server
