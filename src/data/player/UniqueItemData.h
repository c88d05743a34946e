#pragma once

#include <cstdint>

namespace game {

struct ItemData;

// An item that somebody has, or may get.
struct UniqueItemData {
    std::int32_t itemId = 0;
    std::int32_t buildup = 0; // how far it was improved
    std::int32_t stack = 0;   // how many there are
    const ItemData* itemData = nullptr;
};

} // namespace game
