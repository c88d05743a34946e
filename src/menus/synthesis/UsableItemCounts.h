#pragma once

#include <cstdint>
#include <unordered_map>

namespace game {

class ItemBag;
class MasterDatas;
class SaveData;
struct RecipeData;

// Counts the items of each type that can be consumed as materials, as defined by MaterialUtil.
class UsableItemCounts {
public:
    UsableItemCounts() = default;
    UsableItemCounts(const ItemBag& bag, const SaveData& saveData, const MasterDatas& masterDatas);

    std::int32_t Get(std::int32_t itemId) const;
    // Returns how many times the player's materials suffice for the recipe; -1 if it has no materials.
    std::int32_t GetMostAtOnce(const RecipeData& recipe) const;

private:
    std::unordered_map<std::int32_t, std::int32_t> _counts;
};

} // namespace game
