#pragma once

#include <cstdint>

namespace game {

struct DresserMsgNo {
    static constexpr std::int32_t DRESSER_MENU_TITLE = 1;
    static constexpr std::int32_t DRESSER_MENU_DECISION = 2;
    static constexpr std::int32_t DRESSER_MENU_POPUP_TITLE_ATTENTION = 3;
    static constexpr std::int32_t DRESSER_MENU_POPUP_TITLE_CONFIRM = 4;
    static constexpr std::int32_t DRESSER_MENU_POPUP_TITLE_COMPLETE = 5;
    static constexpr std::int32_t DRESSER_MENU_POPUP_TITLE_REGISTERED = 6;
    static constexpr std::int32_t DRESSER_MENU_POPUP_MSG_SELECTED = 7;
    static constexpr std::int32_t DRESSER_MENU_POPUP_MSG_CONFIRM = 8;
    static constexpr std::int32_t DRESSER_MENU_POPUP_MSG_COMPLETE = 9;
    static constexpr std::int32_t DRESSER_MENU_POPUP_MSG_REGISTERED = 10;
    static constexpr std::int32_t DRESSER_MENU_POPUP_MSG_FAILURE = 11;
    static constexpr std::int32_t DRESSER_MENU_POPUP_MSG_FAILURE_LIST = 12;
    static constexpr std::int32_t DRESSER_MENU_POPUP_MSG_EQUIP = 13;
    static constexpr std::int32_t DRESSER_MENU_POPUP_MSG_CORE = 14;
    static constexpr std::int32_t DRESSER_MENU_POPUP_MSG_CONFIRM_BUILDUP = 15;
    static constexpr std::int32_t DRESSER_MENU_POPUP_MSG_RECYCLE_ABILITY = 16;
};

} // namespace game
