#pragma once

#include "field/fishing/FishingUtil.h"

#include <string>

namespace game {

enum class FishingDropCategory;
enum class ItemAwakenType;

// What is on the hook in one cast, and how large it turns out to be: near the usual size of its kind, or, the sooner
// and the more exactly the player strikes, anywhere between the smallest and the largest.
//
//     calculator.hittingTime = FishingUtil::BaseHittingTime;
//     calculator.SetReward(drop.dropCategory, drop.rewardId, masterDatas); // something bites
//     calculator.CalcSize(gapX, gapY, remainedTime);                       // the player strikes
//     fightTime = f(calculator.PreCalcSize());
//     size = calculator.CalcFinalSize(cheerCount); // it is landed
class FishResultCalculator {
public:
    static constexpr std::int32_t TreasureAvatarId = 5003;

    enum class RewardType { None = 0, Fish = 1, Treasure = 2, Enemy = 3, Empty = 4 };

    void SetReward(FishingDropCategory category, std::int32_t rewardId, const MasterDatas& masterDatas);
    void SetRewardFailed() { rewardType = RewardType::None; }

    // How far from the mark, in pixels, and how many seconds were left.
    void CalcSize(float gapX, float gapY, float remainedHittingTime);
    float PreCalcSize();
    float CalcFinalSize(std::int32_t cheerCount);

    FishingUtil::FishSpeciesSizeRank speciesSize{};
    FishingUtil::FishSizeRank sizeRank{}; // as it was when the player struck
    std::int32_t rarity = 0;
    ItemAwakenType awakenType{};
    std::int32_t enemyId = 0;
    std::int32_t avatarId = 0; // the model
    std::int32_t fishSizeBase = 0, fishSizeMin = 0, fishSizeMax = 0;
    std::string fishName;
    float hittingTime = 0;
    float fishSizeBaseRate = 0; // where the usual size is between the smallest and the largest
    float normalDistribution = 0, remainedHittingTimeRate = 0, touchPosAimRate = 0;
    RewardType rewardType{};

private:
    float GetSize(float stretch);
};

} // namespace game
