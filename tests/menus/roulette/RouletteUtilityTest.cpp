/*
 * Checks the rules of roulette without any menu: which numbers a bet wins on, what it pays, which
 * indexes are valid, and which bet belongs to a touched spot on the table. Both tests run through
 * tables of cases. The first derives the winning numbers by asking about each number in turn, and
 * the second converts positions measured in cells into points on the table.
 */
#include "data/rules/casino/RouletteUtility.h"
#include "net/message/activity/CasinoMessages.h"

#include <set>
#include <vector>

#include <gtest/gtest.h>

namespace game {
namespace {

using Numbers = std::set<std::int32_t>;
using Rule = BettingRule;

// The index is narrowed to 8 bits. The largest one used here is 37, one past the last single
// number, so no value wraps around.
CasinoRouletteBetPointParameter MakeBetPoint(Rule rule, std::int32_t index) {
    CasinoRouletteBetPointParameter point;
    point.rule = rule;
    point.index = static_cast<std::uint8_t>(index);
    return point;
}

// Tries each number from 0 up to, but not including, EUROPEAN_STYLE and collects the hits. Zero is
// included, so a bet that wrongly wins on it shows up as an extra number.
Numbers GetWinners(const CasinoRouletteBetPointParameter& point) {
    Numbers numbers;
    for (std::int32_t number = 0; number < RouletteUtility::EUROPEAN_STYLE; ++number)
        if (RouletteUtility::GetIsHit(point, number))
            numbers.insert(number);
    return numbers;
}

TEST(RouletteUtility, EachBetHasItsWinningNumbersAndRate) {
    const struct {
        Rule rule;
        // Indexes run from 0 to lastIndex. Corner, for example, has 2 areas at each of the 11
        // borders between rows of three numbers, which makes 22 areas and a last index of 21.
        std::int32_t lastIndex, rate;
        Numbers first, last; // winning numbers of the first and the last area; `last` is empty if there is only one
    } cases[] = {
        {Rule::Red, 0, 2, {1, 3, 5, 7, 9, 12, 14, 16, 18, 19, 21, 23, 25, 27, 30, 32, 34, 36}, {}},
        {Rule::Black, 0, 2, {2, 4, 6, 8, 10, 11, 13, 15, 17, 20, 22, 24, 26, 28, 29, 31, 33, 35}, {}},
        {Rule::Odd, 0, 2, {1, 3, 5, 7, 9, 11, 13, 15, 17, 19, 21, 23, 25, 27, 29, 31, 33, 35}, {}},
        {Rule::Even, 0, 2, {2, 4, 6, 8, 10, 12, 14, 16, 18, 20, 22, 24, 26, 28, 30, 32, 34, 36}, {}},
        {Rule::High, 0, 2, {19, 20, 21, 22, 23, 24, 25, 26, 27, 28, 29, 30, 31, 32, 33, 34, 35, 36}, {}},
        {Rule::Low, 0, 2, {1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12, 13, 14, 15, 16, 17, 18}, {}},
        {Rule::DozenFirst, 0, 3, {1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12}, {}},
        {Rule::DozenSecond, 0, 3, {13, 14, 15, 16, 17, 18, 19, 20, 21, 22, 23, 24}, {}},
        {Rule::DozenThird, 0, 3, {25, 26, 27, 28, 29, 30, 31, 32, 33, 34, 35, 36}, {}},
        {Rule::ColumnLeft, 0, 3, {1, 4, 7, 10, 13, 16, 19, 22, 25, 28, 31, 34}, {}},
        {Rule::ColumnCenter, 0, 3, {2, 5, 8, 11, 14, 17, 20, 23, 26, 29, 32, 35}, {}},
        {Rule::ColumnRight, 0, 3, {3, 6, 9, 12, 15, 18, 21, 24, 27, 30, 33, 36}, {}},
        {Rule::Line, 10, 6, {1, 2, 3, 4, 5, 6}, {31, 32, 33, 34, 35, 36}},
        {Rule::Corner, 21, 9, {1, 2, 4, 5}, {32, 33, 35, 36}},
        {Rule::Street, 11, 12, {1, 2, 3}, {34, 35, 36}},
        {Rule::VerticalSplit, 23, 18, {1, 2}, {35, 36}},
        {Rule::HorizontalSplit, 32, 18, {1, 4}, {33, 36}},
        {Rule::Single, 36, 36, {0}, {36}},
    };
    for (const auto& [rule, lastIndex, rate, first, last] : cases) {
        SCOPED_TRACE(static_cast<int>(rule));
        EXPECT_EQ(RouletteUtility::GetMaxIndexByBettingRule(rule), lastIndex);
        EXPECT_EQ(RouletteUtility::GetRateByBettingRule(rule), rate);
        EXPECT_EQ(GetWinners(MakeBetPoint(rule, 0)), first);
        // With a single area the last index is 0, so the same area is checked again and `first` is
        // expected once more.
        EXPECT_EQ(GetWinners(MakeBetPoint(rule, lastIndex)), last.empty() ? first : last);
        // Checks the areas between the first and the last too, by size alone. A corner pays 9
        // times the stake and must win on 36 / 9 = 4 numbers; a street pays 12 times and must win
        // on 3.
        for (std::int32_t index = 0; index <= lastIndex; ++index) // the rates are based on 36 numbers, without the zero
            EXPECT_EQ(GetWinners(MakeBetPoint(rule, index)).size(), 36u / static_cast<std::size_t>(rate));
        EXPECT_TRUE(RouletteUtility::IsBetPoint(MakeBetPoint(rule, lastIndex)));
        EXPECT_FALSE(RouletteUtility::IsBetPoint(MakeBetPoint(rule, lastIndex + 1)));
    }
    // Values outside the known rules must be rejected even with index 0, which is valid for each
    // rule in the table.
    EXPECT_FALSE(RouletteUtility::IsBetPoint(MakeBetPoint(Rule(0), 0)));
    EXPECT_FALSE(RouletteUtility::IsBetPoint(MakeBetPoint(Rule(200), 0)));
}

TEST(RouletteUtility, FindsTheTouchedBettingArea) {
    const struct {
        // x counts rows of three numbers and z the position within a row. The point 5.5, 1.5 lies
        // in row 5, position 1, so its number is 5 * 3 + 1 + 1 = 17. Points close to a border
        // select the bet shared by the neighbours: 5.83, 1.5 is the split of 17 and 20, whose
        // index is 16.
        float x, z; // in cells from the corner of number 1
        std::optional<std::pair<Rule, int>> area;
    } cases[] = {
        {5.5f, 1.5f, std::pair{Rule::Single, 17}},
        {5.83f, 1.5f, std::pair{Rule::HorizontalSplit, 16}},
        {6, 2, std::pair{Rule::Corner, 11}},
        {5.5f, 2, std::pair{Rule::VerticalSplit, 11}},
        {4.5f, -0.11f, std::pair{Rule::DozenSecond, 0}},
        {4.5f, 0.11f, std::pair{Rule::Street, 4}},
        {5, 0.11f, std::pair{Rule::Line, 4}},
        {-0.95f, 0.05f, std::pair{Rule::Single, 0}},
        {-0.05f, 2.95f, std::pair{Rule::Single, 0}},
        {4.05f, -1.95f, std::pair{Rule::Red, 0}},
        {12.5f, 0.5f, std::pair{Rule::ColumnLeft, 0}},
        {12.1f, 0.5f, std::nullopt},
        {5.5f, 2.9f, std::nullopt},
        {20, 20, std::nullopt},
    };
    for (const auto& [x, z, area] : cases) {
        const auto point = RouletteUtility::GetBetPointByTapPosition(
            RouletteUtility::AREA_CENTER_OF_ONE +
            engine::Vector3{x * RouletteUtility::AREA_WIDTH, 0, z * RouletteUtility::AREA_HEIGHT});
        // The index is widened to int so that the pair has the same type as the expected one and
        // is printed as a number. A point without a bet must yield no value, as in the gap before
        // the column bets at x = 12.1.
        EXPECT_EQ(point ? std::optional(std::pair{point->rule, int{point->index}}) : std::nullopt, area)
            << x << ' ' << z;
    }
}

} // namespace
} // namespace game
