#include "engine/app/Driver.h"

#include "engine/app/Engine.h"
#include "engine/app/Screen.h"
#include "engine/input/InputEvent.h"
#include "engine/text/Utf.h"

namespace engine {
namespace {

struct TypingKey {
    KeyCode key = KeyCode::None;
    bool shift = false;
};

TypingKey FindTypingKey(char32_t character) {
    constexpr std::u32string_view plain = U"`1234567890-=[]\\;',./", shifted = U"~!@#$%^&*()_+{}|:\"<>?";
    if (character >= 'A' && character <= 'Z')
        return {static_cast<KeyCode>(character - 'A' + 'a'), true};
    if (character == '\n')
        return {KeyCode::Return};
    if ((character >= 'a' && character <= 'z') || character == ' ' || character == '\b' ||
        plain.find(character) != plain.npos)
        return {static_cast<KeyCode>(character)};
    if (const std::size_t place = shifted.find(character); place != shifted.npos)
        return {static_cast<KeyCode>(plain[place]), true};
    return {};
}

} // namespace

void Driver::Frames(std::int32_t count) {
    for (std::int32_t i = 0; i < count && !_engine.IsQuitting(); ++i)
        _engine.Advance(_step);
}

void Driver::Finish() {
    do
        _engine.Advance(_step);
    while (Input::IsWaiting());
}

void Driver::Tap(Vector2 position) {
    Press(position);
    Release(position);
    Finish();
}
void Driver::Press(Vector2 position, std::int32_t finger) {
    Input::Post({TouchEvent{finger, TouchPhase::Began, position}});
}
void Driver::Move(Vector2 position, std::int32_t finger) {
    Input::Post({TouchEvent{finger, TouchPhase::Moved, position}});
}
void Driver::Release(Vector2 position, std::int32_t finger) {
    Input::Post({TouchEvent{finger, TouchPhase::Ended, position}});
}

void Driver::Click(Vector2 position, std::int32_t button) {
    MoveMouse(position);
    HoldMouse(button);
    ReleaseMouse(button);
    Finish();
}
void Driver::MoveMouse(Vector2 position) { Input::Post({MouseMoveEvent{position}}); }
void Driver::HoldMouse(std::int32_t button) { Input::Post({MouseButtonEvent{button, true}}); }
void Driver::ReleaseMouse(std::int32_t button) { Input::Post({MouseButtonEvent{button, false}}); }
void Driver::Scroll(Vector2 delta) { Input::Post({ScrollEvent{delta}}); }

void Driver::PressKey(KeyCode key) {
    HoldKey(key);
    ReleaseKey(key);
    Finish();
}
void Driver::HoldKey(KeyCode key) { Input::Post({KeyEvent{key, true}}); }
void Driver::ReleaseKey(KeyCode key) { Input::Post({KeyEvent{key, false}}); }

void Driver::Type(std::string_view text) {
    for (std::size_t position = 0; position < text.size();) {
        const std::size_t begin = position;
        const TypingKey typing = FindTypingKey(NextCodePoint(text, position));
        if (typing.shift)
            HoldKey(KeyCode::LeftShift);
        if (typing.key != KeyCode::None)
            HoldKey(typing.key);
        Input::Post({TextEvent{std::string(text.substr(begin, position - begin))}});
        if (typing.key != KeyCode::None)
            ReleaseKey(typing.key);
        if (typing.shift)
            ReleaseKey(KeyCode::LeftShift);
    }
    Finish();
}

void Driver::PlugIn(std::string name, std::int32_t joystick) {
    Input::Post({JoystickEvent{joystick, std::move(name)}});
}
void Driver::PullOut(std::int32_t joystick) { Input::Post({JoystickEvent{joystick, ""}}); }
void Driver::PushAxis(std::int32_t axis, float value, std::int32_t joystick) {
    Input::Post({AxisEvent{joystick, axis, value}});
}

void Driver::TurnDevice(ScreenOrientation orientation) { Screen::TurnDevice(orientation); }
void Driver::HoldDevice(Quaternion attitude) { Input::Post({AttitudeEvent{attitude}}); }
void Driver::ResizeScreen(std::int32_t width, std::int32_t height) { Screen::ChangeNativeSize(width, height); }
void Driver::SetSafeInsets(std::int32_t left, std::int32_t top, std::int32_t right, std::int32_t bottom) {
    Screen::SetSafeInsets(left, top, right, bottom);
}

} // namespace engine
