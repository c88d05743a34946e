#pragma once

#include <cstdint>

namespace game {

enum JukeboxMsgNo : std::int32_t {
    JUKEBOX_SIDE_MENU_NORMAL = 2,
    JUKEBOX_SIDE_MENU_EVENT = 3,
    JUKEBOX_LIST_TITLE = 101,
    JUKEBOX_LIST_EMPTY = 102,
    JUKEBOX_LIST_RANDOM_PLAY = 103,
    JUKEBOX_INFO_CONDITION = 201, // how to unlock the song
    JUKEBOX_INFO_INTERVAL = 202,  // the period in which the song is free for everyone
    JUKEBOX_INFO_DATE = 203,
    JUKEBOX_INFO_PLAY_BUTTON = 204,
    JUKEBOX_INFO_STOP_BUTTON = 205,
    JUKEBOX_INFO_UNLOCKED = 206,
    JUKEBOX_POPUP_TITLE = 1001,
    JUKEBOX_ALERT_MESSAGE_NOT_UNLOCKED = 1002,
};

} // namespace game
