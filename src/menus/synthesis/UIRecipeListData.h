#pragma once

#include <cstdint>

namespace game {

class UsableItemCounts;
struct ItemData;
struct RecipeData;

// A list row with a recipe that the player knows, and the availability of its materials.
struct UIRecipeListData {
    enum class DisplayType : std::int32_t {
        Normal = 0,
        OneMissing = 1, // the player has none of exactly one material
        HaveAllMaterialAndNotEnough = 2,
        HaveAllMaterial = 3,
    };
    static DisplayType GetDisplayType(const RecipeData& recipe, const UsableItemCounts& counts);

    DisplayType displayType{};
    std::int32_t recipeId = 0;
    const RecipeData* masterData = nullptr;
    const ItemData* finishedItemData = nullptr; // the recipe's product
    std::int32_t obtainedTime = 0;              // the order in which the player learned the recipes
    std::int32_t itemIconType = -1;
};

// Compares rows: a result below 0 places the left one first.
struct UIRecipeListSort {
    using Row = UIRecipeListData;

    static std::int32_t CompareByRecipeIdAsc(const Row& left, const Row& right) {
        return left.recipeId - right.recipeId;
    }
    static std::int32_t CompareByRecipeIdDesc(const Row& left, const Row& right) {
        return right.recipeId - left.recipeId;
    }
    static std::int32_t CompareByObtainedTimeAsc(const Row& left, const Row& right) {
        return left.obtainedTime - right.obtainedTime;
    }
    static std::int32_t CompareByObtainedTimeDesc(const Row& left, const Row& right) {
        return right.obtainedTime - left.obtainedTime;
    }
};

} // namespace game
