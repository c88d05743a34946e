#pragma once

#include "menus/lotteryshop/LotteryInformation.h"

namespace game {

struct LotteryShopData;

// The details panel of a lottery that sells tickets.
class LegacyUILotteryShopInformation final : public LotteryInformation {
public:
    explicit LegacyUILotteryShopInformation(const FieldContext& fieldContext) : LotteryInformation(fieldContext) {}

    void SetLotteryShopData(const LotteryShopData& lottery);
    void SetExchangeButtonEnabled(bool enabled); // a disabled button and its price are grey
};

} // namespace game
