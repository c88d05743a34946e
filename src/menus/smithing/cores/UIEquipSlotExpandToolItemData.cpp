/*
 * Works out which closed slot of a piece of equipment a tool would open. Equipment beyond the
 * tool's limits is turned away first, and then the slots are searched in order for the first
 * match. The result is an index into itemSlotDatas or -1, the same convention by which IsEnabled
 * reads slotIndex.
 */
#include "menus/smithing/cores/UIEquipSlotExpandToolItemData.h"

#include "data/master/MasterDatas.h"
#include "data/master/equip/MasterEquipCoreSlotData.h"
#include "data/master/item/MasterItemData.h"
#include "data/master/skill/MasterTargetTypeGroupData.h"
#include "data/player/item/UniqueItemData.h"

#include <algorithm>

namespace game {
namespace {

bool IsToolFor(const ItemData& equipment, const EquipSlotExpandToolData& tool, const MasterDatas& masterDatas) {
    // A target type of 0 fits all equipment. Otherwise one record must pair the tool's group with
    // the item's category.
    return tool.targetTypeId == 0 ||
           std::ranges::any_of(masterDatas.masterTargetTypeGroupData->records, [&](const TargetTypeGroupData& group) {
               return group.groupId == tool.targetTypeId && group.itemCategory == equipment.itemCategory;
           });
}

} // namespace

std::int32_t UIEquipSlotExpandToolItemData::GetSlotExpandIndex(const UniqueItemData& equipment,
                                                               const EquipSlotExpandToolData& tool,
                                                               const MasterDatas& masterDatas) {
    const ItemData* const itemData = equipment.GetItemData(masterDatas);
    // Both limits are inclusive: for a tool of level 20, a buildup of 20 passes and 21 gives -1.
    if (!itemData || equipment.overLimit > tool.limitBreak || equipment.buildup > tool.level)
        return -1;
    const auto& slots = equipment.itemSlotDatas;
    const auto slot = std::ranges::find_if(slots, [&](const ItemSlotData& data) {
        // Extension tools are matched by item category and ignore the slot's type; the others
        // compare slot types and ignore targetTypeId.
        return !data.opened && data.openType == tool.openToolType &&
               (data.openType == ItemSlotExpandToolType::Extension ? IsToolFor(*itemData, tool, masterDatas)
                                                                   : data.slotType == tool.slotType);
    });
    return slot == slots.end() ? -1 : static_cast<std::int32_t>(slot - slots.begin());
}

} // namespace game
