#pragma once

#include <cstdint>

namespace game {

enum class GroupFinderMatchResult;

// Why the player can't take part: numbers of the group finder's texts.
struct GroupFinderRefusal {
    static GroupFinderRefusal Get(GroupFinderMatchResult result);
    // The message has a place for the content's name.
    static GroupFinderRefusal GetForParty(GroupFinderMatchResult result);

    std::int32_t title = 0, message = 0;
};

} // namespace game
