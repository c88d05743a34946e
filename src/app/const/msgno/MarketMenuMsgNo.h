/*
 * Names the market menu's message numbers, two for its side menu and one for trade-ins.
 */
#pragma once

#include <cstdint>

namespace game {

struct MarketMenuMsgNo {
    static constexpr std::int32_t MARKET_MENU_MSG_SIDE_MENU_USE_ITEM = 5;
    static constexpr std::int32_t MARKET_MENU_MSG_SIDE_MENU_ALL_ITEM = 9;
    static constexpr std::int32_t MARKET_MENU_MSG_TRADEIN_DECIDE = 105;
};

} // namespace game
