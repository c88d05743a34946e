/*
 * Turns a drawn drop into a reward and a strike into a size. SetReward fills in the species' size
 * range, CalcSize stores three factors of the strike, and GetSize combines both whenever a size is
 * requested. The calls therefore have to come in that order, with hittingTime set before CalcSize.
 */
#include "field/fishing/FishResultCalculator.h"

#include "data/master/MasterDatas.h"
#include "data/master/activity/MasterFishData.h"
#include "data/master/activity/MasterFishingData.h"
#include "data/master/item/MasterItemData.h"
#include "data/text/TextUtil.h"
#include "engine/app/Random.h"
#include "engine/app/Screen.h"

#include <algorithm>
#include <cmath>

namespace game {

void FishResultCalculator::SetReward(FishingDropCategory category, std::int32_t rewardId,
                                     const MasterDatas& masterDatas) {
    rarity = 1;
    awakenType = ItemAwakenType::None;
    rewardType = RewardType::None;
    // The reward stays None here, and also below when the item or fish has no master data, so
    // callers treat all these cases as nothing caught.
    if (category == FishingDropCategory::None)
        return;
    if (category == FishingDropCategory::Enemy) {
        rewardType = RewardType::Enemy;
        enemyId = rewardId;
        return;
    }
    const auto rewards = masterDatas.masterFishingRewardData->GetListByFishingRewardId(rewardId);
    if (category == FishingDropCategory::Miss || rewards.empty()) {
        rewardType = RewardType::Empty;
        return;
    }
    const ItemData* const item = masterDatas.masterItemData->GetById(rewards.front().rewardItemId);
    if (!item)
        return;
    if (item->itemEffects[0].type != CommandEffectType::Fish) {
        rarity = item->rareRank;
        awakenType = item->awakenType;
        avatarId = TreasureAvatarId;
        rewardType = RewardType::Treasure;
        return;
    }
    const FishData* const fish = masterDatas.masterFishData->GetById(item->itemEffects[0].value1);
    if (!fish)
        return;
    fishName = TextUtil::GetFishName(*fish, item);
    fishSizeBase = fish->baseSize;
    fishSizeMin = fish->minSize;
    // Keeps the range from becoming negative if the maximum lies below the minimum.
    fishSizeMax = std::max(fish->maxSize, fish->minSize);
    // With a minimum of 100, a maximum of 300 and a usual size of 150, the rate is 50 / 200 =
    // 0.25. An empty range gives 0 instead of dividing by zero.
    fishSizeBaseRate = fishSizeMax > fishSizeMin ? static_cast<float>(fishSizeBase - fishSizeMin) /
                                                       static_cast<float>(fishSizeMax - fishSizeMin)
                                                 : 0;
    avatarId = fish->avatarId;
    sizeRank = FishingUtil::FishSizeRank::Small;
    rarity = fish->rareRank;
    rewardType = RewardType::Fish;
}

void FishResultCalculator::CalcSize(float gapX, float gapY, float remainedHittingTime) {
    constexpr float grace = 0.1f; // seconds added to the remaining time, in the player's favour
    const float first = engine::Random::Value(), second = engine::Random::Value();
    normalDistribution = (first + second) * 0.5f;
    // With a hittingTime of 2 and 0.9 seconds left, the rate is 1.0 / 2 = 0.5. The cap stops the
    // grace from lifting it above 1.
    remainedHittingTimeRate = std::min((remainedHittingTime + grace) / hittingTime, 1.f);
    touchPosAimRate = std::clamp(1 - (std::abs(gapX) + std::abs(gapY)) /
                                         static_cast<float>(engine::Screen::GetWidth() + engine::Screen::GetHeight()),
                                 0.f, 1.f);
}

float FishResultCalculator::PreCalcSize() {
    const float size = GetSize(1);
    sizeRank = FishingUtil::CalcSizeRank(static_cast<std::int32_t>(size));
    return size;
}

float FishResultCalculator::CalcFinalSize(std::int32_t cheerCount) {
    return GetSize(cheerCount < 1 ? 1.f : 1 + FishingUtil::CheerBuff);
}

// Returns the size of the catch. `stretch`: scales its deviation from the usual size.
float FishResultCalculator::GetSize(float stretch) {
    // In the range 100 to 300 with a usual rate of 0.25, a random factor of 0.75, full time rate
    // and an aim rate of 0.5 give way = 0.25. Unstretched, the rate is 0.5 and the size 200. A
    // random factor below the usual rate makes the fish smaller than usual.
    const float way = ((normalDistribution - fishSizeBaseRate) * remainedHittingTimeRate) * touchPosAimRate;
    const float rate = std::clamp(fishSizeBaseRate + stretch * way, 0.f, 1.f);
    const float size = rate * static_cast<float>(fishSizeMax - fishSizeMin) + static_cast<float>(fishSizeMin);
    speciesSize = FishingUtil::CalcSpeciesSizeRankLarge(static_cast<std::int32_t>(size), fishSizeMin, fishSizeMax);
    return size;
}

} // namespace game
