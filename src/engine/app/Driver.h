#pragma once

#include "engine/input/Input.h"

#include <cstdint>
#include <optional>
#include <string>
#include <string_view>

namespace engine {

class Engine;
class SceneObject;
enum class ScreenOrientation;

// Simulates a player, for tests and headless runs. Input that takes time (a tap, a key press, typed text) runs the
// frames that it needs; other input takes effect in the next frame.
//
//     engine::Driver driver(engine);
//     driver.Tap({640, 100});
//     driver.Frames(30);
//     ASSERT_TRUE(driver.FindText("Touch to start"));
//     driver.Picture("title.png");
class Driver {
public:
    explicit Driver(Engine& engine, float step = 1 / 60.f) : _engine(engine), _step(step) {}

    void Frames(std::int32_t count); // stops early if the program quits; only renders the last frame
    void Skip(std::int32_t count);   // runs frames without rendering; a screenshot renders the last one

    void Tap(Vector2 position);
    void Press(Vector2 position, std::int32_t finger = 0);
    void Move(Vector2 position, std::int32_t finger = 0);
    void Release(Vector2 position, std::int32_t finger = 0);

    void Click(Vector2 position, std::int32_t button = 0);
    void MoveMouse(Vector2 position);
    void HoldMouse(std::int32_t button);
    void ReleaseMouse(std::int32_t button);
    void Scroll(Vector2 delta);

    void PressKey(KeyCode key);
    void HoldKey(KeyCode key);
    void ReleaseKey(KeyCode key);
    // Uses the keys of a US keyboard for characters that it has. \b and \n are Backspace and Return.
    void Type(std::string_view text);

    // Simulates a gamepad. Its buttons are keys: see GetJoystickKey.
    void PlugIn(std::string name, std::int32_t joystick = 1);
    void PullOut(std::int32_t joystick = 1);
    void PushAxis(std::int32_t axis, float value, std::int32_t joystick = 1);

    void TurnDevice(ScreenOrientation orientation);
    void HoldDevice(Quaternion attitude); // as reported by the gyroscope
    void ResizeScreen(std::int32_t width, std::int32_t height);
    void SetSafeInsets(std::int32_t left, std::int32_t top, std::int32_t right, std::int32_t bottom);

    // Returns the centre of the active object of that name in screen pixels, or nothing if no camera renders it.
    std::optional<Vector2> Find(std::string_view name) const;
    std::optional<Vector2> Find(const SceneObject& object) const;
    // Returns the centre of the first active text with this content, like Find. Ignores line breaks.
    std::optional<Vector2> FindText(std::string_view text) const;
    bool Picture(const std::string& path) const; // saves a screenshot of the last frame as PNG

private:
    void Pass(std::int32_t count);
    void Finish(); // runs frames until all posted input has been processed

    Engine& _engine;
    float _step;
    bool _isPainted = true; // whether the last frame was rendered
};

} // namespace engine
