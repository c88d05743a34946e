#pragma once

#include "core/util/DateTime.h"

#include <cstdint>

namespace game {

class UrlConnection;

// The game server's clock: UTC plus nine hours. Once it is set it goes by itself, whatever the phone's clock does.
class ServerTime {
public:
    // By the date of an answer from the web. Without one the clock stays, or takes the phone's time.
    void SetServerDateTime(const UrlConnection& connection, bool useSystemTime);
    void SetServerDateTimeFromTicks(std::int64_t utcTicks);
    void SetLocalTime(); // the phone's
    DateTime GetServerDateTime() const;

    static DateTime UtcTicksToServerTime(std::int64_t utcTicks);
    static DateTime UtcTicksToLocalTime(std::int64_t utcTicks);
    static DateTime ServerTimeToUtcTime(const DateTime& serverTime);
    static DateTime ServerTimeToLocalTime(const DateTime& serverTime);
    // How far the phone's time zone is ahead of UTC, in ticks.
    static std::int64_t ServerTimeToUtcTimeOffset(const DateTime& serverTime);

private:
    void Set(const DateTime& serverTime);

    DateTime _serverDateTime;
    double _startUpTime = 0; // when it was set, in seconds since the start
};

} // namespace game
