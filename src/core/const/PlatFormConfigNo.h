#pragma once

#include <cstdint>

namespace game {

// Row IDs of the configuration that the title scene downloads. If the client's version is under store review, it uses
// the "review" rows.
struct PlatFormConfigNo {
    static constexpr std::int32_t LATEST_APP_VERSION = 1;
    // The app version that is under store review
    static constexpr std::int32_t REVIEW_APP_VERSION = 2;
    static constexpr std::int32_t OFFICIAL_SITE_URL = 3;
    static constexpr std::int32_t STORE_URL = 4;
    // Game servers in maintenance; a missing row counts as true
    static constexpr std::int32_t IS_GAME_MAINTENANCE = 5;
    // Web services in maintenance; a missing row counts as true
    static constexpr std::int32_t IS_WEB_MAINTENANCE = 6;
    static constexpr std::int32_t INFORMATION_URL = 7;
    static constexpr std::int32_t TERMS_URL = 8;
    static constexpr std::int32_t HELP_URL = 9;
    static constexpr std::int32_t PRIVACY_POLICY_URL = 10;
    static constexpr std::int32_t CONTACT_URL = 11;
    static constexpr std::int32_t AUTH_QUESTION_URL = 12;
    static constexpr std::int32_t WEB_SHOP_URL = 13;
    // The client's protocol version; 143 (MasterNetworkVersion) when missing
    static constexpr std::int32_t LATEST_NETWORK_VERSION = 14;
    // Protocol version of the review build; 143 when missing
    static constexpr std::int32_t REVIEW_NETWORK_VERSION = 15;
    static constexpr std::int32_t QUESTION_URL = 16;
    static constexpr std::int32_t SPECIFIED_COMMERCIAL_TRANSACTIONS_URL = 17;
    // Version of the terms the player must agree to; 1 when missing
    static constexpr std::int32_t TERMS_VERSION = 18;
    static constexpr std::int32_t WEBVIEW_URL = 19;
    // Transport of the game-server connection, 0 (or missing) UDP, any other value TCP
    static constexpr std::int32_t NETWORK_PROTOCOL = 20;
    static constexpr std::int32_t RANKING_SERVER_URL = 21;
    static constexpr std::int32_t CLIENTLOG_SERVER_URL = 22;
    static constexpr std::int32_t WEB_SHOP_LANGUAGE = 23;
    // Language sent to the game server at login
    static constexpr std::int32_t GAME_SERVER_LANGUAGE = 24;
    // The client's language (a Language value)
    static constexpr std::int32_t GAME_LANGUAGE = 25;
    // Non-zero turns the connection's CRC check on; off when missing
    static constexpr std::int32_t NETWORK_CRC_CHECK = 26;
    // Maximum transfer unit of the connection in bytes, clamped to 576 to 1200
    static constexpr std::int32_t NETWORK_MAXIMUM_TRANSFER_UNIT = 27;
    static constexpr std::int32_t RECOMMEND_GAME_URL = 28;
    // Resource version sent at login; 0 when missing
    static constexpr std::int32_t RESOURCE_VERSION = 29;
    // Non-zero turns connection encryption on; off when missing
    static constexpr std::int32_t NETWORK_ENCRYPT = 30;
    // The game servers' public key in hexadecimal, which authenticates them before encryption starts
    static constexpr std::int32_t NETWORK_SERVER_KEY = 31;
    // Up to ten game-server hosts, read in order until the first missing or empty row
    static constexpr std::int32_t GAME_SERVER_HOST_START = 101;
    static constexpr std::int32_t GAME_SERVER_HOST_END = 110;
    static constexpr std::int32_t GAME_SERVER_HOST_MAX = 10;
    // Replaces the hosts above while the client's version is under store review
    static constexpr std::int32_t REVIEW_GAME_SERVER_HOST_START = 151;
    static constexpr std::int32_t REVIEW_GAME_SERVER_HOST_END = 151;
    static constexpr std::int32_t REVIEW_GAME_SERVER_HOST_MAX = 1;
    static constexpr std::int32_t LATEST_ASSET_SERVER_URL = 201;
    static constexpr std::int32_t REVIEW_ASSET_SERVER_URL = 211;
    static constexpr std::int32_t STORE_REVIEW_URL = 1001;
    static constexpr std::int32_t STORE_REVIEW_REWARD_ID = 1002;
    // Version of the store review campaign. When it changes, players can review the game and receive the reward again.
    static constexpr std::int32_t STORE_REVIEW_VERSION = 1003;
};

} // namespace game
