/*
 * Tests two calculations that need no running game: how a stake is split into chips, and which bet
 * a menu proposes for a number of medals.
 */
#include "data/rules/casino/CasinoUtility.h"
#include "menus/casino/LegacyUICasinoBetMenu.h"

#include <array>
#include <utility>

#include <gtest/gtest.h>

namespace game {
namespace {

using Chips = std::array<std::int32_t, 4>;

TEST(CasinoUtility, PaysWithTheFewestChips) {
    // The counts belong to chips of 1, 5, 25 and 100: 2 + 10 + 25 + 100 = 137.
    EXPECT_EQ(CasinoUtility::GetBetPatternByMedalNum(137), (Chips{2, 2, 1, 1}));
    // There is no chip above 100, so the highest stake of 5,000 takes 50 of them.
    EXPECT_EQ(CasinoUtility::GetBetPatternByMedalNum(CasinoUtility::MaxBet), (Chips{0, 0, 0, 50}));
    EXPECT_EQ(CasinoUtility::GetBetPatternByMedalNum(-5), Chips{});
    // Three chips of 25, four of 5 and four of 1 make 99 with 11 chips.
    EXPECT_EQ(CasinoUtility::GetMinBetChipCountByMedalNum(99), 11);
    EXPECT_EQ(CasinoUtility::GetChipTypeByValue(25), CasinoChipType::Chip_25);
    EXPECT_EQ(CasinoUtility::GetChipTypeByValue(500), CasinoChipType::None); // 500 is a valid stake, but not a chip
}

// The proposal is the highest bet that the medals cover, so 4,999 gives 1,000 and not 5,000. With
// no medals it falls back to the lowest bet.
TEST(CasinoBetMenu, StartsWithAnAffordableBet) {
    const std::pair<std::int32_t, CasinoChipBetType> cases[] = {{0, CasinoChipBetType::Bet_1},
                                                                {4, CasinoChipBetType::Bet_1},
                                                                {5, CasinoChipBetType::Bet_5},
                                                                {4999, CasinoChipBetType::Bet_1000},
                                                                {1000000, CasinoChipBetType::Bet_5000}};
    for (const auto& [medals, bet] : cases)
        EXPECT_EQ(LegacyUICasinoBetMenu::InitBetTypeByCasinoMedalNum(medals), bet) << medals;
}

} // namespace
} // namespace game
