/*
 * Checks the small helpers for sorting, bit flags, dates and stopwatches, mostly at their limits:
 * empty input, indexes out of range, and times too large for a date. The tests share no state of
 * their own, but the timer test resets and advances the engine's global clock by hand.
 */
#include "core/util/FlagUtil.h"
#include "core/util/SortHelper.h"
#include "core/util/TimeUtil.h"
#include "core/util/Timer.h"
#include "engine/app/Time.h"

#include <array>
#include <limits>
#include <random>
#include <vector>

#include <gtest/gtest.h>

namespace game {
namespace {

TEST(SortHelper, SortsAllLengthsAndShortOnesStably) {
    std::mt19937 random(1);
    const auto compare = [](const std::pair<int, int>& a, const std::pair<int, int>& b) { return a.first - b.first; };
    // The lengths lie on both sides of 100, up to which Sort must keep equal elements in order,
    // and of 1000. With 50 different keys, longer lists are full of duplicates.
    for (const int length : {0, 1, 2, 100, 101, 1000, 1001, 5000}) {
        std::vector<std::pair<int, int>> values(length);
        for (int i = 0; i < length; ++i)
            values[i] = {static_cast<int>(random() % 50), i};
        // The second member of each pair is its original index, which shows whether equal keys
        // kept their order. CombSort11 is compared by key alone, as it needn't be stable.
        std::vector<std::pair<int, int>> expected = values, eleven = values;
        std::stable_sort(expected.begin(), expected.end(),
                         [](const auto& a, const auto& b) { return a.first < b.first; });
        SortHelper::Sort(std::span(values), compare);
        SortHelper::CombSort11(std::span(eleven), compare);
        for (int i = 0; i < length; ++i) {
            ASSERT_EQ(values[i].first, expected[i].first) << length;
            ASSERT_EQ(eleven[i].first, expected[i].first) << length;
            ASSERT_TRUE(length > 100 || values[i].second == expected[i].second);
        }
    }
}

TEST(SortHelper, BinarySearchReturnsIndexOrInsertPosition) {
    const std::array<int, 3> values = {1, 3, 7};
    const auto find = [](std::span<const int> in, int key) {
        return SortHelper::BinarySearch(in, key, SortHelper::CompareByAsc<int>);
    };
    EXPECT_EQ(find(values, 3), 1);
    // A missing key gives the complement of its insert position: 5 belongs at index 2, and ~2 is
    // -3. An empty list gives ~0 = -1.
    EXPECT_EQ(find(values, 5), -3);
    EXPECT_EQ(find({}, 5), -1);
}

TEST(FlagUtil, CountsBitsFromTheLowest) {
    std::array<std::uint8_t, 2> bytes{};
    // Bit 10 is bit 2 of the second byte, hence the value 4.
    FlagUtil::SetFlag(bytes, 10, true);
    EXPECT_EQ(bytes[1], 4);
    EXPECT_TRUE(FlagUtil::IsFlag(bytes, 10));
    FlagUtil::SetFlag(bytes, 10, false);
    EXPECT_EQ(bytes[1], 0);
    // Two bytes hold the bits 0 to 15, so 16 is the first index outside. Setting such a bit must
    // do nothing harmful, and reading it gives false.
    for (const std::int32_t outside : {-1, 16, 2'000'000'000}) {
        FlagUtil::SetFlag(bytes, outside, true);
        EXPECT_FALSE(FlagUtil::IsFlag(bytes, outside));
    }
}

TEST(TimeUtil, CalculatesDaysWeeksAndMonths) {
    const DateTime sunday(2026, 3, 1, 15, 30);
    // Weeks begin on Monday, so a Sunday belongs to the week that began six days earlier, here in
    // the previous month. The time of day is cut off.
    EXPECT_EQ(TimeUtil::MondayOfThisWeek(sunday), DateTime(2026, 2, 23));
    EXPECT_EQ(TimeUtil::MondayOfThisWeek(DateTime(2026, 3, 2, 15)), DateTime(2026, 3, 2));
    EXPECT_EQ(TimeUtil::MonthFirstDay(DateTime(2024, 2, 29, 1)), DateTime(2024, 2, 1));
    EXPECT_EQ(TimeUtil::GetHour(sunday), DateTime(2026, 3, 1, 15));
    EXPECT_TRUE(TimeUtil::IsDiffDate(DateTime(2026, 12, 31, 23, 59), DateTime(2027, 1, 1, 0, 1)));
    EXPECT_FALSE(TimeUtil::IsDiffDate(DateTime(2026, 1, 1, 0), DateTime(2026, 1, 1, 23)));
    EXPECT_FALSE(TimeUtil::IsDiffDate(DateTime(2026, 1, 5), DateTime(2026, 1, 4)));
    EXPECT_TRUE(TimeUtil::IsDiffDate(DateTime(2026, 1, 1), DateTime(2025, 12, 31)));
    EXPECT_EQ(DateTime(DateTime::MaxTicks).GetYear(), 9999);
    EXPECT_EQ(DateTime(0).GetYear(), 1);
}

TEST(DateTime, ParsesTexts) {
    // The year comes first, or else the month does. Out-of-range parts are refused rather than
    // wrapped: 257 would become month 1 if it were cut to eight bits. A time needs at least hours
    // and minutes.
    const struct {
        const char* text;
        std::optional<DateTime> time;
    } cases[] = {
        {"2018/01/31 10:05:30", DateTime(2018, 1, 31, 10, 5, 30)},
        {"2018-1-31T23:59", DateTime(2018, 1, 31, 23, 59)},
        {"2024/02/29", DateTime(2024, 2, 29)},
        {"01/31/2018 10:05", DateTime(2018, 1, 31, 10, 5)},
        {"31/01/2018", std::nullopt},
        {"2023/02/29", std::nullopt},
        {"2018/01/31 24:00", std::nullopt},
        {"2018/01/31 10", std::nullopt},
        {"2018/01/31 10:05:30:1", std::nullopt},
        {"2018/01/31 ", std::nullopt},
        {"2018/257/31", std::nullopt},
        {"2018/01/-1", std::nullopt},
        {"0/1/1", std::nullopt},
        {"soon", std::nullopt},
        {"", std::nullopt},
    };
    for (const auto& [text, time] : cases)
        EXPECT_EQ(DateTime::Parse(text), time) << text;
}

TEST(TimeUtil, ConvertsUnixTimeBothWays) {
    // The last value doesn't fit into a signed 32-bit integer.
    for (const std::int64_t seconds : {0LL, 1'700'000'000LL, 4'000'000'000LL})
        EXPECT_EQ(TimeUtil::DateTime2UnixTime(TimeUtil::UnixTime2DateTime(seconds)), seconds);
    EXPECT_EQ(TimeUtil::DateTime2UnixTime(DateTime(2001, 9, 9, 1, 46, 40, DateTimeKind::Utc)), 1'000'000'000);
    // Results outside the range of DateTime stop at its ends: 5 - 10 gives tick 0, and the largest
    // integer plus 10 must not overflow.
    EXPECT_EQ(TimeUtil::UtcTime2LocalTime(5, -10).ticks, 0);
    constexpr std::int64_t kLargest = std::numeric_limits<std::int64_t>::max();
    EXPECT_EQ(TimeUtil::UtcTime2LocalTime(kLargest, 10).ticks, DateTime::MaxTicks);
    EXPECT_GE(TimeUtil::UnixTime2DateTime(kLargest).GetYear(), 9999); // servers may send the largest time for "never"
    EXPECT_EQ(TimeUtil::UnixTime2DateTime(-kLargest).GetYear(), 1);
}

TEST(Timer, MeasuresOnlyWhileRunning) {
    engine::Time::Reset(false);
    Timer timer;
    timer.Start();
    engine::Time::Begin(2);
    // A second Start doesn't reset a running timer. The 2 seconds before it and the 1 after it
    // count, but not the 5 after Stop: 3000 ms.
    timer.Start();
    engine::Time::Begin(1);
    timer.Stop();
    engine::Time::Begin(5);
    EXPECT_EQ(timer.GetElapsedMilliseconds(), 3000);
    timer.Restart();
    EXPECT_EQ(timer.GetElapsedSeconds(), 0);
}

} // namespace
} // namespace game
