/*
 * Message numbers of the VR menu; each name contains its own value.
 */
#pragma once

#include <cstdint>

namespace game {

enum VRMenuMsgNo : std::int32_t {
    VR_MSG_2_CHANGE = 2,
    VR_MSG_4_OFF = 4,
    VR_MSG_5_2D = 5,
    VR_MSG_6_3D = 6,
    VR_MSG_7_ANAGLYPH = 7,
    VR_MSG_8_DISC = 8,
};

} // namespace game
