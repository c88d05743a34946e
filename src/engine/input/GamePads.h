#pragma once

#include <array>
#include <cstdint>

union SDL_Event;
struct _SDL_GameController;

namespace engine {

// Gives every pad the same buttons and axes, whoever made it: 0 to 3 are the lower, right, left and upper button, then
// both shoulders, both triggers and both sticks from left to right, start and select.
class GamePads {
public:
    GamePads() = default;
    ~GamePads();
    GamePads(const GamePads&) = delete;
    GamePads& operator=(const GamePads&) = delete;

    // Any event; takes what comes from a pad. The time is that of the InputEvent.
    void Read(const SDL_Event& event, double time);

private:
    void Open(std::int32_t device);
    void ReadButton(std::int32_t joystick, std::int32_t button, bool held);
    void ReadAxis(std::int32_t joystick, std::int32_t axis, std::int32_t value);
    template <class Event>
    void Post(Event event) const;
    std::int32_t Find(std::int32_t id) const; // the joystick's number; 0 for none

    std::array<_SDL_GameController*, 4> _pads{};
    double _time = 0; // of the event that is being read
};

} // namespace engine
