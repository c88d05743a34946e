#pragma once

#include "net/message/social/FriendMessages.h"

#include <cstdint>
#include <string>

namespace game {

// What can be done with somebody.
enum class FriendPopupButtonType : std::int32_t {
    None = -1,
    Follow = 0,
    UnFollow = 1,
    Block = 2,
    UnBlock = 3,
    InviteParty = 4,
    InviteGuild = 5,
    Talk = 6,
};

// Whom the player has picked from a list.
struct FriendMenuData {
    FriendState friendState{}; // these two only for a friend
    std::int32_t FriendId = 0; // names the relation
    std::int32_t CharacterId = 0;
    std::string Name;
};

} // namespace game
