#pragma once

#include <cstdint>

namespace game {

struct PresentMenuMsgNo {
    static constexpr std::int32_t PRESENT_MENU_MSG_ALERT_USE_WRAPPER_TITLE = 2;
    static constexpr std::int32_t PRESENT_MENU_MSG_ALERT_USE_WRAPPER_MSG = 3;
    static constexpr std::int32_t PRESENT_MENU_MSG_ALERT_CONFIRM_PRESENT_TITLE = 4;
    static constexpr std::int32_t PRESENT_MENU_MSG_ALERT_CONFIRM_PRESENT_MSG = 5;
    static constexpr std::int32_t PRESENT_MENU_MSG_FAILURE = 6;
    static constexpr std::int32_t PRESENT_MENU_MSG_LIST_TITLE_PRESENT = 1001;
    static constexpr std::int32_t PRESENT_MENU_MSG_LIST_TITLE_WRAPPER = 1002;
    static constexpr std::int32_t PRESENT_MENU_MSG_LIST_BUTTON_PRESENT = 1101;
    static constexpr std::int32_t PRESENT_MENU_MSG_LIST_EMPTY_PRESENT = 1201;
    static constexpr std::int32_t PRESENT_MENU_MSG_LIST_EMPTY_WRAPPER = 1202;
    static constexpr std::int32_t PRESENT_MENU_MSG_LIST_SELECTED = 1401;
};

} // namespace game
