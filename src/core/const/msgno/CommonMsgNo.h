#pragma once

#include <cstdint>

namespace game {

struct CommonMsgNo {
    static constexpr std::int32_t COMMON_MSG_KEYBOARD_RETURN = 1;
    static constexpr std::int32_t COMMON_MSG_KEYBOARD_SEND = 2;
    static constexpr std::int32_t COMMON_MSG_KEYBOARD_CONVERSION = 3;
    static constexpr std::int32_t COMMON_MSG_INPUT_NUMBER_OVER = 31;
    static constexpr std::int32_t COMMON_MSG_INPUT_NUMBER_DELETE = 32;
    static constexpr std::int32_t COMMON_MSG_INPUT_NUMBER_DECISION = 33;
    static constexpr std::int32_t COMMON_MSG_INPUT_NUMBER_MAX = 34;
    static constexpr std::int32_t COMMON_MSG_INPUT_NUMBER_AUTO = 35;
    static constexpr std::int32_t COMMON_MSG_DOWNLOADING = 52;
    static constexpr std::int32_t COMMON_MSG_NEXT_TIPS = 53;
    static constexpr std::int32_t COMMON_MSG_CHECKING_DATA = 54;
    static constexpr std::int32_t COMMON_MSG_ALERT_OK = 101;
    static constexpr std::int32_t COMMON_MSG_ALERT_YES = 102;
    static constexpr std::int32_t COMMON_MSG_ALERT_NO = 103;
    static constexpr std::int32_t COMMON_MSG_ALERT_ENTER = 104;
    static constexpr std::int32_t COMMON_MSG_ALERT_CANCEL = 105;
    static constexpr std::int32_t COMMON_MSG_CLOSE = 106;
    static constexpr std::int32_t COMMON_MSG_ALERT_APPLICATION_EXIT = 107;
    static constexpr std::int32_t COMMON_MSG_SIZE_BY_KB = 108;
    static constexpr std::int32_t COMMON_MSG_SIZE_BY_MB = 109;
    static constexpr std::int32_t COMMON_MSG_SIZE_BY_GB = 110;
    static constexpr std::int32_t COMMON_MSG_MENU_CONFIRM = 111;
    static constexpr std::int32_t COMMON_MSG_MENU_BACK = 112;
    static constexpr std::int32_t COMMON_MSG_MENU_SUB_MENU = 113;
    static constexpr std::int32_t COMMON_MSG_MENU_INPUT_TEXT_EDIT = 114;
    static constexpr std::int32_t COMMON_MSG_ALERT_NG_WORD = 151;
    static constexpr std::int32_t COMMON_MSG_ALERT_RESOURCE_UPDATED = 152;
    static constexpr std::int32_t COMMON_MSG_ALERT_ASSET_DOWNLOAD_TITLE = 153;
    static constexpr std::int32_t COMMON_MSG_ALERT_ASSET_DOWNLOAD_CONTENT_MOBILE = 154;
    static constexpr std::int32_t COMMON_MSG_ALERT_OPENED_IN_BROWSER = 155;
    static constexpr std::int32_t TITLE_MSG_INFORMATION = 1001;
    static constexpr std::int32_t TITLE_MSG_APPLICATION_VERSION = 1002;
    static constexpr std::int32_t TITLE_MSG_COPY_RIGHT = 1003;
    static constexpr std::int32_t TITLE_MSG_CACHE_CLEAR = 1004;
    static constexpr std::int32_t TITLE_MSG_CONTACT_US = 1005;
    static constexpr std::int32_t TITLE_MSG_PRIVACY_POLICY = 1007;
    static constexpr std::int32_t TITLE_MSG_MIGRATION = 1008;
    static constexpr std::int32_t TITLE_MSG_TERMS = 1009;
    static constexpr std::int32_t TITLE_MSG_DISAGREE_TERMS = 1010;
    static constexpr std::int32_t TITLE_MSG_AGREE_TERMS = 1011;
    static constexpr std::int32_t TITLE_MSG_TERMS_OF_AGREE_CONFRIM_TITLE = 1012;
    static constexpr std::int32_t TITLE_MSG_TERMS_OF_AGREE_CONFRIM_CONTENT = 1013;
    static constexpr std::int32_t TITLE_MSG_ALERT_MAINTENANCE = 1014;
    static constexpr std::int32_t TITLE_MSG_ALERT_COMMUNI_ERROR = 1016;
    static constexpr std::int32_t TITLE_MSG_ALERT_CACHE_CLEAR_CONTENT = 1017;
    static constexpr std::int32_t TITLE_MSG_TERMS_OF_AGREE_CONFRIM_CONTENT_2 = 1020;
    static constexpr std::int32_t TITLE_MSG_ALERT_APPLICATION_EXIT_CONTENT = 1022;
    static constexpr std::int32_t TITLE_MSG_TERMS_OF_DISAGREE_CONFRIM_CONTENT = 1023;
    static constexpr std::int32_t TITLE_MSG_ALERT_BAN = 1024;
    static constexpr std::int32_t TITLE_MSG_ASSET_DOWNLOAD_ALL = 1025;
    static constexpr std::int32_t TITLE_MSG_ALERT_ASSET_DOWNLOAD_ALL_CONTENT_MOBILE = 1026;
    static constexpr std::int32_t TITLE_MSG_ALERT_CANCEL_ASSET_DOWNLOAD_ALL_CONTENT = 1027;
    static constexpr std::int32_t TITLE_MSG_ALERT_ASSET_DOWNLOAD_ALL_CONTENT_DOWNLOAD_SIZE = 1028;
    static constexpr std::int32_t TITLE_MSG_ALERT_RECOMMEND_GAME_CONTENT = 1029;
    static constexpr std::int32_t TITLE_MSG_ALERT_FAILED_ASSET_DOWNLOAD_ALL_TITLE = 1030;
    static constexpr std::int32_t TITLE_MSG_ALERT_FAILED_ASSET_DOWNLOAD_ALL_CONTENT = 1031;
    static constexpr std::int32_t TITLE_MSG_ALERT_VERSION_UP_VIA_GOOGLE_PLAY_STORE = 1035;
    static constexpr std::int32_t TITLE_MSG_ACCOUNT_DELETION_REQUEST = 1036;
    static constexpr std::int32_t TITLE_MSG_ALERT_ACCOUNT_DELETION_REQUEST_CONTENT = 1037;
    static constexpr std::int32_t TORVANE_ACCOUNT_MSG_REGISTER = 2001;
    static constexpr std::int32_t TORVANE_ACCOUNT_MSG_LOGIN = 2002;
    static constexpr std::int32_t TORVANE_ACCOUNT_MSG_CHANGE_MAIL_ADDRESS = 2003;
    static constexpr std::int32_t TORVANE_ACCOUNT_MSG_RESET_PASSWORD = 2004;
    static constexpr std::int32_t TORVANE_ACCOUNT_MSG_FAQ = 2005;
    static constexpr std::int32_t TORVANE_ACCOUNT_MSG_REGISTER_WAIT_BROWSER_ALERT_CONTENT = 2011;
    static constexpr std::int32_t TORVANE_ACCOUNT_MSG_LOGIN_WAIT_BROWSER_ALERT_CONTENT = 2012;
    static constexpr std::int32_t TORVANE_ACCOUNT_MSG_CHANGE_MAIL_ADDRESS_WAIT_BROWSER_ALERT_CONTENT = 2013;
    static constexpr std::int32_t TORVANE_ACCOUNT_MSG_RESET_PASSWORD_WAIT_BROWSER_ALERT_CONTENT = 2014;
    static constexpr std::int32_t TORVANE_ACCOUNT_MSG_AUTH_FAILED_ALERT_CONTENT = 2015;
    static constexpr std::int32_t TORVANE_ACCOUNT_MSG_AUTH_MIGRATION_FAILED_ALERT_CONTENT = 2016;
    static constexpr std::int32_t TORVANE_ACCOUNT_MSG_LOGGED_ACCOUNT_ALERT_CONTENT = 2017;
    static constexpr std::int32_t TORVANE_ACCOUNT_MSG_OVERWRITE_ACCOUNT_ALERT_CONTENT = 2018;
    static constexpr std::int32_t TORVANE_ACCOUNT_MSG_REGISTER_FAILED_ALERT_CONTENT = 2019;
    static constexpr std::int32_t TORVANE_ACCOUNT_MSG_LOGIN_FAILED_ALERT_CONTENT = 2020;
    static constexpr std::int32_t TORVANE_ACCOUNT_MSG_CHANGE_MAIL_ADDRESS_FAILED_ALERT_CONTENT = 2021;
    static constexpr std::int32_t TORVANE_ACCOUNT_MSG_RESET_PASSWORD_FAILED_ALERT_CONTENT = 2022;
    static constexpr std::int32_t COMMON_MSG_ALERT_RECONNECT_CONTENT = 9999;
    static constexpr std::int32_t COMMON_MSG_ALERT_ERROR_UNKNOWN_CONTENT = 10000;
    static constexpr std::int32_t COMMON_MSG_ALERT_ERROR_NETWORK_ERROR_CONTENT = 10001;
    static constexpr std::int32_t COMMON_MSG_ALERT_ERROR_NETWORK_EXCEPTION_CONTENT = 10002;
    static constexpr std::int32_t COMMON_MSG_ALERT_ERROR_NETWORK_SEND_ERROR_CONTENT = 10003;
    static constexpr std::int32_t COMMON_MSG_ALERT_ERROR_NETWORK_EXCEPTION_ON_CONNECT_CONTENT = 10004;
    static constexpr std::int32_t COMMON_MSG_ALERT_ERROR_NETWORK_SECURITY_EXCEPTION_ON_CONNECT_CONTENT = 10005;
    static constexpr std::int32_t COMMON_MSG_ALERT_ERROR_NETWORK_EXCEPTION_ON_RECEIVE_CONTENT = 10006;
    static constexpr std::int32_t COMMON_MSG_ALERT_ERROR_NETWORK_TIMEOUT_DISCONNECT_CONTENT = 10007;
    static constexpr std::int32_t COMMON_MSG_ALERT_ERROR_NETWORK_DISCONNECT_BY_SERVER_CONTENT = 10008;
    static constexpr std::int32_t COMMON_MSG_ALERT_ERROR_NETWORK_DISCONNECT_BY_SERVER_USER_LIMIT_CONTENT = 10009;
    static constexpr std::int32_t COMMON_MSG_ALERT_ERROR_NETWORK_DISCONNECT_BY_SERVER_LOGIC_CONTENT = 10010;
};

} // namespace game
