#pragma once

#include "net/message/activity/ZephMessages.h"

#include <cstdint>
#include <vector>

namespace game {

struct LotteryShopData;
struct LotteryShopItemLineupData;

// What the menu knows of a lottery. Its pages share it.
struct UILotteryShopData {
    const LotteryShopData* lotteryShopData = nullptr;
    const LotteryShopItemLineupData* lotteryShopItemLineup = nullptr; // null without prizes
    std::int32_t buyLimitRemain = 0;                                  // tickets that the player may still buy
    std::vector<ZephLotteryParameter> numberList;                     // the player's tickets
};

} // namespace game
