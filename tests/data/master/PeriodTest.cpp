#include "core/BuildBytes.h"
#include "data/master/Period.h"
#include "data/master/TableFile.h"

#include <gtest/gtest.h>

namespace game {
namespace {

Period ReadPeriod(const char* start, const char* end) {
    const std::vector<std::uint8_t> bytes = BuildBytes([&](ByteArrayOutputStream& out) {
        out.WriteCompressedUTF8(start);
        out.WriteCompressedUTF8(end);
    });
    ByteArrayInputStream stream(bytes);
    TableFile file(stream);
    Period period;
    period.Serialize(file);
    return period;
}

TEST(Period, IncludesItsLimitsAndMayBeOpenEnded) {
    const std::int64_t start = DateTime(2018, 1, 31, 10).ticks, end = DateTime(2018, 2, 1).ticks;
    const Period period = ReadPeriod("2018/01/31 10:00:00", "2018/02/01");
    EXPECT_TRUE(period.IsInnerInterval(start));
    EXPECT_TRUE(period.IsInnerInterval(end));
    EXPECT_FALSE(period.IsInnerInterval(start - 1));
    EXPECT_FALSE(period.IsInnerInterval(end + 1));
    EXPECT_TRUE(ReadPeriod("", "2018/02/01").IsInnerInterval(0));
    EXPECT_TRUE(ReadPeriod("", "").IsInnerInterval(DateTime::MaxTicks));
    EXPECT_FALSE(ReadPeriod("", "soon").IsInnerInterval(start));
    EXPECT_FALSE(ReadPeriod("soon", "").IsInnerInterval(start));
}

} // namespace
} // namespace game
