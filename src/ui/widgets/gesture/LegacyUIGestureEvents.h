#pragma once

#include "engine/math/Vector.h"

#include <cstdint>

namespace game {

// What gesture recognizers tell. Positions and distances are in pixels of the screen.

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
    engine::Vector2 velocity; // a second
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

// One step of two fingers or of the wheel.
struct LegacyUIManipulationDelta {
    float distance = 0; // greater than 0 when the fingers part or the wheel turns away
    engine::Vector2 translation;
    float rotation = 0; // in degrees
    float scale = 0;    // for the owner; no recognizer sets it
};

// Valid during the call: its recognizer uses it again for the next step.
struct LegacyUIManipulatorEvent {
    LegacyUIManipulationDelta delta;
};

} // namespace game
