#pragma once

#include "ui/menuwidgets/cost/UINpcShopItemData.h"

#include <cstdint>
#include <string>
#include <utility>
#include <vector>

namespace game {

class MasterDatas;
struct Inventory;

// What it costs to open or raise something.
struct GrowthCost : UINpcShopItemData {
    using Items = std::vector<std::pair<std::int32_t, std::int32_t>>; // ids, and how many of each

    GrowthCost(std::int32_t gold, const Items& items, const MasterDatas& masterDatas, const Inventory& inventory);

    bool HasEnough() const;
    // A line for the gold and one for each item. The texts have places for the numbers; without countText, items are
    // only named.
    std::string GetText(const std::string& goldText, const std::string& countText = {}) const;
};

} // namespace game
