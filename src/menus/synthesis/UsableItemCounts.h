#pragma once

#include <cstdint>
#include <unordered_map>

namespace game {

class ItemBag;
class MasterDatas;
class SaveData;
struct RecipeData;

// How many items of each kind the player could use up.
class UsableItemCounts {
public:
    UsableItemCounts() = default;
    UsableItemCounts(const ItemBag& bag, const SaveData& saveData, const MasterDatas& masterDatas);

    std::int32_t Get(std::int32_t itemId) const;
    // How often the player has the materials; -1 if there are none.
    std::int32_t GetMostAtOnce(const RecipeData& recipe) const;

private:
    std::unordered_map<std::int32_t, std::int32_t> _counts;
};

} // namespace game
