/*
 * Fills the popup with sort orders and filters for the tools that open equipment slots, and tests
 * a tool against the chosen filters. The filter list mixes two enums, ItemSlotType for colours and
 * ItemFilterType for equipment, and an entry does not carry which one it uses. IsSkipFilter tells
 * them apart by value alone, so the equipment filters offered here must have values above
 * ItemSlotType::White.
 */
#include "ui/menuwidgets/sortfilter/LegacyUISortFilterEquipSlotExpandTool.h"

#include "data/master/equip/MasterEquipCoreSlotData.h"
#include "data/master/item/ItemCategory.h"
#include "data/master/skill/MasterTargetTypeGroupData.h"
#include "data/player/item/ItemFilterType.h"
#include "data/player/item/ItemFilterUtil.h"
#include "data/text/FieldMessageResource.h"

#include <algorithm>

namespace game {
namespace {

using ToolSort = EquipSlotExpandToolSortType;

constexpr SortFilterEntry toolSorts[] = {
    {ToolSort::IdAsc, 5801}, {ToolSort::IdDesc, 5802}, {ToolSort::RareRankAsc, 5805}, {ToolSort::RareRankDesc, 5806}};
// Entries for filtering by colour, whose types are ItemSlotType. Entries for filtering by equipment have an
// ItemFilterType.
constexpr SortFilterEntry slotColors[] = {{ItemSlotType::Red, 4},
                                          {ItemSlotType::Blue, 5},
                                          {ItemSlotType::Yellow, 6},
                                          {ItemSlotType::Green, 7},
                                          {ItemSlotType::Random, 9}};
constexpr std::int32_t slotTypeGroup = 3;

// Tells whether equipment of a category passes an equipment filter. Weapon and Armor are decided
// here from ranges of ItemCategory, and the other filters are left to ItemFilterUtil.
bool Fits(ItemFilterType filter, ItemCategory category) {
    // Both ends are included. The result depends on the order of the enumerators, so a category
    // inserted between the ends becomes part of the range.
    const auto isBetween = [category](ItemCategory first, ItemCategory last) {
        return category >= first && category <= last;
    };
    // Mallets are ruled out by name, as Hands is for armour below, so a group with such a category
    // does not fit the broad filter.
    if (filter == ItemFilterType::Weapon)
        return isBetween(ItemCategory::Sword, ItemCategory::Blade) && category != ItemCategory::Mallet &&
               category != ItemCategory::TwoHandMallet;
    if (filter == ItemFilterType::Armor)
        return isBetween(ItemCategory::Top, ItemCategory::Accessory) && category != ItemCategory::Hands;
    return ItemFilterUtil::MatchesCategory(filter, category);
}

} // namespace

void LegacyUISortFilterEquipSlotExpandTool::CreateEquipSlotExpandToolSortText() {
    if (Begin(SortFilterType::EquipSlotExpandToolSort, SortFilterTypeCategory::Sort))
        AddEntries(toolSorts, _message.fieldMessage);
}

void LegacyUISortFilterEquipSlotExpandTool::CreateEquipSlotExpandToolFilterText(bool isExtensionSlotFilter) {
    if (!Begin(SortFilterType::EquipSlotExpandToolFilter, SortFilterTypeCategory::Filter))
        return;
    if (isExtensionSlotFilter)
        AddCategories({ItemFilterType::Weapon, ItemFilterType::Armor});
    AddEntries(slotColors, _message.equipSlotMenuMessage, slotTypeGroup, Line::New);
    if (isExtensionSlotFilter) {
        AddWeapons();
        AddArmors();
    }
}

// The groups are not checked against the tool's targetTypeId here, so the caller must pass only
// those that belong to it.
bool LegacyUISortFilterEquipSlotExpandTool::IsSkipFilter(const EquipSlotExpandToolData& tool,
                                                         std::span<const SortFilterTypeData> filterList,
                                                         std::span<const TargetTypeGroupData> targetGroupMasters) {
    return IsFilteredOut(filterList, [&](std::int32_t type) {
        if (type <= static_cast<std::int32_t>(ItemSlotType::White))
            return static_cast<std::int32_t>(tool.slotType) == type;
        // A targetTypeId of 0 matches every equipment filter. Otherwise one fitting group is
        // enough: a tool with groups for Sword and Top matches both Weapon and Armor. With another
        // id and no groups, nothing matches.
        return tool.targetTypeId == 0 || std::ranges::any_of(targetGroupMasters, [&](const TargetTypeGroupData& group) {
                   return Fits(static_cast<ItemFilterType>(type), group.itemCategory);
               });
    });
}

} // namespace game
