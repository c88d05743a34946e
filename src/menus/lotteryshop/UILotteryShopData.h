#pragma once

#include "net/message/activity/ZephMessages.h"

#include <cstdint>
#include <vector>

namespace game {

struct LotteryShopData;
struct LotteryShopItemLineupData;

// The lottery data shared by the menu's pages.
struct UILotteryShopData {
    const LotteryShopData* lotteryShopData = nullptr;
    const LotteryShopItemLineupData* lotteryShopItemLineup = nullptr; // null if there are no prizes
    std::int32_t buyLimitRemain = 0;                                  // tickets that the player can still buy
    std::vector<ZephLotteryParameter> numberList;                     // the player's tickets
};

} // namespace game
