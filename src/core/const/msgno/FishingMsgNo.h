#pragma once

#include <cstdint>

namespace game {

struct FishingMsgNo {
    static constexpr std::int32_t FISHING_TITLE = 1;
    static constexpr std::int32_t FISHING_BAIT = 2;
    static constexpr std::int32_t FISHING_CHAT_GOLD = 3;
    static constexpr std::int32_t FISHING_CHAT_SILVER = 4;
    static constexpr std::int32_t FISHED_CHARACTER = 5;
    static constexpr std::int32_t FISH_CHARACTER = 6;
    static constexpr std::int32_t FISH_MISS = 7;
    static constexpr std::int32_t FISH_ALERT_LACK_BAIT = 8;
    static constexpr std::int32_t FISHING_RESULT = 9;
    static constexpr std::int32_t FISHING_RARITY = 10;
    static constexpr std::int32_t FISHING_SIZE = 11;
    static constexpr std::int32_t FISHING_BAIT_NOT_ALLOWED_ALERT_TITLE = 12;
    static constexpr std::int32_t FISHING_BAIT_NOT_ALLOWED_ALERT_CONTENT = 13;
    static constexpr std::int32_t FISHING_BUTTON_HINT_FISH = 14;
};

} // namespace game
