#pragma once

#include <cstdint>

namespace game {

struct TradeMenuMsgNo {
    static constexpr std::int32_t TRADE_MENU_MSG_LIST_TITLE = 1001;
};

} // namespace game
