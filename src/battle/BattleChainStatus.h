#pragma once

#include <cstdint>

namespace game {

class MasterDatas;
struct ChainCountData;

// The current count of a battler's skill chain, and its time limit.
class BattleChainStatus {
public:
    // `jobId` is the ID of a row in MasterChainData. If `time` is 0, the count increases automatically, after the
    // period in that row's ChainCountData.
    void SetChain(std::int32_t count, std::int32_t jobId, float time, const MasterDatas& masterDatas);
    void Update(float deltaTime);
    void Clear();

    std::int32_t chainMax = 0;
    std::int32_t chainCount = 0;               // 0: no chain
    float chainLimitTime = 0;                  // seconds left
    const ChainCountData* chainData = nullptr; // row of this count, or null
    bool increase = false;                     // whether the count increases when the time expires
};

} // namespace game
