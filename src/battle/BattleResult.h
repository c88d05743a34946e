#pragma once

#include "net/message/battle/BattleMessages.h"

#include <cstdint>
#include <memory>
#include <vector>

namespace game {

struct TradeData;

// The outcome as used by quests and scripts.
enum class BattleResultType {
    None = 0,
    Win = 10,
    Lose = 20,
    Escape = 30,
};

// Outcome and rewards of a battle. The stock accumulates the rewards of a series of battles until they are displayed.
class BattleResult {
public:
    void Init(); // call at the start of a battle; keeps the stock
    void FromPacket(const ActionFinishedEvent& event);
    bool IsAfterBattleScriptFlag() const { return afterBattleScript != 0; }
    BattleResultType GetResult() const;
    void AddStockReward();
    void ClearStockReward();

    std::int32_t baseExp = 0, gold = 0; // including bonuses
    std::int32_t ExpBonus = 0;          // percent
    std::int32_t paidPlatformPoint = 0, freePlatformPoint = 0;
    std::int32_t dropId = 0; // treasure chest left behind; 0: none
    std::vector<std::int32_t> enemyIds;
    std::int32_t afterBattleScript = 0; // cutscene after the battle; 0: none
    std::int32_t afterBattleDamage = 0;
    bool nextBattleFlag = false;
    bool viewResultFlag = false;
    bool resultWin = false, resultDead = false, resultEscape = false, resultWatchFinish = false;
    std::int32_t stockBaseExp = 0, stockGold = 0, stockPaidPlatformPoint = 0, stockFreePlatformPoint = 0;
    std::int32_t battleElapsedTime = 0; // seconds; 0 if unknown
    ActionFinishedRewardParameter rewardParam;
    std::shared_ptr<const TradeData> extraDropGet; // already received, but not displayed yet; or null
};

} // namespace game
