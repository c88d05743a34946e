#pragma once

#include "core/util/DateTime.h"

#include <algorithm>
#include <cstdint>
#include <limits>
#include <vector>

namespace game {

// A buff that ends at some time on the server's clock.
struct TimedBuff {
    void SetLimitTime(const DateTime& limit, const DateTime& now) {
        limitTime = limit;
        UpdateRemainingTime(now);
    }
    void UpdateRemainingTime(const DateTime& now) {
        const std::int64_t left = (limitTime.ticks - now.ticks) / DateTime::TicksPerSecond;
        remainingTimeSec =
            static_cast<std::int32_t>(std::clamp<std::int64_t>(left, 0, std::numeric_limits<int>::max()));
    }

    std::int32_t remainingTimeSec = 0; // when it was last computed; 0 in the last second
    DateTime limitTime;
};

// Computes the remaining times and takes out what has ended. True if there was something.
template <class Buff>
bool UpdateTimedBuffs(std::vector<Buff>& buffs, const DateTime& now) {
    for (Buff& buff : buffs)
        buff.UpdateRemainingTime(now);
    return std::erase_if(buffs, [&](const Buff& buff) { return buff.limitTime.ticks <= now.ticks; }) > 0;
}

} // namespace game
