#pragma once

#include "menus/lotteryshop/LotteryInformation.h"

namespace game {

struct LotteryShopData;

// What the lottery that sells tickets says of itself.
class LegacyUILotteryShopInformation final : public LotteryInformation {
public:
    explicit LegacyUILotteryShopInformation(const FieldContext& fieldContext) : LotteryInformation(fieldContext) {}

    void SetLotteryShopData(const LotteryShopData& lottery);
    void SetExchangeButtonEnabled(bool enabled); // grey otherwise
};

} // namespace game
