/*
 * Keeps a chain count with its time limit: SetChain stores both, and Update counts the time down
 * and clears the chain at zero.
 */
#include "battle/BattleChainStatus.h"

#include "data/master/MasterDatas.h"
#include "data/master/skill/MasterChainData.h"

#include <algorithm>

namespace game {

void BattleChainStatus::SetChain(std::int32_t count, std::int32_t jobId, float time, const MasterDatas& masterDatas) {
    chainData = nullptr;
    chainMax = 1;
    if (const ChainData* chain = masterDatas.masterChainData->GetById(jobId); chain && !chain->chainCounts.empty()) {
        const auto found = std::ranges::find(chain->chainCounts, count, &ChainCountData::chainCount);
        // Points into the master data, which must outlive this status or the next Clear.
        if (found != chain->chainCounts.end())
            chainData = &*found;
        chainMax = chain->chainCounts.back().chainCount;
    }
    if (time <= 0 && chainData) {
        // Repeating the same count below the maximum must not restart the running period. A new
        // count does: 2500 ms gives 2.5 seconds.
        const bool goesOn = count == chainCount && count != chainMax;
        if (!goesOn) {
            chainLimitTime = static_cast<float>(chainData->increaseByTimeCoursePeriodMs) / 1000;
            increase = true;
        }
    } else {
        chainLimitTime = time;
        increase = false;
    }
    chainCount = count;
}

void BattleChainStatus::Update(float deltaTime) {
    // Without a running limit, the count stays as it is.
    if (chainLimitTime <= 0)
        return;
    chainLimitTime -= deltaTime;
    if (chainLimitTime <= 0)
        Clear();
}

void BattleChainStatus::Clear() {
    chainLimitTime = 0;
    chainData = nullptr;
    chainMax = 1;
    chainCount = 0;
    increase = false;
}

} // namespace game
