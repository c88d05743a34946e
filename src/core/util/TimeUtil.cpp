/*
 * Converts between Unix seconds, UTC ticks and local DateTime values, and finds day, week and
 * month starts by subtracting whole days from a date.
 */
#include "core/util/TimeUtil.h"

#include <algorithm>

namespace game {

const DateTime TimeUtil::MaxValue(2099, 1, 1);
const DateTime TimeUtil::UnixEpoch(1970, 1, 1);

DateTime TimeUtil::UnixTime2DateTime(std::int64_t seconds) {
    // Clamping before the multiplication keeps the ticks between 0 and MaxTicks, so extreme input
    // gives the first or last date instead of an overflow.
    constexpr std::int64_t epoch = 62'135'596'800, end = DateTime::MaxTicks / TicksPerSecond;
    return DateTime((std::clamp(seconds, -epoch, end - epoch) + epoch) * TicksPerSecond, DateTimeKind::Utc)
        .ToLocalTime();
}

std::int64_t TimeUtil::DateTime2UnixTime(DateTime time) {
    return (time.ToUniversalTime().ticks - UnixEpoch.ticks) / TicksPerSecond;
}

DateTime TimeUtil::UtcTime2LocalTime(std::int64_t utcTicks, std::int64_t offsetTicks) {
    const auto clamp = [](std::int64_t ticks) { return std::clamp<std::int64_t>(ticks, 0, DateTime::MaxTicks); };
    return DateTime(clamp(clamp(utcTicks) + offsetTicks), DateTimeKind::Local);
}

bool TimeUtil::IsDiffDate(DateTime earlier, DateTime later) {
    return later.GetDate().ticks > earlier.GetDate().ticks || later.GetMonth() > earlier.GetMonth();
}

DateTime TimeUtil::MondayOfThisWeek(DateTime now) {
    // Monday gives (1 + 6) % 7 = 0 and Sunday gives (0 + 6) % 7 = 6, so a Sunday belongs to the
    // week that began six days before.
    const std::int32_t daysSince = (now.GetDayOfWeek() + 6) % 7;
    return DateTime(now.GetDate().ticks - daysSince * DateTime::TicksPerDay, now.kind);
}

DateTime TimeUtil::MonthFirstDay(DateTime now) {
    return DateTime(now.GetDate().ticks - (now.GetDay() - 1) * DateTime::TicksPerDay, now.kind);
}

} // namespace game
