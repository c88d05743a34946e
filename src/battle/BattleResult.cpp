/*
 * Turns the server's event at the end of a battle into rewards and outcome flags, and adds up
 * rewards over several battles. Init clears the previous battle, FromPacket fills in the new one,
 * and AddStockReward then adds its rewards to the stock, which survives Init until
 * ClearStockReward.
 */
#include "battle/BattleResult.h"

#include "data/player/item/TradeDataUtil.h"
#include "platform/math/MathHelper.h"

#include <utility>

namespace game {

// Starts from a default object and carries over just the stock, so a newly added field is reset
// without a change here.
void BattleResult::Init() {
    BattleResult next;
    next.stockBaseExp = stockBaseExp;
    next.stockGold = stockGold;
    next.stockPaidPlatformPoint = stockPaidPlatformPoint;
    next.stockFreePlatformPoint = stockFreePlatformPoint;
    *this = std::move(next);
}

void BattleResult::FromPacket(const ActionFinishedEvent& event) {
    TradeData gained;
    TradeDataUtil::SetTradeData(gained, event);
    paidPlatformPoint = gained.paidPlatformPoint;
    freePlatformPoint = gained.freePlatformPoint;
    ExpBonus = event.ExpBonus;
    // The bonus is a percentage on top of the base: 200 with a bonus of 10 gives 220.
    baseExp = MathHelper::SafeAdd(event.baseExp, MathHelper::Percentage(event.ExpBonus, event.baseExp));
    gold = MathHelper::SafeAdd(event.gold, MathHelper::Percentage(event.GoldBonus, event.gold));
    dropId = event.dropChestId;
    enemyIds = event.enemyIds;
    afterBattleDamage = event.AfterBattleDamage;
    afterBattleScript = event.CutSceneId;
    nextBattleFlag = event.NextBattle;
    viewResultFlag = event.ShowResult;
    battleElapsedTime = event.BattleElapsedTime ? event.BattleElapsedTime->Value : 0;
    rewardParam = event.RewardParam;

    using Reason = BattleFinishedDisplayReason;
    resultWatchFinish = event.Message == Reason::WatchFinish;
    // Finishing as a spectator sets both flags, so GetResult reports Escape for it.
    resultEscape = resultWatchFinish || event.Message == Reason::Escape;
    resultWin = event.Message == Reason::Win || event.Message == Reason::NextWave;
    // Any reason not handled above counts as a defeat.
    resultDead = !resultWin && !resultEscape;
}

BattleResultType BattleResult::GetResult() const {
    if (resultWin)
        return BattleResultType::Win;
    if (resultEscape)
        return BattleResultType::Escape;
    return resultDead ? BattleResultType::Lose : BattleResultType::Win;
}

// Adds the current rewards on each call, so call it once per FromPacket.
void BattleResult::AddStockReward() {
    stockBaseExp = MathHelper::SafeAdd(stockBaseExp, baseExp);
    stockGold = MathHelper::SafeAdd(stockGold, gold);
    stockPaidPlatformPoint = MathHelper::SafeAdd(stockPaidPlatformPoint, paidPlatformPoint);
    stockFreePlatformPoint = MathHelper::SafeAdd(stockFreePlatformPoint, freePlatformPoint);
}

void BattleResult::ClearStockReward() {
    stockBaseExp = stockGold = stockPaidPlatformPoint = stockFreePlatformPoint = 0;
}

} // namespace game
