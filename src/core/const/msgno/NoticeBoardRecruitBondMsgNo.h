#pragma once

#include <cstdint>

namespace game {

struct NoticeBoardRecruitBondMsgNo {
    static constexpr std::int32_t NOTICE_BOARD_RECRUIT_BOND_MSG_TITLE = 1;
    static constexpr std::int32_t NOTICE_BOARD_RECRUIT_BOND_MSG_RECRUIT_START = 2;
    static constexpr std::int32_t NOTICE_BOARD_RECRUIT_BOND_MSG_RECRUIT_HELP = 3;
    static constexpr std::int32_t NOTICE_BOARD_RECRUIT_BOND_MSG_RECRUIT_END = 4;
    static constexpr std::int32_t NOTICE_BOARD_RECRUIT_BOND_MSG_CHANGE_BUTTON_NAME = 7;
    static constexpr std::int32_t NOTICE_BOARD_RECRUIT_BOND_MSG_APPLY_BUTTON_NAME = 8;
    static constexpr std::int32_t NOTICE_BOARD_RECRUIT_BOND_MSG_SORT_CATEGORY_NEW = 10;
    static constexpr std::int32_t NOTICE_BOARD_RECRUIT_BOND_MSG_SORT_CATEGORY_OLD = 11;
    static constexpr std::int32_t NOTICE_BOARD_RECRUIT_BOND_MSG_INPUT_RECRUIT_TEXT_WINDOW_TITLE = 12;
    static constexpr std::int32_t NOTICE_BOARD_RECRUIT_BOND_MSG_INPUT_RECRUIT_TEXT_WINDOW_DESC = 13;
    static constexpr std::int32_t NOTICE_BOARD_RECRUIT_BOND_MSG_EXTENSION_BOND_AFF_TITLE = 15;
    static constexpr std::int32_t NOTICE_BOARD_RECRUIT_BOND_MSG_EXTENSION_BOND_AFF_MSG = 16;
    static constexpr std::int32_t NOTICE_BOARD_RECRUIT_BOND_MSG_INPUT_APPLY_COMMENT_TITLE = 17;
    static constexpr std::int32_t NOTICE_BOARD_RECRUIT_BOND_MSG_INPUT_APPLY_COMMENT_MSG = 18;
    static constexpr std::int32_t NOTICE_BOARD_RECRUIT_BOND_MSG_APPLY_FINISH_TITLE = 19;
    static constexpr std::int32_t NOTICE_BOARD_RECRUIT_BOND_MSG_APPLY_FINISH_MSG = 20;
    static constexpr std::int32_t NOTICE_BOARD_RECRUIT_BOND_MSG_APPLY_ERROR_TITLE = 21;
    static constexpr std::int32_t NOTICE_BOARD_RECRUIT_BOND_MSG_APPLY_ERROR_MSG = 22;
    static constexpr std::int32_t NOTICE_BOARD_RECRUIT_BOND_MSG_APPLY_CONFIRM_TITLE = 24;
    static constexpr std::int32_t NOTICE_BOARD_RECRUIT_BOND_MSG_APPLY_CONFIRM_MSG = 25;
    static constexpr std::int32_t NOTICE_BOARD_RECRUIT_BOND_MSG_APPLY_CONFIRM_MSG_NO_COMMENT = 26;
    static constexpr std::int32_t NOTICE_BOARD_RECRUIT_BOND_MSG_APPLY_COMMENT_CONFIRM_TITLE = 27;
    static constexpr std::int32_t NOTICE_BOARD_RECRUIT_BOND_MSG_APPLY_COMMENT_CONFIRM_MSG = 28;
    static constexpr std::int32_t NOTICE_BOARD_RECRUIT_BOND_MSG_END_CONFIRM_TITLE = 29;
    static constexpr std::int32_t NOTICE_BOARD_RECRUIT_BOND_MSG_END_CONFIRM_MSG = 30;
    static constexpr std::int32_t NOTICE_BOARD_RECRUIT_BOND_MSG_END_FINISH_TITLE = 31;
    static constexpr std::int32_t NOTICE_BOARD_RECRUIT_BOND_MSG_END_FINISH_MSG = 32;
    static constexpr std::int32_t NOTICE_BOARD_RECRUIT_BOND_MSG_END_ERROR_TITLE = 33;
    static constexpr std::int32_t NOTICE_BOARD_RECRUIT_BOND_MSG_END_ERROR_MSG = 34;
    static constexpr std::int32_t NOTICE_BOARD_RECRUIT_BOND_MSG_LOOK = 35;
    static constexpr std::int32_t NOTICE_BOARD_RECRUIT_BOND_MSG_UPDATE = 36;
    static constexpr std::int32_t NOTICE_BOARD_RECRUIT_BOND_MSG_PLEASE_INPUT_MESSAGE = 37;
    static constexpr std::int32_t NOTICE_BOARD_RECRUIT_BOND_MSG_PLEASE_INPUT_COMMENT = 38;
    static constexpr std::int32_t NOTICE_BOARD_RECRUIT_BOND_MSG_RECRUIT_LIST_EMPTY = 39;
    static constexpr std::int32_t NOTICE_BOARD_RECRUIT_BOND_MSG_ERROR_NOT_AFFILIATION = 1000;
    static constexpr std::int32_t NOTICE_BOARD_RECRUIT_BOND_MSG_ERROR_NOT_AVARIABLE = 1001;
    static constexpr std::int32_t NOTICE_BOARD_RECRUIT_BOND_MSG_ERROR_ALREADY_RECRUITED = 1002;
    static constexpr std::int32_t NOTICE_BOARD_RECRUIT_BOND_MSG_ERROR_UPPER_LIMIT_OF_MEMBERS = 1003;
    static constexpr std::int32_t NOTICE_BOARD_RECRUIT_BOND_MSG_ERROR_NO_RIGHT = 1004;
    static constexpr std::int32_t NOTICE_BOARD_RECRUIT_BOND_MSG_ERROR_NOT_RECRUITED = 1005;
    static constexpr std::int32_t NOTICE_BOARD_RECRUIT_BOND_MSG_ERROR_ALREADY_BELONG = 1006;
    static constexpr std::int32_t NOTICE_BOARD_RECRUIT_BOND_MSG_ERROR_UPPER_LIMIT_OF_BONDS = 1007;
    static constexpr std::int32_t NOTICE_BOARD_RECRUIT_BOND_MSG_ERROR_ALREADY_RESULT = 1008;
};

} // namespace game
