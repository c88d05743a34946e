/*
 * Names the message number for confirming a move from the visit list.
 */
#pragma once

#include <cstdint>

namespace game {

struct VisitListMenuMsgNo {
    static constexpr std::int32_t VISITING_LIST_MENU_MSG_MOVE_CONFIRM_DETAIL = 13;
};

} // namespace game
