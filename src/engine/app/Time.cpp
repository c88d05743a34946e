/*
 * Keeps one set of clocks that Begin moves forward once per frame. The getters return the stored
 * values, except that real time is read from the steady clock if Reset chose to follow it.
 */
#include "engine/app/Time.h"

#include <algorithm>
#include <chrono>

namespace engine {
namespace {

struct Clocks {
    bool followMachine = false;
    std::chrono::steady_clock::time_point start;
    float delta = 0, unscaledDelta = 0, scale = 1, maximumStep = 1 / 3.f;
    double scaled = 0, unscaled = 0, real = 0;
    std::int32_t frames = 0;
};
Clocks clocks;

} // namespace

float Time::GetDelta() { return clocks.delta; }
float Time::GetUnscaledDelta() { return clocks.unscaledDelta; }
float Time::Get() { return static_cast<float>(clocks.scaled); }
float Time::GetUnscaled() { return static_cast<float>(clocks.unscaled); }
std::int32_t Time::GetFrameCount() { return clocks.frames; }

double Time::GetRealSinceStart() {
    if (!clocks.followMachine)
        return clocks.real;
    return std::chrono::duration<double>(std::chrono::steady_clock::now() - clocks.start).count();
}

bool Time::UsesSystemClock() { return clocks.followMachine; }

float Time::GetScale() { return clocks.scale; }
void Time::SetScale(float scale) { clocks.scale = std::max(scale, 0.f); }
void Time::SetMaximumStep(float seconds) { clocks.maximumStep = seconds; }

void Time::Reset(bool followMachine) {
    // This also restores the scale and the maximum step, so custom values have to be set after a
    // reset.
    clocks = {};
    clocks.followMachine = followMachine;
    clocks.start = std::chrono::steady_clock::now();
}

void Time::Begin(float seconds) {
    clocks.real += seconds;
    // Only real time takes the full step. With the default limit and a scale of 0.5, a frame of 2
    // s adds 2 to real, 1/3 to unscaled and 1/6 to scaled.
    clocks.unscaledDelta = std::min(seconds, clocks.maximumStep);
    clocks.delta = clocks.unscaledDelta * clocks.scale;
    clocks.unscaled += clocks.unscaledDelta;
    clocks.scaled += clocks.delta;
    ++clocks.frames;
}

} // namespace engine
