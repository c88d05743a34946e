#pragma once

#include "net/message/battle/BattleMessages.h"

#include <cstdint>
#include <memory>
#include <vector>

namespace game {

struct TradeData;

// As quests and scripts know it.
enum class BattleResultType {
    None = 0,
    Win = 10,
    Lose = 20,
    Escape = 30,
};

// How a battle ended, and what it brought. The stock adds up what the battles of a series bring, until it is shown.
class BattleResult {
public:
    void Init(); // as a battle begins; keeps the stock
    void FromPacket(const ActionFinishedEvent& event);
    bool IsAfterBattleScriptFlag() const { return afterBattleScript != 0; }
    BattleResultType GetResult() const;
    void AddStockReward();
    void ClearStockReward();

    std::int32_t baseExp = 0, gold = 0; // with their bonuses
    std::int32_t ExpBonus = 0;          // percent
    std::int32_t paidPlatformPoint = 0, freePlatformPoint = 0;
    std::int32_t dropId = 0; // of the chest that is left; 0 for none
    std::vector<std::int32_t> enemyIds;
    std::int32_t afterBattleScript = 0; // the cutscene that follows; 0 for none
    std::int32_t afterBattleDamage = 0;
    bool nextBattleFlag = false;
    bool viewResultFlag = false;
    bool resultWin = false, resultDead = false, resultEscape = false, resultWatchFinish = false;
    std::int32_t stockBaseExp = 0, stockGold = 0, stockPaidPlatformPoint = 0, stockFreePlatformPoint = 0;
    std::int32_t battleElapsedTime = 0; // seconds; 0 when the server didn't say
    ActionFinishedRewardParameter rewardParam;
    std::shared_ptr<const TradeData> extraDropGet; // the player's already, but still to be told; null for none
};

} // namespace game
