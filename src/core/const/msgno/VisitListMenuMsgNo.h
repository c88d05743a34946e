#pragma once

#include <cstdint>

namespace game {

struct VisitListMenuMsgNo {
    static constexpr std::int32_t TITLE_FRIEND = 1;
    static constexpr std::int32_t TITLE_BOND = 2;
    static constexpr std::int32_t TITLE_RANDOM = 3;
    static constexpr std::int32_t MSG_LIST_EMPTY = 10;
    static constexpr std::int32_t MSG_MOVE_CONFIRM = 11;
    static constexpr std::int32_t VISITING_LIST_MENU_MSG_MOVE_CONFIRM_DETAIL = 13;
    static constexpr std::int32_t SYMBOL_LIST_ID = 101;
};

} // namespace game
