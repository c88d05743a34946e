/*
 * Builds the rows for the slots of a piece of equipment in two passes. The first creates a row for
 * each slot, with a text that says whether it is open. The second looks up the cores and
 * overwrites the rows they occupy, which can be several for one core. Both rely on the rows having
 * the same order as the equipment's slots.
 */
#include "menus/smithing/cores/UIBlackSmithEquipSlotItemData.h"

#include "core/const/msgno/EquipSlotMenuMsgNo.h"
#include "data/master/MasterDatas.h"
#include "data/master/equip/MasterEquipCoreData.h"
#include "data/master/item/MasterItemData.h"
#include "data/player/item/ItemBag.h"
#include "data/text/FieldMessageResource.h"
#include "data/text/TextUtil.h"

#include <algorithm>

namespace game {

std::vector<UIBlackSmithEquipSlotItemData> UIBlackSmithEquipSlotItemData::Create(const UniqueItemData& equipment,
                                                                                 const ItemBag& bag,
                                                                                 const FieldMessageResource& message,
                                                                                 const MasterDatas& masterDatas) {
    using No = EquipSlotMenuMsgNo;
    const Message& texts = message.equipSlotMenuMessage;
    std::vector<UIBlackSmithEquipSlotItemData> rows;
    // The row count before each insertion serves as the slot index, so rows[i] belongs to
    // itemSlotDatas[i].
    for (const ItemSlotData& slot : equipment.itemSlotDatas)
        rows.push_back({.slotIndex = static_cast<std::int32_t>(rows.size()),
                        .slotType = slot.slotType,
                        .slotOpened = slot.opened,
                        .openType = slot.openType,
                        .passiveName = texts.GetMessage(slot.opened ? No::EQUIP_SLOT_MENU_MSG_SET_CORE_OPNED
                                                                    : No::EQUIP_SLOT_MENU_MSG_SET_CORE_NO_OPEN)});
    for (std::size_t i = 0; i < rows.size(); ++i) {
        // A unique ID of 0 means that no core starts here, so the text from the first pass stays.
        if (equipment.itemSlotDatas[i].uniqueId == 0)
            continue;
        // If the core isn't found in the bag, the slot still counts as filled, but only one slot
        // is taken and slotAttachItem stays null, so CanChange returns false.
        const auto core = bag.GetItemData(equipment.itemSlotDatas[i].uniqueId);
        const ItemData* const item = core ? core->GetItemData(masterDatas) : nullptr;
        const EquipCoreData* const coreData = item ? masterDatas.masterEquipCoreData->GetById(item->id) : nullptr;
        const auto taken = static_cast<std::size_t>(coreData ? coreData->GetSlotConsumption() : 1);
        std::vector<std::string> names;
        if (item)
            names = TextUtil::GetCorePassiveNames(*item, core->buildup, message, masterDatas);
        // Makes the list exactly as long as the number of slots taken: a core with 2 slots but 1
        // passive gets the text for no passive in its second row.
        names.resize(taken, texts.GetMessage(No::EQUIP_SLOT_MENU_MSG_SET_CORE_NO_PASSIVE));
        rows[i].slotAttachItem = core;
        // Stops at the last slot: with 4 slots, a core at index 3 that takes 2 gives min(5, 4) - 1
        // = 3 and fills one row.
        const std::size_t last = std::min(i + taken, rows.size()) - 1;
        for (std::size_t part = i; part <= last; ++part) {
            rows[part].slotAttached = true;
            rows[part].passiveName = names[part - i];
        }
        // Continues after the core's last slot, so a slot it covers isn't evaluated on its own.
        i = last;
    }
    return rows;
}

} // namespace game
