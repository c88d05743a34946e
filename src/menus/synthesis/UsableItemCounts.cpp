/*
 * Adds up the usable items in the bag by id once, so that recipes can be checked by lookup; later
 * changes to the bag need a new object.
 */
#include "menus/synthesis/UsableItemCounts.h"

#include "data/master/item/MasterRecipeData.h"
#include "data/player/item/ItemBag.h"
#include "data/player/item/MaterialUtil.h"
#include "platform/math/MathHelper.h"

#include <algorithm>

namespace game {

UsableItemCounts::UsableItemCounts(const ItemBag& bag, const SaveData& saveData, const MasterDatas& masterDatas) {
    // Several bag entries can share an id, so their counts are added.
    for (const auto& item : bag.items)
        _counts[item->itemId] = MathHelper::SafeAdd(
            _counts[item->itemId], MaterialUtil::GetBagExistCount(*item, 0, bag, saveData, masterDatas));
}

std::int32_t UsableItemCounts::Get(std::int32_t itemId) const {
    const auto found = _counts.find(itemId);
    return found == _counts.end() ? 0 : found->second;
}

std::int32_t UsableItemCounts::GetMostAtOnce(const RecipeData& recipe) const {
    std::int32_t most = -1;
    for (std::size_t i = 0; i < recipe.materialItemIds.size(); ++i)
        if (const std::int32_t need = recipe.materialItemNums[i]; recipe.materialItemIds[i] != 0 && need > 0) {
            // The scarcest material decides: 7 and 9 held for needs of 2 and 4 give min(3, 2) = 2.
            const std::int32_t times = Get(recipe.materialItemIds[i]) / need;
            most = most < 0 ? times : std::min(most, times);
        }
    return most;
}

} // namespace game
