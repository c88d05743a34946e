#pragma once

#include "net/message/social/FriendMessages.h"
#include "server/game/World.h"

#include <cstdint>
#include <string>

namespace server {

// What there is between a player and another one, who has the same from the other side.
struct Friendship : game::ParameterPacketBase {
    PacketMembers GetMembers() const override;

    game::FriendState GetState() const {
        return follows      ? isFollowed ? game::FriendState::Friend : game::FriendState::Follow
               : isFollowed ? game::FriendState::Follower
                            : game::FriendState::Refused;
    }

    std::int32_t id = 0; // for both of them
    bool follows = false, isFollowed = false;
    std::int64_t lastRead = 0; // the last thing said that the player knows
    std::int32_t unread = 0;
    std::int64_t unreadTime = 0, mailTime = 0; // unreadTime: of the last letter that asked the other one to come back
};
constexpr Shelf<Friendship> friendShelf{"friends"}; // by the others' character ids

struct FriendTalk : game::ParameterPacketBase {
    PacketMembers GetMembers() const override;

    std::int32_t speaker = 0;
    std::string message;
    std::int64_t time = 0;
};
constexpr Shelf<FriendTalk> friendTalkShelf{"friend talks"}; // of a friendship, in order

std::string GetCharacterName(const World& world, std::int32_t characterId); // empty for one that there isn't

// Whether that player doesn't want to hear of the other one. What such a one says, asks for or invites to isn't
// delivered.
bool HasBlocked(const World& world, std::int32_t playerId, std::int32_t otherId);

// The two don't follow each other any more, and what they have said is gone. Only the other one's game is told.
void EndFriendship(const Player& player, std::int32_t otherId);

} // namespace server
