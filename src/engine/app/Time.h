#pragma once

#include <cstdint>

namespace engine {

// The clocks, which stand still within a frame. In a window the real one follows the machine's; without one every
// clock goes by the steps that the program is advanced by, so a run repeats exactly.
class Time {
public:
    static float GetDelta(); // seconds since the last frame, scaled
    static float GetUnscaledDelta();
    static float Get(); // seconds of scaled time since the start
    static float GetUnscaled();
    static double GetRealSinceStart(); // the one clock that moves within a frame, in a window
    static std::int32_t GetFrameCount();
    // Whether the clocks follow the machine's. Where they don't, frames wait for the threads that work beside them, so
    // that a run repeats exactly.
    static bool FollowsMachine();

    static float GetScale();
    static void SetScale(float scale);
    // A longer frame counts as this long, in the scaled and unscaled delta.
    static void SetMaximumStep(float seconds);

    // For the engine: starts the clocks, and begins a frame.
    static void Reset(bool followMachine);
    static void Begin(float seconds);
};

} // namespace engine
