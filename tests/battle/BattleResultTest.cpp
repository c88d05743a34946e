/*
 * Checks how a BattleResult takes over the server's ActionFinishedEvent: the reason becomes a win,
 * loss or escape, and rewards with their bonuses add up over several battles.
 */
#include "battle/BattleResult.h"

#include <gtest/gtest.h>

namespace game {
namespace {

using Reason = BattleFinishedDisplayReason;

TEST(BattleResultTest, ConvertsServerReasonToResultType) {
    const struct {
        Reason reason;
        BattleResultType type;
    } cases[] = {{Reason::Unkinown, BattleResultType::Lose}, {Reason::Win, BattleResultType::Win},
                 {Reason::NextWave, BattleResultType::Win},  {Reason::Escape, BattleResultType::Escape},
                 {Reason::Lose, BattleResultType::Lose},     {Reason::WatchFinish, BattleResultType::Escape}};
    BattleResult result; // all battles of a field share this object
    EXPECT_EQ(result.GetResult(), BattleResultType::Win);
    // Init isn't called between the cases, so each packet must replace the type left by the
    // previous one.
    for (const auto& [reason, type] : cases) {
        ActionFinishedEvent event;
        event.Message = reason;
        result.FromPacket(event);
        EXPECT_EQ(result.GetResult(), type) << static_cast<int>(reason);
    }
}

TEST(BattleResultTest, AddsUpRewardsOfConsecutiveBattles) {
    ActionFinishedEvent event;
    event.baseExp = 95;
    event.ExpBonus = 10;
    event.gold = 40;
    event.GoldBonus = 50;
    BattleResult result;
    for (int battle = 0; battle < 2; ++battle) {
        // Clears the rewards of the last battle but keeps the stock.
        result.Init();
        EXPECT_EQ(result.baseExp, 0);
        result.FromPacket(event);
        result.AddStockReward();
    }
    // 95 plus 10 % is 104.5, cut to 104 in each battle, so the stock is 208 and not 209. Gold is
    // 60 each time.
    EXPECT_EQ(result.baseExp, 104);
    EXPECT_EQ(result.stockBaseExp, 208);
    EXPECT_EQ(result.stockGold, 120);
}

} // namespace
} // namespace game
