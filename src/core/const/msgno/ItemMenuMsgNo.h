#pragma once

#include <cstdint>

namespace game {

struct ItemMenuMsgNo {
    static constexpr std::int32_t ITEM_MENU_MSG_SIDE_MENU_EQUIP = 4;
    static constexpr std::int32_t ITEM_MENU_MSG_SIDE_MENU_HOUSING_ITEM = 7;
    static constexpr std::int32_t ITEM_MENU_MSG_SIDE_MENU_USE_ITEM_2 = 8;
    static constexpr std::int32_t ITEM_MENU_MSG_SIDE_MENU_VALUABLE_ITEM_2 = 9;
    static constexpr std::int32_t ITEM_MENU_MSG_POPUP_TITLE_ITEM_USE = 104;
    static constexpr std::int32_t ITEM_MENU_MSG_POPUP_MSG_BAG_EXPAND = 105;
    static constexpr std::int32_t ITEM_MENU_MSG_POPUP_TITLE_PRE_ITEM_USE = 106;
    static constexpr std::int32_t ITEM_MENU_MSG_POPUP_MSG_ITEM_BOX_SUCCESS = 108;
    static constexpr std::int32_t ITEM_MENU_MSG_POPUP_MSG_PRE_RENAME_ITEM_USE = 109;
    static constexpr std::int32_t ITEM_MENU_MSG_POPUP_MSG_UNUSEABLE = 110;
    static constexpr std::int32_t ITEM_MENU_MSG_POPUP_TITLE_WAREHOUSE_DEPOSIT = 111;
    static constexpr std::int32_t ITEM_MENU_MSG_POPUP_MSG_WAREHOUSE_DEPOSIT = 112;
    static constexpr std::int32_t ITEM_MENU_MSG_POPUP_MSG_UNLOCKED = 113;
    static constexpr std::int32_t ITEM_MENU_MSG_POPUP_MSG_PRE_ITEM_NO_USE = 114;
    static constexpr std::int32_t ITEM_MENU_MSG_POPUP_TITLE_PRE_ITEM_NO_USE = 115;
    static constexpr std::int32_t ITEM_MENU_MSG_POPUP_TITLE_WAREHOUSE_DEPOSIT_BUNDLE = 116;
    static constexpr std::int32_t ITEM_MENU_MSG_POPUP_MSG_WAREHOUSE_DEPOSIT_BUNDLE = 117;
    static constexpr std::int32_t ITEM_MENU_MSG_POPUP_MSG_JUKEBOX_UNLOCK = 118;
    static constexpr std::int32_t ITEM_MENU_MSG_ALERT_MSG_USE_ITEM_FAILURE = 119;
    static constexpr std::int32_t ITEM_MENU_MSG_ALERT_MSG_USE_BUFF_LIMIT = 120;
    static constexpr std::int32_t ITEM_MENU_MSG_POPUP_MSG_CONTENT_EXIT = 124;
    static constexpr std::int32_t ITEM_MENU_MSG_POPUP_MSG_HOUSING_MATERIAL_EXPAND = 125;
    static constexpr std::int32_t ITEM_MENU_MSG_POPUP_MSG_HOUSING_FURNITURE_EXPAND = 126;
    static constexpr std::int32_t ITEM_MENU_MSG_ALERT_MSG_USE_EXPAND_LIMIT = 127;
    static constexpr std::int32_t ITEM_MENU_MSG_MENU_EQUIP_ITEM = 1003;
    static constexpr std::int32_t ITEM_MENU_MSG_MENU_DYEING_ITEM = 1004;
    static constexpr std::int32_t ITEM_MENU_MSG_MENU_TRADEIN = 1005;
    static constexpr std::int32_t ITEM_MENU_MSG_MENU_EXHIBIT = 1006;
    static constexpr std::int32_t ITEM_MENU_MSG_MENU_HOUSING_ITEM = 1007;
    static constexpr std::int32_t ITEM_MENU_MSG_MENU_TITLE_USE_ITEM_2 = 1008;
    static constexpr std::int32_t ITEM_MENU_MSG_MENU_VALUABLE_ITEM_2 = 1009;
    static constexpr std::int32_t ITEM_MENU_MSG_MENU_BAG_COUNT = 1101;
    static constexpr std::int32_t ITEM_MENU_MSG_MENU_CLOSE = 1102;
    static constexpr std::int32_t ITEM_MENU_MSG_MENU_EMPTY_LIST = 1103;
    static constexpr std::int32_t ITEM_MENU_MSG_MENU_WAREHOUSE_COUNT = 1106;
    static constexpr std::int32_t ITEM_MENU_MSG_MENU_TICKET_COUNT = 1104;
    static constexpr std::int32_t ITEM_MENU_MSG_MENU_WAREHOUSE_DEPOSIT_BUNDLE = 1107;
    static constexpr std::int32_t ITEM_MENU_MSG_BUTTON_ITEM_STACK = 2001;
    static constexpr std::int32_t ITEM_MENU_MSG_BUTTON_USE = 2101;
    static constexpr std::int32_t ITEM_MENU_MSG_BUTTON_SELECT = 2102;
    static constexpr std::int32_t ITEM_MENU_MSG_BUTTON_REMOVE = 2103;
    static constexpr std::int32_t ITEM_MENU_MSG_BUTTON_TRADEIN = 2106;
    static constexpr std::int32_t ITEM_MENU_MSG_BUTTON_DETAIL = 2107;
    static constexpr std::int32_t ITEM_MENU_MSG_BUTTON_TO_WAREHOUSE = 2109;
    static constexpr std::int32_t ITEM_MENU_MSG_BUTTON_LOCKED = 2110;
    static constexpr std::int32_t ITEM_MENU_MSG_TOPMOST_INFO_EXPLORING = 3001;
};

} // namespace game
