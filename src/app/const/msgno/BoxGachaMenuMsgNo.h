/*
 * Names the message numbers of the box gacha menu in two groups, exchange below 100 and lineup
 * above it, so that code can refer to a message without a bare number.
 */
#pragma once

#include <cstdint>

namespace game {

struct BoxGachaMenuMsgNo {
    static constexpr std::int32_t BOX_GACHA_MENU_MSG_EXCHANGE_PERIOD = 2;
    static constexpr std::int32_t BOX_GACHA_MENU_MSG_EXCHANGE_COUNT = 3;
    static constexpr std::int32_t BOX_GACHA_MENU_MSG_EXCHANGE_CONFIRM_TITLE = 4;
    static constexpr std::int32_t BOX_GACHA_MENU_MSG_EXCHANGE_SENT_BAG_CONFIRM_TITLE = 5;
    static constexpr std::int32_t BOX_GACHA_MENU_MSG_EXCHANGE_SENT_WAREHOUSE_CONFIRM_TITLE = 6;
    // The bag and warehouse titles don't stay together: sending to the bag has 5 and 7, sending to
    // the warehouse 6 and 18.
    static constexpr std::int32_t BOX_GACHA_MENU_MSG_EXCHANGE_SENT_BAG_COMPLETE_CONFIRM_TITLE = 7;
    // The failure title 12 is followed by its contents 13 to 16, one for each reason: not enough,
    // empty, bag and warehouse full, or period over.
    static constexpr std::int32_t BOX_GACHA_MENU_MSG_EXCHANGE_FAILED_ALERT_TITLE = 12;
    static constexpr std::int32_t BOX_GACHA_MENU_MSG_EXCHANGE_NOT_ENOUGH_FAILED_ALERT_CONTENT = 13;
    static constexpr std::int32_t BOX_GACHA_MENU_MSG_EXCHANGE_EMPTY_FAILED_ALERT_CONTENT = 14;
    static constexpr std::int32_t BOX_GACHA_MENU_MSG_EXCHANGE_BAG_AND_WAREHOUSE_FULL_FAILED_ALERT_CONTENT = 15;
    static constexpr std::int32_t BOX_GACHA_MENU_MSG_EXCHANGE_PERIOD_HAS_ENDED_FAILED_ALERT_CONTENT = 16;
    static constexpr std::int32_t BOX_GACHA_MENU_MSG_EXCHANGE_COST_ITEM = 17;
    static constexpr std::int32_t BOX_GACHA_MENU_MSG_EXCHANGE_SENT_WAREHOUSE_COMPLETE_CONFIRM_TITLE = 18;
    static constexpr std::int32_t BOX_GACHA_MENU_MSG_EXCHANGE_COUNT_FOR_BUTTON_HINT = 21;
    // Lineup numbers run from 105 to 112 without a gap, well apart from the exchange ones, which
    // end at 21.
    static constexpr std::int32_t BOX_GACHA_MENU_MSG_LINEUP_RESET = 105;
    static constexpr std::int32_t BOX_GACHA_MENU_MSG_LINEUP_CURRENT_LINEUP_EMPTY = 106;
    static constexpr std::int32_t BOX_GACHA_MENU_MSG_LINEUP_ITEM_NAME_AND_STACK = 107;
    static constexpr std::int32_t BOX_GACHA_MENU_MSG_LINEUP_TOTAL_LIMIT_BUY = 108;
    static constexpr std::int32_t BOX_GACHA_MENU_MSG_LINEUP_LIMIT_BUY = 109;
    static constexpr std::int32_t BOX_GACHA_MENU_MSG_LINEUP_NORMAL_REWARD = 110;
    static constexpr std::int32_t BOX_GACHA_MENU_MSG_LINEUP_COMPLETE_REWARD = 111;
    static constexpr std::int32_t BOX_GACHA_MENU_MSG_LINEUP_RESET_REWARD = 112;
};

} // namespace game
