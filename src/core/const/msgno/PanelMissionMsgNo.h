#pragma once

#include <cstdint>

namespace game {

struct PanelMissionMsgNo {
    static constexpr std::int32_t PANELMISSION_NO_DATA = 1;
    static constexpr std::int32_t PANELMISSION_NO_MISSION = 2;
    static constexpr std::int32_t PANELMISSION_NO_REWARD = 3;
    static constexpr std::int32_t PANELMISSION_ALREADY_RECEIVE_REWARD = 4;
    static constexpr std::int32_t PANELMISSION_FAIL_RECEIVE = 5;
    static constexpr std::int32_t PANELMISSION_SUCCESS_RECEIVE = 6;
    static constexpr std::int32_t PANELMISSION_COMPLETE_REWARD_DESCRIPTION = 7;
    static constexpr std::int32_t PANELMISSION_COMPLETE_REWARD_EXPLANATION = 8;
    static constexpr std::int32_t PANELMISSION_PERIOD = 9;
    static constexpr std::int32_t PANELMISSION_COMPLETE_REWARD = 10;
    static constexpr std::int32_t PANELMISSION_ACHIEVE_CONDITION = 11;
    static constexpr std::int32_t PANELMISSION_ACHIEVE_REWARD = 12;
    static constexpr std::int32_t PANELMISSION_REWARD_CONFIRM = 13;
    static constexpr std::int32_t PANELMISSION_BACK = 14;
    static constexpr std::int32_t PANELMISSION_RECEIVE = 15;
    static constexpr std::int32_t PANELMISSION_PROGRESS = 16;
    static constexpr std::int32_t PANELMISSION_BAG_IS_FULL = 17;
    static constexpr std::int32_t PANELMISSION_OUT_OF_PERIOD = 18;
    static constexpr std::int32_t PANELMISSION_TITLE_AND_ACHIEVE_CONDITION_TAP = 19;
    static constexpr std::int32_t PANELMISSION_TITLE_AND_ACHIEVE_CONDITION_SELECT = 20;
    static constexpr std::int32_t PANELMISSION_DETAIL = 21;
    static constexpr std::int32_t PANELMISSION_LIST_TITLE = 22;
    static constexpr std::int32_t PANELMISSION_LIST_EMPTY = 23;
    static constexpr std::int32_t PANELMISSION_MISSION_NAME = 24;
    static constexpr std::int32_t PANELMISSION_COMPLETE_REWARD_MISSION_EXPLANATION = 25;
};

} // namespace game
