#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <string_view>

namespace game {

enum class DateTimeKind { Unspecified, Utc, Local };

// A date and time between the years 1 and 9999, in ticks of 100 ns since the beginning of year 1.
struct DateTime {
    static constexpr std::int64_t TicksPerSecond = 10'000'000;
    static constexpr std::int64_t TicksPerHour = 3600 * TicksPerSecond;
    static constexpr std::int64_t TicksPerDay = 24 * TicksPerHour;
    static constexpr std::int64_t MaxTicks = 3'155'378'975'999'999'999;

    DateTime() = default;
    explicit DateTime(std::int64_t dateTicks, DateTimeKind dateKind = DateTimeKind::Unspecified)
        : ticks(dateTicks), kind(dateKind) {}
    DateTime(std::int32_t year, std::int32_t month, std::int32_t day, std::int32_t hour = 0, std::int32_t minute = 0,
             std::int32_t second = 0, DateTimeKind dateKind = DateTimeKind::Unspecified);

    // Returns nothing for an invalid date, such as 31 June.
    static std::optional<DateTime> Make(std::int32_t year, std::int32_t month, std::int32_t day, std::int32_t hour = 0,
                                        std::int32_t minute = 0, std::int32_t second = 0);
    // Parses "2018/01/31" or "01/31/2018", optionally with a time ("10:00", "10:00:30"). Returns nothing for other
    // formats.
    static std::optional<DateTime> Parse(std::string_view text);
    std::string ToText() const; // "2018/01/31 10:00:30"

    bool operator==(const DateTime&) const = default;

    std::int32_t GetYear() const;
    std::int32_t GetMonth() const;
    std::int32_t GetDay() const;
    std::int32_t GetHour() const { return static_cast<std::int32_t>(ticks / TicksPerHour % 24); }
    std::int32_t GetMinute() const { return static_cast<std::int32_t>(ticks / (60 * TicksPerSecond) % 60); }
    std::int32_t GetSecond() const { return static_cast<std::int32_t>(ticks / TicksPerSecond % 60); }
    // Returns 0 for Sunday.
    std::int32_t GetDayOfWeek() const { return static_cast<std::int32_t>((ticks / TicksPerDay + 1) % 7); }
    DateTime GetDate() const { return DateTime(ticks - ticks % TicksPerDay, kind); }

    // These use the system's time zone. A time of unspecified kind counts as UTC in ToLocalTime, and as local in
    // ToUniversalTime.
    DateTime ToLocalTime() const;
    DateTime ToUniversalTime() const;

    static DateTime GetNow(); // local time
    static DateTime GetUtcNow();

    std::int64_t ticks = 0;
    DateTimeKind kind = DateTimeKind::Unspecified;
};

} // namespace game
