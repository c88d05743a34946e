#pragma once

#include <cstdint>

namespace game {

struct ChannelMenuMsgNo {
    static constexpr std::int32_t CHANNEL_MENU_MSG_TITLE = 1;
    static constexpr std::int32_t CHANNEL_MENU_MSG_CREATE_BUTTON = 2;
    static constexpr std::int32_t CHANNEL_MENU_MSG_CREATE_BUTTON_USER = 3;
    static constexpr std::int32_t CHANNEL_MENU_MSG_SELECT_BUTTON = 4;
    static constexpr std::int32_t CHANNEL_MENU_MSG_RECV_ALERT_CREATE_TITLE = 5;
    static constexpr std::int32_t CHANNEL_MENU_MSG_RECV_ALERT_CREATE_FAILED = 6;
    static constexpr std::int32_t CHANNEL_MENU_MSG_RECV_ALERT_CREATE_NO_CHANGE = 7;
    static constexpr std::int32_t CHANNEL_MENU_MSG_RECV_ALERT_SELECT_TITLE = 8;
    static constexpr std::int32_t CHANNEL_MENU_MSG_RECV_ALERT_SEARCH_TITLE = 9;
    static constexpr std::int32_t CHANNEL_MENU_MSG_RECV_ALERT_SELECT_PLAYER_MAX = 10;
    static constexpr std::int32_t CHANNEL_MENU_MSG_RECV_ALERT_SELECT_NOT_FOUND = 11;
    static constexpr std::int32_t CHANNEL_MENU_MSG_RECV_ALERT_SELECT_MISS_PASSWORD = 12;
    static constexpr std::int32_t CHANNEL_MENU_MSG_RECV_ALERT_SELECT_NO_CHANGE = 13;
    static constexpr std::int32_t CHANNEL_MENU_MSG_INPUT_CHANNEL = 14;
    static constexpr std::int32_t CHANNEL_MENU_MSG_INPUT_PASSWORD = 15;
    static constexpr std::int32_t CHANNEL_MENU_MSG_INPUT_CHANNEL_CONTENT = 16;
    static constexpr std::int32_t CHANNEL_MENU_MSG_INPUT_PASSWORD_CONTENT = 17;
    static constexpr std::int32_t CHANNEL_MENU_MSG_INPUT_ENTER_TITLE = 18;
    static constexpr std::int32_t CHANNEL_MENU_MSG_INPUT_ENTER_CONTENT = 19;
    static constexpr std::int32_t CHANNEL_MENU_MSG_ALERT_CREATE_TITLE = 20;
    static constexpr std::int32_t CHANNEL_MENU_MSG_ALERT_CREATE_MSG = 21;
    static constexpr std::int32_t CHANNEL_MENU_MSG_ALERT_ENTER_TITLE = 22;
    static constexpr std::int32_t CHANNEL_MENU_MSG_ALERT_ENTER_MSG = 23;
    static constexpr std::int32_t CHANNEL_MENU_MSG_CHANGE_SOLOMODE = 24;
    static constexpr std::int32_t CHANNEL_MENU_MSG_CHANGE_MULTIMODE = 25;
    static constexpr std::int32_t CHANNEL_MENU_MSG_CHANGE_BONDMODE = 26;
    static constexpr std::int32_t CHANNEL_MENU_MSG_CHANGE_CHANGE_DISABLED_ALERT_TITLE = 27;
    static constexpr std::int32_t CHANNEL_MENU_MSG_CHANGE_CHANGE_DISABLED_ALERT_CONTENT = 28;
    static constexpr std::int32_t CHANNEL_MENU_MSG_CHANNEL_NUMBER_INPUT_BUTTON_HINT = 29;
    static constexpr std::int32_t CHANNEL_MENU_MSG_PASSWORD_INPUT_BUTTON_HINT = 30;
};

} // namespace game
