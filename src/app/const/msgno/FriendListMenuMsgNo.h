/*
 * Names the friend list menu's message numbers, with separate ranges for the side menu, the list
 * and the talk screen.
 */
#pragma once

#include <cstdint>

namespace game {

struct FriendListMenuMsgNo {
    static constexpr std::int32_t FRIEND_LIST_MENU_MSG_SIDE_MENU_TALK = 2;
    static constexpr std::int32_t FRIEND_LIST_MENU_MSG_SIDE_MENU_REMOVE = 3;
    // List numbers fall into smaller blocks: 1001 and 1002 for the list itself, 1111 and 1112 for
    // sort and filter, 1121 to 1123 for the filter's choices, and 1201 and 1202 for the ID and the
    // talk button.
    static constexpr std::int32_t FRIEND_LIST_MENU_MSG_LIST_TITLE = 1001;
    static constexpr std::int32_t FRIEND_LIST_MENU_MSG_LIST_EMPTY = 1002;
    static constexpr std::int32_t FRIEND_LIST_MENU_MSG_LIST_SORT = 1111;
    static constexpr std::int32_t FRIEND_LIST_MENU_MSG_LIST_FILTER = 1112;
    static constexpr std::int32_t FRIEND_LIST_MENU_MSG_LIST_FILTER_FRIEND = 1121;
    static constexpr std::int32_t FRIEND_LIST_MENU_MSG_LIST_FILTER_FOLLOWER = 1122;
    static constexpr std::int32_t FRIEND_LIST_MENU_MSG_LIST_FILTER_FOLLOW = 1123;
    static constexpr std::int32_t FRIEND_LIST_MENU_MSG_LIST_ID = 1201;
    static constexpr std::int32_t FRIEND_LIST_MENU_MSG_LIST_BUTTON_TALK = 1202;
    static constexpr std::int32_t FRIEND_LIST_MENU_MSG_TALK_BUTTON_CANCEL = 2001;
    static constexpr std::int32_t FRIEND_LIST_MENU_MSG_TALK_SEND_MESSAGE_FOR_BUTTON_HINT = 2002;
};

} // namespace game
