#pragma once

#include <cstdint>

namespace game {

struct MarketMenuMsgNo {
    static constexpr std::int32_t MARKET_MENU_MSG_SIDE_MENU_TRADEIN = 2;
    static constexpr std::int32_t MARKET_MENU_MSG_SIDE_MENU_EXHIBIT = 3;
    static constexpr std::int32_t MARKET_MENU_MSG_SIDE_MENU_BUY = 4;
    static constexpr std::int32_t MARKET_MENU_MSG_SIDE_MENU_USE_ITEM = 5;
    static constexpr std::int32_t MARKET_MENU_MSG_SIDE_MENU_WEAPON = 6;
    static constexpr std::int32_t MARKET_MENU_MSG_SIDE_MENU_ARMOR = 7;
    static constexpr std::int32_t MARKET_MENU_MSG_SIDE_MENU_ALCHEMY = 8;
    static constexpr std::int32_t MARKET_MENU_MSG_SIDE_MENU_ALL_ITEM = 9;
    static constexpr std::int32_t MARKET_MENU_MSG_SIDE_MENU_HOUSING = 10;
    static constexpr std::int32_t MARKET_MENU_MSG_SIDE_MENU_USE_ITEM_2 = 11;
    static constexpr std::int32_t MARKET_MENU_MSG_ALERT_TRADEIN_TITLE = 101;
    static constexpr std::int32_t MARKET_MENU_MSG_TRADEIN_DECIDE = 105;
    static constexpr std::int32_t MARKET_MENU_MSG_ALERT_TRADEIN_RAREITEM_TITLE = 106;
    static constexpr std::int32_t MARKET_MENU_MSG_ALERT_TRADEIN_RAREITEM_TEXT = 107;
    static constexpr std::int32_t MARKET_MENU_SLOT_LIST_TITLE = 1001;
    static constexpr std::int32_t MARKET_MENU_EXHIBIT_REMAINING_TIME_HOUR = 1003;
    static constexpr std::int32_t MARKET_MENU_EXHIBIT_REMAINING_TIME_MINUTE = 1004;
    static constexpr std::int32_t MARKET_MENU_EXHIBIT_END = 1005;
    static constexpr std::int32_t MARKET_MENU_EXHIBIT_SOLD = 1006;
    static constexpr std::int32_t MARKET_MENU_EXHIBIT_EMPTY = 1007;
    static constexpr std::int32_t MARKET_MENU_EXHIBIT_EXHIBIT = 1008;
    static constexpr std::int32_t MARKET_MENU_EXHIBIT_CANCEL = 1009;
    static constexpr std::int32_t MARKET_MENU_EXHIBIT_RECEIVE = 1010;
    static constexpr std::int32_t MARKET_MENU_EXHIBIT_BUY = 1011;
    static constexpr std::int32_t MARKET_MENU_ITEM_NAME_TITLE = 1012;
    static constexpr std::int32_t MARKET_MENU_ITEM_NAME_SELECT = 1013;
    static constexpr std::int32_t MARKET_MENU_ITEM_LIST_TITLE = 1014;
    static constexpr std::int32_t MARKET_MENU_BUTTON_EXHIBIT = 1017;
    static constexpr std::int32_t MARKET_MENU_BUTTON_USE = 1019;
    static constexpr std::int32_t MARKET_MENU_EXHIBIT_EDIT_CONTENT = 1020;
    static constexpr std::int32_t MARKET_MENU_EXHIBIT_EDIT_CONTENT_UNKNOWN = 1021;
    static constexpr std::int32_t MARKET_MENU_GO_BUY_GO_BUY = 1022;
    static constexpr std::int32_t MARKET_MENU_ITEM_LIST_EMPTY = 1023;
    static constexpr std::int32_t MARKET_MENU_ITEM_NAME_LIST_EMPTY = 1024;
    static constexpr std::int32_t MARKET_MENU_EXHIBIT_INPUT_PRICE_FOR_BUTTON_HINT = 1025;
    static constexpr std::int32_t MARKET_MENU_EXHIBIT_INPUT_QUANTITY_FOR_BUTTON_HINT = 1026;
    static constexpr std::int32_t MARKET_MENU_SORT_EXHIBIT_TIME_ASC = 2003;
    static constexpr std::int32_t MARKET_MENU_SORT_EXHIBIT_TIME_DESC = 2004;
    static constexpr std::int32_t MARKET_MENU_SORT_PRICE_ASC = 2005;
    static constexpr std::int32_t MARKET_MENU_SORT_PRICE_DESC = 2006;
    static constexpr std::int32_t MARKET_MENU_SORT_STACK_ASC = 2007;
    static constexpr std::int32_t MARKET_MENU_SORT_STACK_DESC = 2008;
    static constexpr std::int32_t MARKET_MENU_ERROR_TITLE_1 = 3001;
    static constexpr std::int32_t MARKET_MENU_ERROR_CONTENT_1 = 3002;
    static constexpr std::int32_t MARKET_MENU_ERROR_TITLE_2 = 3003;
    static constexpr std::int32_t MARKET_MENU_ERROR_CONTENT_2 = 3004;
    static constexpr std::int32_t MARKET_MENU_ERROR_TITLE_3 = 3005;
    static constexpr std::int32_t MARKET_MENU_ERROR_CONTENT_3 = 3006;
    static constexpr std::int32_t MARKET_MENU_ERROR_TITLE_4 = 3007;
    static constexpr std::int32_t MARKET_MENU_ERROR_CONTENT_4 = 3008;
    static constexpr std::int32_t MARKET_MENU_ERROR_TITLE_5 = 3009;
    static constexpr std::int32_t MARKET_MENU_ERROR_CONTENT_5 = 3010;
    static constexpr std::int32_t MARKET_MENU_ERROR_TITLE_6 = 3011;
    static constexpr std::int32_t MARKET_MENU_ERROR_CONTENT_6 = 3012;
    static constexpr std::int32_t MARKET_MENU_ALERT_ZERO_PRICE_TITLE = 3013;
    static constexpr std::int32_t MARKET_MENU_ALERT_ZERO_PRICE_CONTENT = 3014;
    static constexpr std::int32_t MARKET_MENU_ALERT_KARI_GOLD_TITLE = 3015;
    static constexpr std::int32_t MARKET_MENU_ALERT_KARI_GOLD_CONTENT = 3016;
    static constexpr std::int32_t MARKET_MENU_ERROR_TITLE_EQUIP_SLOT_CORE = 3017;
    static constexpr std::int32_t MARKET_MENU_ERROR_CONTENT_EQUIP_SLOT_CORE = 3018;
    static constexpr std::int32_t MARKET_MENU_MARKET_PLACE_A = 10001;
    static constexpr std::int32_t MARKET_MENU_NPC_MODE_SELECT = 10002;
    static constexpr std::int32_t MARKET_MENU_NPC_EXHIBIT_SLOT = 10003;
    static constexpr std::int32_t MARKET_MENU_NPC_EXHIBIT_ITEM = 10004;
    static constexpr std::int32_t MARKET_MENU_NPC_TRADEIN = 10005;
    static constexpr std::int32_t MARKET_MENU_NPC_BUY_CATEGORY_A = 10006;
    static constexpr std::int32_t MARKET_MENU_NPC_BUY_CATEGORY_B = 10007;
    static constexpr std::int32_t MARKET_MENU_NPC_BUY_ITEMNAME = 10008;
    static constexpr std::int32_t MARKET_MENU_NPC_BUY_ITEM = 10009;
    static constexpr std::int32_t MARKET_MENU_NPC_AFTER_EXHIBIT = 10010;
    static constexpr std::int32_t MARKET_MENU_NPC_AFTER_TRADEIN = 10011;
    static constexpr std::int32_t MARKET_MENU_NPC_AFTER_BUY = 10012;
    static constexpr std::int32_t MARKET_MENU_MARKET_PLACE_B = 10013;
    static constexpr std::int32_t MARKET_MENU_MARKET_PLACE_C = 10014;
};

} // namespace game
