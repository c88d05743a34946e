#pragma once

#include "engine/math/Vector.h"

#include <cstdint>

namespace game {

// Layout constants of the chat log.
struct UIChatLogDefine {
    static constexpr float CHAT_LOG_WINDOW_BACKGROUND_IMAGE_SIZE_X = 500;
    static constexpr engine::Vector2 CHAT_LOG_WINDOW_SIDEBAR_ANCHORED_POSITION{220, -20};
    static constexpr float CHAT_LOG_TEXT_SIZE_X = 450;
    static constexpr std::int32_t CHAT_LOG_FONT_SIZE = 22;
    static constexpr std::int32_t CHAT_LOG_LINE_SPACING = 23; // distance between two lines
    static constexpr std::int32_t MINIMUM_NUMBER_OF_LINES = 3;
    static constexpr std::int32_t INITIAL_NUMBER_OF_LINES = 12;
    static constexpr float CHAT_LOG_WINDOW_OFFSET_X = -295;
    static constexpr float CHAT_LOG_WINDOW_OFFSET_Y = 45;
    static constexpr float CHAT_BAR_PARENT_MARGIN_BOTTOM = 70; // distance from the keyboard to the input bar
    static constexpr float INPUT_BAR_OFFSET_Y = 65;            // offset of the log while the keyboard is open
};

} // namespace game
