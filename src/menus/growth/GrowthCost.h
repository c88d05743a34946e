#pragma once

#include "ui/menuwidgets/cost/UINpcShopItemData.h"

#include <cstdint>
#include <string>
#include <utility>
#include <vector>

namespace game {

class MasterDatas;
struct Inventory;

// The cost to unlock or upgrade a rune or mount.
struct GrowthCost : UINpcShopItemData {
    using Items = std::vector<std::pair<std::int32_t, std::int32_t>>; // item IDs and quantities

    GrowthCost(std::int32_t gold, const Items& items, const MasterDatas& masterDatas, const Inventory& inventory);

    bool HasEnough() const;
    // Returns a line for the gold and one for each item. `goldText` and `countText` contain placeholders for the
    // numbers. Without `countText`, items are listed without quantities.
    std::string GetText(const std::string& goldText, const std::string& countText = {}) const;
};

} // namespace game
