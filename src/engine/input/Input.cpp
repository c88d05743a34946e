/*
 * Queues input events and turns them once per frame into the state that the getters read.
 * BeginFrame clears the changes of the last frame, then applies events in order until the queue is
 * empty or an Apply function returns false. That event and all behind it wait for the next frame,
 * so a press and a release that arrive together are still seen one after the other. Screen touches
 * can also drive the mouse. Initialize must come before events are posted or the state is read,
 * since the shared state isn't checked for null.
 */
#include "engine/input/Input.h"

#include "engine/device/page/PageOverlay.h"
#include "engine/input/InputEvent.h"

#include <algorithm>
#include <array>
#include <bitset>
#include <deque>
#include <numbers>
#include <optional>

namespace engine {
namespace {

constexpr std::int32_t joystickCount = 4, joystickButtonCount = 20, axisCount = 14;
constexpr std::int32_t crossAxis = 4; // the first of the two D-pad axes
constexpr std::array<std::string_view, axisCount> axisNames = {
    "X axis",   "Y axis",   "3rd axis",  "4th axis",  "5th axis",  "6th axis",  "7th axis",
    "8th axis", "9th axis", "10th axis", "11th axis", "12th axis", "13th axis", "14th axis"};

// Keys that end text input, and gamepad buttons, are reported during text input, too.
bool IsHeardWhileWriting(KeyCode key) {
    return key == KeyCode::Return || key == KeyCode::KeypadEnter || key == KeyCode::Escape ||
           key >= GetJoystickKey(1, 0);
}

// Adds cursor and delete keys to the typed text as control characters, which keeps their order
// among the typed letters. Other keys add nothing.
std::string_view GetEditingCharacter(KeyCode key) {
    switch (key) {
        case KeyCode::Home:
            return "\x01";
        case KeyCode::End:
            return "\x04";
        case KeyCode::LeftArrow:
            return "\x1C";
        case KeyCode::RightArrow:
            return "\x1D";
        case KeyCode::Delete:
            return "\x7F";
        default:
            return "";
    }
}

// State of keys or buttons, and their changes in this frame.
template <std::size_t count>
struct Switches {
    std::bitset<count> held, down, up;

    static bool Has(std::int32_t index) { return index >= 0 && index < static_cast<std::int32_t>(count); }
    bool HasChanged(std::int32_t index) const { return Has(index) && (down[index] || up[index]); }
    void Set(std::int32_t index, bool hold) {
        // A state that is already set is no change, so `down` and `up` mark only real transitions.
        if (!Has(index) || held[index] == hold)
            return;
        held[index] = hold;
        (hold ? down : up)[index] = true;
    }
};

} // namespace

struct Input::State {
    std::deque<InputEvent> events;
    double time = 0;      // the value of GetTime()
    double eventTime = 0; // time of the current event
    // Holds the codes 0 to 429; Has rejects others.
    Switches<330 + joystickButtonCount*(joystickCount + 1)> keys;
    Switches<5> mouse;
    std::array<double, 5> mouseTimes{}; // time of each button's last change
    Vector2 mousePosition, scroll;
    std::array<std::vector<Touch>, 2> touches; // by TouchSurface
    bool touchesAreMouse = true;
    // The finger that drives the mouse, if there is one.
    std::optional<std::int32_t> mouseFinger;
    std::string text;
    bool writing = false;
    std::array<std::string, joystickCount> joysticks;
    std::array<std::array<float, axisCount>, joystickCount> axes{};
    std::array<std::bitset<axisCount>, joystickCount> pushed; // D-pad axes that have changed in this frame
    bool gyroscope = false;
    // A phone that is held upright. Devices without a sensor never report another attitude.
    Quaternion attitude{std::numbers::sqrt2_v<float> / 2, 0, 0, std::numbers::sqrt2_v<float> / 2};

