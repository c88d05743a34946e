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

// Something that waits in a box for the player.
struct UIPresentBoxItemData {
    UIPresentBoxItemData() = default;
    // The row gets the name of its contents. If there are several things, money comes first.
    UIPresentBoxItemData(std::int64_t id, TradeData contents, const FieldContext& context);

    std::int64_t boxId = 0;
    TradeData tradeData; // what the player gets
    std::string title, message;
    std::int32_t displayStack = 0;
    const ItemData* itemData = nullptr; // null for money
    std::int32_t itemIconType = -1;     // -1 for money
    CostIconType currency{};            // which money it is
    std::string rewardTime;             // when it was sent; may be empty
    std::string limitTime;              // how long it will wait for the player
};

// Sorts presents for older servers, which don't do that themselves.
class UIPresentBoxItemSort {
public:
    static void Sort(std::vector<UIPresentBoxItemData>& rows, PresentBoxSortType type); // rows: the oldest first
};

} // namespace game
