/*
 * Converts between ticks and calendar fields, parses and prints dates, and shifts times between
 * UTC and local time. Ticks are the stored form: the year, month and day getters work out the date
 * anew on each call through std::chrono, which counts from 1970. A DateTime may hold ticks out of
 * range, so these getters and ToLocalTime clamp before they calculate.
 */
#include "core/util/DateTime.h"

#include <algorithm>
#include <charconv>
#include <chrono>
#include <cstdio>
#include <ctime>

namespace game {
namespace {

using std::chrono::days;
using std::chrono::sys_days;

// Ticks from the start of year 1 to the start of 1970, which is 719,162 days.
constexpr std::int64_t kUnixTicks = 621'355'968'000'000'000;

std::int64_t ClampTicks(std::int64_t ticks) { return std::clamp<std::int64_t>(ticks, 0, DateTime::MaxTicks); }

std::chrono::year_month_day GetCalendar(std::int64_t ticks) {
    ticks = ClampTicks(ticks); // servers may send any value
    // Division truncates towards zero, so times before 1970 are first moved back by a day less one
    // tick to round down. One tick before 1970 thus gives day -1, 31 December 1969, not day 0.
    return sys_days(
        days((ticks - kUnixTicks - (ticks < kUnixTicks ? DateTime::TicksPerDay - 1 : 0)) / DateTime::TicksPerDay));
}

// Returns the UTC offset of local time at the given UTC time, in ticks.
std::int64_t GetZoneOffset(std::int64_t utcTicks) {
    const auto seconds = static_cast<std::time_t>((ClampTicks(utcTicks) - kUnixTicks) / DateTime::TicksPerSecond);
    std::tm local{};
    localtime_r(&seconds, &local);
    return local.tm_gmtoff * DateTime::TicksPerSecond;
}

} // namespace

// Checks no ranges, unlike Make: an hour of 24 carries over to midnight of the next day.
DateTime::DateTime(std::int32_t year, std::int32_t month, std::int32_t day, std::int32_t hour, std::int32_t minute,
                   std::int32_t second, DateTimeKind dateKind)
    : kind(dateKind) {
    const sys_days date = std::chrono::year(year) / month / day;
    ticks = kUnixTicks + date.time_since_epoch().count() * TicksPerDay +
            ((std::int64_t{hour} * 60 + minute) * 60 + second) * TicksPerSecond;
}

std::optional<DateTime> DateTime::Make(std::int32_t year, std::int32_t month, std::int32_t day, std::int32_t hour,
                                       std::int32_t minute, std::int32_t second) {
    const auto isIn = [](std::int32_t value, std::int32_t first, std::int32_t last) {
        return first <= value && value <= last;
    };
    // The ranges come first because chrono's month and day types can't hold large numbers; ok()
    // then rejects days such as 29 February 2019.
    const bool isDate =
        isIn(year, 1, 9999) && isIn(month, 1, 12) && isIn(day, 1, 31) && (std::chrono::year(year) / month / day).ok();
    if (!isDate || !isIn(hour, 0, 23) || !isIn(minute, 0, 59) || !isIn(second, 0, 59))
        return std::nullopt;
    return DateTime(year, month, day, hour, minute, second);
}

std::optional<DateTime> DateTime::Parse(std::string_view text) {
    constexpr std::string_view kSeparators[] = {"", "/-", "/-", " T", ":", ":"}; // allowed before each number
    std::uint32_t numbers[std::size(kSeparators)] = {};
    std::size_t count = 0;
    for (const char *at = text.data(), *const end = at + text.size(); at != end; ++count) {
        // Each number but the first uses up one separator, so a trailing separator leaves
        // from_chars nothing to read and the text is rejected.
        if (count == std::size(numbers) || (count > 0 && kSeparators[count].find(*at++) == std::string_view::npos))
            return std::nullopt;
        const auto [next, error] = std::from_chars(at, end, numbers[count]);
        if (error != std::errc())
            return std::nullopt;
        at = next;
    }
    if (count < 3 || count == 4)
        return std::nullopt;
    // {1, 31, 2018} becomes {2018, 1, 31}.
    if (numbers[2] > 31) // month/day/year
        std::rotate(numbers, numbers + 2, numbers + 3);
    // The cap keeps large values from turning negative in the cast, and 10000 still fails every
    // range check in Make.
    const auto number = [&](std::size_t i) { return static_cast<std::int32_t>(std::min(numbers[i], 10000u)); };
    return Make(number(0), number(1), number(2), number(3), number(4), number(5));
}

std::string DateTime::ToText() const {
    char text[64];
    std::snprintf(text, sizeof text, "%04d/%02d/%02d %02d:%02d:%02d", GetYear(), GetMonth(), GetDay(), GetHour(),
                  GetMinute(), GetSecond());
    return text;
}

std::int32_t DateTime::GetYear() const { return static_cast<int>(GetCalendar(ticks).year()); }
std::int32_t DateTime::GetMonth() const {
    return static_cast<std::int32_t>(static_cast<unsigned>(GetCalendar(ticks).month()));
}
std::int32_t DateTime::GetDay() const {
    return static_cast<std::int32_t>(static_cast<unsigned>(GetCalendar(ticks).day()));
}

DateTime DateTime::ToLocalTime() const {
    // The inner clamp keeps the sum from overflowing, the outer one keeps the result in range.
    return kind == DateTimeKind::Local
               ? *this
               : DateTime(ClampTicks(ClampTicks(ticks) + GetZoneOffset(ticks)), DateTimeKind::Local);
}

DateTime DateTime::ToUniversalTime() const {
    if (kind == DateTimeKind::Utc)
        return *this;
    // The offset depends on the UTC time, which isn't known yet. Near a daylight-saving change, the first guess can be
    // wrong; the second one is right.
    const std::int64_t guess = ticks - GetZoneOffset(ticks);
    // Where UTC+1 changes to UTC+2 at 01:00 UTC, local 01:30 is first guessed as 23:30 with +2;
    // the offset at that time is +1, which gives 00:30 UTC.
    return DateTime(ClampTicks(ticks - GetZoneOffset(guess)), DateTimeKind::Utc);
}

DateTime DateTime::GetUtcNow() {
    const auto since = std::chrono::system_clock::now().time_since_epoch();
    const auto ticks =
        std::chrono::duration_cast<std::chrono::duration<std::int64_t, std::ratio<1, TicksPerSecond>>>(since);
    return DateTime(kUnixTicks + ticks.count(), DateTimeKind::Utc);
}

DateTime DateTime::GetNow() { return GetUtcNow().ToLocalTime(); }

} // namespace game
