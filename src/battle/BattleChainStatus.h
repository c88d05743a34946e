#pragma once

#include <cstdint>

namespace game {

class MasterDatas;
struct ChainCountData;

// How far a battler's chain has got, and how long that lasts.
class BattleChainStatus {
public:
    // `jobId` is the chain's id. Without a time, the chain grows by itself, after the time that its row names.
    void SetChain(std::int32_t count, std::int32_t jobId, float time, const MasterDatas& masterDatas);
    void Update(float deltaTime);
    void Clear();

    std::int32_t chainMax = 0;
    std::int32_t chainCount = 0;               // 0 for no chain
    float chainLimitTime = 0;                  // seconds left
    const ChainCountData* chainData = nullptr; // of this count; null when the chain says nothing about it
    bool increase = false;                     // it grows when the time is over
};

} // namespace game
