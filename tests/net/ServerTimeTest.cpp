#include "engine/app/Time.h"
#include "net/ServerTime.h"

#include <gtest/gtest.h>

namespace game {
namespace {

TEST(ServerTime, GoesOnByItself) {
    engine::Time::Reset(false);
    ServerTime clock;
    clock.SetServerDateTimeFromTicks(DateTime(2020, 1, 1).ticks);
    EXPECT_EQ(clock.GetServerDateTime().ticks, DateTime(2020, 1, 1, 9).ticks);
    engine::Time::Begin(90);
    EXPECT_EQ(clock.GetServerDateTime().ticks, DateTime(2020, 1, 1, 9, 1, 30).ticks);
    EXPECT_EQ(ServerTime::ServerTimeToUtcTime(clock.GetServerDateTime()).ticks, DateTime(2020, 1, 1, 0, 1, 30).ticks);
}

} // namespace
} // namespace game
