#pragma once

#include "data/master/shop/MasterBoxGachaData.h"
#include "net/message/shop/BoxGachaMessages.h"

#include <cstdint>
#include <optional>

namespace game {

struct Inventory;

// A gacha box, and the prizes that the player has drawn from it.
struct UIBoxGachaData {
    static constexpr std::int32_t SingleStack = 1, ContinuousStack = 30; // draws per button

    const BoxGachaItemMstIdWithStackParameter* GetRewardStatus(std::int32_t gachaItemId) const; // null if never drawn
    void AddReceivedReward(const BoxGachaItemMstIdWithStackParameter& status);
    void ResetBoxGacha() { boxGachaItemList->ItemStateList.clear(); } // a claimed completion reward stays claimed

    std::int32_t GetBuyLimitRemain(const BoxGachaItemData& item) const;
    std::int32_t GetTotalBuyLimitRemain() const;
    std::int32_t GetResetBuyLimitRemain() const; // number of special prizes still to be drawn before the next box opens

    std::int32_t GetExchangeCostCount(const Inventory& inventory) const; // number of draws that the player can afford
    bool IsExchangeAvailable(std::int32_t stack, const Inventory& inventory) const;

    const BoxGachaData* boxGachaData = nullptr;
    const BoxGachaItemLineupData* boxGachaLineup = nullptr;
    std::int32_t boxGachaStep = 0;                           // starting at 1
    bool purchaseAvailable = false;                          // whether the box is currently open
    std::optional<BoxGachaItemListEvent> boxGachaItemList{}; // none until received from the server
};

} // namespace game
