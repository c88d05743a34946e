/*
 * Decides what bites and how a size is ranked and written. Lottery searches the drop list of a
 * place for the bait's group and the time waited, then leaves the weighted draw to
 * LotteryByGroupId, which uses IsSkipLottery to keep out items that would overflow the bag. The
 * remaining functions rank a size, either absolutely or within the range of its species, and
 * format it. Nothing here keeps state, so results depend on the arguments, the master data and,
 * for the draws, the random generator.
 */
#include "field/fishing/FishingUtil.h"

#include "core/const/msgno/FishingDictionaryMsgNo.h"
#include "core/message/Message.h"
#include "data/master/Lottery.h"
#include "data/master/MasterDatas.h"
#include "data/master/activity/MasterFishingData.h"
#include "data/master/item/MasterItemData.h"
#include "data/player/item/ItemBag.h"
#include "data/text/TextUtil.h"
#include "engine/app/Random.h"

#include <algorithm>

namespace game {
namespace {

// Returns the position between the minimum and maximum size of the species, from 0 to 1.
float GetPlaceInSpecies(std::int32_t mm, std::int32_t min, std::int32_t max) {
    // A species with a single size has no range to divide by; 0.5 puts it in the middle, which
    // earns neither a large nor a small mark.
    return max > min ? static_cast<float>(mm - min) / static_cast<float>(max - min) : 0.5f;
}

} // namespace

const FishingDropData* FishingUtil::Lottery(std::int32_t fishingDropId, std::int32_t baitGroupId, std::int32_t waitedMs,
                                            const MasterDatas& masterDatas, const ItemBag& bag) {
    const std::span<const FishingDropData> drops =
        masterDatas.masterFishingDropData->GetListByFishingDropId(fishingDropId);
    std::int32_t time = waitedMs;
    // Walks from the back and stops at the first entry that the wait has reached. This finds the
    // longest such time only if the list is sorted by ascending timeMs.
    for (auto drop = drops.rbegin(); drop != drops.rend(); ++drop) {
        if (drop->groupId != baitGroupId || drop->timeMs > time)
            continue;
        // The entry found only supplies the time; the draw covers all entries of the group with
        // that same time.
        const FishingDropData* const bite = LotteryByGroupId(drops, baitGroupId, drop->timeMs, masterDatas, bag);
        if (!bite || bite->dropCategory != FishingDropCategory::NextLottery)
            return bite;
        if (bite->rewardId == time)
            return nullptr;
        time = bite->timeMs;
    }
    return nullptr;
}

const FishingDropData* FishingUtil::LotteryByGroupId(std::span<const FishingDropData> drops, std::int32_t groupId,
                                                     std::int32_t timeMs, const MasterDatas& masterDatas,
                                                     const ItemBag& bag) {
    const auto canBite = [&](const FishingDropData& drop) {
        return drop.groupId == groupId && drop.timeMs == timeMs &&
               (drop.dropCategory != FishingDropCategory::Item ||
                !IsSkipLottery(masterDatas.masterFishingRewardData->GetListByFishingRewardId(drop.rewardId),
                               masterDatas, bag));
    };
    return DrawByWeight(
        drops, [&](const FishingDropData& drop) { return canBite(drop) ? drop.weight : 0; },
        [](std::int32_t sum) { return engine::Random::Range(0, sum); });
}

bool FishingUtil::IsSkipLottery(std::span<const FishingRewardData> rewards, const MasterDatas& masterDatas,
                                const ItemBag& bag) {
    // A single reward that doesn't fit rules out the whole entry.
    return std::ranges::any_of(rewards, [&](const FishingRewardData& reward) {
        const ItemData* const item = masterDatas.masterItemData->GetById(reward.rewardItemId);
        // Unknown items and those with a maxStack below 1 are not limited. With a maxStack of 99
        // and 98 in the bag, a reward of 1 still fits, but a reward of 2 makes 100 and is skipped.
        return item && item->maxStack >= 1 &&
               bag.CheckExistCountByMstId(reward.rewardItemId) + reward.rewardItemNum > item->maxStack;
    });
}

bool FishingUtil::IsBaitAllowed(std::int32_t fishingDropId, std::int32_t groupId, const MasterDatas& masterDatas) {
    // Looks at the group alone, not at waiting time, weight or space in the bag, so an allowed
    // bait may still catch nothing.
    return std::ranges::any_of(masterDatas.masterFishingDropData->GetListByFishingDropId(fishingDropId),
                               [&](const FishingDropData& drop) { return drop.groupId == groupId; });
}

FishingUtil::FishSizeRank FishingUtil::CalcSizeRank(std::int32_t mm) {
    // The limits are inclusive and tested from the top: 1550 is ExtraLarge, 1549 is Large.
    return mm >= 1550  ? FishSizeRank::ExtraLarge
           : mm >= 800 ? FishSizeRank::Large
           : mm >= 300 ? FishSizeRank::Medium
                       : FishSizeRank::Small;
}

FishingUtil::FishSpeciesSizeRank FishingUtil::CalcSpeciesSizeRankLarge(std::int32_t mm, std::int32_t min,
                                                                       std::int32_t max) {
    const float place = GetPlaceInSpecies(mm, min, max);
    // For a species from 200 to 600 mm, 590 mm gives 0.975 and Gold, 570 mm gives 0.925 and
    // Silver. Gold must be tested first, since it also meets the limit for Silver.
    return place >= GoldSizeRateLarge     ? FishSpeciesSizeRank::Gold
           : place >= SilverSizeRateLarge ? FishSpeciesSizeRank::Silver
                                          : FishSpeciesSizeRank::Normal;
}

FishingUtil::FishSpeciesSizeRank FishingUtil::CalcSpeciesSizeRankSmall(std::int32_t mm, std::int32_t min,
                                                                       std::int32_t max) {
    const float place = GetPlaceInSpecies(mm, min, max);
    // Mirrors the ranking for large fish: with 200 to 600 mm, 210 mm gives 0.025 and Gold, 230 mm
    // gives 0.075 and Silver.
    return place <= GoldSizeRateSmall     ? FishSpeciesSizeRank::Gold
           : place <= SilverSizeRateSmall ? FishSpeciesSizeRank::Silver
                                          : FishSpeciesSizeRank::Normal;
}

std::string FishingUtil::Sizemm(std::int32_t mm, const Message& fishingDictionaryMessage) {
    using MsgNo = FishingDictionaryMsgNo;
    const auto write = [&](std::int32_t number, std::int32_t whole, std::int32_t tenths) {
        return TextUtil::Replace(fishingDictionaryMessage.GetMessage(number), std::to_string(whole),
                                 std::to_string(tenths));
    };
    if (mm == 0)
        return "";
    if (mm < 100)
        return std::to_string(mm) + fishingDictionaryMessage.GetMessage(MsgNo::SIZE_MM);
    // 1234 mm becomes 123 and 4, the whole centimetres and their tenths.
    if (mm < 10'000)
        return write(MsgNo::SIZE_CM_DECIMAL, mm / 10, mm % 10);
    // Anything below a tenth of a metre is cut off, not rounded: 12,390 mm becomes 12 and 3.
    return write(MsgNo::SIZE_M_DECIMAL, mm / 1000, mm % 1000 / 100);
}

} // namespace game
