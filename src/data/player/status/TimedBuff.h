#pragma once

#include "core/util/DateTime.h"

#include <algorithm>
#include <cstdint>
#include <limits>
#include <vector>

namespace game {

// A buff with an optional end time by the server's clock.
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

    std::int32_t remainingTimeSec = noLimit; // remaining seconds at the last update, rounded down
    DateTime limitTime;
};

// Updates the remaining times and removes expired buffs. Returns whether any were removed.
template <class Buff>
bool UpdateTimedBuffs(std::vector<Buff>& buffs, const DateTime& now) {
    for (Buff& buff : buffs)
        buff.UpdateRemainingTime(now);
    return std::erase_if(
               buffs, [&](const Buff& buff) { return buff.HasLimitTime() && buff.limitTime.ticks <= now.ticks; }) > 0;
}

} // namespace game
