#pragma once

#include <cstdint>

namespace game {

enum MiningMenuMsgNo : std::int32_t {
    MINING_TOOL = 2,
    MINING_NOT_HAVE_TITLE = 4,
    MINING_NOT_HAVE_MSG = 5,
    MINING_CONTINUE_TITLE = 7,
    MINING_CONTINUE_MSG = 8,
    MINING_CONFIRM_TITLE = 9,
    MINING_CONFIRM_MSG = 10,
    MINING_SELECT_TOOL_ERROR_MSG = 11,
    MINING_ERROR_BAG_IS_FULL = 12,
    MINING_ERROR_UNKNOWN = 13,
    MINING_FAILED_MSG = 14,
};

} // namespace game
