#pragma once

#include <cstdint>

namespace game {

enum TradeMenuMsgNo : std::int32_t {
    TRADE_MENU_MSG_LIST_TITLE = 1001,
    TRADE_MENU_MSG_LIST_MONEY = 1003,
    TRADE_MENU_MSG_LIST_EMPTY = 1005,
    // Messages for cancelled trades: the first if the other player cancelled, the others for the reasons in
    // DealingCancelResponse
    TRADE_MENU_MSG_CANCEL = 2001,
    TRADE_MENU_MSG_CANCEL_MY_TRADE_IS_IN_PROGRESS = 2002,
    TRADE_MENU_MSG_CANCEL_PARTNER_TRADE_IS_IN_PROGRESS = 2003,
    TRADE_MENU_MSG_CANCEL_PARTNER_IS_NOT_EXISTING = 2004,
    TRADE_MENU_MSG_CANCEL_KARI_GOLD_IS_FULL = 2011,
    TRADE_MENU_MSG_REFUSAL = 2012,
    TRADE_MENU_MSG_MY_NOT_AVAILABLE = 2013,
    TRADE_MENU_MSG_PARTNER_NOT_AVAILABLE = 2014,
};

} // namespace game
