#pragma once

#include <cstdint>

namespace game {

// The pivot of a panel element or part: the point that is placed at its position.
struct UIAnchor {
    enum class POSX : std::int32_t { LEFT = 0, CENTER = 1, RIGHT = 2 };
    enum class POSY : std::int32_t { TOP = 0, CENTER = 1, BOTTOM = 2 };
};

} // namespace game
