/*
 * Names the notice board's message numbers. The texts of a failure aren't always adjacent: title
 * and message are 4 and 5 for a failed log request, but 6 and 8 for a failed write.
 */
#pragma once

#include <cstdint>

namespace game {

struct NoticeBoardMsgNo {
    static constexpr std::int32_t NOTICE_BOARD_MSG_WRITE_TITLE = 2;
    static constexpr std::int32_t NOTICE_BOARD_MSG_WRITE_NAME_QUESTION = 3;
    static constexpr std::int32_t NOTICE_BOARD_MSG_GET_LOG_FAIL_TITLE = 4;
    static constexpr std::int32_t NOTICE_BOARD_MSG_GET_LOG_FAIL_MSG = 5;
    static constexpr std::int32_t NOTICE_BOARD_MSG_WRITE_FAIL_TITLE = 6;
    static constexpr std::int32_t NOTICE_BOARD_MSG_REMAIN_PAST_MSG = 7;
    static constexpr std::int32_t NOTICE_BOARD_MSG_WRITE_FAIL_MSG = 8;
};

} // namespace game
