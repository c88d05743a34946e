#pragma once

#include "engine/input/KeyCode.h"
#include "engine/math/Matrix.h"
#include "engine/math/Vector.h"

#include <cstddef>
#include <cstdint>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

namespace engine {

struct InputEvent;

enum class TouchPhase { Began = 0, Moved = 1, Stationary = 2, Ended = 3, Cancelled = 4 };

struct Touch {
    std::int32_t id = 0; // constant from Began to Ended; then reused
    Vector2 position;    // pixels from the lower left
    Vector2 delta;       // since the last frame
    TouchPhase phase = TouchPhase::Began;
    double time = 0; // when the touch began or ended; otherwise Input::GetTime()
};

enum class TouchSurface {
    Screen,
    Secondary, // a touchpad
};

// Input from touches, mouse, keyboard, gamepads and sensors. All values are constant within a frame, and no change is
// lost: if a press and its release arrive together, they are reported in two successive frames.
class Input {
public:
    // The real time, in seconds since the start, up to which this frame has processed input. Gestures use it together
    // with the times of presses and releases, so that they don't depend on the frame rate.
    static double GetTime();

    // Touches on the surface, including those that ended since the last frame.
    static std::int32_t GetTouchCount(TouchSurface surface = TouchSurface::Screen);
    static const Touch& GetTouch(std::int32_t index, TouchSurface surface = TouchSurface::Screen);

    // Buttons: 0 left, 1 right, 2 middle, 3 and 4 side buttons.
    static bool IsMouseDown(std::int32_t button); // pressed in this frame
    static bool IsMouseHeld(std::int32_t button);
    static bool IsMouseUp(std::int32_t button);      // released in this frame
    static double GetMouseTime(std::int32_t button); // time of the press or release in this frame; otherwise GetTime()
    static Vector2 GetMousePosition();               // pixels from the lower left
    static Vector2 GetScrollDelta();                 // positive y: the wheel turns away from the user

    // Of the queued taps at this position, keeps only the last `kept` ones. Each tap takes two frames, so at a low
    // frame rate, skills and walking would continue after the player has stopped tapping. Don't call this for menus and
    // on-screen keyboards, where each tap counts.
    static void SkipWaitingTaps(Vector2 place, std::size_t kept);

    // If enabled, the first touch on the screen also acts as the left mouse button. Enabled by default.
    static void SetMouseSimulatedByTouches(bool simulated);

    // Includes joystick buttons: see GetJoystickKey.
    static bool IsKeyDown(KeyCode key);
    static bool IsKeyHeld(KeyCode key);
    static bool IsKeyUp(KeyCode key);
    // Text typed in this frame, as UTF-8. Includes Backspace as \b and Return as \n and, during text input, Home as
    // \x01, End as \x04, the left and right arrow as \x1C and \x1D, and Delete as \x7F. All of them have key repeat.
    static const std::string& GetTypedText();
    // During text input, the keyboard only produces text, except for Return and Escape. All characters typed within a
    // frame then arrive at once, as key presses and releases needn't be reported separately.
    static void SetWriting(bool writing);

    // Returns a gamepad axis by name, from -1 to 1: "1_X axis", "1_Y axis", "1_3rd axis" to "1_14th axis", where the
    // digit is the joystick number. X and Y are the left stick, the 3rd and 4th the right stick, the 5th and 6th the
    // D-pad. Right and up are positive. Returns 0 for an unknown name or gamepad.
    static float GetAxis(std::string_view name);
    // Indexed by joystick number minus one. Empty names are disconnected gamepads.
    static std::vector<std::string> GetJoystickNames();

    static bool IsGyroscopeEnabled();
    static void SetGyroscopeEnabled(bool enabled);
    static Quaternion GetGyroscopeAttitude(); // right-handed; constant while the gyroscope is disabled

    // Called by the engine and its driver. Events take effect in the next frame.
    static void Initialize();
    static void Terminate();
    static void Post(InputEvent event);
    static void BeginFrame();
    static bool IsWaiting(); // whether events are queued for the next frame

private:
    struct State;
    static std::unique_ptr<State> _state;
};

} // namespace engine
