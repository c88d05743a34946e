/*
 * Gives names to the message numbers of the warehouse menu, for receiving and sending items,
 * extending storage, and errors.
 */
#pragma once

#include <cstdint>

namespace game {

struct WarehouseMenuMsgNo {
    static constexpr std::int32_t WAREHOUSE_MENU_MSG_ROOT_BALLOON = 2;
    static constexpr std::int32_t WAREHOUSE_MENU_MSG_RECEIVE_NAME = 3;
    static constexpr std::int32_t WAREHOUSE_MENU_MSG_RECEIVE_ITEM_LIST_TITLE = 4;
    static constexpr std::int32_t WAREHOUSE_MENU_MSG_RECEIVE_DECISION_NAME = 6;
    static constexpr std::int32_t WAREHOUSE_MENU_MSG_RECEIVE_TRADE_TITLE = 7;
    static constexpr std::int32_t WAREHOUSE_MENU_MSG_RECEIVE_BALLOON = 8;
    // The send texts repeat the order of the receive texts six numbers higher, from 3 and 9 for
    // the names to 8 and 14 for the balloons. Both runs skip one number after the item list title,
    // 5 and 11.
    static constexpr std::int32_t WAREHOUSE_MENU_MSG_SEND_NAME = 9;
    static constexpr std::int32_t WAREHOUSE_MENU_MSG_SEND_ITEM_LIST_TITLE = 10;
    static constexpr std::int32_t WAREHOUSE_MENU_MSG_SEND_DECISION_NAME = 12;
    static constexpr std::int32_t WAREHOUSE_MENU_MSG_SEND_TRADE_TITLE = 13;
    static constexpr std::int32_t WAREHOUSE_MENU_MSG_SEND_BALLOON = 14;
    static constexpr std::int32_t WAREHOUSE_MENU_MSG_ERROR_UNKNOWN = 17;
    static constexpr std::int32_t WAREHOUSE_MENU_MSG_ERROR_BAG_FULL = 18;
    static constexpr std::int32_t WAREHOUSE_MENU_MSG_ERROR_WAREHOUSE_FULL = 19;
    static constexpr std::int32_t WAREHOUSE_MENU_MSG_BAG_EXTEND_NAME = 20;
    static constexpr std::int32_t WAREHOUSE_MENU_MSG_STORAGE_EXTEND_NAME = 21;
    // Separated from the other errors, 17 to 19, by the two extension names, so a range test from
    // 17 to 22 would match texts that aren't errors.
    static constexpr std::int32_t WAREHOUSE_MENU_MSG_ERROR_ALREADY_HAVE_ITEM_GROUP_ID = 22;
    static constexpr std::int32_t WAREHOUSE_MENU_MSG_RECEIVE_EQUIP_ALERT_TITLE = 23;
    static constexpr std::int32_t WAREHOUSE_MENU_MSG_RECEIVE_EQUIP_ALERT_CONTENT = 24;
    static constexpr std::int32_t WAREHOUSE_MENU_MSG_SEND_EQUIP_ALERT_TITLE = 25;
    static constexpr std::int32_t WAREHOUSE_MENU_MSG_SEND_EQUIP_ALERT_CONTENT = 26;
};

} // namespace game
