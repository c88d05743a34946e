#pragma once

#include <cstdint>
#include <string>

namespace game {

// An entry that the player can choose to sort or filter a list by.
struct SortFilterTypeData {
    std::int32_t type = 0;  // of the list's own enumeration, such as ItemFilterType
    std::int32_t group = 0; // of a filter: entries of one group are alternatives
    std::string text;
};

} // namespace game
