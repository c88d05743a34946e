#pragma once

#include <cstdint>

namespace game {

struct RaidRewardMenuMsgNo {
    static constexpr std::int32_t RAID_REWARD_MENU_MSG_RAID_BATTLE = 1;
    static constexpr std::int32_t RAID_REWARD_MENU_MSG_JOIN_COUNT = 2;
    static constexpr std::int32_t RAID_REWARD_MENU_MSG_KILL_TIME = 3;
    static constexpr std::int32_t RAID_REWARD_MENU_MSG_WIN_BATTLE = 5;
    static constexpr std::int32_t RAID_REWARD_MENU_MSG_WIN_BATTLE_RECEIVED = 6;
    static constexpr std::int32_t RAID_REWARD_MENU_MSG_LOSE_BATTLE = 7;
    static constexpr std::int32_t RAID_REWARD_MENU_MSG_DISPLAY_REWARD = 8;
    static constexpr std::int32_t RAID_REWARD_MENU_MSG_EMPTY_RAID_BATTLE = 9;
    static constexpr std::int32_t RAID_REWARD_MENU_MSG_BATTLE_REWARD = 101;
    static constexpr std::int32_t RAID_REWARD_MENU_MSG_RECEIVED_FROM_PRESENT_BOX = 102;
    static constexpr std::int32_t RAID_REWARD_MENU_MSG_RECEIVE_REWARD = 104;
    static constexpr std::int32_t RAID_REWARD_MENU_MSG_EMPTY_RAID_REWARD = 105;
    static constexpr std::int32_t RAID_REWARD_MENU_MSG_JOIN_REWARD = 151;
    static constexpr std::int32_t RAID_REWARD_MENU_MSG_RANDOM_REWARD = 152;
    static constexpr std::int32_t RAID_REWARD_MENU_MSG_TOTAL_DAMAGE_TOP_REWARD = 153;
    static constexpr std::int32_t RAID_REWARD_MENU_MSG_OVER_TOTAL_DAMAGE_REWARD = 154;
    static constexpr std::int32_t RAID_REWARD_MENU_MSG_LAST_ATTACK_REWARD = 155;
    static constexpr std::int32_t RAID_REWARD_MENU_MSG_REWARD_CONFIRM_TITLE = 201;
    static constexpr std::int32_t RAID_REWARD_MENU_MSG_REWARD_CONFIRM_MESSAGE = 202;
    static constexpr std::int32_t RAID_REWARD_MENU_MSG_REWARD_FAILURE_TITLE = 204;
    static constexpr std::int32_t RAID_REWARD_MENU_MSG_REWARD_FAILURE_BAG_IS_FULL_MESSAGE = 205;
    static constexpr std::int32_t RAID_REWARD_MENU_MSG_REWARD_FAILURE_MESSAGE = 206;
    static constexpr std::int32_t RAID_REWARD_MENU_MSG_FILTER = 301;
    static constexpr std::int32_t RAID_REWARD_MENU_MSG_FILTER_RECEIVED = 302;
    static constexpr std::int32_t RAID_REWARD_MENU_MSG_FILTER_NOT_RECEIVED = 303;
    static constexpr std::int32_t RAID_REWARD_MENU_MSG_FILTER_FAILURE = 304;
};

} // namespace game
