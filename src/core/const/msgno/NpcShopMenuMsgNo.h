#pragma once

#include <cstdint>

namespace game {

struct NpcShopMenuMsgNo {
    static constexpr std::int32_t NPC_SHOP_MENU_MSG_TITLE_CHANGE = 1;
    static constexpr std::int32_t NPC_SHOP_MENU_MSG_ALERT_CANT_GET_TRADE = 2;
    static constexpr std::int32_t NPC_SHOP_MENU_MSG_INFO_SUCCESS = 3;
    static constexpr std::int32_t NPC_SHOP_MENU_MSG_INFO_FAILED = 4;
    static constexpr std::int32_t NPC_SHOP_MENU_MSG_NO_LIMIT = 5;
    static constexpr std::int32_t NPC_SHOP_MENU_MSG_DAY_LIMIT = 6;
    static constexpr std::int32_t NPC_SHOP_MENU_MSG_HOUR_LIMIT = 7;
    static constexpr std::int32_t NPC_SHOP_MENU_MSG_MINUTE_LIMIT = 8;
    static constexpr std::int32_t NPC_SHOP_MENU_MSG_CHANGE_TITLE = 9;
    static constexpr std::int32_t NPC_SHOP_MENU_MSG_CHANGE_UNLIMITED = 10;
    static constexpr std::int32_t NPC_SHOP_MENU_MSG_EMPTY_CHANGE_ITEM = 12;
    static constexpr std::int32_t NPC_SHOP_MENU_MSG_BUTTON_CHANGE = 14;
    static constexpr std::int32_t NPC_SHOP_MENU_MSG_TITLE_CHANGE_ITEM = 15;
    static constexpr std::int32_t NPC_SHOP_MENU_MSG_INPUT_NUMBER_TITLE = 16;
    static constexpr std::int32_t NPC_SHOP_MENU_MSG_INPUT_NUMBER_CONTENT = 17;
    static constexpr std::int32_t NPC_SHOP_MENU_MSG_CHANGE_HOUR_TITLE = 18;
    static constexpr std::int32_t NPC_SHOP_MENU_MSG_CHANGE_DAY_TITLE = 19;
    static constexpr std::int32_t NPC_SHOP_MENU_MSG_CHANGE_WEEK_TITLE = 20;
    static constexpr std::int32_t NPC_SHOP_MENU_MSG_CHANGE_MONTH_TITLE = 21;
    static constexpr std::int32_t NPC_SHOP_MENU_MSG_MATERIAL_LIST_EMPTY = 22;
    static constexpr std::int32_t NPC_SHOP_MENU_MSG_MATERIAL_ZELL_NAME = 23;
    static constexpr std::int32_t NPC_SHOP_MENU_MSG_MATERIAL_ITEM_NEED_LEVEL = 26;
    static constexpr std::int32_t NPC_SHOP_MENU_MSG_MATERIAL_CASINOMEDAL_NAME = 27;
    static constexpr std::int32_t NPC_SHOP_MENU_MSG_MATERIAL_PAID_PLATFORM_POINT_NAME = 29;
    static constexpr std::int32_t NPC_SHOP_MENU_MSG_MATERIAL_FREE_PLATFORM_POINT_NAME = 31;
};

} // namespace game
