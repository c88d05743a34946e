/*
 * Plays the part of the user by posting events to Input and advancing the engine in steps of fixed
 * length. Tap, Click, PressKey and Type end in Finish, which runs frames until Input has nothing
 * waiting; the smaller actions just post and leave the frames to the caller. Frames and Skip both
 * run through Pass, which also gives pending network traffic real time to arrive. The Find methods
 * work the other way: they project an object through a camera to give a position that can be
 * passed to Tap or Click. _isPainted carries over from the last frame whether Picture has to
 * render first.
 */
#include "engine/app/Driver.h"

#include "engine/app/Engine.h"
#include "engine/app/Screen.h"
#include "engine/canvas/RectTransform.h"
#include "engine/canvas/Text.h"
#include "engine/graphics/Camera.h"
#include "engine/graphics/Graphics.h"
#include "engine/input/InputEvent.h"
#include "engine/net/HttpRequest.h"
#include "engine/net/RealtimePeer.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/SceneTree.h"
#include "engine/text/Utf.h"

#include <algorithm>

namespace engine {
namespace {

// The key to hold while typing a character. None means that the character has no key, so that Type
// posts its text alone.
struct TypingKey {
    KeyCode key = KeyCode::None;
    bool shift = false;
};

// Relies on key codes of printable keys being equal to their unshifted ASCII characters, with
// letters in lower case. 'A' gives the key 'a' with shift, and a character such as 'é' gives None.
TypingKey FindTypingKey(char32_t character) {
    // The two strings run in parallel: a character in `shifted` is typed with shift and the key at
    // the same index in `plain`. '!' is at index 1, where `plain` has '1'. Keep their order and
    // length equal when changing either.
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

// The position of a RectTransform needn't be its centre, so this averages two opposite corners
// instead. Other objects use their position.
Vector3 GetMiddle(const SceneObject& object) {
    const auto* rect = dynamic_cast<const RectTransform*>(&object.GetTransform());
    if (!rect)
        return object.GetTransform().GetPosition();
    Vector3 corners[4];
    rect->GetWorldCorners(corners);
    return (corners[0] + corners[2]) * 0.5f;
}

// Returns the object's position on screen, as seen by the topmost camera that renders its layer.
std::optional<Vector2> FindOnScreen(const SceneObject& object) {
    std::vector<Camera*> cameras;
    for (const auto& root : SceneTree::GetRoots())
        root->CollectActiveComponents(cameras);
    const Camera* top = nullptr;
    // Skips cameras that render to a target instead of the screen. The mask has one bit per layer:
    // for layer 5, a mask of 32 gives 32 >> 5 & 1 = 1. At equal depth the later camera wins,
    // because of the >=.
    for (const Camera* camera : cameras)
        if (camera->IsActiveAndEnabled() && !camera->target && camera->cullingMask >> object.GetLayer() & 1 &&
            (!top || camera->depth >= top->depth))
            top = camera;
    if (!top)
        return {};
    const Vector3 point = top->WorldToScreenPoint(GetMiddle(object));
    const Rect screen{0, 0, static_cast<float>(Screen::GetWidth()), static_cast<float>(Screen::GetHeight())};
    // A point behind the camera can still have x and y within the screen, so its depth is tested
    // as well. The bounds are those of the rendered size, not the native size.
    if (point.z < top->nearPlane || !screen.Contains({point.x, point.y}))
        return {};
    return Vector2{point.x, point.y};
}

// Ignores line feeds, since windows wrap lines to fit their width.
bool IsSameText(std::string_view text, std::string_view other) {
    const auto isEnd = [](char c) { return c == '\n'; };
    const auto skip = [&](std::string_view& rest) {
        rest.remove_prefix(std::ranges::find_if_not(rest, isEnd) - rest.begin());
    };
    // Line feeds are skipped on both sides before each comparison and after the last character, so
    // "Touch\nto" equals "Touchto" and "OK\n" equals "OK". Spaces do count: "Touch to" differs
    // from "Touch\nto".
    for (skip(text), skip(other); !text.empty() && !other.empty(); skip(text), skip(other)) {
        if (text[0] != other[0])
            return false;
        text.remove_prefix(1);
        other.remove_prefix(1);
    }
    return text.empty() && other.empty();
}

} // namespace

std::optional<Vector2> Driver::Find(std::string_view name) const {
    const SceneObject* object = SceneObject::Find(name);
    return object ? FindOnScreen(*object) : std::nullopt;
}
std::optional<Vector2> Driver::Find(const SceneObject& object) const { return FindOnScreen(object); }

std::optional<Vector2> Driver::FindText(std::string_view text) const {
    std::vector<Text*> texts;
    for (const auto& root : SceneTree::GetRoots())
        root->CollectActiveComponents(texts);
    // A matching text that isn't on screen doesn't end the search, since a later one with the same
    // content may be visible.
    for (const Text* candidate : texts)
        if (IsSameText(candidate->GetText(), text) && candidate->IsActiveAndEnabled())
            if (const auto place = FindOnScreen(candidate->GetObject()))
                return place;
    return {};
}

// After unseen frames the picture would be out of date, so the current state is rendered first,
// without advancing time. The flag stays as it is, so another call renders again.
bool Driver::Picture(const std::string& path) const {
    if (!_isPainted)
        _engine.Paint();
    return Graphics::SavePicture(path);
}

// Frames(30) runs 29 unseen frames and then one with the caller's setting. For a count of zero or
// less, both calls do nothing.
void Driver::Frames(std::int32_t count) {
    Skip(count - 1);
    Pass(std::min(count, 1));
}

// Restores the previous setting rather than turning rendering on, so a caller that has hidden the
// screen keeps it hidden.
void Driver::Skip(std::int32_t count) {
    const bool isSeen = Graphics::IsScreenSeen();
    Graphics::SetScreenSeen(false);
    Pass(count);
    Graphics::SetScreenSeen(isSeen);
}

void Driver::Pass(std::int32_t count) {
    for (std::int32_t i = 0; i < count && !_engine.IsQuitting(); ++i) {
        // Servers respond in real time. While a response is pending, don't let game time run ahead of real time.
        Http::Wait(_step);
        RealtimePeer::Wait(_step / 8); // shorter, since a local game server responds quickly
        _engine.Advance(_step);
        // Taken from the setting in force during this frame, so after several frames it describes
        // the last one. If no frame runs, it keeps its value.
        _isPainted = Graphics::IsScreenSeen();
    }
}

// Runs at least one frame, so that even input without a backlog is processed before the caller
// continues. The frames are unseen, hence _isPainted becomes false and a following Picture
// renders.
void Driver::Finish() {
    const bool isSeen = Graphics::IsScreenSeen();
    Graphics::SetScreenSeen(false);
    do
        _engine.Advance(_step);
    while (Input::IsWaiting());
    Graphics::SetScreenSeen(isSeen);
    _isPainted = false;
}

// Both events are posted before a frame runs. Finish then advances until Input has consumed them.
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

// The pointer has to move first, because button events carry no position.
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

// Posts the events in the order of a real keyboard. "A" gives: LeftShift down, 'a' down, the text
// "A", 'a' up, LeftShift up. Frames run once, after the whole text has been posted.
void Driver::Type(std::string_view text) {
    for (std::size_t position = 0; position < text.size();) {
        const std::size_t begin = position;
        // Moves `position` past one code point, so the bytes from `begin` to `position` are
        // exactly one UTF-8 character for the text event.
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
// An empty name is what marks the removal, so PlugIn needs a name that isn't empty.
void Driver::PullOut(std::int32_t joystick) { Input::Post({JoystickEvent{joystick, ""}}); }
void Driver::PushAxis(std::int32_t axis, float value, std::int32_t joystick) {
    Input::Post({AxisEvent{joystick, axis, value}});
}

// This and the two size methods below change Screen at once, without passing through the event
// queue. Screen::GetWidth can therefore differ before the next frame runs. HoldDevice is posted
// like other input.
void Driver::TurnDevice(ScreenOrientation orientation) { Screen::TurnDevice(orientation); }
void Driver::HoldDevice(Quaternion attitude) { Input::Post({AttitudeEvent{attitude}}); }
void Driver::ResizeScreen(std::int32_t width, std::int32_t height) { Screen::ChangeNativeSize(width, height); }
void Driver::SetSafeInsets(std::int32_t left, std::int32_t top, std::int32_t right, std::int32_t bottom) {
    Screen::SetSafeInsets(left, top, right, bottom);
}

} // namespace engine
