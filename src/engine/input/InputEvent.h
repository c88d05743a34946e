#pragma once

#include "engine/app/Time.h"
#include "engine/input/Input.h"

#include <cstdint>
#include <string>
#include <variant>

namespace engine {

struct KeyEvent {
    KeyCode key;
    bool held;
    bool isRepeated = false; // by the system, for a key that was already held
};
struct MouseButtonEvent {
    std::int32_t button;
    bool held;
};
struct MouseMoveEvent {
    Vector2 position;
};
struct ScrollEvent {
    Vector2 delta;
};
struct TouchEvent {
    std::int32_t id;
    TouchPhase phase; // never Stationary
    Vector2 position;
    TouchSurface surface = TouchSurface::Screen;
};
struct TextEvent {
    std::string text;
};
struct JoystickEvent {
    std::int32_t joystick; // from 1 to 4
    std::string name;      // empty if disconnected
};
struct AxisEvent {
    std::int32_t joystick; // from 1 to 4
    std::int32_t axis;     // from 0 to 13
    float value;
};
struct AttitudeEvent {
    Quaternion attitude;
};

// An input event from the window system or a test driver.
struct InputEvent {
    std::variant<KeyEvent, MouseButtonEvent, MouseMoveEvent, ScrollEvent, TouchEvent, TextEvent, JoystickEvent,
                 AxisEvent, AttitudeEvent>
        what;
    double time = Time::GetRealSinceStart();
};

} // namespace engine
