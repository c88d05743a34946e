#pragma once

#include <cstdint>

namespace game {

struct RuneMsgNo {
    static constexpr std::int32_t RUNE_MENU_SIDE_MENU_RUNE = 1;
    static constexpr std::int32_t RUNE_MENU_SIDE_MENU_LIMITBREAK = 2;
    static constexpr std::int32_t RUNE_MENU_RUNE_LIST_TITLE = 101;
    static constexpr std::int32_t RUNE_MENU_RUNE_LIST_EMPTY = 102;
    static constexpr std::int32_t RUNE_MENU_RUNE_LIST_LV = 103;
    static constexpr std::int32_t RUNE_MENU_RUNE_LIST_BUTTON_REMOVE_EQUIP = 105;
    static constexpr std::int32_t RUNE_MENU_RUNE_LIST_BUTTON_CHANGE = 106;
    static constexpr std::int32_t RUNE_MENU_RUNE_LIST_BUTTON_OPEN = 107;
    static constexpr std::int32_t RUNE_MENU_RUNE_LIST_BUTTON_LIMITBREAK = 108;
    static constexpr std::int32_t RUNE_MENU_RUNE_LIMIT_BREAK_LIST_EMPTY = 109;
    static constexpr std::int32_t RUNE_MENU_STATUS_LIMITBREAK = 201;
    static constexpr std::int32_t RUNE_MENU_STATUS_LEVEL = 202;
    static constexpr std::int32_t RUNE_MENU_STATUS_MAX_LEVEL = 203;
    static constexpr std::int32_t RUNE_MENU_STATUS_EXP = 204;
    static constexpr std::int32_t RUNE_MENU_STATUS_NEED_EXP = 205;
    static constexpr std::int32_t RUNE_MENU_STATUS_ADD = 206;
    static constexpr std::int32_t RUNE_MENU_SKILL_LIST_TITLE = 211;
    static constexpr std::int32_t RUNE_MENU_MATERIAL_TITLE = 301;
    static constexpr std::int32_t RUNE_MENU_MATERIAL_ZELL_COST = 303;
    static constexpr std::int32_t RUNE_MENU_MATERIAL_ITEM_COST = 304;
    static constexpr std::int32_t RUNE_MENU_BUTTON_CHANGE = 308;
    static constexpr std::int32_t RUNE_POPUP_TITLE_RUNE_OPEN = 501;
    static constexpr std::int32_t RUNE_POPUP_CONFIRM_RUNE_OPEN = 502;
    static constexpr std::int32_t RUNE_POPUP_MESSAGE_RUNE_OPEN_DONE = 503;
    static constexpr std::int32_t RUNE_ALERT_MESSAGE_RUNE_OPEN_FAILED = 504;
    static constexpr std::int32_t RUNE_ALERT_MESSAGE_RUNE_EQUIP_FAILED = 505;
    static constexpr std::int32_t RUNE_ALERT_MESSAGE_RUNE_REMOVE_EQUIP_FAILED = 506;
    static constexpr std::int32_t RUNE_ALERT_MESSAGE_LACK_OF_MATERIALS_FOR_RUNE_OPEN = 508;
    static constexpr std::int32_t RUNE_ALERT_MESSAGE_ALREADY_RUNE_OPENED = 509;
    static constexpr std::int32_t RUNE_ALERT_MESSAGE_RUNE_NOT_FOUND = 510;
    static constexpr std::int32_t RUNE_POPUP_TITLE_RUNE_LIMITBREAK = 511;
    static constexpr std::int32_t RUNE_POPUP_CONFIRM_LIMITBREAK = 513;
    static constexpr std::int32_t RUNE_POPUP_MESSAGE_LIMITBREAK_DONE = 514;
    static constexpr std::int32_t RUNE_ALERT_MESSAGE_LIMITBREAK_FAILED = 515;
    static constexpr std::int32_t RUNE_ALERT_MESSAGE_LACK_OF_MATERIALS_FOR_LIMITBREAK = 516;
    static constexpr std::int32_t RUNE_ALERT_MESSAGE_LACK_OF_ZELL_FOR_RUNE_OPEN = 518;
    static constexpr std::int32_t RUNE_ALERT_MESSAGE_LACK_OF_ZELL_FOR_LIMITBREAK = 519;
    static constexpr std::int32_t RUNE_ALERT_TITLE_DISABLE_RUNE_MENU = 520;
    static constexpr std::int32_t RUNE_ALERT_MESSAGE_DISABLE_RUNE_MENU = 521;
    static constexpr std::int32_t RUNE_ALERT_TITLE_DUAL_WEAPON_UNSET = 522;
    static constexpr std::int32_t RUNE_ALERT_MESSAGE_DUAL_WEAPON_REMOVE_EQUIP_CONFIRM = 523;
    static constexpr std::int32_t RUNE_ALERT_MESSAGE_DUAL_WEAPON_CHANGE_CONFIRM = 524;
    static constexpr std::int32_t RUNE_LOG_LEVE_UP = 10001;
    static constexpr std::int32_t RUNE_LOG_SKILL_LEARNING = 10002;
};

} // namespace game
