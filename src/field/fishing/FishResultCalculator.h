#pragma once

#include "field/fishing/FishingUtil.h"

#include <string>

namespace game {

enum class FishingDropCategory;
enum class ItemAwakenType;

// Determines the catch of a cast and its size. The faster and more accurately the player strikes, the farther the size
// can be from the usual size of the species, within its minimum and maximum.
//
//   calculator.hittingTime = FishingUtil::BaseHittingTime;
//   calculator.SetReward(drop.dropCategory, drop.rewardId, masterDatas); // a fish bites
//   calculator.CalcSize(gapX, gapY, remainedTime);                       // the player strikes
//   size = calculator.PreCalcSize();                                     // determines the duration of the fight
//   size = calculator.CalcFinalSize(cheerCount);                         // the fish is landed
class FishResultCalculator {
public:
    static constexpr std::int32_t TreasureAvatarId = 5003;

    enum class RewardType { None = 0, Fish = 1, Treasure = 2, Enemy = 3, Empty = 4 };

    void SetReward(FishingDropCategory category, std::int32_t rewardId, const MasterDatas& masterDatas);
    void SetRewardFailed() { rewardType = RewardType::None; }

    // Stores the accuracy of the strike and a random factor, from which PreCalcSize and CalcFinalSize calculate the
    // size of the fish. `gapX`, `gapY`: distance to the target in pixels. `remainedHittingTime`: seconds that were left
    // to strike.
    void CalcSize(float gapX, float gapY, float remainedHittingTime);
    float PreCalcSize();
    float CalcFinalSize(std::int32_t cheerCount);

    FishingUtil::FishSpeciesSizeRank speciesSize{};
    FishingUtil::FishSizeRank sizeRank{}; // rank of the size at the strike, before any cheers
    std::int32_t rarity = 0;
    ItemAwakenType awakenType{};
    std::int32_t enemyId = 0;
    std::int32_t avatarId = 0; // model ID
    std::int32_t fishSizeBase = 0, fishSizeMin = 0, fishSizeMax = 0;
    std::string fishName;
    float hittingTime = 0;
    float fishSizeBaseRate = 0; // position of the usual size between minimum and maximum
    float normalDistribution = 0, remainedHittingTimeRate = 0, touchPosAimRate = 0;
    RewardType rewardType{};

private:
    float GetSize(float stretch);
};

} // namespace game
