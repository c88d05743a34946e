#pragma once

#include "net/message/social/FriendMessages.h"

#include <cstdint>
#include <string>

namespace game {

// Actions that the player can choose for another player.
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

// The player selected in a list.
struct FriendMenuData {
    FriendState friendState{}; // this and FriendId are only set for friends
    std::int32_t FriendId = 0; // ID of the friendship, not of the player
    std::int32_t CharacterId = 0;
    std::string Name;
};

} // namespace game
