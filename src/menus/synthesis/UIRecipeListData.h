#pragma once

#include <cstdint>

namespace game {

class UsableItemCounts;
struct ItemData;
struct RecipeData;

// A recipe that the player knows, and how much there is of what it takes.
struct UIRecipeListData {
    enum class DisplayType : std::int32_t {
        Normal = 0,
        OneMissing = 1, // there is something of all materials but one
        HaveAllMaterialAndNotEnough = 2,
        HaveAllMaterial = 3,
    };
    static DisplayType GetDisplayType(const RecipeData& recipe, const UsableItemCounts& counts);

    DisplayType displayType{};
    std::int32_t recipeId = 0;
    const RecipeData* masterData = nullptr;
    const ItemData* finishedItemData = nullptr; // what it makes
    std::int32_t obtainedTime = 0;              // the order in which the player learned them
    std::int32_t itemIconType = -1;
};

// How rows are compared: below 0 where the left one comes first.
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
