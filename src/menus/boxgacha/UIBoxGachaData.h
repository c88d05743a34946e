#pragma once

#include "data/master/shop/MasterBoxGachaData.h"
#include "net/message/shop/BoxGachaMessages.h"

#include <cstdint>
#include <optional>

namespace game {

struct Inventory;

// A box of prizes, and what the player has drawn from it.
struct UIBoxGachaData {
    static constexpr std::int32_t SingleStack = 1, ContinuousStack = 30; // draws of the two buttons

    const BoxGachaItemMstIdWithStackParameter* GetRewardStatus(std::int32_t gachaItemId) const; // null when never drawn
    void AddReceivedReward(const BoxGachaItemMstIdWithStackParameter& status);
    void ResetBoxGacha() { boxGachaItemList->ItemStateList.clear(); } // the complete reward doesn't come back

    std::int32_t GetBuyLimitRemain(const BoxGachaItemData& item) const;
    std::int32_t GetTotalBuyLimitRemain() const;
    std::int32_t GetResetBuyLimitRemain() const; // of the prizes that lead to the next box

    std::int32_t GetExchangeCostCount(const Inventory& inventory) const; // how many draws the player can pay
    bool IsExchangeAvailable(std::int32_t stack, const Inventory& inventory) const;

    const BoxGachaData* boxGachaData = nullptr;
    const BoxGachaItemLineupData* boxGachaLineup = nullptr;
    std::int32_t boxGachaStep = 0;                           // from 1 on
    bool purchaseAvailable = false;                          // whether the box is open now
    std::optional<BoxGachaItemListEvent> boxGachaItemList{}; // none until the server has told it
};

} // namespace game
