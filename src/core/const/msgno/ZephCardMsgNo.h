/*
 * Gives names to the message numbers of the card game: element and race names, the card and deck
 * menus, the invitation with its rules, and the battle.
 */
#pragma once

#include <cstdint>

namespace game {

// The hundreds mark the screen or step, for example 5xx for the rule list and 6xx for the
// invitation popups. Numbers are unique within the struct, but small ones such as 1 or 101 also
// occur in other menus, so they need to be paired with the right one.
struct ZephCardMsgNo {
    static constexpr std::int32_t ZEPH_CARD_SIDE_PANEL = 1;
    static constexpr std::int32_t ZEPH_CARD_ELEMENTAL_TYPE_FIRE = 11;
    static constexpr std::int32_t ZEPH_CARD_ELEMENTAL_TYPE_WATER = 12;
    static constexpr std::int32_t ZEPH_CARD_ELEMENTAL_TYPE_EARTH = 13;
    static constexpr std::int32_t ZEPH_CARD_ELEMENTAL_TYPE_WIND = 14;
    // Directly follows the four elements, and the races start right after it at 16. A loop over
    // the single elements must therefore end at WIND, 14.
    static constexpr std::int32_t ZEPH_CARD_ELEMENTAL_TYPE_ALL = 15;
    static constexpr std::int32_t ZEPH_CARD_RACE_TYPE_HUMAN = 16;
    static constexpr std::int32_t ZEPH_CARD_RACE_TYPE_MONSTER = 17;
    static constexpr std::int32_t ZEPH_CARD_RACE_TYPE_UNKNOWN = 18;
    static constexpr std::int32_t ZEPH_CARD_MENU_SIDE_PANEL_CARD_LIST = 101;
    static constexpr std::int32_t ZEPH_CARD_MENU_SIDE_PANEL_DECK_EDIT = 102;
    static constexpr std::int32_t ZEPH_CARD_MENU_CARD_LIST_TITLE = 103;
    static constexpr std::int32_t ZEPH_CARD_MENU_CARD_LIST_BUTTON_INFO = 104;
    static constexpr std::int32_t ZEPH_CARD_MENU_CARD_LIST_BUTTON_SET = 105;
    static constexpr std::int32_t ZEPH_CARD_MENU_CARD_LIST_BUTTON_UNSET = 106;
    // The deck list has its own element texts, in the same order as ZEPH_CARD_ELEMENTAL_TYPE_FIRE
    // to WIND and 190 higher: 11 and 201, 14 and 204. The offset fails for ALL, because 15 + 190
    // is 205, the heading for the element type.
    static constexpr std::int32_t ZEPH_CARD_MENU_DECK_LIST_FIRE = 201;
    static constexpr std::int32_t ZEPH_CARD_MENU_DECK_LIST_WATER = 202;
    static constexpr std::int32_t ZEPH_CARD_MENU_DECK_LIST_EARTH = 203;
    static constexpr std::int32_t ZEPH_CARD_MENU_DECK_LIST_WIND = 204;
    static constexpr std::int32_t ZEPH_CARD_MENU_DECK_LIST_ELEMENTAL_TYPE = 205;
    static constexpr std::int32_t ZEPH_CARD_MENU_DECK_LIST_RACE_TYPE = 206;
    static constexpr std::int32_t ZEPH_CARD_MENU_DECK_LIST_RARITY = 207;
    static constexpr std::int32_t ZEPH_CARD_MENU_DECK_LIST_TOTAL_RARITY = 208;
    // The two deck confirmations are title and message pairs, 303/304 and 305/306.
    static constexpr std::int32_t ZEPH_CARD_MENU_CONFIRM_DECK_COST_OVER_TITLE = 303;
    static constexpr std::int32_t ZEPH_CARD_MENU_CONFIRM_DECK_COST_OVER_MESSAGE = 304;
    static constexpr std::int32_t ZEPH_CARD_MENU_CONFIRM_DECK_NOT_COMPLETED_TITLE = 305;
    static constexpr std::int32_t ZEPH_CARD_MENU_CONFIRM_DECK_NOT_COMPLETED_MESSAGE = 306;
    static constexpr std::int32_t ZEPH_CARD_INVITE_MENU_RULE_SIDE_PANEL = 401;
    static constexpr std::int32_t ZEPH_CARD_INVITE_MENU_RULE_LIST_TITLE = 501;
    // From here each rule takes two numbers, a title and then its description. With a zero-based
    // rule index i these are 502 + 2i and 503 + 2i: random is index 2, so 506 and 507, and swap is
    // index 5, so 512 and 513. A new rule in the middle would shift the later ones.
    static constexpr std::int32_t ZEPH_CARD_INVITE_MENU_RULE_LIST_OPEN_TITLE = 502;
    static constexpr std::int32_t ZEPH_CARD_INVITE_MENU_RULE_LIST_OPEN_DESCRIPTION = 503;
    static constexpr std::int32_t ZEPH_CARD_INVITE_MENU_RULE_LIST_CLOSE_TITLE = 504;
    static constexpr std::int32_t ZEPH_CARD_INVITE_MENU_RULE_LIST_CLOSE_DESCRIPTION = 505;
    static constexpr std::int32_t ZEPH_CARD_INVITE_MENU_RULE_LIST_RANDOM_TITLE = 506;
    static constexpr std::int32_t ZEPH_CARD_INVITE_MENU_RULE_LIST_RANDOM_DESCRIPTION = 507;
    static constexpr std::int32_t ZEPH_CARD_INVITE_MENU_RULE_LIST_ORDER_TITLE = 508;
    static constexpr std::int32_t ZEPH_CARD_INVITE_MENU_RULE_LIST_ORDER_DESCRIPTION = 509;
    static constexpr std::int32_t ZEPH_CARD_INVITE_MENU_RULE_LIST_REVERSE_TITLE = 510;
    static constexpr std::int32_t ZEPH_CARD_INVITE_MENU_RULE_LIST_REVERSE_DESCRIPTION = 511;
    static constexpr std::int32_t ZEPH_CARD_INVITE_MENU_RULE_LIST_SWAP_TITLE = 512;
    static constexpr std::int32_t ZEPH_CARD_INVITE_MENU_RULE_LIST_SWAP_DESCRIPTION = 513;
    // Has no title of its own, so in the pairs that follow, the titles are even and the messages
    // odd, from 602/603 to 610/611.
    static constexpr std::int32_t ZEPH_CARD_INVITE_MENU_POPUP_CONFIRM_MESSAGE = 601;
    static constexpr std::int32_t ZEPH_CARD_INVITE_MENU_POPUP_CANCEL_TITLE = 602;
    static constexpr std::int32_t ZEPH_CARD_INVITE_MENU_POPUP_CANCEL_MESSAGE = 603;
    static constexpr std::int32_t ZEPH_CARD_INVITE_MENU_POPUP_WAIT_TITLE = 604;
    static constexpr std::int32_t ZEPH_CARD_INVITE_MENU_POPUP_WAIT_MESSAGE = 605;
    static constexpr std::int32_t ZEPH_CARD_INVITE_MENU_POPUP_TARGET_PLAYING_TITLE = 606;
    static constexpr std::int32_t ZEPH_CARD_INVITE_MENU_POPUP_TARGET_PLAYING_MESSAGE = 607;
    static constexpr std::int32_t ZEPH_CARD_INVITE_MENU_POPUP_FAILURE_TITLE = 608;
    static constexpr std::int32_t ZEPH_CARD_INVITE_MENU_POPUP_FAILURE_MESSAGE = 609;
    static constexpr std::int32_t ZEPH_CARD_INVITE_MENU_POPUP_REFUSED_TITLE = 610;
    static constexpr std::int32_t ZEPH_CARD_INVITE_MENU_POPUP_REFUSED_MESSAGE = 611;
    // A second message without a title. It turns the parity around for the next pair, whose title
    // is 613 and message 614, so don't tell titles from messages by even and odd.
    static constexpr std::int32_t ZEPH_CARD_INVITE_MENU_POPUP_INVITED_MESSAGE = 612;
    // REFUSE and REFUSED are different popups: 613 and 614 here, 610 and 611 above. The names
    // differ by one letter, so check which one is meant.
    static constexpr std::int32_t ZEPH_CARD_INVITE_MENU_POPUP_REFUSE_TITLE = 613;
    static constexpr std::int32_t ZEPH_CARD_INVITE_MENU_POPUP_REFUSE_MESSAGE = 614;
    static constexpr std::int32_t ZEPH_CARD_BATTLE_TARGET_MENU_BUTTON = 701;
    // The battle popups are pairs with an odd title and an even message, 801/802 to 807/808.
    static constexpr std::int32_t ZEPH_CARD_BATTLE_POPUP_DECK_SELECT_TITLE = 801;
    static constexpr std::int32_t ZEPH_CARD_BATTLE_POPUP_DECK_SELECT_MESSAGE = 802;
    static constexpr std::int32_t ZEPH_CARD_BATTLE_POPUP_RETRY_CHECK_TITLE = 803;
    static constexpr std::int32_t ZEPH_CARD_BATTLE_POPUP_RETRY_CHECK_MESSAGE = 804;
    static constexpr std::int32_t ZEPH_CARD_BATTLE_POPUP_TARGET_LOGOUT_TITLE = 805;
    static constexpr std::int32_t ZEPH_CARD_BATTLE_POPUP_TARGET_LOGOUT_MESSAGE = 806;
    static constexpr std::int32_t ZEPH_CARD_BATTLE_POPUP_BATTLE_CANCEL_TITLE = 807;
    static constexpr std::int32_t ZEPH_CARD_BATTLE_POPUP_BATTLE_CANCEL_MESSAGE = 808;
    // Not the popup title of similar name, which is 801; this one belongs to the 9xx block with
    // the selection buttons.
    static constexpr std::int32_t ZEPH_CARD_BATTLE_DECK_SELECT_TITLE = 901;
    static constexpr std::int32_t ZEPH_CARD_BATTLE_DECK_SELECT_BUTTON = 902;
    static constexpr std::int32_t ZEPH_CARD_BATTLE_CEAD_SELECT_BUTTON = 903;
};

} // namespace game
