#pragma once

#include <cstdint>
#include <vector>

namespace game {

// What a character wears of one kind.
struct EquipData {
    std::vector<std::int64_t> itemUniqueIds; // by EquipsIndex; 0 for an empty slot
};

} // namespace game
