/*
 * Exercises the slot machine's rules without opening its menu: where the reels stop, which symbols
 * of the last reel would win, which lamps mark a line, and how games and bonuses are counted. For
 * the reels, StopReels() turns one play into a string such as "RbM/77X/cRb", and GetLines() reads
 * the complete lines from it, so both depend on the same eleven places. Windows are indexed from
 * the bottom row up, whereas the string begins with the upper row.
 */
#include "engine/app/Random.h"
#include "menus/casino/slot/CasinoSlotTypeA1Lamps.h"
#include "menus/casino/slot/CasinoSlotTypeA1StopRules.h"
#include "menus/casino/slot/SlotDataCounter.h"
#include "world/tables/Slots.h"

#include <algorithm>
#include <array>
#include <string>
#include <string_view>

#include <gtest/gtest.h>

namespace game {
namespace {

using Pattern = SlotUtility::Pattern;
using Mode = SlotUtility::Mode;
using Tag = SlotUtility::SlotPartsTag;
using Window = SlotUtility::Window;
using Lamps = CasinoSlotTypeA1WheelEffect;
using Line = Lamps::LineType;

// Returns the visible symbols of the three reels as letters, the upper row first. Each reel was stopped just before its
// position.
std::string StopReels(const CasinoSlotWheelData& wheels, Pattern pattern, Mode mode, std::array<int, 3> positions) {
    // The three reels share this condition. Each stop is entered before the rules of the next reel
    // are built, so a later reel can take the earlier ones into account.
    SlotWheelCondition condition;
    constexpr std::array reels{Tag::WheelLeft, Tag::WheelCenter, Tag::WheelRight};
    for (std::size_t i = 0; i < reels.size(); ++i) {
        CasinoSlotTypeA1StopRules rules(wheels, condition, reels[i]);
        rules.Set(pattern, mode);
        const std::int32_t stop = rules.GetStopIndex(positions[i]);
        // Adding patternNum keeps the slip from becoming negative where a reel runs past its end:
        // with 20 symbols, position 18 and stop 1 give (1 - 18 + 20) % 20 = 3.
        const std::int32_t slip = (stop - positions[i] + wheels.patternNum) % wheels.patternNum;
        // A fatal ASSERT_LT would need a function returning void, so a slip that is too long is
        // recorded and the play goes on.
        EXPECT_LT(slip, SlotUtility::WheelSlipRange);
        condition.SetWheelCondition(reels[i], rules.GetWheelCondition(stop), stop);
    }
    std::string seen;
    // Index 2 is the upper row. Letters are picked by their distance from Pattern::Replay, so the
    // six symbols must keep consecutive values in the order of "RbcMX7".
    for (const std::size_t row : {2, 1, 0}) {
        for (const Window& window : condition.GetWheelConditionAll())
            seen += "RbcMX7"[static_cast<std::size_t>(window[row]) - static_cast<std::size_t>(Pattern::Replay)];
        seen += row > 0 ? "/" : "";
    }
    return seen;
}

// Returns the symbols of all complete lines; a combination of sevens and bars counts as "B".
std::string GetLines(const std::string& seen) {
    // Places 3 and 7 hold the slashes. The order is upper, middle and bottom row, then the falling
    // and the rising diagonal, and the result has its letters in this order.
    constexpr std::array<std::array<std::size_t, 3>, 5> lines{
        {{0, 1, 2}, {4, 5, 6}, {8, 9, 10}, {0, 5, 10}, {8, 5, 2}}};
    std::string complete;
    for (const auto& [first, second, third] : lines) {
        const auto get = [&](std::size_t place) {
            return seen[place] == 'X' || seen[place] == '7' ? 'B' : seen[place];
        };
        if (get(first) == get(second) && get(second) == get(third))
            complete += get(first);
    }
    return complete;
}

// Whenever the player stops the reels, they show exactly the result that the server has determined.
TEST(SlotReels, ShowTheResultOfTheServer) {
    struct Case {
        Pattern pattern;
        Mode mode;
        std::string_view line;   // symbols of the complete line
        std::string_view middle; // middle symbols of the second and the third reel, where relevant
    };
    const Case cases[] = {{Pattern::Blank, Mode::Normal, "", ""},         {Pattern::Replay, Mode::Normal, "R", ""},
                          {Pattern::Bell, Mode::Normal, "b", ""},         {Pattern::Mellon, Mode::Normal, "M", ""},
                          {Pattern::Cherry, Mode::Normal, "", ""},        {Pattern::Cherry, Mode::BonusWait, "", ""},
                          {Pattern::Cherry, Mode::RegularWait, "", ""},   {Pattern::Blank, Mode::BonusWait, "B", "77"},
                          {Pattern::Blank, Mode::RegularWait, "B", "XX"}, {Pattern::BonusBell, Mode::Bonus, "b", ""},
                          {Pattern::SpBell, Mode::Bonus, "b", ""}};
    const CasinoSlotWheelData wheels = world::GetSlotWheels();
    for (const Case& game : cases)
        for (int left = 0; left < wheels.patternNum; ++left)
            for (int center = 0; center < wheels.patternNum; ++center)
                for (int right = 0; right < wheels.patternNum; ++right) {
                    const std::string seen = StopReels(wheels, game.pattern, game.mode, {left, center, right});
                    const std::string what = "role " + std::to_string(static_cast<int>(game.pattern)) + ", mode " +
                                             std::to_string(static_cast<int>(game.mode)) + ": " + seen;
                    // The exact comparison also excludes surplus lines: two lines of bells would
                    // give "bb" instead of "b".
                    ASSERT_EQ(GetLines(seen), game.line) << what;
                    // Place 8 is the bottom symbol of the left reel. A cherry there needs no line,
                    // which is why the cherry cases expect none, and it must not appear with
                    // another role.
                    ASSERT_EQ(seen[8] == 'c', game.pattern == Pattern::Cherry) << what; // a cherry in this corner pays
                    // Places 5 and 6. GetLines() can't tell sevens from bars, so this check
                    // separates the two waiting modes.
                    ASSERT_TRUE(game.middle.empty() || seen.substr(5, 2) == game.middle) << what;
                }
}

TEST(SlotReels, CalculateWinningSymbolsOfTheLastReel) {
    constexpr auto none = Pattern::None;
    const Window left{Pattern::Bell, Pattern::Bonus, Pattern::Replay},
        center{Pattern::Cherry, Pattern::Bell, Pattern::Replay};
    const auto tempai = SlotUtility::GetTempaiCondition(left, center, Tag::WheelRight);
    // Each entry is the symbol that the right reel needs in that row. Both upper symbols are
    // replays, so only index 2 is set.
    EXPECT_EQ(tempai.horizontal, (Window{none, none, Pattern::Replay}));
    EXPECT_EQ(tempai.diagonal, (Window{none, none, Pattern::Bell})); // this diagonal rises from the bottom row
    EXPECT_TRUE(tempai.IsCompletedBy({none, none, Pattern::Bell}));
    // The right symbols in the wrong rows complete nothing.
    EXPECT_FALSE(tempai.IsCompletedBy({Pattern::Bell, Pattern::Replay, none}));
    EXPECT_FALSE(SlotUtility::GetTempaiCondition(left, {none, none, none}, Tag::WheelRight).IsAny());
    const Window bars{Pattern::Cherry, Pattern::Bar, Pattern::Mellon};
    EXPECT_FALSE(SlotUtility::GetTempaiCondition(left, bars, Tag::WheelRight).IsAny());
    // In the middle row, Bonus meets Bar. They match only in this variant, which reports the pair
    // as Bar.
    EXPECT_EQ(SlotUtility::GetTempaiConditionTreatBonusSameAsBar(left, bars, Tag::WheelRight).horizontal,
              (Window{none, Pattern::Bar, none}));
}

TEST(SlotReels, HighlightWinningSymbols) {
    using Spot = Lamps::SpotType;
    constexpr auto a = Pattern::Bell, b = Pattern::Replay, c = Pattern::Cherry, d = Pattern::Bar;
    struct Case {
        SlotUtility::Windows windows; // symbols of each reel, from the bottom row up
        Line line;
        Lamps::Spots spots;
    };
    const Case cases[] = {
        {{{{a, b, c}, {a, c, d}, {a, d, b}}}, Line::ParallelBottom, {Spot::Bottom, Spot::Bottom, Spot::Bottom}},
        {{{{b, a, c}, {c, a, d}, {d, a, b}}}, Line::ParallelMiddle, {Spot::Middle, Spot::Middle, Spot::Middle}},
        {{{{b, c, a}, {c, d, a}, {d, b, a}}}, Line::ParallelTop, {Spot::Top, Spot::Top, Spot::Top}},
        {{{{a, b, c}, {c, a, d}, {d, b, a}}}, Line::DiagonalRightUp, {Spot::Bottom, Spot::Middle, Spot::Top}},
        {{{{b, c, a}, {c, a, d}, {a, b, d}}}, Line::DiagonalRightDown, {Spot::Top, Spot::Middle, Spot::Bottom}},
        {{{{a, b, c}, {b, d, a}, {c, d, a}}}, Line::None, {}}};
    for (const Case& each : cases) {
        // The other symbols are arranged so that no second line is complete; the last case has
        // pairs but no line at all.
        EXPECT_EQ(Lamps::GetLineType(each.windows), each.line);
        EXPECT_EQ(Lamps::GetSpots(each.line), each.spots);
    }
    EXPECT_EQ(Lamps::GetCherrySpots({c, a, a}), (Lamps::Spots{Spot::Bottom, Spot::None, Spot::None}));
}

TEST(SlotDataCounter, RemembersTheLastSixBonuses) {
    SlotDataCounter counter;
    for (int bonus = 1; bonus <= 7; ++bonus) {
        for (int game = 0; game < bonus; ++game)
            counter.Start(10);
        bonus % 2 ? counter.BB() : counter.RB();
        counter.StartInBonus(10); // games within a bonus don't count
        counter.Result(50);
    }
    // 1 + 2 + ... + 7 games were counted, and the current count starts again after a bonus.
    EXPECT_EQ(counter.GetStart(), 28);
    EXPECT_EQ(counter.GetCount(), 0);
    EXPECT_EQ(counter.GetBB(), 4);
    EXPECT_EQ(counter.GetRB(), 3);
    // Stakes within a bonus do count here: 28 + 7 games cost 350, which equals the seven payouts,
    // so the difference is 0.
    EXPECT_EQ(counter.GetDiff(), 7 * 50 - 35 * 10);
    EXPECT_EQ(counter.GetHistory(0)->count, 7);
    EXPECT_TRUE(counter.GetHistory(0)->isBB);
    // Entry 0 is the latest bonus, so entry 5 is the second one. The first, after a single game,
    // has been dropped.
    EXPECT_EQ(counter.GetHistory(5)->count, 2);
    EXPECT_FALSE(counter.GetHistory(6));
}

} // namespace
} // namespace game
