#pragma once

#include <cstdint>

namespace game {

struct PartyMenuMsgNo {
    static constexpr std::int32_t PARTY_MENU_MSG_COMMUNITY_TITLE = 2;
    static constexpr std::int32_t PARTY_MENU_MSG_MEMBER_LIST_TITLE = 3;
    static constexpr std::int32_t PARTY_MENU_MSG_MEMBER_LIST_EMPTY = 4;
    static constexpr std::int32_t PARTY_MENU_MSG_MEMBER_LEAVE = 5;
    static constexpr std::int32_t PARTY_MENU_MSG_MEMBER_REMOVE = 6;
    static constexpr std::int32_t PARTY_MENU_MSG_MEMBER_USER_ID = 7;
    static constexpr std::int32_t PARTY_MENU_MSG_MEMBER_USER_EXPLANATION = 8;
    static constexpr std::int32_t PARTY_MENU_MSG_LEAVE_CONFIRM_TITLE = 9;
    static constexpr std::int32_t PARTY_MENU_MSG_LEAVE_BUSY_ALERT_TITLE = 17;
    static constexpr std::int32_t PARTY_MENU_MSG_REMOVE_CONFIRM_TITLE = 19;
    static constexpr std::int32_t PARTY_MENU_MSG_REMOVE_SUCCESS_ALERT_TITLE = 21;
    static constexpr std::int32_t PARTY_MENU_MSG_REMOVE_FAILED_ALERT_CONTENT = 24;
    static constexpr std::int32_t PARTY_MENU_MSG_COMMUNITY_TITLE_CHANGE_LEADER = 29;
    static constexpr std::int32_t PARTY_MENU_MSG_COMMUNITY_TITLE_PARTY_RECRUIT_INFO = 30;
    static constexpr std::int32_t PARTY_MENU_MSG_COMMUNITY_TITLE_PARTY_RECRUIT_LIST = 31;
    static constexpr std::int32_t PARTY_INVITE_MENU_MSG_SUCCESS_ALERT_TITLE = 1001;
    static constexpr std::int32_t PARTY_INVITE_MENU_MSG_SUCCESS_ALERT_CONTENT = 1002;
    static constexpr std::int32_t PARTY_INVITE_MENU_MSG_FAILED_ALERT_TITLE = 1003;
    static constexpr std::int32_t PARTY_INVITE_MENU_MSG_FAILED_ALERT_CONTENT = 1004;
    static constexpr std::int32_t PARTY_INVITE_MENU_MSG_NOT_FOUND_PLAYER_ALERT_TITLE = 1005;
    static constexpr std::int32_t PARTY_INVITE_MENU_MSG_NOT_FOUND_PLAYER_ALERT_CONTENT = 1006;
    static constexpr std::int32_t PARTY_INVITE_MENU_MSG_FULL_MEMBER_ALERT_TITLE = 1007;
    static constexpr std::int32_t PARTY_INVITE_MENU_MSG_FULL_MEMBER_ALERT_CONTENT = 1008;
    static constexpr std::int32_t PARTY_INVITE_MENU_MSG_ALREADY_JOIN_PARTY_ALERT_TITLE = 1009;
    static constexpr std::int32_t PARTY_INVITE_MENU_MSG_ALREADY_JOIN_PARTY_ALERT_CONTENT = 1010;
    static constexpr std::int32_t PARTY_INVITE_MENU_MSG_BUSY_ALERT_TITLE = 1011;
    static constexpr std::int32_t PARTY_INVITE_MENU_MSG_BUSY_ALERT_CONTENT = 1012;
    static constexpr std::int32_t PARTY_INVITE_MENU_MSG_INVITE_ANOTHER_PLAYER_ALERT_TITLE = 1013;
    static constexpr std::int32_t PARTY_INVITE_MENU_MSG_INVITE_ANOTHER_PLAYER_ALERT_CONTENT = 1014;
    static constexpr std::int32_t PARTY_INVITE_MENU_MSG_CONFIRM_POPUP_TITLE = 1021;
    static constexpr std::int32_t PARTY_INVITE_MENU_MSG_CONFIRM_POPUP_MESSAGE = 1022;
    static constexpr std::int32_t PARTY_JOIN_MENU_MSG_CONFIRM_TITLE = 2001;
    static constexpr std::int32_t PARTY_JOIN_MENU_MSG_CONFIRM_CONTENT = 2002;
    static constexpr std::int32_t PARTY_JOIN_MENU_MSG_SUCCESS_ALERT_TITLE = 2003;
    static constexpr std::int32_t PARTY_JOIN_MENU_MSG_SUCCESS_ALERT_CONTENT = 2004;
    static constexpr std::int32_t PARTY_JOIN_MENU_MSG_FAILED_ALERT_TITLE = 2005;
    static constexpr std::int32_t PARTY_JOIN_MENU_MSG_FAILED_ALERT_CONTENT = 2006;
    static constexpr std::int32_t PARTY_JOIN_MENU_MSG_FULL_MEMBER_ALERT_TITLE = 2007;
    static constexpr std::int32_t PARTY_JOIN_MENU_MSG_FULL_MEMBER_ALERT_CONTENT = 2008;
    static constexpr std::int32_t PARTY_JOIN_MENU_MSG_ALREADY_JOIN_PARTY_ALERT_TITLE = 2009;
    static constexpr std::int32_t PARTY_JOIN_MENU_MSG_ALREADY_JOIN_PARTY_ALERT_CONTENT = 2010;
    static constexpr std::int32_t PARTY_JOIN_MENU_MSG_BUSY_ALERT_TITLE = 2011;
    static constexpr std::int32_t PARTY_JOIN_MENU_MSG_BUSY_ALERT_CONTENT = 2012;
    static constexpr std::int32_t PARTY_JOIN_MENU_MSG_CANCEL_ALERT_TITLE = 2013;
    static constexpr std::int32_t PARTY_JOIN_MENU_MSG_CANCEL_ALERT_CONTENT = 2014;
    static constexpr std::int32_t PARTY_MENU_MSG_MEMBER_LIST_EMPTY_CHANGE_LEADER = 2101;
    static constexpr std::int32_t PARTY_MENU_MSG_MEMBER_CHANGE = 2102;
    static constexpr std::int32_t PARTY_MENU_MSG_CHANGE_LEADER_CONFIRM_TITLE = 2103;
    static constexpr std::int32_t PARTY_MENU_MSG_CHANGE_LEADER_ALERT_TITLE_FAILURE = 2107;
    static constexpr std::int32_t PARTY_MENU_MSG_CHANGE_LEADER_ALERT_MESSAGE_FAILURE = 2108;
    static constexpr std::int32_t PARTY_MENU_MSG_PARTY_RECRUIT_INFO_WINDOW_TITLE = 2201;
    static constexpr std::int32_t PARTY_MENU_MSG_PARTY_RECRUIT_INFO_WINDOW_MESSAGE = 2202;
    static constexpr std::int32_t PARTY_MENU_MSG_PARTY_RECRUIT_INFO_MESSAGE_DEFAULT = 2203;
    static constexpr std::int32_t PARTY_MENU_MSG_PARTY_RECRUIT_INFO_RECRUIT_COUNT_TITLE = 2204;
    static constexpr std::int32_t PARTY_MENU_MSG_PARTY_RECRUIT_INFO_RECRUIT_COUNT_MESSAGE = 2205;
    static constexpr std::int32_t PARTY_MENU_MSG_PARTY_RECRUIT_INFO_REMAINED_TIME_MINUTES = 2206;
    static constexpr std::int32_t PARTY_MENU_MSG_PARTY_RECRUIT_INFO_EDIT_BUTTON = 2207;
    static constexpr std::int32_t PARTY_MENU_MSG_PARTY_RECRUIT_INFO_CHANGE_BUTTON = 2208;
    static constexpr std::int32_t PARTY_MENU_MSG_PARTY_RECRUIT_INFO_RECRUIT_START_BUTTON = 2209;
    static constexpr std::int32_t PARTY_MENU_MSG_PARTY_RECRUIT_INFO_RECRUIT_UPDATE_BUTTON = 2210;
    static constexpr std::int32_t PARTY_MENU_MSG_PARTY_RECRUIT_INFO_RECRUIT_END_BUTTON = 2211;
    static constexpr std::int32_t PARTY_MENU_MSG_PARTY_RECRUIT_INFO_ALERT_TITLE_OUT_OF_PARTY_MEMBER = 2217;
    static constexpr std::int32_t PARTY_MENU_MSG_PARTY_RECRUIT_START_ALERT_TITLE = 2218;
    static constexpr std::int32_t PARTY_MENU_MSG_PARTY_RECRUIT_CHANGE_ALERT_TITLE = 2221;
    static constexpr std::int32_t PARTY_MENU_MSG_PARTY_RECRUIT_END_ALERT_TITLE = 2224;
    static constexpr std::int32_t PARTY_MENU_MSG_PARTY_RECRUIT_END_ALERT_MESSAGE_RECRUIT_PERIOD_END = 2228;
    static constexpr std::int32_t PARTY_MENU_MSG_PARTY_RECRUIT_LIST_TITLE = 2301;
    static constexpr std::int32_t PARTY_MENU_MSG_PARTY_RECRUIT_LIST_EMPTY = 2302;
    static constexpr std::int32_t PARTY_MENU_MSG_PARTY_RECRUIT_LIST_PARTY_NAME = 2303;
    static constexpr std::int32_t PARTY_MENU_MSG_PARTY_RECRUIT_LIST_RECRUIT_COUNT = 2304;
    static constexpr std::int32_t PARTY_MENU_MSG_PARTY_RECRUIT_LIST_MEMBER_COUNT = 2305;
    static constexpr std::int32_t PARTY_MENU_MSG_PARTY_RECRUIT_LIST_REMAINED_TIME_MINUTES = 2306;
    static constexpr std::int32_t PARTY_MENU_MSG_PARTY_RECRUIT_LIST_JOIN_BUTTON = 2307;
    static constexpr std::int32_t PARTY_MENU_MSG_PARTY_RECRUIT_LIST_UPDATE_BUTTON = 2308;
    static constexpr std::int32_t PARTY_MENU_MSG_PARTY_RECRUIT_LIST_SORT_CATEGORY_NEW = 2309;
    static constexpr std::int32_t PARTY_MENU_MSG_PARTY_RECRUIT_LIST_SORT_CATEGORY_OLD = 2310;
    static constexpr std::int32_t PARTY_MENU_MSG_PARTY_RECRUIT_JOIN_CONFIRM_TITLE = 2311;
    static constexpr std::int32_t PARTY_MENU_MSG_PARTY_RECRUIT_JOIN_CONFIRM_TITLE_PARTY_CHANGE = 2313;
    static constexpr std::int32_t PARTY_MENU_MSG_PARTY_RECRUIT_JOIN_ALERT_MESSAGE_SUCCESS = 2315;
    static constexpr std::int32_t PARTY_MENU_MSG_PARTY_RECRUIT_JOIN_ALERT_TITLE_FAILURE = 2316;
    static constexpr std::int32_t PARTY_MENU_MSG_PARTY_RECRUIT_JOIN_ALERT_TITLE_OUT_OF_PARTY_MEMBER = 2318;
    static constexpr std::int32_t PARTY_MENU_MSG_PARTY_RECRUIT_JOIN_ALERT_TITLE_OUT_OF_RECRUIT_INTERVAL = 2320;
};

} // namespace game
