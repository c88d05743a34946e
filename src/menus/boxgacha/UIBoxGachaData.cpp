/*
 * Works out how many draws a box still allows, from the limits in its lineup, the prizes received
 * so far and what the player holds. The received counts live in boxGachaItemList, which
 * AddReceivedReward and ResetBoxGacha change and the limit methods read anew on each call, so no
 * total has to be refreshed after a draw. That list must have arrived before these methods use it.
 */
#include "menus/boxgacha/UIBoxGachaData.h"

#include "data/player/item/Inventory.h"
#include "data/player/item/MaterialUtil.h"
#include "platform/math/MathHelper.h"

#include <algorithm>

namespace game {

const BoxGachaItemMstIdWithStackParameter* UIBoxGachaData::GetRewardStatus(std::int32_t gachaItemId) const {
    const auto& states = boxGachaItemList->ItemStateList;
    const auto status = std::ranges::find(states, gachaItemId, &BoxGachaItemMstIdWithStackParameter::gachaItemMstId);
    return status == states.end() ? nullptr : &*status;
}

// Adds to an existing entry, as GetRewardStatus returns the first match and would miss a second
// one. Don't keep its pointers across this call, since push_back may move the entries.
void UIBoxGachaData::AddReceivedReward(const BoxGachaItemMstIdWithStackParameter& status) {
    auto& states = boxGachaItemList->ItemStateList;
    const auto known =
        std::ranges::find(states, status.gachaItemMstId, &BoxGachaItemMstIdWithStackParameter::gachaItemMstId);
    if (known == states.end())
        states.push_back(status);
    else
        known->Stack = MathHelper::SafeAdd(known->Stack, status.Stack);
}

// With a maxBuyNum of 10 and 3 received, 7 remain; without an entry, the full 10.
std::int32_t UIBoxGachaData::GetBuyLimitRemain(const BoxGachaItemData& item) const {
    const BoxGachaItemMstIdWithStackParameter* const status = GetRewardStatus(item.uniqueId);
    return item.maxBuyNum - (status ? status->Stack : 0);
}

std::int32_t UIBoxGachaData::GetTotalBuyLimitRemain() const {
    std::int32_t remain = 0;
    for (const BoxGachaItemData& item : boxGachaLineup->items)
        remain += GetBuyLimitRemain(item);
    return remain;
}

std::int32_t UIBoxGachaData::GetResetBuyLimitRemain() const {
    std::int32_t remain = 0;
    for (const BoxGachaItemData& item : boxGachaLineup->items)
        if (item.IsResetReward())
            remain += GetBuyLimitRemain(item);
    return remain;
}

// Starts at a ceiling of 100, which each cost that is set can lower. Division rounds down: 950
// held at a price of 300 gives 3. An item cost with a price of 0 gives 0, while a box without any
// cost keeps 100.
std::int32_t UIBoxGachaData::GetExchangeCostCount(const Inventory& inventory) const {
    std::int32_t count = 100;
    const auto limit = [&count](std::int32_t held, std::int32_t price) {
        count = std::min(count, price > 0 ? held / price : 0);
    };
    if (boxGachaData->costItemId != 0)
        limit(MaterialUtil::CountFree(boxGachaData->costItemId, inventory.bag), boxGachaData->costItemNum);
    if (boxGachaData->costZell > 0)
        limit(inventory.gold.money, boxGachaData->costZell);
    if (boxGachaData->costKariGold > 0)
        limit(inventory.kariGold.money, boxGachaData->costKariGold);
    return count;
}

// The prizes left are counted over the whole lineup, so 30 draws may be spread over many kinds.
bool UIBoxGachaData::IsExchangeAvailable(std::int32_t stack, const Inventory& inventory) const {
    return GetTotalBuyLimitRemain() >= stack && GetExchangeCostCount(inventory) >= stack;
}

} // namespace game
