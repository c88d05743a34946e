#pragma once

#include "engine/app/Time.h"

#include <time.h>

namespace engine {

// Goes on while the machine sleeps, which the clocks of Time don't: for what gets older meanwhile.
class BootClock {
public:
    static double GetSeconds() { // they don't count from a fixed moment, so compare two of them
        if (!Time::FollowsMachine())
            return Time::GetRealSinceStart();
        timespec time{};
        clock_gettime(CLOCK_BOOTTIME, &time);
        return static_cast<double>(time.tv_sec) + static_cast<double>(time.tv_nsec) * 1e-9;
    }
};

} // namespace engine
