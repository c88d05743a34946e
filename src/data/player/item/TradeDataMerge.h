#pragma once

#include "data/player/item/TradeData.h"

namespace game {

// Adds up what several trades bring:
//
//     const TradeData total = TradeDataMerge().MergeTradeData(price, 3).MergeTradeData(fee).GetTradeData();
//
// Equal items become one stack, and what is unlocked is named once. Both are sorted. Only what is gained counts, so a
// negative number changes nothing.
class TradeDataMerge {
public:
    TradeDataMerge& MergeTradeData(const TradeData& data, std::int32_t quantity = 1);
    TradeData GetTradeData() const { return _total; }

private:
    TradeData _total;
};

} // namespace game
