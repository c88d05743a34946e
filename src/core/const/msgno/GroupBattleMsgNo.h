#pragma once

#include <cstdint>

namespace game {

struct GroupBattleMsgNo {
    static constexpr std::int32_t GROUP_BATTLE_RANKING = 201;
    static constexpr std::int32_t GROUP_BATTLE_RANKING_PLAYER_TEAM_POINT = 202;
    static constexpr std::int32_t GROUP_BATTLE_RANKING_ENEMY_TEAM_POINT = 203;
    static constexpr std::int32_t GROUP_BATTLE_RANKING_POINT = 204;
    static constexpr std::int32_t GROUP_BATTLE_RANKING_SORT_PLAYER_TEAM = 205;
    static constexpr std::int32_t GROUP_BATTLE_RANKING_SORT_ENEMY_TEAM = 206;
    static constexpr std::int32_t GROUP_BATTLE_RANKING_AGGREGATION = 207;
    static constexpr std::int32_t GROUP_BATTLE_REWARD = 301;
    static constexpr std::int32_t GROUP_BATTLE_REWARD_ERROR = 302;
    static constexpr std::int32_t GROUP_BATTLE_REWARD_SUCCESS = 303;
    static constexpr std::int32_t GROUP_BATTLE_REWARD_TO_PRESENTBOX = 304;
};

} // namespace game
