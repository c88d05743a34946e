/*
 * Names the present box's message numbers: pop-ups from 101, results and time limits from 201, and
 * the list and its buttons from 1001.
 */
#pragma once

#include <cstdint>

namespace game {

struct PresentBoxMsgNo {
    static constexpr std::int32_t PRESENT_BOX_MENU_MSG_ALLGET_CONFIRM_POPUP_TITLE = 101;
    static constexpr std::int32_t PRESENT_BOX_MENU_MSG_ALLGET_CONFIRM_POPUP_CONTENT = 102;
    static constexpr std::int32_t PRESENT_BOX_MENU_MSG_SELECTGET_CONFIRM_POPUP_TITLE = 104;
    static constexpr std::int32_t PRESENT_BOX_MENU_MSG_FAILED_GET_ITEM = 201;
    static constexpr std::int32_t PRESENT_BOX_MENU_MSG_REWARD_TIME = 203;
    // The limit has separate messages for none, days, hours and minutes, so the unit has to be
    // chosen before one of 204 to 207 is picked.
    static constexpr std::int32_t PRESENT_BOX_MENU_MSG_NO_LIMIT = 204;
    static constexpr std::int32_t PRESENT_BOX_MENU_MSG_DAY_LIMIT = 205;
    static constexpr std::int32_t PRESENT_BOX_MENU_MSG_HOUR_LIMIT = 206;
    static constexpr std::int32_t PRESENT_BOX_MENU_MSG_MINUTE_LIMIT = 207;
    static constexpr std::int32_t PRESENT_BOX_MENU_MSG_PRESENT_LIST_TITLE = 1001;
    static constexpr std::int32_t PRESENT_BOX_MENU_MSG_PRESENT_LIST_EMPTY = 1101;
    static constexpr std::int32_t PRESENT_BOX_MENU_MSG_PRESENT_LIST_BUTTON_ALLGET = 1201;
    static constexpr std::int32_t PRESENT_BOX_MENU_MSG_PRESENT_BUTTON_GET = 1301;
};

} // namespace game
