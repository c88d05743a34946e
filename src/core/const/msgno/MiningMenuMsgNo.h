#pragma once

#include <cstdint>

namespace game {

struct MiningMenuMsgNo {
    static constexpr std::int32_t MINING_TOOL = 2;
    static constexpr std::int32_t MINING_NOT_HAVE_TITLE = 4;
    static constexpr std::int32_t MINING_NOT_HAVE_MSG = 5;
    static constexpr std::int32_t MINING_CONTINUE_TITLE = 7;
    static constexpr std::int32_t MINING_CONTINUE_MSG = 8;
    static constexpr std::int32_t MINING_CONFIRM_TITLE = 9;
    static constexpr std::int32_t MINING_CONFIRM_MSG = 10;
    static constexpr std::int32_t MINING_SELECT_TOOL_ERROR_MSG = 11;
    static constexpr std::int32_t MINING_ERROR_BAG_IS_FULL = 12;
    static constexpr std::int32_t MINING_ERROR_UNKNOWN = 13;
    static constexpr std::int32_t MINING_FAILED_MSG = 14;
};

} // namespace game
