#pragma once

#include <array>
#include <cstdint>

union SDL_Event;
struct _SDL_GameController;

namespace engine {

// Maps all gamepads to the same buttons and axes. Buttons 0 to 3 are the lower, right, left and upper one, followed by
// left and right shoulder, left and right trigger, left and right stick, start and select.
class GamePads {
public:
    GamePads() = default;
    ~GamePads();
    GamePads(const GamePads&) = delete;
    GamePads& operator=(const GamePads&) = delete;

    // Handles gamepad events and ignores others. `time` is that of the InputEvent.
    void Read(const SDL_Event& event, double time);

private:
    void Open(std::int32_t device);
    void ReadButton(std::int32_t joystick, std::int32_t button, bool held);
    void ReadAxis(std::int32_t joystick, std::int32_t axis, std::int32_t value);
    template <class Event>
    void Post(Event event) const;
    std::int32_t Find(std::int32_t id) const; // the joystick number, or 0 if not found

    std::array<_SDL_GameController*, 4> _pads{};
    double _time = 0; // of the current event
};

} // namespace engine
