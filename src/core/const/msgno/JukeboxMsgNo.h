#pragma once

#include <cstdint>

namespace game {

struct JukeboxMsgNo {
    static constexpr std::int32_t JUKEBOX_SIDE_MENU_NORMAL = 2;
    static constexpr std::int32_t JUKEBOX_SIDE_MENU_EVENT = 3;
    static constexpr std::int32_t JUKEBOX_LIST_TITLE = 101;
    static constexpr std::int32_t JUKEBOX_LIST_EMPTY = 102;
    static constexpr std::int32_t JUKEBOX_LIST_RANDOM_PLAY = 103;
    static constexpr std::int32_t JUKEBOX_INFO_CONDITION = 201; // how to unlock the song
    static constexpr std::int32_t JUKEBOX_INFO_INTERVAL = 202;  // the period in which the song is free for everyone
    static constexpr std::int32_t JUKEBOX_INFO_DATE = 203;
    static constexpr std::int32_t JUKEBOX_INFO_PLAY_BUTTON = 204;
    static constexpr std::int32_t JUKEBOX_INFO_STOP_BUTTON = 205;
    static constexpr std::int32_t JUKEBOX_INFO_UNLOCKED = 206;
    static constexpr std::int32_t JUKEBOX_POPUP_TITLE = 1001;
    static constexpr std::int32_t JUKEBOX_ALERT_MESSAGE_NOT_UNLOCKED = 1002;
};

} // namespace game
