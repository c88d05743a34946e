/*
 * Works out from the amounts of an offer whether it can be exchanged and how often. Cost and
 * reward lists are read in parallel by index, null items are skipped, and GetCurrencies puts the
 * separate currency fields into one list so that the checks treat them alike.
 */
#include "ui/menuwidgets/cost/UINpcShopItemData.h"

#include "core/const/GameConstant.h"
#include "data/master/item/MasterItemData.h"
#include "data/master/quest/MasterQuestRewardData.h"

#include <algorithm>

namespace game {
namespace {

constexpr std::int32_t mostExchanges = 100;

const ItemData* FindFirst(const std::vector<const ItemData*>& items) {
    const auto first = std::ranges::find_if(items, [](const ItemData* item) { return item != nullptr; });
    return first == items.end() ? nullptr : *first;
}

} // namespace

std::array<UINpcShopItemData::Currency, 6> UINpcShopItemData::GetCurrencies() const {
    return {{{costGold, costExistGold},
             {costPaidPlatformPoint, costExistPaidPlatformPoint},
             {costFreePlatformPoint, costExistFreePlatformPoint},
             {costCasinoMedal, costExistCasinoMedal},
             {costBondHideoutPoint, costExistBondHideoutPoint},
             {costBondHideoutSoloPoint, costExistBondHideoutSoloPoint}}};
}

std::int32_t UINpcShopItemData::GetHelpItemId() const {
    // A recipe's finished item is used only if there is no direct item reward.
    const ItemData* const item = FindFirst(rewardItemDatas);
    const ItemData* const finished = item ? item : FindFirst(rewardRecipeFinishedItemDatas);
    return finished ? finished->id : 0;
}

bool UINpcShopItemData::IsLackMaterial() const {
    for (std::size_t i = 0; i < costItemDatas.size(); ++i)
        if (costItemDatas[i] && costExistItemNums[i] < costItemNums[i])
            return true;
    const auto lacks = [](const Currency& each) { return each.cost > 0 && each.exist < each.cost; };
    // A limitTime of 0 means that the time is over, while -1 passes as no limit.
    return std::ranges::any_of(GetCurrencies(), lacks) || limitTime == 0 || (maxCharge > 0 && nowCharge >= maxCharge);
}

bool UINpcShopItemData::IsLackMaterialAndCharge() const {
    // questRewardData must be set whenever rewardItemDatas has a stackable item with a maximum,
    // here and in GetExchangeMaxCount. With a maximum of 99, 95 owned and 5 to receive, 4 < 5
    // means that there is no space.
    for (std::size_t i = 0; i < rewardItemDatas.size(); ++i)
        if (const ItemData* const item = rewardItemDatas[i];
            item && item->IsStack() && item->maxStack > 0 &&
            item->maxStack - rewardExistItemNums[i] < questRewardData->rewardItemNums[i])
            return true;
    const std::int32_t medals = questRewardData ? questRewardData->rewardCasinoMedal : 0;
    return IsLackMaterial() || (medals > 0 && GameConstant::NpcShopCasinoMedalMax - costExistCasinoMedal < medals) ||
           (rewardBondHideoutExp > 0 && rewardNeedMaxBondHideoutExp < 1);
}

std::int32_t UINpcShopItemData::GetExchangeMaxCount() const {
    // The result is 1 for single-exchange offers and also for used-up ones; IsLackMaterial reports
    // the latter.
    if (maxCharge < 0 || (maxCharge > 0 && nowCharge >= maxCharge))
        return 1;
    std::int32_t most = maxCharge > 0 ? std::min(maxCharge - nowCharge, mostExchanges) : mostExchanges;
    const auto limit = [&most](std::int32_t there, std::int32_t each) {
        // Skipping zero amounts avoids a division by zero, and things that aren't needed set no
        // limit.
        if (each > 0)
            most = std::min(most, there / each);
    };
    for (std::size_t i = 0; i < costItemDatas.size(); ++i)
        if (costItemDatas[i])
            limit(costExistItemNums[i], costItemNums[i]);
    for (const Currency& each : GetCurrencies())
        limit(each.exist, each.cost);
    for (std::size_t i = 0; i < rewardItemDatas.size(); ++i)
        if (const ItemData* const item = rewardItemDatas[i]; item && item->IsStack() && item->maxStack > 0)
            limit(item->maxStack - rewardExistItemNums[i], questRewardData->rewardItemNums[i]);
    limit(GameConstant::NpcShopCasinoMedalMax - costExistCasinoMedal,
          questRewardData ? questRewardData->rewardCasinoMedal : 0);
    if (rewardBondHideoutExp > 0 && rewardNeedMaxBondHideoutExp > 0) // the last exchange can exceed the maximum
        most = std::min(most, (rewardNeedMaxBondHideoutExp - 1) / rewardBondHideoutExp + 1);
    // This can be 0, for example if the player can't pay for a single exchange.
    return most;
}

} // namespace game
