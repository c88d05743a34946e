#pragma once

#include "core/util/DateTime.h"

namespace game {

class TimeUtil {
public:
    static constexpr std::int64_t TicksPerSecond = DateTime::TicksPerSecond;
    static constexpr std::int64_t TicksPerMinute = 60 * TicksPerSecond;
    static const DateTime MaxValue; // used for campaigns and limits that never end
    static const DateTime UnixEpoch;

    static DateTime UnixTime2DateTime(std::int64_t seconds); // local time
    static std::int64_t DateTime2UnixTime(DateTime time);
    static DateTime UtcTime2LocalTime(std::int64_t utcTicks, std::int64_t offsetTicks);
    static std::int64_t LocalTime2UtcTime(std::int64_t localTicks, std::int64_t offsetTicks) {
        return localTicks - offsetTicks;
    }
    static std::int64_t GetUtcTimeOffset(DateTime now, DateTime utcNow) { return now.ticks - utcNow.ticks; }

    // Returns true if `later` is on a later day than `earlier`. Also returns true if its month number (1 to 12) is
    // higher, even if it is in an earlier year.
    static bool IsDiffDate(DateTime earlier, DateTime later);
    static DateTime MondayOfThisWeek(DateTime now);
    static DateTime MonthFirstDay(DateTime now);
    static DateTime GetDaily(DateTime now) { return now.GetDate(); }
    static DateTime GetHour(DateTime now) { return DateTime(now.ticks - now.ticks % DateTime::TicksPerHour, now.kind); }
};

} // namespace game
