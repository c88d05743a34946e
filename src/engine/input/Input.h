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
    std::int32_t id = 0; // the same from Began to Ended; used again afterwards
    Vector2 position;    // in pixels from the lower left
    Vector2 delta;       // since the last frame
    TouchPhase phase = TouchPhase::Began;
    double time = 0; // when it began or ended; otherwise Input::GetTime()
};

enum class TouchSurface {
    Screen,
    Secondary, // a touch surface that isn't the screen
};

// What the player does with fingers, mouse, keys, pads and the device itself. All values hold still within a frame, and
// nothing is lost between two: a press and its release that come together are seen in two successive frames.
class Input {
public:
    // The real time, in seconds since the start, up to which this frame shows the input. Gestures are measured by it
    // and by the times of presses and releases, so that they don't depend on the frame rate.
    static double GetTime();

    // Each finger on the surface, and those that left it since the last frame.
    static std::int32_t GetTouchCount(TouchSurface surface = TouchSurface::Screen);
    static const Touch& GetTouch(std::int32_t index, TouchSurface surface = TouchSurface::Screen);

    // Buttons: 0 left, 1 right, 2 middle, 3 and 4 the ones at the side.
    static bool IsMouseDown(std::int32_t button); // went down in this frame
    static bool IsMouseHeld(std::int32_t button);
    static bool IsMouseUp(std::int32_t button);      // went up in this frame
    static double GetMouseTime(std::int32_t button); // when it went down or up in this frame; otherwise GetTime()
    static Vector2 GetMousePosition();               // in pixels from the lower left
    static Vector2 GetScrollDelta();                 // y grows as the wheel turns away from the user

    // Keeps only the last ones of the taps that wait for that place. Each takes two frames to be shown, so at a low
    // frame rate skills and walking would go on after the player has stopped tapping. Menus and keyboards don't call
    // this, as each tap counts there.
    static void SkipWaitingTaps(Vector2 place, std::size_t kept);

    // While on, the first finger on the screen also is the mouse with its left button. On at the start.
    static void SetMouseSimulatedByTouches(bool simulated);

    // Joystick buttons are keys as well: GetJoystickKey.
    static bool IsKeyDown(KeyCode key);
    static bool IsKeyHeld(KeyCode key);
    static bool IsKeyUp(KeyCode key);
    // What was typed in this frame, as UTF-8. Backspace stands in it as \b, Return as \n; both repeat while held.
    static const std::string& GetTypedText();
    // While somebody writes, a keyboard's keys are text alone, but for Return and Escape. So all that is typed in a
    // frame arrives in it, as no key has to be seen going down and up.
    static void SetWriting(bool writing);

    // The axis of that name, from -1 to 1, as the pad gives it: "1_X axis", "1_Y axis", "1_3rd axis" to "1_14th axis";
    // the digit is the joystick's number. X and Y are the left stick, the 3rd and 4th the right one, the 5th and 6th
    // the cross. Right and up are positive. Zero for a name or a pad that doesn't exist.
    static float GetAxis(std::string_view name);
    // By joystick number less one; empty where a pad was pulled out.
    static std::vector<std::string> GetJoystickNames();

    static bool IsGyroscopeEnabled();
    static void SetGyroscopeEnabled(bool enabled);
    static Quaternion GetGyroscopeAttitude(); // right-handed, as the sensor gives it; stands still while it is off

    // For the engine and its driver: events take effect when the next frame begins.
    static void Initialize();
    static void Terminate();
    static void Post(InputEvent event);
    static void BeginFrame();
    static bool IsWaiting(); // some events wait for the next frame, so that none hides another

private:
    struct State;
    static std::unique_ptr<State> _state;
};

} // namespace engine
