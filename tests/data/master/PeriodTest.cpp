/*
 * Checks that a period built from two texts includes both of its limits to the tick, that an empty
 * text leaves its side open, and that a text which is not a date makes the period reject the
 * tested time.
 */
#include "data/master/MakePeriod.h"

#include <gtest/gtest.h>

namespace game {
namespace {

TEST(Period, IncludesItsLimitsAndMayBeOpenEnded) {
    const std::int64_t start = DateTime(2018, 1, 31, 10).ticks, end = DateTime(2018, 2, 1).ticks;
    const Period period = MakePeriod("2018/01/31 10:00:00", "2018/02/01");
    EXPECT_TRUE(period.IsInnerInterval(start));
    EXPECT_TRUE(period.IsInnerInterval(end));
    EXPECT_FALSE(period.IsInnerInterval(start - 1));
    EXPECT_FALSE(period.IsInnerInterval(end + 1));
    EXPECT_TRUE(MakePeriod("", "2018/02/01").IsInnerInterval(0));
    EXPECT_TRUE(MakePeriod("", "").IsInnerInterval(DateTime::MaxTicks));
    EXPECT_FALSE(MakePeriod("", "soon").IsInnerInterval(start));
    EXPECT_FALSE(MakePeriod("soon", "").IsInnerInterval(start));
}

} // namespace
} // namespace game
