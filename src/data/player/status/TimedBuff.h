#pragma once

#include "core/util/DateTime.h"

#include <algorithm>
#include <cstdint>
#include <limits>
#include <vector>

namespace game {

// A buff that ends at some time on the server's clock, if it was told one.
struct TimedBuff {
    static constexpr std::int32_t noLimit = -1;

    bool HasLimitTime() const { return limitTime != DateTime(); }
    void SetLimitTime(const DateTime& limit, const DateTime& now) {
        limitTime = limit;
        UpdateRemainingTime(now);
    }
    void UpdateRemainingTime(const DateTime& now) {
        if (!HasLimitTime())
            return;
        const std::int64_t left = (limitTime.ticks - now.ticks) / DateTime::TicksPerSecond;
        remainingTimeSec =
            static_cast<std::int32_t>(std::clamp<std::int64_t>(left, 0, std::numeric_limits<int>::max()));
    }

    std::int32_t remainingTimeSec = noLimit; // when it was last computed; 0 in the last second
    DateTime limitTime;
};

// Computes the remaining times and takes out what has ended. True if there was something.
template <class Buff>
bool UpdateTimedBuffs(std::vector<Buff>& buffs, const DateTime& now) {
    for (Buff& buff : buffs)
        buff.UpdateRemainingTime(now);
    return std::erase_if(
               buffs, [&](const Buff& buff) { return buff.HasLimitTime() && buff.limitTime.ticks <= now.ticks; }) > 0;
}

} // namespace game
