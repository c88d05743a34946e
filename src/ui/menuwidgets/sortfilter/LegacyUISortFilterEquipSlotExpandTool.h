#pragma once

#include "ui/menuwidgets/sortfilter/ItemFilterPopup.h"

#include <span>

namespace game {

struct EquipSlotExpandToolData;
struct TargetTypeGroupData;

enum class EquipSlotExpandToolSortType : std::int32_t {
    None = -1,
    IdAsc = 0,
    IdDesc = 1,
    RareRankAsc = 2,
    RareRankDesc = 3,
    Max = 4,
};

// Sorts the tools that open equipment slots, and filters them by the slot's colour and the compatible equipment.
class LegacyUISortFilterEquipSlotExpandTool final : public ItemFilterPopup {
public:
    using ItemFilterPopup::ItemFilterPopup;

    void CreateEquipSlotExpandToolSortText();
    void CreateEquipSlotExpandToolFilterText(bool isExtensionSlotFilter); // false: only filters by the slot's colour

    // Returns whether the filter excludes the tool. `targetGroupMasters` are the groups of the tool's targetTypeId.
    static bool IsSkipFilter(const EquipSlotExpandToolData& tool, std::span<const SortFilterTypeData> filterList,
                             std::span<const TargetTypeGroupData> targetGroupMasters);

private:
    enum class SortFilterType { EquipSlotExpandToolSort, EquipSlotExpandToolFilter };
};

} // namespace game
