/*
 * Translates SDL's controller events into joystick, key and axis events for Input. Up to four open
 * pads are kept in _pads, and a pad's place plus 1 is its joystick number. Read stores the event's
 * time before anything else, since Post stamps it on what it sends, and Find turns SDL's instance
 * id into the joystick number. A removed pad leaves a gap, so the others keep their numbers and
 * the next new pad fills the first gap.
 */
#include "engine/input/GamePads.h"

#include "engine/input/InputEvent.h"

#include <algorithm>
#include <utility>

#include <SDL.h>

namespace engine {

GamePads::~GamePads() {
    for (SDL_GameController* pad : _pads)
        if (pad)
            SDL_GameControllerClose(pad);
}

std::int32_t GamePads::Find(std::int32_t id) const {
    for (std::size_t i = 0; i < _pads.size(); ++i)
        if (_pads[i] && SDL_JoystickInstanceID(SDL_GameControllerGetJoystick(_pads[i])) == id)
            return static_cast<std::int32_t>(i) + 1;
    return 0;
}

template <class Event>
void GamePads::Post(Event event) const {
    Input::Post({std::move(event), _time});
}

void GamePads::Open(std::int32_t device) {
    const auto place = std::ranges::find(_pads, nullptr);
    // A fifth pad is ignored. So is a device that is already open, which would otherwise take two
    // places.
    if (place == _pads.end() || Find(SDL_JoystickGetDeviceInstanceID(device)))
        return;
    if (SDL_GameController* pad = SDL_GameControllerOpen(device)) {
        *place = pad;
        const char* name = SDL_GameControllerName(pad);
        // Input takes an empty name as a removal, so a pad without a name gets one.
        Post(JoystickEvent{static_cast<std::int32_t>(place - _pads.begin()) + 1, name ? name : "Controller"});
    }
}

void GamePads::Read(const SDL_Event& event, double time) {
    _time = time;
    switch (event.type) {
        case SDL_CONTROLLERDEVICEADDED:
            // Here `which` is an index in SDL's device list; in the other events it is the
            // instance id that Find expects.
            Open(event.cdevice.which);
            break;
        case SDL_CONTROLLERDEVICEREMOVED:
            // The number must be found before the place is cleared, as Find only sees open pads.
            if (const std::int32_t joystick = Find(event.cdevice.which)) {
                SDL_GameControllerClose(_pads[joystick - 1]);
                _pads[joystick - 1] = nullptr;
                Post(JoystickEvent{joystick, ""});
            }
            break;
        case SDL_CONTROLLERBUTTONDOWN:
        case SDL_CONTROLLERBUTTONUP:
            // Events of a pad that wasn't opened give 0 and are dropped.
            if (const std::int32_t joystick = Find(event.cbutton.which))
                ReadButton(joystick, event.cbutton.button, event.cbutton.state == SDL_PRESSED);
            break;
        case SDL_CONTROLLERAXISMOTION:
            if (const std::int32_t joystick = Find(event.caxis.which))
                ReadAxis(joystick, event.caxis.axis, event.caxis.value);
            break;
    }
}

void GamePads::ReadButton(std::int32_t joystick, std::int32_t button, bool held) {
    const auto isHeld = [&](SDL_GameControllerButton which) {
        return SDL_GameControllerGetButton(_pads[joystick - 1], which);
    };
    const auto press = [&](std::int32_t index) { Post(KeyEvent{GetJoystickKey(joystick, index), held}); };
    const auto push = [&](std::int32_t axis, int value) { Post(AxisEvent{joystick, axis, static_cast<float>(value)}); };
    // Indices 6 and 7 are missing because the triggers arrive as axes in ReadAxis. Buttons without
    // a case are ignored.
    switch (button) {
        case SDL_CONTROLLER_BUTTON_A:
            return press(0);
        case SDL_CONTROLLER_BUTTON_B:
            return press(1);
        case SDL_CONTROLLER_BUTTON_X:
            return press(2);
        case SDL_CONTROLLER_BUTTON_Y:
            return press(3);
        case SDL_CONTROLLER_BUTTON_LEFTSHOULDER:
            return press(4);
        case SDL_CONTROLLER_BUTTON_RIGHTSHOULDER:
            return press(5);
        case SDL_CONTROLLER_BUTTON_LEFTSTICK:
            return press(8);
        case SDL_CONTROLLER_BUTTON_RIGHTSTICK:
            return press(9);
        case SDL_CONTROLLER_BUTTON_START:
            return press(10);
        case SDL_CONTROLLER_BUTTON_BACK:
            return press(11);
        case SDL_CONTROLLER_BUTTON_DPAD_LEFT:
        case SDL_CONTROLLER_BUTTON_DPAD_RIGHT:
            // Both directions are read from SDL's current state, so one event gives the whole
            // axis: if right is released while left is held, the value is 0 - 1 = -1, and both
            // together give 0.
            return push(4, isHeld(SDL_CONTROLLER_BUTTON_DPAD_RIGHT) - isHeld(SDL_CONTROLLER_BUTTON_DPAD_LEFT));
        case SDL_CONTROLLER_BUTTON_DPAD_UP:
        case SDL_CONTROLLER_BUTTON_DPAD_DOWN:
            return push(5, isHeld(SDL_CONTROLLER_BUTTON_DPAD_UP) - isHeld(SDL_CONTROLLER_BUTTON_DPAD_DOWN));
    }
}

void GamePads::ReadAxis(std::int32_t joystick, std::int32_t axis, std::int32_t value) {
    constexpr std::int32_t pulled = 8192; // a quarter of the trigger's range
    switch (axis) {
        case SDL_CONTROLLER_AXIS_TRIGGERLEFT:
            // Each motion posts an event, even without a change; Input ignores a state that the
            // key already has. A value of 8192 is still released, 8193 is held.
            return Post(KeyEvent{GetJoystickKey(joystick, 6), value > pulled});
        case SDL_CONTROLLER_AXIS_TRIGGERRIGHT:
            return Post(KeyEvent{GetJoystickKey(joystick, 7), value > pulled});
        // The lowest value, -32768, ends up slightly beyond 1 after the division; Input clamps it.
        case SDL_CONTROLLER_AXIS_LEFTY:
        case SDL_CONTROLLER_AXIS_RIGHTY: // SDL's y axis points down
            return Post(AxisEvent{joystick, axis, static_cast<float>(-value) / 32767});
        default:
            // The indices 0 to 3 of the sticks' axes are the same in SDL and in AxisEvent
            return Post(AxisEvent{joystick, axis, static_cast<float>(value) / 32767});
    }
}

} // namespace engine
