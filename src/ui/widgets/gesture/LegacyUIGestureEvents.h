#pragma once

#include "engine/math/Vector.h"

#include <cstdint>

namespace game {

// Events of gesture recognizers. Positions and distances are in screen pixels.

enum class LegacyUISwipeGestureDirection : std::int32_t { Left = 0, Right = 1, Up = 2, Down = 3 };

struct LegacyUITouchBeginEvent {
    engine::Vector2 position;
};

struct LegacyUITapEvent {
    engine::Vector2 position;
    std::int32_t tapCount = 0;
};

struct LegacyUISwipeEvent {
    LegacyUISwipeGestureDirection direction{};
    engine::Vector2 velocity; // per second
};

struct LegacyUIDragEvent {
    engine::Vector2 delta; // in this frame
    engine::Vector2 pressPostion;
    engine::Vector2 position;
};

struct LegacyUIDragEndEvent {
    engine::Vector2 pressPostion;
    engine::Vector2 position;
};

// One step of a two-finger gesture or of the mouse wheel.
struct LegacyUIManipulationDelta {
    float distance = 0; // greater than 0 when the fingers move apart or the wheel turns away
    engine::Vector2 translation;
    float rotation = 0; // in degrees
    float scale = 0;    // for the owner; not set by recognizers
};

// Valid only during the callback: the recognizer reuses it.
struct LegacyUIManipulatorEvent {
    LegacyUIManipulationDelta delta;
};

} // namespace game
