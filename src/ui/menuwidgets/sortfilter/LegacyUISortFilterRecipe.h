#pragma once

#include "ui/menuwidgets/sortfilter/ItemFilterPopup.h"

#include <span>

namespace game {

enum class RecipeSortType : std::int32_t {
    None = -1,
    IdAsc = 0,
    IdDesc = 1,
    ObtainedTimeAsc = 2,
    ObtainedTimeDesc = 3,
    Max = 4,
};

// Sorts recipes, and filters them by product and by whether the player has all materials.
class LegacyUISortFilterRecipe final : public ItemFilterPopup {
public:
    using ItemFilterPopup::ItemFilterPopup;

    void CreateRecipeSortText();
    void CreateRecipeFilterText();

    static bool IsSkipFilter(bool hasAllMaterial, const ItemData& itemData,
                             std::span<const SortFilterTypeData> filterList);

private:
    enum class SortFilterType { RecipeSort, RecipeFilter };
};

} // namespace game
