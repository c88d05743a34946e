#pragma once

#include "data/player/item/TradeData.h"

namespace game {

// Adds up rewards or costs:
//
//     const TradeData total = TradeDataMerge().MergeTradeData(price, 3).MergeTradeData(fee).GetTradeData();
//
// Equal items are combined into one stack, and each unlocked ID is listed once. Both lists are sorted. Negative numbers
// are ignored.
class TradeDataMerge {
public:
    TradeDataMerge& MergeTradeData(const TradeData& data, std::int32_t quantity = 1);
    TradeData GetTradeData() const { return _total; }

private:
    TradeData _total;
};

} // namespace game
