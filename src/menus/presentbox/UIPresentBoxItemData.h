#pragma once

#include "data/player/item/TradeData.h"

#include <cstdint>
#include <string>
#include <vector>

namespace game {

enum class CostIconType : std::int32_t;
enum class PresentBoxSortType : std::int32_t;
struct FieldContext;
struct ItemData;

// A row of the present box: an item, or an amount of money.
struct UIPresentBoxItemData {
    UIPresentBoxItemData() = default;
    // Names the row after its contents. If there are several, money comes first.
    UIPresentBoxItemData(std::int64_t id, TradeData contents, const FieldContext& context);

    std::int64_t boxId = 0;
    TradeData tradeData; // contents of the present
    std::string title, message;
    std::int32_t displayStack = 0;
    const ItemData* itemData = nullptr; // null for money
    std::int32_t itemIconType = -1;     // -1 for money
    CostIconType currency{};            // type of money
    std::string rewardTime;             // text with the date when the present was sent; may be empty
    std::string limitTime;              // text with the remaining time to receive the present
};

// Sorts presents on the client, for older servers that don't. Before sorting, `rows` must be in the order of receipt,
// the oldest first.
class UIPresentBoxItemSort {
public:
    static void Sort(std::vector<UIPresentBoxItemData>& rows, PresentBoxSortType type);
};

} // namespace game
