/*
 * Fills the popup for recipe lists and tests a recipe's item against the chosen filter types. Most
 * filter entries are ordinary item types, and one extra entry asks whether all materials are at
 * hand. That answer isn't part of the item data, so the caller works it out and passes it to
 * IsSkipFilter.
 */
#include "ui/menuwidgets/sortfilter/LegacyUISortFilterRecipe.h"

#include "data/player/item/ItemFilterType.h"
#include "data/player/item/ItemFilterUtil.h"
#include "data/text/FieldMessageResource.h"

namespace game {
namespace {

// Type of an entry that only this popup has. It must differ from all ItemFilterType values.
constexpr auto allMaterialFilter = static_cast<std::int32_t>(ItemFilterType::Max);
constexpr std::int32_t allMaterialGroup = 3;
constexpr SortFilterEntry allMaterial[] = {{allMaterialFilter, 1451}};

} // namespace

void LegacyUISortFilterRecipe::CreateRecipeSortText() {
    // Labels count up from 1401 in the order of RecipeSortType. Line::Same is needed because a
    // sort has no buttons above its entries, and a new line would leave a gap of 20 at the top.
    if (Begin(SortFilterType::RecipeSort, SortFilterTypeCategory::Sort))
        AddEntries(RecipeSortType::IdAsc, RecipeSortType::ObtainedTimeDesc, 1401, _message.itemSynthesisMenuMessage, 0,
                   Line::Same);
}

void LegacyUISortFilterRecipe::CreateRecipeFilterText() {
    using Filter = ItemFilterType;
    if (!Begin(SortFilterType::RecipeFilter, SortFilterTypeCategory::Filter))
        return;
    // The order of these calls is the order on screen, since each one continues where the last has
    // stopped.
    AddCategories({Filter::UseItem, Filter::Weapon, Filter::Armor, Filter::Alchemy, Filter::BuildupMaterial,
                   Filter::Housing, Filter::EquipSlotCore, Filter::EquipSlotExpandTool});
    AddElementals();
    AddWeapons();
    AddArmors();
    AddAlchemies();
    AddHousing();
    AddEntries(allMaterial, _message.itemSynthesisMenuMessage, allMaterialGroup, Line::New);
}

bool LegacyUISortFilterRecipe::IsSkipFilter(bool hasAllMaterial, const ItemData& itemData,
                                            std::span<const SortFilterTypeData> filterList) {
    return IsFilteredOut(filterList, [&](std::int32_t type) {
        // The extra type must be handled before the cast, because it lies outside the item types
        // that MatchesItem is meant for.
        return type == allMaterialFilter ? hasAllMaterial
                                         : ItemFilterUtil::MatchesItem(static_cast<ItemFilterType>(type), itemData);
    });
}

} // namespace game
