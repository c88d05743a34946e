#pragma once

#include <cstdint>

namespace game {

struct RuneMsgNo {
    static constexpr std::int32_t RUNE_ALERT_TITLE_DISABLE_RUNE_MENU = 520;
    static constexpr std::int32_t RUNE_ALERT_MESSAGE_DISABLE_RUNE_MENU = 521;
    static constexpr std::int32_t RUNE_LOG_LEVE_UP = 10001;
    static constexpr std::int32_t RUNE_LOG_SKILL_LEARNING = 10002;
};

} // namespace game
