/*
 * Adds up the real time between Start and Stop, so a stopped timer can resume without losing its
 * count. A second Start while it runs changes nothing.
 */
#include "core/util/Timer.h"

#include "engine/app/Time.h"

namespace game {

void Timer::Start() {
    if (_run)
        return;
    _startTime = engine::Time::GetRealSinceStart();
    _run = true;
}

void Timer::Stop() {
    if (_run)
        _accumulatedTime += engine::Time::GetRealSinceStart() - _startTime;
    _run = false;
}

void Timer::Reset() { *this = {}; }

void Timer::Restart() {
    Reset();
    Start();
}

float Timer::GetElapsedSeconds() const {
    return static_cast<float>(_accumulatedTime + (_run ? engine::Time::GetRealSinceStart() - _startTime : 0));
}

} // namespace game
