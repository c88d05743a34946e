#pragma once

#include "engine/app/Time.h"

#include <time.h>

namespace engine {

// A clock that includes the time in which the system is suspended, unlike those of Time. Use it for expiry times.
class BootClock {
public:
    static double GetSeconds() { // the start is undefined, so only use differences
        if (!Time::UsesSystemClock())
            return Time::GetRealSinceStart();
        timespec time{};
        clock_gettime(CLOCK_BOOTTIME, &time);
        return static_cast<double>(time.tv_sec) + static_cast<double>(time.tv_nsec) * 1e-9;
    }
};

} // namespace engine
