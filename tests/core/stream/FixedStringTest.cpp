#include "core/stream/FixedString.h"

#include <limits>
#include <stdexcept>

#include <gtest/gtest.h>

namespace game {
namespace {

TEST(FixedString, FormatsNumbersForLabels) {
    const std::pair<double, const char*> doubles[] = {
        {2.0, "2"},     {-0.5, "-0.5"},          {1.05, "1.05"},   {0.000001, "0.000001"},
        {2.3, "2.3"},   {1.2345678, "1.234567"}, {170.7, "170.7"}, {0.99999999999, "1"},
        {-12.0, "-12"},
    };
    for (const auto& [value, text] : doubles)
        EXPECT_EQ(FixedString(16).Append(value).GetText(), text);
    EXPECT_EQ(FixedString(16).Append(7, 3).Append(' ').Append(-5, 3).Append(' ').Append(-12).GetText(), "007 -005 -12");
    EXPECT_EQ(FixedString(20).Append(std::numeric_limits<std::int64_t>::min()).GetText(), "-9223372036854775808");
}

TEST(FixedString, ThrowsBeyondItsCapacityInCharacters) {
    FixedString text(4);
    const char* storage = text.GetText().data();
    text.Append("身長").Append(17);
    EXPECT_THROW(text.Append("x"), std::length_error);
    EXPECT_EQ(text.GetText(), "身長17");
    text.Clear();
    EXPECT_EQ(text.Append(true).GetText(), "True");
    EXPECT_EQ(text.GetText().data(), storage);
}

} // namespace
} // namespace game
