#pragma once

#include "core/util/DateTime.h"

#include <cstdint>

namespace game {

class UrlConnection;

// The game server's clock: UTC plus nine hours. Once set, it is independent of the device's clock.
class ServerTime {
public:
    // Sets the clock by the date of an HTTP response. If the response has no date, uses the device's time if
    // `useSystemTime` is set, else keeps the current time.
    void SetServerDateTime(const UrlConnection& connection, bool useSystemTime);
    void SetServerDateTimeFromTicks(std::int64_t utcTicks);
    void SetLocalTime(); // sets the clock to the device's time
    DateTime GetServerDateTime() const;

    static DateTime UtcTicksToServerTime(std::int64_t utcTicks);
    static DateTime UtcTicksToLocalTime(std::int64_t utcTicks);
    static DateTime ServerTimeToUtcTime(const DateTime& serverTime);
    static DateTime ServerTimeToLocalTime(const DateTime& serverTime);
    // Returns the offset of the device's time zone from UTC, in ticks.
    static std::int64_t ServerTimeToUtcTimeOffset(const DateTime& serverTime);

private:
    void Set(const DateTime& serverTime);

    DateTime _serverDateTime;
    double _startUpTime = 0; // when the clock was set, in seconds since the program started
};

} // namespace game
