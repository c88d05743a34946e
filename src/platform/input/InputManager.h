#pragma once

#include "engine/input/Input.h"

#include <cstdint>
#include <memory>

namespace game {

class PadData;

// The source of the logical gamepad's buttons.
enum class InputMode { KeyBoard = 0, Joystick = 1, ICade = 2, Max = 3 };

enum class MouseButton { Left = 0, Right = 1, Middle = 2, XButton1 = 3, XButton2 = 4 };

// The state of one touch in the current frame.
class TouchData {
public:
    explicit TouchData(const engine::Touch& touch) : _touch(touch) {}

    engine::Vector2 GetPosition() const { return _touch.position; }
    engine::Vector2 GetDeltaPosition() const { return _touch.delta; }
    engine::TouchPhase GetPhase() const { return _touch.phase; }

private:
    engine::Touch _touch;
};

// Reads all input once a frame before anything else runs: gamepad, keyboard, touches, mouse and gyroscope.
class InputManager {
public:
    static void Initialize();
    static void Terminate();
    static void Update();

    static PadData& GetPad(std::int32_t index); // only index 0 exists
    static void SetMode(std::int32_t index, InputMode mode);
    static const void* GetDeviceMotion(std::int32_t /*index*/) { return nullptr; } // gamepads have no motion sensor

    static bool GetKeyDown(engine::KeyCode key) { return engine::Input::IsKeyDown(key); }
    static bool GetKeyHold(engine::KeyCode key) { return engine::Input::IsKeyHeld(key); }
    static bool GetKeyUp(engine::KeyCode key) { return engine::Input::IsKeyUp(key); }
    static bool IsKeyboardEnabled() { return true; }

    static TouchData GetTouch(std::int32_t index);
    static std::int32_t GetTouchCount();
    static TouchData GetSecondaryTouch(std::int32_t index);
    static std::int32_t GetSecondaryTouchCount();

    static bool GetMouseButtonDown(MouseButton button);
    static bool GetMouseButtonHold(MouseButton button);
    static bool GetMouseButtonUp(MouseButton button);
    static engine::Vector3 GetMousePosition(); // in pixels, with z 0
    static engine::Vector2 GetMouseScrollDelta() { return engine::Input::GetScrollDelta(); }

    static void SetGyroEnabled(bool enabled) { engine::Input::SetGyroscopeEnabled(enabled); }
    static bool GetGyroEnabled() { return engine::Input::IsGyroscopeEnabled(); }
    static engine::Quaternion GetGyroAttitude() { return engine::Input::GetGyroscopeAttitude(); }

private:
    class InputData;
    struct State;
    static std::unique_ptr<State> _state;
};

} // namespace game
