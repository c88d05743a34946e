/*
 * Names the message numbers of the box gacha menu in two blocks: exchange texts from 2 to 21, and
 * lineup and reset texts from 101 to 118. Both blocks are unbroken, but some related messages lie
 * far apart in them. The numbers are compile-time values and repeat in other menus, so they
 * identify a text only together with this menu.
 */
#pragma once

#include <cstdint>

namespace game {

struct BoxGachaMenuMsgNo {
    static constexpr std::int32_t BOX_GACHA_MENU_MSG_EXCHANGE_PERIOD = 2;
    static constexpr std::int32_t BOX_GACHA_MENU_MSG_EXCHANGE_COUNT = 3;
    static constexpr std::int32_t BOX_GACHA_MENU_MSG_EXCHANGE_CONFIRM_TITLE = 4;
    // Bag and warehouse have separate confirmation titles, 5 and 6, so the destination must be
    // known before a title is chosen.
    static constexpr std::int32_t BOX_GACHA_MENU_MSG_EXCHANGE_SENT_BAG_CONFIRM_TITLE = 5;
    static constexpr std::int32_t BOX_GACHA_MENU_MSG_EXCHANGE_SENT_WAREHOUSE_CONFIRM_TITLE = 6;
    // The completion title for the bag is 7, but the one for the warehouse is 18. Adding 1, as for
    // the titles at 5 and 6, would give the next step alert instead.
    static constexpr std::int32_t BOX_GACHA_MENU_MSG_EXCHANGE_SENT_BAG_COMPLETE_CONFIRM_TITLE = 7;
    static constexpr std::int32_t BOX_GACHA_MENU_MSG_EXCHANGE_NEXT_STEP_ALERT_TITLE = 8;
    static constexpr std::int32_t BOX_GACHA_MENU_MSG_EXCHANGE_NEXT_STEP_ALERT_CONTENT = 9;
    static constexpr std::int32_t BOX_GACHA_MENU_MSG_EXCHANGE_COMPLETE_ALERT_TITLE = 10;
    static constexpr std::int32_t BOX_GACHA_MENU_MSG_EXCHANGE_COMPLETE_ALERT_CONTENT = 11;
    // A single failure title is followed by four contents, 13 to 16, one for each reason: not
    // enough, empty, bag and warehouse full, or period ended.
    static constexpr std::int32_t BOX_GACHA_MENU_MSG_EXCHANGE_FAILED_ALERT_TITLE = 12;
    static constexpr std::int32_t BOX_GACHA_MENU_MSG_EXCHANGE_NOT_ENOUGH_FAILED_ALERT_CONTENT = 13;
    static constexpr std::int32_t BOX_GACHA_MENU_MSG_EXCHANGE_EMPTY_FAILED_ALERT_CONTENT = 14;
    static constexpr std::int32_t BOX_GACHA_MENU_MSG_EXCHANGE_BAG_AND_WAREHOUSE_FULL_FAILED_ALERT_CONTENT = 15;
    static constexpr std::int32_t BOX_GACHA_MENU_MSG_EXCHANGE_PERIOD_HAS_ENDED_FAILED_ALERT_CONTENT = 16;
    static constexpr std::int32_t BOX_GACHA_MENU_MSG_EXCHANGE_COST_ITEM = 17;
    static constexpr std::int32_t BOX_GACHA_MENU_MSG_EXCHANGE_SENT_WAREHOUSE_COMPLETE_CONFIRM_TITLE = 18;
    static constexpr std::int32_t BOX_GACHA_MENU_MSG_EXCHANGE_INPUT_NUMBER_TITLE = 19;
    static constexpr std::int32_t BOX_GACHA_MENU_MSG_EXCHANGE_INPUT_NUMBER_CONTENT = 20;
    static constexpr std::int32_t BOX_GACHA_MENU_MSG_EXCHANGE_COUNT_FOR_BUTTON_HINT = 21;
    static constexpr std::int32_t BOX_GACHA_MENU_MSG_LINEUP_CURRENT_LINEUP = 101;
    static constexpr std::int32_t BOX_GACHA_MENU_MSG_LINEUP_CURRENT_LINEUP_CONTENT = 102;
    // The by-step variants follow the plain ones at a distance of 2: title 101 becomes 103 and
    // content 102 becomes 104.
    static constexpr std::int32_t BOX_GACHA_MENU_MSG_LINEUP_CURRENT_LINEUP_BY_STEP = 103;
    static constexpr std::int32_t BOX_GACHA_MENU_MSG_LINEUP_CURRENT_LINEUP_CONTENT_BY_STEP = 104;
    static constexpr std::int32_t BOX_GACHA_MENU_MSG_LINEUP_RESET = 105;
    static constexpr std::int32_t BOX_GACHA_MENU_MSG_LINEUP_CURRENT_LINEUP_EMPTY = 106;
    static constexpr std::int32_t BOX_GACHA_MENU_MSG_LINEUP_ITEM_NAME_AND_STACK = 107;
    static constexpr std::int32_t BOX_GACHA_MENU_MSG_LINEUP_TOTAL_LIMIT_BUY = 108;
    static constexpr std::int32_t BOX_GACHA_MENU_MSG_LINEUP_LIMIT_BUY = 109;
    // Three reward kinds in a row, normal 110, complete 111 and reset 112. The last belongs to the
    // lineup texts, not to the reset dialogs that start at 113.
    static constexpr std::int32_t BOX_GACHA_MENU_MSG_LINEUP_NORMAL_REWARD = 110;
    static constexpr std::int32_t BOX_GACHA_MENU_MSG_LINEUP_COMPLETE_REWARD = 111;
    static constexpr std::int32_t BOX_GACHA_MENU_MSG_LINEUP_RESET_REWARD = 112;
    // Reset dialogs pair an odd title with the next even content: 113 and 114 to confirm, 115 and
    // 116 for success, 117 and 118 for failure.
    static constexpr std::int32_t BOX_GACHA_MENU_MSG_RESET_CONFIRM_TITLE = 113;
    static constexpr std::int32_t BOX_GACHA_MENU_MSG_RESET_CONFIRM_CONTENT = 114;
    static constexpr std::int32_t BOX_GACHA_MENU_MSG_RESET_SUCCESS_ALERT_TITLE = 115;
    static constexpr std::int32_t BOX_GACHA_MENU_MSG_RESET_SUCCESS_ALERT_CONTENT = 116;
    static constexpr std::int32_t BOX_GACHA_MENU_MSG_RESET_FAILED_ALERT_TITLE = 117;
    static constexpr std::int32_t BOX_GACHA_MENU_MSG_RESET_FAILED_ALERT_CONTENT = 118;
};

} // namespace game
