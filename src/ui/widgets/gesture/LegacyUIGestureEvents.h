#pragma once

#include "engine/math/Vector.h"

#include <cstdint>

namespace game {

// Data of the events that gesture recognizers send. Positions and distances are in screen pixels.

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
    engine::Vector2 velocity; // pixels per second
};

struct LegacyUIDragEvent {
    engine::Vector2 delta; // movement in this frame
    engine::Vector2 pressPostion;
    engine::Vector2 position;
};

struct LegacyUIDragEndEvent {
    engine::Vector2 pressPostion;
    engine::Vector2 position;
};

// The change caused by a two-finger gesture or the mouse wheel in one frame.
struct LegacyUIManipulationDelta {
    float distance = 0; // above 0 if the fingers move apart or the wheel is turned away from the player
    engine::Vector2 translation;
    float rotation = 0; // in degrees
    float scale = 0;    // unused by recognizers; free for use by the owner
};

// An event of a two-finger gesture. It is only valid during the callback, because the recognizer reuses it.
struct LegacyUIManipulatorEvent {
    LegacyUIManipulationDelta delta;
};

} // namespace game
