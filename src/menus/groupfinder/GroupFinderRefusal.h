#pragma once

#include <cstdint>

namespace game {

enum class GroupFinderMatchResult;

// The reason why the player can't participate, as IDs of the group finder's messages.
struct GroupFinderRefusal {
    static GroupFinderRefusal Get(GroupFinderMatchResult result);
    // The message contains a placeholder for the content's name.
    static GroupFinderRefusal GetForParty(GroupFinderMatchResult result);

    std::int32_t title = 0, message = 0;
};

} // namespace game