    // The Apply functions return false if the event must wait for the next frame, since it would hide a change that is
    // reported in this one.
    bool Apply(const KeyEvent& event) {
        // Releases aren't caught here, so a key that was held when writing began doesn't stay
        // held. Repeats do pass through, which lets a held arrow key keep moving the cursor.
        if (writing && event.held && !IsHeardWhileWriting(event.key)) {
            text += GetEditingCharacter(event.key);
            return true;
        }
        if (event.isRepeated)
            return true;
        const auto key = static_cast<std::int32_t>(event.key);
        // If a key is pressed and released within one frame, the release finds `down` set and the
        // state different, and waits. An event that repeats the current state passes without
        // effect.
        if (keys.HasChanged(key) && keys.held[key] != event.held)
            return false;
        keys.Set(key, event.held);
        return true;
    }
    bool Apply(const MouseButtonEvent& event) {
        if (mouse.HasChanged(event.button) && mouse.held[event.button] != event.held)
            return false;
        SetMouse(event.button, event.held);
        return true;
    }
    void SetMouse(std::int32_t button, bool held) {
        // Compared before Set changes the state, so that the time of an unchanged button is kept.
        if (Switches<5>::Has(button) && mouse.held[button] != held)
            mouseTimes[button] = eventTime;
        mouse.Set(button, held);
    }
    bool Apply(const MouseMoveEvent& event) {
        if (mouse.down.any() || mouse.up.any()) // the press or release must be reported at the current position
            return event.position == mousePosition;
        mousePosition = event.position;
        return true;
    }
    bool Apply(const ScrollEvent& event) {
        scroll += event.delta;
        return true;
    }
    bool Apply(const TouchEvent& event);
    void MoveMouseWith(const TouchEvent& event);
    bool Apply(const TextEvent& event) {
        text += event.text;
        return true;
    }
    bool Apply(const JoystickEvent& event) {
        joysticks[event.joystick - 1] = event.name;
        // An empty name means that the pad was removed. Its axes and buttons are reset, since no
        // further event would release them. Set is called directly and never waits, so a button
        // pressed in this frame shows both changes.
        if (event.name.empty()) {
            axes[event.joystick - 1] = {};
            for (std::int32_t button = 0; button < joystickButtonCount; ++button)
                keys.Set(static_cast<std::int32_t>(GetJoystickKey(event.joystick, button)), false);
        }
        return true;
    }
    bool Apply(const AxisEvent& event) {
        float& axis = axes[event.joystick - 1][event.axis];
        // A D-pad axis changes at most once per frame, so a short tap isn't lost: the return from
        // 1 to 0 waits. Other axes just take the latest value.
        if (event.axis >= crossAxis && event.axis < crossAxis + 2 && event.value != axis) {
            if (pushed[event.joystick - 1][event.axis])
                return false;
            pushed[event.joystick - 1].set(event.axis);
        }
        axis = std::clamp(event.value, -1.f, 1.f);
        return true;
    }
    bool Apply(const AttitudeEvent& event) {
        // While the gyroscope is off, events are consumed and the last attitude stays.
        if (gyroscope)
            attitude = event.attitude;
        return true;
    }
};
std::unique_ptr<Input::State> Input::_state;

bool Input::State::Apply(const TouchEvent& event) {
    std::vector<Touch>& all = touches[static_cast<std::size_t>(event.surface)];
    const auto found = std::ranges::find(all, event.id, &Touch::id);
    if (found == all.end()) {
        if (event.phase != TouchPhase::Began)
            return true; // no Began event for this finger
        // The touch would press the mouse button again and hide its change in this frame. This is
        // checked before the touch is added, because a waiting event is applied again and must
        // leave no trace.
        if (event.surface == TouchSurface::Screen && touchesAreMouse && (mouse.down[0] || mouse.up[0]))
            return false;
        all.push_back({event.id, event.position, {}, TouchPhase::Began, eventTime});
    } else {
        // Began, Ended and Cancelled must each be visible for a frame. A move right after Began
        // therefore waits, as does a new touch that reuses the id of one that has just ended.
        if (found->phase != TouchPhase::Moved && found->phase != TouchPhase::Stationary)
            return false;
        if (event.phase == TouchPhase::Began)
            return true;
        // Needs the old position, so it comes first. Several moves in a frame add up: from x = 10
        // to 13 and then to 18 gives 3 + 5 = 8.
        found->delta += event.position - found->position;
        found->position = event.position;
        found->phase = event.phase;
        found->time = eventTime;
    }
    if (event.surface == TouchSurface::Screen && touchesAreMouse)
        MoveMouseWith(event);
    return true;
}

void Input::State::MoveMouseWith(const TouchEvent& event) {
    // The first finger takes the mouse and keeps it until it leaves. Fingers that are already down
    // don't take over then; it needs a new Began.
    if (event.phase == TouchPhase::Began && !mouseFinger)
        mouseFinger = event.id;
    if (mouseFinger != event.id)
        return;
    mousePosition = event.position;
    const bool leaves = event.phase == TouchPhase::Ended || event.phase == TouchPhase::Cancelled;
    SetMouse(0, !leaves);
    if (leaves)
        mouseFinger.reset();
}

void Input::Initialize() { _state = std::make_unique<State>(); }
void Input::Terminate() { _state.reset(); }
void Input::Post(InputEvent event) {
    // An event that the overlay takes never enters the queue.
    if (!PageOverlay::Take(event))
        _state->events.push_back(std::move(event));
}

void Input::BeginFrame() {
    State& state = *_state;
    // The changes must be cleared before events are applied, as the Apply functions use them to
    // decide what has to wait.
    state.keys.down.reset(), state.keys.up.reset();
    state.mouse.down.reset(), state.mouse.up.reset();
    state.pushed = {};
    state.scroll = {};
    state.text.clear();
    for (std::vector<Touch>& touches : state.touches) {
        // Touches that ended were visible for one frame and are removed now, which also frees
        // their ids.
        std::erase_if(touches, [](const Touch& touch) {
            return touch.phase == TouchPhase::Ended || touch.phase == TouchPhase::Cancelled;
        });
        // A finger that sends no event in this frame is reported as resting.
        for (Touch& touch : touches)
            touch.delta = {}, touch.phase = TouchPhase::Stationary;
    }
    const auto apply = [&](const auto& event) { return state.Apply(event); };
    state.time = Time::GetRealSinceStart();
    for (; !state.events.empty(); state.events.pop_front()) {
        state.eventTime = state.events.front().time;
        // The break skips pop_front, so the refused event stays first in the queue.
        if (!std::visit(apply, state.events.front().what)) {
            state.time = state.eventTime; // the frame shows the state just before this event
            break;
        }
    }
    // Moving and resting touches get the time of the frame. Those that began or ended keep the
    // exact time of their event.
    for (std::vector<Touch>& touches : state.touches)
        for (Touch& touch : touches)
            if (touch.phase == TouchPhase::Moved || touch.phase == TouchPhase::Stationary)
                touch.time = state.time;
}

// True if an event was held back by BeginFrame or has been posted since.
bool Input::IsWaiting() { return !_state->events.empty(); }

// Disables the waiting presses near `place`, except the last `kept` ones. With three such presses
// and `kept` = 1, the first two are replaced and the third remains.
void Input::SkipWaitingTaps(Vector2 place, std::size_t kept) {
    constexpr float samePlace = 20; // distance in pixels
    std::vector<InputEvent*> presses;
    // Button events carry no position, so the queued moves are followed to find where each press
    // happens.
    Vector2 mouse = _state->mousePosition;
    for (InputEvent& event : _state->events) {
        const auto* const button = std::get_if<MouseButtonEvent>(&event.what);
        const auto* const touch = std::get_if<TouchEvent>(&event.what);
        if (const auto* const move = std::get_if<MouseMoveEvent>(&event.what))
            mouse = move->position;
        const bool isPress = (button && button->button == 0 && button->held) ||
                             (touch && touch->surface == TouchSurface::Screen && touch->phase == TouchPhase::Began);
        if (isPress && Length((touch ? touch->position : mouse) - place) < samePlace)
            presses.push_back(&event);
    }
    // Adding to `i` avoids an unsigned underflow when `kept` exceeds the number of presses. The
    // pointers stay valid because the queue itself isn't changed.
    for (std::size_t i = 0; i + kept < presses.size(); ++i)
        presses[i]->what = ScrollEvent{}; // a no-op; a release without a press has no effect
}

std::int32_t Input::GetTouchCount(TouchSurface surface) {
    return static_cast<std::int32_t>(_state->touches[static_cast<std::size_t>(surface)].size());
}
// The index must be below GetTouchCount. The reference is good only until the next BeginFrame,
// which may remove or move touches.
const Touch& Input::GetTouch(std::int32_t index, TouchSurface surface) {
    return _state->touches[static_cast<std::size_t>(surface)][index];
}

double Input::GetTime() { return _state->time; }

bool Input::IsMouseDown(std::int32_t button) { return _state->mouse.Has(button) && _state->mouse.down[button]; }
bool Input::IsMouseHeld(std::int32_t button) { return _state->mouse.Has(button) && _state->mouse.held[button]; }
bool Input::IsMouseUp(std::int32_t button) { return _state->mouse.Has(button) && _state->mouse.up[button]; }
// The exact moment of a press or release in this frame; without one, the time of the frame.
double Input::GetMouseTime(std::int32_t button) {
    return _state->mouse.HasChanged(button) ? _state->mouseTimes[button] : _state->time;
}
Vector2 Input::GetMousePosition() { return _state->mousePosition; }
Vector2 Input::GetScrollDelta() { return _state->scroll; }

void Input::SetMouseSimulatedByTouches(bool simulated) {
    _state->touchesAreMouse = simulated;
    // Later touch events no longer reach the mouse, so its button would stay held if it weren't
    // released here.
    if (!simulated && _state->mouseFinger) {
        _state->mouse.Set(0, false);
        _state->mouseFinger.reset();
    }
}

bool Input::IsKeyDown(KeyCode key) {
    const auto index = static_cast<std::int32_t>(key);
    return _state->keys.Has(index) && _state->keys.down[index];
}
bool Input::IsKeyHeld(KeyCode key) {
    const auto index = static_cast<std::int32_t>(key);
    return _state->keys.Has(index) && _state->keys.held[index];
}
bool Input::IsKeyUp(KeyCode key) {
    const auto index = static_cast<std::int32_t>(key);
    return _state->keys.Has(index) && _state->keys.up[index];
}
const std::string& Input::GetTypedText() { return _state->text; }
// Takes effect when events are applied, so it also covers those already waiting in the queue.
void Input::SetWriting(bool writing) { _state->writing = writing; }

// Expects the joystick's digit, an underscore and the name of the axis: "2_X axis" reads the first
// axis of the second joystick. Anything else gives 0.
float Input::GetAxis(std::string_view name) {
    if (name.size() < 3 || name[0] < '1' || name[0] > '0' + joystickCount || name[1] != '_')
        return 0;
    const auto axis = std::ranges::find(axisNames, name.substr(2));
    return axis == axisNames.end() ? 0 : _state->axes[name[0] - '1'][axis - axisNames.begin()];
}

std::vector<std::string> Input::GetJoystickNames() {
    std::vector<std::string> names(_state->joysticks.begin(), _state->joysticks.end());
    // Only empty names at the end are removed. Gaps stay, so that a name's index plus 1 is the
    // joystick number: "A", "", "B", "" becomes "A", "", "B".
    while (!names.empty() && names.back().empty())
        names.pop_back();
    return names;
}

bool Input::IsGyroscopeEnabled() { return _state->gyroscope; }
void Input::SetGyroscopeEnabled(bool enabled) { _state->gyroscope = enabled; }
Quaternion Input::GetGyroscopeAttitude() { return _state->attitude; }

} // namespace engine
