/*
 * Stores a server time with the boot clock's reading at that moment, and derives the current time
 * by adding the seconds passed since. Each setter goes through UTC ticks, which are shifted to
 * server time before being stored.
 */
#include "net/ServerTime.h"

#include "core/http/UrlConnection.h"
#include "engine/app/BootClock.h"

#include <algorithm>

namespace game {
namespace {

constexpr std::int64_t kServerOffset = 9 * DateTime::TicksPerHour;

} // namespace

// Both fields must change together, since GetServerDateTime() counts the passed time from
// `_startUpTime`.
void ServerTime::Set(const DateTime& serverTime) {
    _serverDateTime = serverTime;
    _startUpTime = engine::BootClock::GetSeconds();
}

void ServerTime::SetServerDateTime(const UrlConnection& connection, bool useSystemTime) {
    DateTime date;
    if (connection.TryGetResponseDate(date))
        SetServerDateTimeFromTicks(date.ToUniversalTime().ticks);
    else if (useSystemTime)
        SetLocalTime();
}

void ServerTime::SetServerDateTimeFromTicks(std::int64_t utcTicks) { Set(UtcTicksToServerTime(utcTicks)); }
void ServerTime::SetLocalTime() { SetServerDateTimeFromTicks(DateTime::GetUtcNow().ticks); }

DateTime ServerTime::GetServerDateTime() const {
    const double passed = engine::BootClock::GetSeconds() - _startUpTime;
    // Multiplying before the cast keeps fractions of a second.
    return DateTime(_serverDateTime.ticks + static_cast<std::int64_t>(passed * DateTime::TicksPerSecond));
}

DateTime ServerTime::UtcTicksToServerTime(std::int64_t utcTicks) {
    // Clamping before the addition keeps the sum from exceeding MaxTicks.
    return DateTime(std::clamp<std::int64_t>(utcTicks, 0, DateTime::MaxTicks - kServerOffset) + kServerOffset);
}
DateTime ServerTime::UtcTicksToLocalTime(std::int64_t utcTicks) {
    return DateTime(utcTicks, DateTimeKind::Utc).ToLocalTime();
}
DateTime ServerTime::ServerTimeToUtcTime(const DateTime& serverTime) {
    return DateTime(serverTime.ticks - kServerOffset, DateTimeKind::Utc);
}
DateTime ServerTime::ServerTimeToLocalTime(const DateTime& serverTime) {
    return ServerTimeToUtcTime(serverTime).ToLocalTime();
}
// With the device at UTC+1, 12:00 server time is 03:00 UTC and 04:00 local time, so the result is
// one hour in ticks.
std::int64_t ServerTime::ServerTimeToUtcTimeOffset(const DateTime& serverTime) {
    return ServerTimeToLocalTime(serverTime).ticks - ServerTimeToUtcTime(serverTime).ticks;
}

} // namespace game
