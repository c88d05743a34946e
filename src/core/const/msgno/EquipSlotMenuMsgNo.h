#pragma once

#include <cstdint>

namespace game {

struct EquipSlotMenuMsgNo {
    static constexpr std::int32_t EQUIP_SLOT_MENU_MSG_BACK = 1;
    static constexpr std::int32_t EQUIP_SLOT_MENU_MSG_CORE_LIST_TITLE = 2;
    static constexpr std::int32_t EQUIP_SLOT_MENU_MSG_CORE_LIST_EMPTY = 3;
    static constexpr std::int32_t EQUIP_SLOT_MENU_MSG_FILTER_SLOT_TYPE_RED = 4;
    static constexpr std::int32_t EQUIP_SLOT_MENU_MSG_FILTER_SLOT_TYPE_BLUE = 5;
    static constexpr std::int32_t EQUIP_SLOT_MENU_MSG_FILTER_SLOT_TYPE_YELLOW = 6;
    static constexpr std::int32_t EQUIP_SLOT_MENU_MSG_FILTER_SLOT_TYPE_GREEN = 7;
    static constexpr std::int32_t EQUIP_SLOT_MENU_MSG_SLOT_EXPAND_TOOL_SELECT = 101;
    static constexpr std::int32_t EQUIP_SLOT_MENU_MSG_SLOT_EXPAND_TOOL_DESELECT = 102;
    static constexpr std::int32_t EQUIP_SLOT_MENU_MSG_SLOT_EXPAND_ALERT_TITLE = 104;
    static constexpr std::int32_t EQUIP_SLOT_MENU_MSG_SLOT_EXPAND_TOOL_LIST_TITLE = 105;
    static constexpr std::int32_t EQUIP_SLOT_MENU_MSG_SLOT_EXPAND_TOOL_LIST_EMPTY = 106;
    static constexpr std::int32_t EQUIP_SLOT_MENU_MSG_SLOT_EXPAND_TOOL_NOT_ENOUGH_MONEY_ALERT_TITLE = 107;
    static constexpr std::int32_t EQUIP_SLOT_MENU_MSG_SLOT_EXPAND_TOOL_NOT_ENOUGH_MONEY_ALERT_CONTENT = 108;
    static constexpr std::int32_t EQUIP_SLOT_MENU_MSG_SET_CORE_CHANGE = 201;
    static constexpr std::int32_t EQUIP_SLOT_MENU_MSG_SET_CORE_OPNED = 202;
    static constexpr std::int32_t EQUIP_SLOT_MENU_MSG_SET_CORE_NO_OPEN = 203;
    static constexpr std::int32_t EQUIP_SLOT_MENU_MSG_SET_CORE_NO_PASSIVE = 204;
    static constexpr std::int32_t EQUIP_SLOT_MENU_MSG_SET_CORE_EQUIP_PASSIVE = 205;
    static constexpr std::int32_t EQUIP_SLOT_MENU_MSG_SET_CORE_SLOT_PASSIVE = 206;
    static constexpr std::int32_t EQUIP_SLOT_MENU_MSG_SET_CORE_FIXED_PASSIVE = 207;
    static constexpr std::int32_t EQUIP_SLOT_MENU_MSG_SET_CORE_EQUIP_SLOT_LIST_TITLE = 208;
    static constexpr std::int32_t EQUIP_SLOT_MENU_MSG_SET_CORE_EQUIP_SLOT_LIST_EMPTY = 209;
    static constexpr std::int32_t EQUIP_SLOT_MENU_MSG_SET_CORE_REPLACE_CONFIRM_TITLE = 210;
    static constexpr std::int32_t EQUIP_SLOT_MENU_MSG_SET_CORE_REPLACE_CONFIRM_CONTENT = 211;
    static constexpr std::int32_t EQUIP_SLOT_MENU_MSG_SET_CORE_SLOT_NAME = 212;
    static constexpr std::int32_t EQUIP_SLOT_MENU_MSG_SET_CORE_SLOT_INFO = 213;
    static constexpr std::int32_t EQUIP_SLOT_MENU_MSG_SET_CORE_TWIN_CORE_ALREADY_ANOTHER_CORE_ALERT_TITLE = 214;
    static constexpr std::int32_t EQUIP_SLOT_MENU_MSG_SET_CORE_TWIN_CORE_ALREADY_ANOTHER_CORE_ALERT_CONTENT = 215;
    static constexpr std::int32_t EQUIP_SLOT_MENU_MSG_SET_CORE_TWIN_CORE_NOT_OPENED_ALERT_TITLE = 216;
    static constexpr std::int32_t EQUIP_SLOT_MENU_MSG_SET_CORE_TWIN_CORE_NOT_OPENED_ALERT_CONTENT = 217;
    static constexpr std::int32_t EQUIP_SLOT_MENU_MSG_SET_CORE_EXTENSION_SLOT_TYPE = 218;
    static constexpr std::int32_t EQUIP_SLOT_MENU_MSG_CORE_SELECT = 301;
    static constexpr std::int32_t EQUIP_SLOT_MENU_MSG_CORE_DESELECT = 302;
    static constexpr std::int32_t EQUIP_SLOT_MENU_MSG_CORE_LEVEL_UP_ALERT_TITLE = 303;
    static constexpr std::int32_t EQUIP_SLOT_MENU_MSG_CORE_LEVEL_UP_NOT_ENOUGH_MONEY_ALERT_TITLE = 304;
    static constexpr std::int32_t EQUIP_SLOT_MENU_MSG_CORE_LEVEL_UP_NOT_ENOUGH_MONEY_ALERT_CONTENT = 305;
    static constexpr std::int32_t EQUIP_SLOT_MENU_MSG_CORE_LEVEL_UP_NOT_ENOUGH_CORE_ALERT_TITLE = 306;
    static constexpr std::int32_t EQUIP_SLOT_MENU_MSG_CORE_LEVEL_UP_NOT_ENOUGH_CORE_ALERT_CONTENT = 307;
    static constexpr std::int32_t EQUIP_SLOT_MENU_MSG_CORE_LEVEL_UP_FAILED_ALERT_TITLE = 308;
    static constexpr std::int32_t EQUIP_SLOT_MENU_MSG_CORE_LEVEL_UP_FAILED_ALERT_CONTENT = 309;
    static constexpr std::int32_t EQUIP_SLOT_MENU_MSG_CORE_LEVEL_UP_ONE_MORE = 310;
    static constexpr std::int32_t EQUIP_SLOT_MENU_MSG_CORE_LEVEL_UP_SUCCESS_ALERT_TITLE = 311;
    static constexpr std::int32_t EQUIP_SLOT_MENU_MSG_CORE_LEVEL_UP_SUCCESS_RATE_CONFIRM_ALERT_TITLE = 312;
    static constexpr std::int32_t EQUIP_SLOT_MENU_MSG_CORE_LEVEL_UP_SUCCESS_RATE_CONFIRM_ALERT_CONTENT_WITH_PASSIVE =
        313;
    static constexpr std::int32_t EQUIP_SLOT_MENU_MSG_CORE_LEVEL_UP_FAILED_ALERT_CONTENT_WITH_SUCCESS_RATE = 314;
    static constexpr std::int32_t EQUIP_SLOT_MENU_MSG_CORE_LEVEL_UP_SUCCESS_ALERT_CONTENT = 315;
    static constexpr std::int32_t EQUIP_SLOT_MENU_MSG_CORE_LEVEL_UP_SUCCESS_ALERT_CONTENT_WITH_RETURN = 316;
    static constexpr std::int32_t EQUIP_SLOT_MENU_MSG_CORE_LEVEL_UP_FAILED_ALERT_CONTENT_WITH_ITEMNAME = 317;
    static constexpr std::int32_t EQUIP_SLOT_MENU_MSG_ITEM_SORT_EFFECT_VALUE_ASC = 401;
    static constexpr std::int32_t EQUIP_SLOT_MENU_MSG_ITEM_SORT_EFFECT_VALUE_DESC = 402;
};

} // namespace game
