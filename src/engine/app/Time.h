#pragma once

#include <cstdint>

namespace engine {

// Clocks, which are constant within a frame. With a window, the real-time clock follows the system clock. In headless
// runs, all clocks advance by the steps passed to Engine::Advance, so runs are deterministic.
class Time {
public:
    static float GetDelta(); // seconds since the last frame, scaled
    static float GetUnscaledDelta();
    static float Get(); // seconds of scaled time since the start
    static float GetUnscaled();
    static double GetRealSinceStart(); // seconds of real time; unless headless, also advances within a frame
    static std::int32_t GetFrameCount();
    // Whether the clocks follow the system clock. If not, frames wait for background threads, so that runs are
    // deterministic.
    static bool UsesSystemClock();

    static float GetScale();
    static void SetScale(float scale);
    // Limits the scaled and unscaled delta of long frames.
    static void SetMaximumStep(float seconds);

    // Called by the engine. `followMachine`: whether the real-time clock follows the system clock. `seconds`: real time
    // since the last frame.
    static void Reset(bool followMachine);
    static void Begin(float seconds);
};

} // namespace engine
