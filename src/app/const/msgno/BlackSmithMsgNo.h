/*
 * Gives names to the blacksmith menu's message numbers, as compile-time constants that need no
 * object.
 */
#pragma once

#include <cstdint>

namespace game {

struct BlackSmithMsgNo {
    static constexpr std::int32_t BLACKSMITH_MENU_MSG_MATERIAL_LIST_EMPTY = 40;
    static constexpr std::int32_t BLACKSMITH_MENU_MSG_INPUT_NUMBER_TITLE = 45;
    static constexpr std::int32_t BLACKSMITH_MENU_MSG_INPUT_NUMBER_CONTENT = 46;
    // Awakening uses numbers from 301 and derivation from 401. Gaps are normal: the confirm title
    // is 304 and the next alert title 315, so a number can't be found by counting the lines.
    static constexpr std::int32_t BLACKSMITH_MENU_MSG_TITLE_EQUIP_AWAKEN = 301;
    static constexpr std::int32_t BLACKSMITH_MENU_MSG_INFO_TITLE_EQUIP_AWAKEN = 302;
    static constexpr std::int32_t BLACKSMITH_MENU_MSG_AWAKEN_LIST = 303;
    static constexpr std::int32_t BLACKSMITH_MENU_MSG_AWAKEN_CONFIRM_TITLE = 304;
    static constexpr std::int32_t BLACKSMITH_MENU_MSG_AWAKEN_NOT_ENOUGH_LEVEL_ALERT_TITLE = 315;
    static constexpr std::int32_t BLACKSMITH_MENU_MSG_AWAKEN_NOT_ENOUGH_LIMIT_BREAK_ALERT_TITLE = 317;
    // Derivation has no gaps from 401 to 407, and the chart entries 402, 405 and 406 lie among the
    // others.
    static constexpr std::int32_t BLACKSMITH_MENU_MSG_TITLE_EQUIP_DERIVATION = 401;
    static constexpr std::int32_t BLACKSMITH_MENU_MSG_TITLE_EQUIP_DERIVATION_CHART = 402;
    static constexpr std::int32_t BLACKSMITH_MENU_MSG_INFO_TITLE_EQUIP_DERIVATION = 403;
    static constexpr std::int32_t BLACKSMITH_MENU_MSG_DERIVATION_LIST = 404;
    static constexpr std::int32_t BLACKSMITH_MENU_MSG_DERIVATION_CHART_LIST = 405;
    static constexpr std::int32_t BLACKSMITH_MENU_MSG_DERIVATION_CHART_LIST_SELECT = 406;
    static constexpr std::int32_t BLACKSMITH_MENU_MSG_DERIVATION_CONFIRM_TITLE = 407;
};

} // namespace game
