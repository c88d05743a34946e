/*
 * Names the two message numbers for confirming and failing to open a room.
 */
#pragma once

#include <cstdint>

namespace game {

struct HousingNpcuiMsgNo {
    static constexpr std::int32_t HOUSING_NPCUI_MSG_ROOM_OPEN_CONFIRM = 2801;
    static constexpr std::int32_t HOUSING_NPCUI_MSG_ROOM_OPEN_FAILED = 2802;
};

} // namespace game
