/*
 * Message numbers of the visit list menu, as unscoped names directly in namespace game.
 */
#pragma once

#include <cstdint>

namespace game {

enum VisitListMenuMsgNo : std::int32_t {
    TITLE_FRIEND = 1,
    TITLE_BOND = 2,
    TITLE_RANDOM = 3,
    MSG_LIST_EMPTY = 10,
    MSG_MOVE_CONFIRM = 11,
    VISITING_LIST_MENU_MSG_MOVE_CONFIRM_DETAIL = 13,
    SYMBOL_LIST_ID = 101,
};

} // namespace game
