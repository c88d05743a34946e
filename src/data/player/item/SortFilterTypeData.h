#pragma once

#include <algorithm>
#include <cstdint>
#include <span>
#include <string>
#include <vector>

namespace game {

enum class ItemSortType : std::int32_t;

// An entry that the player can choose to sort or filter a list by.
struct SortFilterTypeData {
    std::int32_t type = 0;  // of the list's own enumeration, such as ItemFilterType
    std::int32_t group = 0; // of a filter: entries of one group are alternatives
    std::string text;
};

// Which items a list shows, and in which order.
struct ItemListOrder {
    std::vector<SortFilterTypeData> filter;
    ItemSortType sortType{};
};

// Whether a filter leaves something out: it has to match one entry of each group that any was chosen of. `matches`
// takes an entry's type.
template <class Matches>
bool IsFilteredOut(std::span<const SortFilterTypeData> filter, Matches matches) {
    return std::ranges::any_of(filter, [&](const SortFilterTypeData& chosen) {
        return std::ranges::none_of(filter, [&](const SortFilterTypeData& other) {
            return other.group == chosen.group && matches(other.type);
        });
    });
}

} // namespace game
