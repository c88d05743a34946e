#pragma once

namespace game {

// A stopwatch in real time, independent of game time.
class Timer {
public:
    void Start();
    void Stop();
    void Reset();
    void Restart();
    float GetElapsedSeconds() const;
    float GetElapsedMilliseconds() const { return GetElapsedSeconds() * 1000; }
    float GetElapsedTicks() const { return GetElapsedSeconds() * 1000000; } // microseconds

private:
    double _startTime = 0;
    double _accumulatedTime = 0;
    bool _run = false;
};

} // namespace game
