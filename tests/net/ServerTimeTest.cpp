/*
 * Checks that the server's clock, set once from UTC ticks, moves on by itself, both with the frame
 * time and while the machine sleeps. For the latter, the file defines its own `clock_gettime`,
 * which adds a settable number of seconds to one of the clocks.
 */
#include "engine/app/Time.h"
#include "net/ServerTime.h"

#include <atomic>

#include <dlfcn.h>
#include <gtest/gtest.h>
#include <time.h>

namespace game {
namespace {

std::atomic<int> secondsAsleep = 0;

} // namespace
} // namespace game

// Replaces the system function, to simulate that the machine was suspended for `secondsAsleep`: meanwhile, only
// CLOCK_BOOTTIME has advanced.
extern "C" int clock_gettime(clockid_t clock, timespec* time) noexcept {
    // RTLD_NEXT finds the definition after this one. A call by name would end up here again,
    // without end.
    static const auto system = reinterpret_cast<int (*)(clockid_t, timespec*)>(dlsym(RTLD_NEXT, "clock_gettime"));
    const int result = system(clock, time);
    if (clock == CLOCK_BOOTTIME)
        time->tv_sec += game::secondsAsleep;
    return result;
}

namespace game {
namespace {

TEST(ServerTime, AdvancesBetweenUpdates) {
    engine::Time::Reset(false);
    ServerTime clock;
    clock.SetServerDateTimeFromTicks(DateTime(2020, 1, 1).ticks);
    // Server time is nine hours ahead of the UTC ticks passed in.
    EXPECT_EQ(clock.GetServerDateTime().ticks, DateTime(2020, 1, 1, 9).ticks);
    engine::Time::Begin(90);
    EXPECT_EQ(clock.GetServerDateTime().ticks, DateTime(2020, 1, 1, 9, 1, 30).ticks);
    EXPECT_EQ(ServerTime::ServerTimeToUtcTime(clock.GetServerDateTime()).ticks, DateTime(2020, 1, 1, 0, 1, 30).ticks);
}

TEST(ServerTime, AdvancesWhileTheDeviceIsSuspended) {
    engine::Time::Reset(true);
    ServerTime clock;
    clock.SetServerDateTimeFromTicks(DateTime(2020, 1, 1).ticks);
    secondsAsleep = 24 * 60 * 60;
    // Not an exact comparison, as real time also passes during the test.
    EXPECT_GE(clock.GetServerDateTime().ticks, DateTime(2020, 1, 2, 9).ticks);
    secondsAsleep = 0;
    engine::Time::Reset(false);
}

} // namespace
} // namespace game
