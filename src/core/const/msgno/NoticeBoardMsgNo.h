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
    static constexpr std::int32_t RANKING_MSG_API_REQUEST_FAILED = 11;
    static constexpr std::int32_t RANKING_MSG_API_UPDATE_MSG = 12;
    static constexpr std::int32_t RANKING_MSG_UPDATE_EXPLANATION = 13;
    static constexpr std::int32_t RANKING_MSG_TITLE_LEFT_MSG = 14;
    static constexpr std::int32_t RANKING_MSG_TITLE_MIDDLE_MSG = 15;
    static constexpr std::int32_t RANKING_MSG_TITLE_TIME_UPDATE_DEFAULT = 16;
    static constexpr std::int32_t RANKING_MSG_NO_DATA_MSG = 17;
    static constexpr std::int32_t RANKING_MSG_POINT_TOP_BUTTON_MSG = 18;
    static constexpr std::int32_t RANKING_MSG_MY_RANK_BUTTON_MSG = 19;
    static constexpr std::int32_t RANKING_MSG_EVERY_HOUR_TIMING_MSG = 20;
    static constexpr std::int32_t RANKING_MSG_EVERY_DAY_TIMING_MSG = 21;
    static constexpr std::int32_t RANKING_MSG_EVERY_WEEK_TIMING_MSG = 22;
    static constexpr std::int32_t RANKING_MSG_EVERY_SPECIFIC_MINUITES_TIMING_MSG = 23;
    static constexpr std::int32_t RANKING_MSG_CANNOT_FIND_ANYBODY_IN_CATEGORY_MSG = 24;
    static constexpr std::int32_t RANKING_MSG_OUT_OF_SERVICE_IN_CATEGORY_MSG = 25;
    static constexpr std::int32_t RANKING_MSG_SERVICE_INTERVAL_IN_CATEGORY_MSG = 26;
    static constexpr std::int32_t RANKING_MSG_SERVICE_ALREADY_CLOSED_IN_CATEGORY_MSG = 27;
    static constexpr std::int32_t RANKING_MSG_SERVICE_ALREADY_CLOSED_MSG = 28;
    static constexpr std::int32_t RANKING_MSG_RANK_OUT_OF_RANGE = 29;
    static constexpr std::int32_t RANKING_MSG_USER_ID = 33;
    static constexpr std::int32_t RANKING_MSG_INVALID_POINT = 34;
};

} // namespace game
