/*
 * Names the message numbers for creating a bond, contributing to it and raising its level. They
 * run from 1 to 25 without a gap, in one list rather than in blocks by topic, so related texts are
 * not always neighbours.
 */
#pragma once

#include <cstdint>

namespace game {

struct BondCreateMenuMsgNo {
    static constexpr std::int32_t BOND_CREATE_MENU_MSG_CREATE = 1;
    static constexpr std::int32_t BOND_CREATE_MENU_MSG_ALERT_CREATE = 2;
    static constexpr std::int32_t BOND_CREATE_MENU_MSG_ALERT_NOINPUT = 3;
    static constexpr std::int32_t BOND_CREATE_MENU_MSG_ERROR_CONNECT = 4;
    static constexpr std::int32_t BOND_CREATE_MENU_MSG_ERROR_EXIST = 5;
    static constexpr std::int32_t BOND_CREATE_MENU_MSG_ERROR_CREATE_LIMIT = 6;
    static constexpr std::int32_t BOND_CREATE_MENU_MSG_ERROR_NOT_AVAILABLE = 7;
    // Its _MSG counterpart is number 16, not 9; the number after this one is the unknown error.
    static constexpr std::int32_t BOND_CREATE_MENU_MSG_ERROR_NO_AFFILIATE = 8;
    static constexpr std::int32_t BOND_CREATE_MENU_MSG_ERROR_UNKNOWN = 9;
    static constexpr std::int32_t BOND_CREATE_MENU_MSG_INFO_CREATE = 10;
    static constexpr std::int32_t BOND_CREATE_MENU_MSG_EXTENSION_BUTTON = 11;
    // Title and text are adjacent here, 12 and 13, and likewise 14 and 15 for the level limit and
    // 17 and 18 for the contribution alert.
    static constexpr std::int32_t BOND_CREATE_MENU_MSG_ALERT_INPUT_CONTRIBUTION_TITLE = 12;
    static constexpr std::int32_t BOND_CREATE_MENU_MSG_ALERT_INPUT_CONTRIBUTION_MSG = 13;
    static constexpr std::int32_t BOND_CREATE_MENU_MSG_ALERT_BOND_LV_LIMIT_TITLE = 14;
    static constexpr std::int32_t BOND_CREATE_MENU_MSG_ALERT_BOND_LV_LIMIT_MSG = 15;
    static constexpr std::int32_t BOND_CREATE_MENU_MSG_ERROR_NO_AFFILIATE_MSG = 16;
    static constexpr std::int32_t BOND_CREATE_MENU_MSG_ALERT_CONTRIBUTION_TITLE = 17;
    static constexpr std::int32_t BOND_CREATE_MENU_MSG_ALERT_CONTRIBUTION_MSG = 18;
    // One title followed by two message parts, 20 and 21, so the usual step from title to text
    // reaches only the first part.
    static constexpr std::int32_t BOND_CREATE_MENU_MSG_ALERT_LVUP_TITLE = 19;
    static constexpr std::int32_t BOND_CREATE_MENU_MSG_ALERT_LVUP_MSG1 = 20;
    static constexpr std::int32_t BOND_CREATE_MENU_MSG_ALERT_LVUP_MSG2 = 21;
    static constexpr std::int32_t BOND_CREATE_MENU_MSG_ALERT_LVUP_FAILED = 22;
    // The name input uses three texts in a row: title 23, content 24 and placeholder 25.
    static constexpr std::int32_t BOND_CREATE_MENU_MSG_INPUT_NAME_TITLE = 23;
    static constexpr std::int32_t BOND_CREATE_MENU_MSG_INPUT_NAME_CONTENT = 24;
    static constexpr std::int32_t BOND_CREATE_MENU_MSG_INPUT_NAME_PLACEHOLDER = 25;
};

} // namespace game
