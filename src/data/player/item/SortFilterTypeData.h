#pragma once

#include <algorithm>
#include <cstdint>
#include <span>
#include <string>
#include <vector>

namespace game {

enum class ItemSortType : std::int32_t;

// An option for sorting or filtering a list.
struct SortFilterTypeData {
    std::int32_t type = 0;  // a value of the list's enumeration, such as ItemFilterType
    std::int32_t group = 0; // for filters: an item must match one selected option per group
    std::string text;
};

// Filter and sort order of an item list.
struct ItemListOrder {
    std::vector<SortFilterTypeData> filter;
    ItemSortType sortType{};
};

// Returns whether a filter excludes an item. The item must match at least one selected option of each group. `matches`
// receives an option's type.
template <class Matches>
bool IsFilteredOut(std::span<const SortFilterTypeData> filter, Matches matches) {
    return std::ranges::any_of(filter, [&](const SortFilterTypeData& chosen) {
        return std::ranges::none_of(filter, [&](const SortFilterTypeData& other) {
            return other.group == chosen.group && matches(other.type);
        });
    });
}

} // namespace game
