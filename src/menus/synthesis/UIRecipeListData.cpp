/*
 * Rates how close the player is to having a recipe's materials, by counting those that are absent
 * and those that fall short.
 */
#include "menus/synthesis/UIRecipeListData.h"

#include "data/master/item/MasterRecipeData.h"
#include "menus/synthesis/UsableItemCounts.h"

namespace game {

UIRecipeListData::DisplayType UIRecipeListData::GetDisplayType(const RecipeData& recipe,
                                                               const UsableItemCounts& counts) {
    std::int32_t missing = 0, insufficient = 0;
    for (std::size_t i = 0; i < recipe.materialItemIds.size(); ++i)
        if (const std::int32_t id = recipe.materialItemIds[i]; id != 0) {
            const std::int32_t count = counts.Get(id);
            missing += count < 1;
            insufficient += count < recipe.materialItemNums[i];
        }
    // The order matters, as a missing material is usually insufficient too. Needs of 3 and 2 with
    // 0 and 2 held give OneMissing.
    return insufficient == 0 ? DisplayType::HaveAllMaterial
           : missing == 0    ? DisplayType::HaveAllMaterialAndNotEnough
           : missing == 1    ? DisplayType::OneMissing
                             : DisplayType::Normal;
}

} // namespace game
