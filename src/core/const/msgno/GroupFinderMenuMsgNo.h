#pragma once

#include <cstdint>

namespace game {

struct GroupFinderMenuMsgNo {
    static constexpr std::int32_t GROUP_FINDER_MENU_ROOT_DUNGEON = 2;
    static constexpr std::int32_t GROUP_FINDER_MENU_ROOT_GROUP_BATTLE = 5;
    static constexpr std::int32_t GROUP_FINDER_LIST_TITLE_DUNGEON = 101;
    static constexpr std::int32_t GROUP_FINDER_LIST_TITLE_GROUP_BATTLE = 104;
    static constexpr std::int32_t GROUP_FINDER_LIST_MESSAGE_NEED_LEVEL = 105;
    static constexpr std::int32_t GROUP_FINDER_LIST_MESSAGE_NO_DUNGEON = 106;
    static constexpr std::int32_t GROUP_FINDER_LIST_MESSAGE_NO_GROUP_BATTLE = 109;
    static constexpr std::int32_t GROUP_FINDER_LIST_TITLE_SHOW_CONDITION_RECEIVED_QUEST = 110;
    static constexpr std::int32_t GROUP_FINDER_LIST_TITLE_SHOW_CONDITION_RECEIVED_QUEST_SEQ = 111;
    static constexpr std::int32_t GROUP_FINDER_LIST_TITLE_SHOW_CONDITION_COMPLETE_QUEST = 112;
    static constexpr std::int32_t GROUP_FINDER_LIST_MESSAGE_CLEAR_QUEST = 151;
    static constexpr std::int32_t GROUP_FINDER_LIST_MESSAGE_REMAINED_DAYS = 152;
    static constexpr std::int32_t GROUP_FINDER_LIST_MESSAGE_REMAINED_HOURS = 153;
    static constexpr std::int32_t GROUP_FINDER_LIST_MESSAGE_NEED_PLAYER_NUM = 154;
    static constexpr std::int32_t GROUP_FINDER_LIST_MESSAGE_NEED_ITEM = 155;
    static constexpr std::int32_t GROUP_FINDER_LIST_BUTTON_ENTRY_APPLY = 156;
    static constexpr std::int32_t GROUP_FINDER_LIST_MESSAGE_RANGE_PLAYER_NUM = 157;
    static constexpr std::int32_t GROUP_FINDER_LIST_TITLE_HELP = 158;
    static constexpr std::int32_t GROUP_FINDER_BUTTON_HINT_ENTRY_APPLY = 159;
    static constexpr std::int32_t GROUP_FINDER_INFO_MESSAGE_WAITING_MATCH = 201;
    static constexpr std::int32_t GROUP_FINDER_INFO_BUTTON_ENTRY_CANCEL = 202;
    static constexpr std::int32_t GROUP_FINDER_INFO_MESSAGE_WAITING_MATCH_RANGE = 203;
    static constexpr std::int32_t GROUP_FINDER_INFO_MESSAGE_PLAYER_NUM = 204;
    static constexpr std::int32_t GROUP_FINDER_INFO_MESSAGE_RANGE = 205;
    static constexpr std::int32_t GROUP_FINDER_CONFIRM_TITLE = 301;
    static constexpr std::int32_t GROUP_FINDER_CONFIRM_MESSAGE_PLAYER_COUNT = 302;
    static constexpr std::int32_t GROUP_FINDER_CONFIRM_MESSAGE_REMAINED_TIME = 303;
    static constexpr std::int32_t GROUP_FINDER_CONFIRM_MESSAGE_NOTICE = 304;
    static constexpr std::int32_t GROUP_FINDER_CONFIRM_MESSAGE_WAITING = 305;
    static constexpr std::int32_t GROUP_FINDER_CONFIRM_BUTTON_CANCEL = 306;
    static constexpr std::int32_t GROUP_FINDER_CONFIRM_BUTTON_ENTRY = 307;
    static constexpr std::int32_t GROUP_FINDER_CONFIRM_MESSAGE_RANGE_PLAYER_COUNT = 308;
    static constexpr std::int32_t GROUP_FINDER_POPUP_TITLE_ENTRY_CANCEL = 401;
    static constexpr std::int32_t GROUP_FINDER_POPUP_MESSAGE_ENTRY_CANCEL = 402;
    static constexpr std::int32_t GROUP_FINDER_POPUP_TITLE_FIX_CANCEL = 403;
    static constexpr std::int32_t GROUP_FINDER_POPUP_MESSAGE_FIX_CANCEL_OWN = 404;
    static constexpr std::int32_t GROUP_FINDER_POPUP_MESSAGE_FIX_CANCEL_OTHER = 405;
    static constexpr std::int32_t GROUP_FINDER_POPUP_TITLE_ENTRY_APPLY = 406;
    static constexpr std::int32_t GROUP_FINDER_POPUP_MESSAGE_ENTRY_APPLY = 407;
    static constexpr std::int32_t GROUP_FINDER_POPUP_TITLE_EXPIRATION = 408;
    static constexpr std::int32_t GROUP_FINDER_POPUP_MESSAGE_EXPIRATION = 409;
    static constexpr std::int32_t GROUP_FINDER_POPUP_TITLE_CONTENT_EXIT = 410;
    static constexpr std::int32_t GROUP_FINDER_POPUP_MESSAGE_CONTENT_EXIT = 411;
    static constexpr std::int32_t GROUP_FINDER_POPUP_TITLE_ENTRY_LOCKED = 412;
    static constexpr std::int32_t GROUP_FINDER_POPUP_MESSAGE_ENTRY_LOCKED = 413;
    static constexpr std::int32_t GROUP_FINDER_POPUP_MESSAGE_MENU_LOCKED = 415;
    static constexpr std::int32_t GROUP_FINDER_POPUP_MESSAGE_NO_EXIT_ITEM = 416;
    static constexpr std::int32_t GROUP_FINDER_POPUP_TITLE_BATTLE_OUT_OF_INTERVAL = 417;
    static constexpr std::int32_t GROUP_FINDER_POPUP_MESSAGE_BATTLE_OUT_OF_INTERVAL = 418;
    static constexpr std::int32_t GROUP_FINDER_POPUP_MESSAGE_BATTLE_SUNDAY = 419;
    static constexpr std::int32_t GROUP_FINDER_POPUP_MESSAGE_BATTLE_SATURDAY = 425;
    static constexpr std::int32_t GROUP_FINDER_POPUP_MESSAGE_BATTLE_INTERVAL = 426;
    static constexpr std::int32_t GROUP_FINDER_ALERT_TITLE_ENTRY_FAILURE = 503;
    static constexpr std::int32_t GROUP_FINDER_ALERT_MESSAGE_OUT_OF_LEVEL = 504;
    static constexpr std::int32_t GROUP_FINDER_ALERT_MESSAGE_NOT_CLEAR_QUEST = 505;
    static constexpr std::int32_t GROUP_FINDER_ALERT_MESSAGE_NOT_RECEIVED_QUEST = 506;
    static constexpr std::int32_t GROUP_FINDER_ALERT_MESSAGE_NOT_HAVE_ITEM = 507;
    static constexpr std::int32_t GROUP_FINDER_ALERT_MESSAGE_FORBIT_MENU_MAP = 508;
    static constexpr std::int32_t GROUP_FINDER_ALERT_MESSAGE_EXIT_FAILURE = 509;
    static constexpr std::int32_t GROUP_FINDER_ALERT_MESSAGE_ENTRY_FAILURE = 510;
    static constexpr std::int32_t GROUP_FINDER_SORT_NEW_REGISTER = 601;
    static constexpr std::int32_t GROUP_FINDER_SORT_OLD_REGISTER = 602;
    static constexpr std::int32_t GROUP_FINDER_MENU_ROOT_ROULETTE = 701;
    static constexpr std::int32_t GROUP_FINDER_LIST_TITLE_ROULETTE = 702;
    static constexpr std::int32_t GROUP_FINDER_LIST_MESSAGE_NO_ROULETTE = 703;
    static constexpr std::int32_t GROUP_FINDER_LIST_TAB_DESCRIPTION = 704;
    static constexpr std::int32_t GROUP_FINDER_LIST_TAB_REWARD = 705;
    static constexpr std::int32_t GROUP_FINDER_LIST_TAB_RECEIVED = 706;
    static constexpr std::int32_t GROUP_FINDER_INFO_MESSAGE_MATCHING_LIMIT = 707;
    static constexpr std::int32_t GROUP_FINDER_CONFIRM_TITLE_MATCHING_LIMIT = 709;
    static constexpr std::int32_t GROUP_FINDER_CONFIRM_MESSAGE_MATCHING_LIMIT = 710;
    static constexpr std::int32_t GROUP_FINDER_POPUP_TITLE_REWARD = 711;
    static constexpr std::int32_t GROUP_FINDER_POPUP_TITLE_PARTY_ENTRY = 801;
    static constexpr std::int32_t GROUP_FINDER_POPUP_MESSAGE_PARTY_ENTRY = 802;
    static constexpr std::int32_t GROUP_FINDER_POPUP_MESSAGE_FIX_CANCEL_OTHER_NO_RETRY = 803;
    static constexpr std::int32_t GROUP_FINDER_ALERT_MESSAGE_OUT_OF_PARTY_MEMBER_COUNT = 804;
    static constexpr std::int32_t GROUP_FINDER_ALERT_MESSAGE_PARTY_ENTRY_FAILURE = 805;
    static constexpr std::int32_t GROUP_FINDER_ALERT_MESSAGE_PARTY_ENTRY_OUT_OF_LEVEL = 806;
    static constexpr std::int32_t GROUP_FINDER_ALERT_MESSAGE_PARTY_ENTRY_EXPIRATION = 811;
};

} // namespace game
