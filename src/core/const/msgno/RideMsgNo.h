#pragma once

#include <cstdint>

namespace game {

struct RideMsgNo {
    static constexpr std::int32_t RIDE_MENU_SIDE_MENU_TITLE = 1;
    static constexpr std::int32_t RIDE_MENU_SIDE_MENU_RIDE = 2;
    static constexpr std::int32_t RIDE_MENU_SIDE_MENU_LIMITBREAK = 3;
    static constexpr std::int32_t RIDE_MENU_SIDE_MENU_SKIN = 4;
    static constexpr std::int32_t RIDE_MENU_RIDE_LIST_TITLE = 101;
    static constexpr std::int32_t RIDE_MENU_RIDE_LIST_EMPTY = 102;
    static constexpr std::int32_t RIDE_MENU_RIDE_LIST_LV = 103;
    static constexpr std::int32_t RIDE_MENU_RIDE_LIST_BUTTON_RIDE_ACTIVE = 104;
    static constexpr std::int32_t RIDE_MENU_RIDE_LIST_BUTTON_SELECT = 105;
    static constexpr std::int32_t RIDE_MENU_RIDE_LIST_BUTTON_CHANGE = 106;
    static constexpr std::int32_t RIDE_MENU_RIDE_LIST_BUTTON_OPEN = 107;
    static constexpr std::int32_t RIDE_MENU_SKIN_LIST_TITLE = 108;
    static constexpr std::int32_t RIDE_MENU_SKIN_LIST_EMPTY = 109;
    static constexpr std::int32_t RIDE_MENU_STATUS_RANK = 201;
    static constexpr std::int32_t RIDE_MENU_STATUS_LEVEL = 202;
    static constexpr std::int32_t RIDE_MENU_STATUS_MAX_LEVEL = 203;
    static constexpr std::int32_t RIDE_MENU_STATUS_EXP = 204;
    static constexpr std::int32_t RIDE_MENU_STATUS_NEED_EXP = 205;
    static constexpr std::int32_t RIDE_MENU_STATUS_ADD = 206;
    static constexpr std::int32_t RIDE_MENU_SKILL_LIST_TITLE = 301;
    static constexpr std::int32_t RIDE_MENU_MATERIAL_ZELL_COST = 303;
    static constexpr std::int32_t RIDE_MENU_BUTTON_RIDE_OPEN = 305;
    static constexpr std::int32_t RIDE_MENU_BUTTON_LIMITBREAK = 306;
    static constexpr std::int32_t RIDE_MENU_BUTTON_SKIN_OPEN = 307;
    static constexpr std::int32_t RIDE_MENU_BUTTON_LACK_OF_MATERIALS = 308;
    static constexpr std::int32_t RIDE_MENU_SKIN_INFO_ACTIVE = 309;
    static constexpr std::int32_t RIDE_MENU_SKIN_INFO_OPENED = 310;
    static constexpr std::int32_t RIDE_BUTTON_START = 311;
    static constexpr std::int32_t RIDE_BUTTON_END = 312;
    static constexpr std::int32_t RIDE_MENU_OPEN_INFO_UNOPENED = 313;
    static constexpr std::int32_t RIDE_MENU_RIDE_START = 314;
    static constexpr std::int32_t RIDE_MENU_RIDE_END = 315;
    static constexpr std::int32_t RIDE_MENU_BUTTON_CHANGE = 316;
    static constexpr std::int32_t RIDE_MENU_FILTER_HAVING = 401;
    static constexpr std::int32_t RIDE_MENU_FILTER_NON_HAVING = 402;
    static constexpr std::int32_t RIDE_MENU_SORT_RANK_ASC = 403;
    static constexpr std::int32_t RIDE_MENU_SORT_RANK_DESC = 404;
    static constexpr std::int32_t RIDE_MENU_SORT_LEVEL_ASC = 405;
    static constexpr std::int32_t RIDE_MENU_SORT_LEVEL_DESC = 406;
    static constexpr std::int32_t RIDE_POPUP_TITLE_RIDE_OPEN = 501;
    static constexpr std::int32_t RIDE_POPUP_CONFIRM_RIDE_OPEN = 502;
    static constexpr std::int32_t RIDE_POPUP_MESSAGE_RIDE_OPEN_DONE = 503;
    static constexpr std::int32_t RIDE_ALERT_MESSAGE_RIDE_OPEN_FAILED = 504;
    static constexpr std::int32_t RIDE_ALERT_MESSAGE_RIDE_CHANGE_FAILED = 505;
    static constexpr std::int32_t RIDE_ALERT_MESSAGE_RIDING_FAILED = 506;
    static constexpr std::int32_t RIDE_ALERT_MESSAGE_RIDE_NOT_OPENED = 507;
    static constexpr std::int32_t RIDE_ALERT_MESSAGE_LACK_OF_MATERIALS_FOR_RIDE_OPEN = 508;
    static constexpr std::int32_t RIDE_ALERT_MESSAGE_ALREADY_RIDE_OPENED = 509;
    static constexpr std::int32_t RIDE_ALERT_MESSAGE_RIDE_NOT_FOUND = 510;
    static constexpr std::int32_t RIDE_POPUP_TITLE_RIDE_LIMITBREAK = 511;
    static constexpr std::int32_t RIDE_POPUP_CONFIRM_LIMITBREAK_NO_ITEM = 512;
    static constexpr std::int32_t RIDE_POPUP_CONFIRM_LIMITBREAK = 513;
    static constexpr std::int32_t RIDE_POPUP_MESSAGE_LIMITBREAK_DONE = 514;
    static constexpr std::int32_t RIDE_ALERT_MESSAGE_LIMITBREAK_FAILED = 515;
    static constexpr std::int32_t RIDE_ALERT_MESSAGE_LACK_OF_MATERIALS_FOR_LIMITBREAK = 516;
    static constexpr std::int32_t RIDE_ALERT_MESSAGE_ALREADY_MAX_LIMITBREAK = 517;
    static constexpr std::int32_t RIDE_POPUP_TITLE_RIDE_SKIN_OPEN = 518;
    static constexpr std::int32_t RIDE_POPUP_CONFIRM_SKIN_OPEN = 519;
    static constexpr std::int32_t RIDE_POPUP_MESSAGE_SKIN_OPEN_DONE = 520;
    static constexpr std::int32_t RIDE_ALERT_MESSAGE_SKIN_OPEN_FAILED = 521;
    static constexpr std::int32_t RIDE_ALERT_MESSAGE_LACK_OF_MATERIALS_FOR_SKIN_OPEN = 522;
    static constexpr std::int32_t RIDE_ALERT_MESSAGE_ALREADY_SKIN_OPENED = 523;
    static constexpr std::int32_t RIDE_ALERT_MESSAGE_SKIN_NOT_FOUND = 524;
    static constexpr std::int32_t RIDE_ALERT_MESSAGE_SKIN_CHANGE_FAILED = 525;
    static constexpr std::int32_t RIDE_ALERT_MESSAGE_SKIN_NOT_OPENED = 526;
    static constexpr std::int32_t RIDE_POPUP_TITLE_HARVEST = 527;
    static constexpr std::int32_t RIDE_ALERT_MESSAGE_HARVEST_FAILED = 528;
    static constexpr std::int32_t RIDE_ALERT_MESSAGE_HARVEST_TIME_LIMIT = 529;
    static constexpr std::int32_t RIDE_ALERT_MESSAGE_LACK_OF_ITEMS_FOR_HARVEST = 530;
    static constexpr std::int32_t RIDE_ALERT_MESSAGE_BAG_IF_FULL = 531;
    static constexpr std::int32_t RIDE_ALERT_MESSAGE_RIDING_NOT_ALLOWED = 532;
    static constexpr std::int32_t RIDE_ALERT_MESSAGE_HARVEST_COST_USED_UP = 533;
    static constexpr std::int32_t RIDE_LOG_LEVE_UP = 10001;
    static constexpr std::int32_t RIDE_LOG_SKILL_LEARNING = 10002;
};

} // namespace game
