/*
 * Describes roulette bets as rectangles on a grid of number cells, and derives positions, touch
 * areas and hits from them. GetBettingArea looks up the entry of a rule in one table, and
 * GetBettingCell places a given area of that rule on the grid. GetBetPointByTapPosition turns a
 * tap into a rule and an index, IsBetPoint tells whether such a pair exists, and GetIsHit compares
 * it with the number drawn. Nothing here is modified at run time, so the functions can be called
 * in any order.
 */
#include "data/rules/casino/RouletteUtility.h"

#include "net/message/activity/CasinoMessages.h"

#include <algorithm>
#include <cstddef>
#include <iterator>

namespace game {
namespace {

using engine::Vector2, engine::Vector3;
using Utility = RouletteUtility;

struct BettingArea {
    std::int32_t count = 0; // number of areas of this rule
    std::int32_t rate = 0;
    Vector2 size{};     // in cells
    Vector2 position{}; // of the first area, in cells from the corner of number 1
};

// Indexed by the value of BettingRule, so the rows must stay in the order of the enum. Rows
// without a position get theirs from GetBettingCell. Their counts follow from the grid of 12 by 3
// cells: a 2 by 2 corner fits in 11 by 2 places, which makes 22.
constexpr BettingArea bettingAreas[] = {
    {},                       // no rule
    {1, 2, {2, 1}, {4, -2}},  // Red
    {1, 2, {2, 1}, {6, -2}},  // Black
    {1, 2, {2, 1}, {8, -2}},  // Odd
    {1, 2, {2, 1}, {2, -2}},  // Even
    {1, 2, {2, 1}, {10, -2}}, // High
    {1, 2, {2, 1}, {0, -2}},  // Low
    {1, 3, {4, 1}, {0, -1}},  // DozenFirst
    {1, 3, {4, 1}, {4, -1}},  // DozenSecond
    {1, 3, {4, 1}, {8, -1}},  // DozenThird
    {1, 3, {1, 1}, {12, 0}},  // ColumnLeft
    {1, 3, {1, 1}, {12, 1}},  // ColumnCenter
    {1, 3, {1, 1}, {12, 2}},  // ColumnRight
    {11, 6, {2, 3}},          // Line
    {22, 9, {2, 2}},          // Corner
    {12, 12, {1, 3}},         // Street
    {24, 18, {1, 2}},         // VerticalSplit
    {33, 18, {2, 1}},         // HorizontalSplit
    {37, 36, {1, 1}},         // Single
};

const BettingArea& GetBettingArea(BettingRule rule) {
    // The unsigned conversion makes negative values huge, so one comparison sends all values
    // outside the table to entry 0, whose count is 0.
    const auto place = static_cast<std::size_t>(rule);
    return bettingAreas[place < std::size(bettingAreas) ? place : 0];
}

// Returns the near left corner of an area, in cells.
Vector2 GetBettingCell(BettingRule rule, std::int32_t index) {
    // Fills a column of the given number of rows before going to the next: with 3 rows, place 7 is
    // {7 / 3, 7 % 3} = {2, 1}.
    const auto cell = [](std::int32_t place, std::int32_t rows) {
        return Vector2{static_cast<float>(place / rows), static_cast<float>(place % rows)};
    };
    switch (rule) {
        case BettingRule::Line:
        case BettingRule::Street:
            return cell(index, 1);
        case BettingRule::Corner:
        case BettingRule::VerticalSplit:
            return cell(index, 2);
        case BettingRule::HorizontalSplit:
            return cell(index, 3);
        case BettingRule::Single:
            // 0 has no place in the columns of three, so the other numbers are shifted by one: 8
            // is place 7, in cell {2, 1}.
            return index == 0 ? Vector2{-1, 1} : cell(index - 1, 3);
        default:
            return GetBettingArea(rule).position;
    }
}

Vector3 CellsToTable(Vector2 cells) { return {cells.x * Utility::AREA_WIDTH, 0, cells.y * Utility::AREA_HEIGHT}; }

bool IsOnGridEdge(BettingRule rule) { return rule == BettingRule::Line || rule == BettingRule::Street; }

} // namespace

std::int32_t Utility::GetPocket(std::int32_t number) {
    // A number that isn't on the wheel gives EUROPEAN_STYLE, one past the last pocket.
    return static_cast<std::int32_t>(std::ranges::find(EUROPEAN_STYLE_LINE, number) - EUROPEAN_STYLE_LINE.begin());
}

bool Utility::IsRed(std::int32_t number) {
    const std::int32_t pocket = GetPocket(number);
    // 32 in pocket 1 is red and 15 in pocket 2 is not. The bound is needed because the result for
    // an unknown number, 37, is odd too.
    return pocket < EUROPEAN_STYLE && pocket % 2 == 1;
}

// The clamp gives an invalid rule the same result as a rule with one area; IsBetPoint tells them
// apart.
std::int32_t Utility::GetMaxIndexByBettingRule(BettingRule rule) { return std::max(GetBettingArea(rule).count - 1, 0); }
std::int32_t Utility::GetRateByBettingRule(BettingRule rule) { return GetBettingArea(rule).rate; }

Vector3 Utility::GetCenterPositionByBettingRuleAndIndex(BettingRule rule, std::int32_t index) {
    return GetBettingArea(rule).count == 0 ? Vector3{} : AREA_CENTER_OF_ONE + CellsToTable(GetBettingCell(rule, index));
}

Vector3 Utility::GetScaleByBettingRule(BettingRule rule) {
    const BettingArea& area = GetBettingArea(rule);
    return area.count == 0 ? Vector3{} : Vector3{area.size.x, 1, area.size.y};
}

Vector3 Utility::GetOffsetByBettingRuleForBetChip(BettingRule rule) {
    const Vector2 size = GetBettingArea(rule).size;
    // Chips lie in the middle of their area, except that Line and Street chips lie on the near
    // edge of the numbers. There they don't collide with the chips of splits and single numbers.
    return CellsToTable({size.x / 2, IsOnGridEdge(rule) ? 0 : size.y / 2});
}

Vector2 Utility::GetRectSizeByBettingRule(BettingRule rule) {
    // Chip positions of inside bets are half a cell apart, so touch areas of half a cell adjoin
    // without overlapping. The comparison relies on the enum order from ColumnLeft to Single.
    if (rule >= BettingRule::ColumnLeft && rule <= BettingRule::Single)
        return {AREA_WIDTH / 2, AREA_HEIGHT / 2};
    return GetBettingArea(rule).size * Vector2{AREA_WIDTH, AREA_HEIGHT};
}

std::optional<CasinoRouletteBetPointParameter> Utility::GetBetPointByTapPosition(Vector3 tapPosition) {
    CasinoRouletteBetPointParameter point;
    // The first match wins, so the order of the rules decides where touch areas overlap.
    for (auto rule = BettingRule::Red; rule <= BettingRule::Single; rule = BettingRule(static_cast<int>(rule) + 1))
        for (std::int32_t index = 0; index <= GetMaxIndexByBettingRule(rule); ++index) {
            const bool isZero = rule == BettingRule::Single && index == 0;
            // The touch area of 0 spans all three rows: its chip is at row 1.5, so 3 cells around
            // it reach from 0 to 3.
            const Vector2 size = isZero ? Vector2{AREA_WIDTH, 3 * AREA_HEIGHT} : GetRectSizeByBettingRule(rule);
            const Vector3 corner = GetCenterPositionByBettingRuleAndIndex(rule, index) +
                                   GetOffsetByBettingRuleForBetChip(rule) - Vector3{size.x / 2, 0, size.y / 2};
            const Vector3 inside = tapPosition - corner;
            // The upper bounds are exclusive, so that a tap on a shared border belongs to one
            // area. The height of the tap is ignored.
            if (inside.x >= 0 && inside.x < size.x && inside.z >= 0 && inside.z < size.y) {
                point.rule = rule;
                point.index = static_cast<std::uint8_t>(index);
                return point;
            }
        }
    return std::nullopt;
}

bool Utility::IsBetPoint(const CasinoRouletteBetPointParameter& betPoint) {
    return betPoint.index < GetBettingArea(betPoint.rule).count;
}

bool Utility::GetIsHit(const CasinoRouletteBetPointParameter& betPoint, std::int32_t rouletteResult) {
    const BettingRule rule = betPoint.rule;
    // Must come first: 0 would otherwise count as black, even, low and part of the first dozen.
    if (rouletteResult == 0)
        return rule == BettingRule::Single && betPoint.index == 0;
    switch (rule) {
        case BettingRule::Red:
            return IsRed(rouletteResult);
        case BettingRule::Black:
            return !IsRed(rouletteResult);
        case BettingRule::Odd:
            return IsOdd(rouletteResult);
        case BettingRule::Even:
            return !IsOdd(rouletteResult);
        case BettingRule::High:
            return rouletteResult > 18;
        case BettingRule::Low:
            return rouletteResult <= 18;
        case BettingRule::DozenFirst:
        case BettingRule::DozenSecond:
        case BettingRule::DozenThird:
            // Needs the three dozens to be consecutive in the enum: 13 gives 12 / 12 = 1, which is
            // DozenSecond.
            return (rouletteResult - 1) / 12 == static_cast<int>(rule) - static_cast<int>(BettingRule::DozenFirst);
        case BettingRule::ColumnLeft:
        case BettingRule::ColumnCenter:
        case BettingRule::ColumnRight:
            return (rouletteResult - 1) % 3 == static_cast<int>(rule) - static_cast<int>(BettingRule::ColumnLeft);
        default: { // inside bets cover the numbers whose cells are in their area
            const Vector2 size = GetBettingArea(rule).size;
            // Corner 3 starts at cell {1, 1} and covers 5, 6, 8 and 9. The result 8 is in cell {2,
            // 1}, so inside is {1, 0} and the bet hits; 10 is in {3, 0}, which gives {2, -1} and a
            // miss.
            const Vector2 inside =
                GetBettingCell(BettingRule::Single, rouletteResult) - GetBettingCell(rule, betPoint.index);
            return inside.x >= 0 && inside.x < size.x && inside.y >= 0 && inside.y < size.y;
        }
    }
}

} // namespace game
