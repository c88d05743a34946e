#pragma once

#include "net/message/social/FriendMessages.h"
#include "server/game/World.h"

#include <cstdint>
#include <string>

namespace server {

// The relationship of a player to another one, who has a matching record.
struct Friendship : game::ParameterPacketBase {
    PacketMembers GetMembers() const override;

    game::FriendState GetState() const {
        return follows      ? isFollowed ? game::FriendState::Friend : game::FriendState::Follow
               : isFollowed ? game::FriendState::Follower
                            : game::FriendState::Refused;
    }

    std::int32_t id = 0; // shared by the records of both friends
    bool follows = false, isFollowed = false;
    std::int64_t lastRead = 0; // number of the last message that the player has read
    std::int32_t unread = 0;
    // In UTC ticks: when the last unread message was sent, and when the player last sent a comeback letter, which
    // invites an absent friend to play again.
    std::int64_t unreadTime = 0, mailTime = 0;
};
constexpr Shelf<Friendship> friendShelf{"friends"}; // by the other player's character ID

struct FriendTalk : game::ParameterPacketBase {
    PacketMembers GetMembers() const override;

    std::int32_t speaker = 0;
    std::string message;
    std::int64_t time = 0;
};
constexpr Shelf<FriendTalk> friendTalkShelf{"friend talks"}; // of a friendship, in chronological order

std::string GetCharacterName(const World& world, std::int32_t characterId); // empty if there is no such character

// Returns true if `playerId` has blocked `otherId`, whose messages, requests and invitations then aren't delivered.
bool HasBlocked(const World& world, std::int32_t playerId, std::int32_t otherId);

void SendNewName(Player& player); // to friends who are online

// Ends following in both directions and deletes the chat history. Notifies only the other player's client.
void EndFriendship(const Player& player, std::int32_t otherId);

} // namespace server
