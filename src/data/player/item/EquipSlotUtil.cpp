/*
 * Decides which slot a tool opens and whether a core fits at a slot, using the item's slot list
 * and master data. Inserting a core takes two steps: CanSetCore() compares colours and makes sure
 * that there are enough slots, then GetEquipCoreResult() looks at the state of the additional
 * ones. Nothing is changed here.
 */
#include "data/player/item/EquipSlotUtil.h"

#include "data/master/MasterDatas.h"
#include "data/master/equip/MasterEquipCoreData.h"
#include "data/master/equip/MasterEquipCoreSlotData.h"
#include "data/master/item/MasterItemData.h"
#include "data/master/skill/MasterTargetTypeGroupData.h"
#include "data/player/item/UniqueItemData.h"

#include <algorithm>
#include <span>

namespace game {
namespace {

bool IsToolFor(const ItemData& equipment, const EquipSlotExpandToolData& tool, const MasterDatas& masterDatas) {
    // A target type of 0 fits all equipment. Otherwise, one record of the tool's group must name
    // the item's category.
    return tool.targetTypeId == 0 ||
           std::ranges::any_of(masterDatas.masterTargetTypeGroupData->records, [&](const TargetTypeGroupData& group) {
               return group.groupId == tool.targetTypeId && group.itemCategory == equipment.itemCategory;
           });
}

} // namespace

std::int32_t EquipSlotUtil::GetSlotExpandIndex(const UniqueItemData& equipment, const EquipSlotExpandToolData& tool,
                                               const MasterDatas& masterDatas) {
    const ItemData* const itemData = equipment.GetItemData(masterDatas);
    // The tool's values are upper limits: with a `level` of 10, equipment at +10 passes and at +11
    // gives -1.
    if (!itemData || equipment.overLimit > tool.limitBreak || equipment.buildup > tool.level)
        return -1;
    const auto& slots = equipment.itemSlotDatas;
    const auto slot = std::ranges::find_if(slots, [&](const ItemSlotData& data) {
        // Extension tools are matched by equipment category and ignore the slot's colour, while
        // other tools need the same colour.
        return !data.opened && data.openType == tool.openToolType &&
               (data.openType == ItemSlotExpandToolType::Extension ? IsToolFor(*itemData, tool, masterDatas)
                                                                   : data.slotType == tool.slotType);
    });
    return slot == slots.end() ? -1 : static_cast<std::int32_t>(slot - slots.begin());
}

bool EquipSlotUtil::CanSetCore(const EquipCoreData& core, const UniqueItemData& equipment, std::int32_t slotIndex) {
    // `slotIndex` must not be negative or exceed the number of slots, as subspan() doesn't check
    // it.
    const auto slots = std::span(equipment.itemSlotDatas).subspan(static_cast<std::size_t>(slotIndex));
    const std::vector<ItemSlotType> types = core.GetSlotTypeList();
    // The size is compared before first() is called, which requires that many slots. A core with
    // two types at index 2 of three slots has one slot left and is refused.
    return !types.empty() && types.size() <= slots.size() &&
           std::ranges::equal(types, slots.first(types.size()), {}, {}, &ItemSlotData::slotType);
}

EquipSlotUtil::EquipCoreResult EquipSlotUtil::GetEquipCoreResult(const EquipCoreData& core,
                                                                 const UniqueItemData& equipment,
                                                                 std::int32_t slotIndex) {
    // Starts at 1 because the slot at `slotIndex` itself isn't examined. A core that takes one
    // slot always fits.
    for (std::int32_t i = 1; i < core.GetSlotConsumption(); ++i) {
        const ItemSlotData& next = equipment.itemSlotDatas[static_cast<std::size_t>(slotIndex + i)];
        if (next.uniqueId != 0)
            return EquipCoreResult::HasAnotherCore;
        if (!next.opened)
            return EquipCoreResult::NotOpened;
    }
    return EquipCoreResult::Fits;
}

} // namespace game
