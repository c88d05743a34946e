#pragma once

#include <cstdint>

namespace game {

enum class ItemCategory;
enum class ItemFilterType : std::int32_t;
struct ItemData;

// Decides which items a filter includes.
struct ItemFilterUtil {
    static bool MatchesItem(ItemFilterType filter, const ItemData& item);
    // Also returns true for filters that aren't about categories.
    static bool MatchesCategory(ItemFilterType filter, ItemCategory category);
};

} // namespace game
