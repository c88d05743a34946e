/*
 * Accumulates several trades into one total, which stays sorted and free of duplicates after each
 * merge.
 */
#include "data/player/item/TradeDataMerge.h"

#include "data/player/item/TradeDataUtil.h"
#include "platform/math/MathHelper.h"

#include <algorithm>
#include <tuple>

namespace game {
namespace {

// Requires `items` to be sorted by ID, level and limit break, and keeps it so by inserting at the
// position that the binary search finds. Adding a stack of 2 three times to a held stack of 4
// gives 10.
void AddStack(UniqueItemDatas& items, const UniqueItemData& item, std::int32_t quantity) {
    const auto getKey = [](const UniqueItemData& i) { return std::tuple(i.itemId, i.buildup, i.overLimit); };
    const auto isLess = [&](const auto& held, const UniqueItemData& added) { return getKey(*held) < getKey(added); };
    const auto place = std::lower_bound(items.begin(), items.end(), item, isLess);
    const std::int32_t stack = MathHelper::SafeMultiply(quantity, item.stack);
    if (place != items.end() && getKey(**place) == getKey(item))
        (*place)->stack = MathHelper::SafeAdd((*place)->stack, stack);
    else
        items.insert(place, TradeDataUtil::CreateUniqueItem(item.itemId, item.buildup, item.overLimit, stack));
}

// Sorting comes first because std::unique only removes neighbouring duplicates.
void AddIds(std::vector<std::int32_t>& ids, const std::vector<std::int32_t>& added) {
    ids.insert(ids.end(), added.begin(), added.end());
    std::ranges::sort(ids);
    ids.erase(std::unique(ids.begin(), ids.end()), ids.end());
}

} // namespace

TradeDataMerge& TradeDataMerge::MergeTradeData(const TradeData& data, std::int32_t quantity) {
    // A negative quantity counts as 0. Unlocked IDs are added whatever the quantity is.
    quantity = std::max(quantity, 0);
    for (const auto& item : data.items)
        AddStack(_total.items, *item, quantity);
    for (const auto ids : {&TradeData::recipeIds, &TradeData::skillIds, &TradeData::trophyIds})
        AddIds(_total.*ids, data.*ids);
    // A new numeric field of TradeData must be listed here, or it is missing from the total.
    for (const auto value :
         {&TradeData::gold, &TradeData::kariGold, &TradeData::gem, &TradeData::casinoMedal, &TradeData::likePoint,
          &TradeData::paidPlatformPoint, &TradeData::freePlatformPoint, &TradeData::baseExp,
          &TradeData::marketExhibitQuota, &TradeData::bagQuota, &TradeData::composeQuota, &TradeData::bondQuota,
          &TradeData::itemStorageQuota, &TradeData::bondHideoutPoint, &TradeData::bondHideoutSoloPoint,
          &TradeData::bondContribution, &TradeData::bondHideoutExp})
        if (data.*value > 0)
            _total.*value = MathHelper::SafeAdd(_total.*value, MathHelper::SafeMultiply(quantity, data.*value));
    return *this;
}

} // namespace game
