#pragma once

#include <cstdint>

namespace game {

enum FishingMsgNo : std::int32_t {
    FISHING_TITLE = 1,
    FISHING_BAIT = 2,
    FISHING_CHAT_GOLD = 3,
    FISHING_CHAT_SILVER = 4,
    FISHED_CHARACTER = 5,
    FISH_CHARACTER = 6,
    FISH_MISS = 7,
    FISH_ALERT_LACK_BAIT = 8,
    FISHING_RESULT = 9,
    FISHING_RARITY = 10,
    FISHING_SIZE = 11,
    FISHING_BAIT_NOT_ALLOWED_ALERT_TITLE = 12,
    FISHING_BAIT_NOT_ALLOWED_ALERT_CONTENT = 13,
    FISHING_BUTTON_HINT_FISH = 14,
};

} // namespace game
