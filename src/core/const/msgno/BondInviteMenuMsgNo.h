/*
 * Names the message numbers for inviting players to a bond and for answering an invitation.
 * Results and errors fill 1 to 15, and the confirmation popup stands apart at 21 and 22.
 */
#pragma once

#include <cstdint>

namespace game {

struct BondInviteMenuMsgNo {
    static constexpr std::int32_t BOND_INVITE_MENU_MSG_ALERT_INVITE_ACCEPT = 1;
    static constexpr std::int32_t BOND_INVITE_MENU_MSG_ERROR_CONNECT = 2;
    static constexpr std::int32_t BOND_INVITE_MENU_MSG_ERROR_NOT_FOUND = 3;
    static constexpr std::int32_t BOND_INVITE_MENU_MSG_ERROR_NOT_AFFILIATION = 4;
    static constexpr std::int32_t BOND_INVITE_MENU_MSG_ERROR_TARGET_AFFILIATE = 5;
    static constexpr std::int32_t BOND_INVITE_MENU_MSG_ERROR_NOT_CONNECT = 6;
    // Three limit errors are kept apart: this one, BOND_LIMIT at 10 and TARGET_BOND_LIMIT at 14.
    // Choosing the wrong one still compiles.
    static constexpr std::int32_t BOND_INVITE_MENU_MSG_ERROR_MYLIMIT = 7;
    static constexpr std::int32_t BOND_INVITE_MENU_MSG_ERROR_SERVER_BUSY = 8;
    static constexpr std::int32_t BOND_INVITE_MENU_MSG_ERROR_NOT_LEADER = 9;
    static constexpr std::int32_t BOND_INVITE_MENU_MSG_ERROR_BOND_LIMIT = 10;
    static constexpr std::int32_t BOND_INVITE_MENU_MSG_INFO_CANCEL = 11;
    static constexpr std::int32_t BOND_INVITE_MENU_MSG_INFO_JOIN = 12;
    static constexpr std::int32_t BOND_INVITE_MENU_MSG_INFO_INVITE = 13;
    static constexpr std::int32_t BOND_INVITE_MENU_MSG_ERROR_TARGET_BOND_LIMIT = 14;
    static constexpr std::int32_t BOND_INVITE_MENU_MSG_ERROR_TARGET_BLOCKED = 15;
    // The popup names leave out the MENU_MSG part, so a search by the longer prefix does not find
    // them.
    static constexpr std::int32_t BOND_INVITE_COMFIRM_POPUP_TITLE = 21;
    static constexpr std::int32_t BOND_INVITE_COMFIRM_POPUP_MESSAGE = 22;
};

} // namespace game
