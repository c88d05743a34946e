#pragma once

#include <cstdint>

namespace game {

struct LotteryShopMenuMsgNo {
    static constexpr std::int32_t LOTTERY_SHOP_MENU_MSG_LOTTERY_SHOP_TITLE = 2;
    static constexpr std::int32_t LOTTERY_SHOP_MENU_MSG_LOTTERY_LIST_TITLE = 3;
    static constexpr std::int32_t LOTTERY_SHOP_MENU_MSG_EXCHANGE_PERIOD = 4;
    static constexpr std::int32_t LOTTERY_SHOP_MENU_MSG_EXCHANGE_COUNT = 5;
    static constexpr std::int32_t LOTTERY_SHOP_MENU_MSG_EXCHANGE_CONFIRM_TITLE = 6;
    static constexpr std::int32_t LOTTERY_SHOP_MENU_MSG_EXCHANGE_SUCCESS_ALERT_TITLE = 7;
    static constexpr std::int32_t LOTTERY_SHOP_MENU_MSG_EXCHANGE_SUCCESS_ALERT_CONTENT = 8;
    static constexpr std::int32_t LOTTERY_SHOP_MENU_MSG_EXCHANGE_FAILURE_ALERT_TITLE = 9;
    static constexpr std::int32_t LOTTERY_SHOP_MENU_MSG_EXCHANGE_FAILURE_ALERT_CONTENT = 10;
    static constexpr std::int32_t LOTTERY_SHOP_MENU_MSG_EXCHANGE_NOT_FOUND_LOTTERY_ID_ALERT_TITLE = 11;
    static constexpr std::int32_t LOTTERY_SHOP_MENU_MSG_EXCHANGE_NOT_FOUND_LOTTERY_ID_ALERT_CONTENT = 12;
    static constexpr std::int32_t LOTTERY_SHOP_MENU_MSG_EXCHANGE_HAVE_NOT_COST_ALERT_TITLE = 13;
    static constexpr std::int32_t LOTTERY_SHOP_MENU_MSG_EXCHANGE_HAVE_NOT_COST_ALERT_CONTENT = 14;
    static constexpr std::int32_t LOTTERY_SHOP_MENU_MSG_EXCHANGE_GET_LOTTERY_NUMBER_ALERT_TITLE = 15;
    static constexpr std::int32_t LOTTERY_SHOP_MENU_MSG_EXCHANGE_GET_LOTTERY_NUMBER_ALERT_CONTENT = 16;
    static constexpr std::int32_t LOTTERY_SHOP_MENU_MSG_EXCHANGE_COST_ZELL = 17;
    static constexpr std::int32_t LOTTERY_SHOP_MENU_MSG_INPUT_NUMBER_TITLE = 18;
    static constexpr std::int32_t LOTTERY_SHOP_MENU_MSG_INPUT_NUMBER_CONTENT = 19;
    static constexpr std::int32_t LOTTERY_SHOP_MENU_MSG_TICKET_TITLE = 101;
    static constexpr std::int32_t LOTTERY_SHOP_MENU_MSG_TICKET_EMPTY = 102;
    static constexpr std::int32_t LOTTERY_SHOP_MENU_MSG_TICKET_PURCHASE_TIME = 103;
    static constexpr std::int32_t LOTTERY_SHOP_MENU_MSG_LINEUP_TITLE = 201;
    static constexpr std::int32_t LOTTERY_SHOP_MENU_MSG_LINEUP_CONTENT = 202;
    static constexpr std::int32_t LOTTERY_SHOP_MENU_MSG_LINEUP_EMPTY = 203;
    static constexpr std::int32_t LOTTERY_SHOP_MENU_MSG_LINEUP_RANK_AND_DIGIT = 205;
    static constexpr std::int32_t LOTTERY_SHOP_MENU_MSG_LINEUP_RANK_FIRST = 301;
    static constexpr std::int32_t LOTTERY_SHOP_MENU_MSG_LINEUP_RANK_SECOND = 302;
    static constexpr std::int32_t LOTTERY_SHOP_MENU_MSG_LINEUP_RANK_THIRD = 303;
    static constexpr std::int32_t LOTTERY_SHOP_MENU_MSG_LINEUP_RANK_FOURTH = 304;
    static constexpr std::int32_t LOTTERY_SHOP_MENU_MSG_LINEUP_RANK_FIFTH = 305;
    static constexpr std::int32_t LOTTERY_SHOP_MENU_MSG_LINEUP_RANK_SIXTH = 306;
    static constexpr std::int32_t LOTTERY_SHOP_MENU_MSG_LINEUP_RANK_SEVENTH = 307;
    static constexpr std::int32_t LOTTERY_SHOP_MENU_MSG_LINEUP_RANK_EIGHTH = 308;
    static constexpr std::int32_t LOTTERY_SHOP_MENU_MSG_LINEUP_RANK_PARTICIPATION_AWARD = 401;
    static constexpr std::int32_t LOTTERY_SHOP_MENU_MSG_LINEUP_DIGIT_ONE = 501;
    static constexpr std::int32_t LOTTERY_SHOP_MENU_MSG_LINEUP_DIGIT_TWO = 502;
    static constexpr std::int32_t LOTTERY_SHOP_MENU_MSG_LINEUP_DIGIT_THREE = 503;
    static constexpr std::int32_t LOTTERY_SHOP_MENU_MSG_LINEUP_DIGIT_FOUR = 504;
    static constexpr std::int32_t LOTTERY_SHOP_MENU_MSG_LINEUP_DIGIT_FIVE = 505;
    static constexpr std::int32_t LOTTERY_SHOP_MENU_MSG_LINEUP_DIGIT_SIX = 506;
    static constexpr std::int32_t LOTTERY_SHOP_MENU_MSG_LINEUP_DIGIT_SEVEN = 507;
    static constexpr std::int32_t LOTTERY_SHOP_MENU_MSG_LINEUP_DIGIT_EIGHT = 508;
    static constexpr std::int32_t LOTTERY_SHOP_MENU_MSG_LINEUP_DIGIT_NOT_MATCH = 601;
    static constexpr std::int32_t LOTTERY_SHOP_MENU_MSG_TICKET_PURCHASE_TIME_ASC = 701;
    static constexpr std::int32_t LOTTERY_SHOP_MENU_MSG_TICKET_PURCHASE_TIME_DESC = 702;
    static constexpr std::int32_t LOTTERY_SHOP_MENU_MSG_TICKET_NUMBER_ASC = 703;
    static constexpr std::int32_t LOTTERY_SHOP_MENU_MSG_TICKET_NUMBER_DESC = 704;
};

} // namespace game
