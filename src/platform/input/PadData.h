#pragma once

#include "engine/math/Vector.h"

#include <cstdint>

namespace game {

// The buttons of the logical gamepad, as bit flags.
enum class PadButton : std::uint32_t {
    None = 0,
    Up = 1,
    Right = 2,
    Down = 4,
    Left = 8,
    Triangle = 16,
    Circle = 32,
    Cross = 64,
    Square = 128,
    L1 = 256,
    L2 = 512,
    L3 = 1024,
    R1 = 2048,
    R2 = 4096,
    R3 = 8192,
    Select = 16384,
    Start = 32768,
    Home = 65536,
    Back = 131072,
};
constexpr PadButton operator|(PadButton a, PadButton b) {
    return static_cast<PadButton>(static_cast<std::uint32_t>(a) | static_cast<std::uint32_t>(b));
}
constexpr PadButton operator&(PadButton a, PadButton b) {
    return static_cast<PadButton>(static_cast<std::uint32_t>(a) & static_cast<std::uint32_t>(b));
}
constexpr PadButton operator~(PadButton a) { return static_cast<PadButton>(~static_cast<std::uint32_t>(a)); }
constexpr PadButton& operator|=(PadButton& a, PadButton b) { return a = a | b; }
constexpr PadButton& operator&=(PadButton& a, PadButton b) { return a = a & b; }

// The face button that confirms. The other one cancels.
enum class PadButtonMeaning { CircleIsEnter = 0, CrossIsEnter = 1 };

// The state of the logical gamepad, constant within a frame.
class PadData {
public:
    static constexpr float DefalutRepDelay = 0.3f;
    static constexpr float DefalutRepPulse = 0.1f;
    static constexpr float DefalutDeadZone = 0.2f;

    // Updates the state from the buttons held in this frame.
    void Update(PadButton held, float seconds);
    void Clear(); // keeps the key repeat times and the dead zone

    PadButton down = PadButton::None;
    PadButton hold = PadButton::None;
    PadButton prev = PadButton::None;
    PadButton up = PadButton::None;
    // `down`, plus all held buttons whenever the key repeat fires.
    PadButton repDown = PadButton::None;
    float delayTime = DefalutRepDelay; // seconds until the first repeat
    float pulseTime = DefalutRepPulse; // seconds between later repeats
    float repTime = 0;
    float deadZone = DefalutDeadZone;
    engine::Vector2 analogLeft; // from -1 to 1, after the dead zone
    engine::Vector2 analogRight;
};

} // namespace game
