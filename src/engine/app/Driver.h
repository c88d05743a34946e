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

// Plays the program in place of a person: for tests, and for runs without a window. What has a beginning and an end
// (a tap, a key's press, a typed text) runs the frames that it takes; anything else shows from the next frame on.
//
//     engine::Driver driver(engine);
//     driver.Tap({640, 100});
//     driver.Frames(30);
//     ASSERT_TRUE(driver.FindText("Touch to start"));
//     driver.Picture("title.png");
class Driver {
public:
    explicit Driver(Engine& engine, float step = 1 / 60.f) : _engine(engine), _step(step) {}

    void Frames(std::int32_t count); // fewer when the program quits; the last one is painted
    void Skip(std::int32_t count);   // none is painted, until a picture is wanted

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
    // With the keys of a US keyboard where it has them; \b and \n are Backspace and Return.
    void Type(std::string_view text);

    // A pad's buttons are keys: GetJoystickKey.
    void PlugIn(std::string name, std::int32_t joystick = 1);
    void PullOut(std::int32_t joystick = 1);
    void PushAxis(std::int32_t axis, float value, std::int32_t joystick = 1);

    void TurnDevice(ScreenOrientation orientation);
    void HoldDevice(Quaternion attitude); // as the gyroscope gives it
    void ResizeScreen(std::int32_t width, std::int32_t height);
    void SetSafeInsets(std::int32_t left, std::int32_t top, std::int32_t right, std::int32_t bottom);

    // The middle of the active object of that name, in the screen's pixels; nothing when no camera shows it.
    std::optional<Vector2> Find(std::string_view name) const;
    std::optional<Vector2> Find(const SceneObject& object) const;
    // The same for the first active text that says this, wherever its lines end.
    std::optional<Vector2> FindText(std::string_view text) const;
    bool Picture(const std::string& path) const; // of the last frame, as PNG

private:
    void Pass(std::int32_t count);
    void Finish(); // frames until everything posted has been seen

    Engine& _engine;
    float _step;
    bool _isPainted = true; // the last frame, on the screen
};

} // namespace engine
