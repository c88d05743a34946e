/*
 * Builds a text that describes the slots of a piece of equipment, one entry per slot in their
 * stored order. Each entry combines a numbered slot name, the text for the slot's colour and its
 * content, which is either the name of the inserted core or whether the slot is open. Equipment
 * without slots gives an empty string.
 */
#include "data/text/EquipSlotText.h"

#include "core/const/msgno/EquipSlotMenuMsgNo.h"
#include "data/master/item/MasterItemData.h"
#include "data/player/item/ItemBag.h"
#include "data/text/FieldMessageResource.h"
#include "data/text/TextUtil.h"

namespace game {
namespace {

using SlotTextNo = EquipSlotMenuMsgNo;

std::int32_t GetSlotColorText(ItemSlotType type) { // returns 0 if the type has no text
    switch (type) {
        case ItemSlotType::Random:
            return SlotTextNo::EQUIP_SLOT_MENU_MSG_SET_CORE_EXTENSION_SLOT_TYPE;
        case ItemSlotType::Red:
            return SlotTextNo::EQUIP_SLOT_MENU_MSG_FILTER_SLOT_TYPE_RED;
        case ItemSlotType::Blue:
            return SlotTextNo::EQUIP_SLOT_MENU_MSG_FILTER_SLOT_TYPE_BLUE;
        case ItemSlotType::Yellow:
            return SlotTextNo::EQUIP_SLOT_MENU_MSG_FILTER_SLOT_TYPE_YELLOW;
        case ItemSlotType::Green:
            return SlotTextNo::EQUIP_SLOT_MENU_MSG_FILTER_SLOT_TYPE_GREEN;
        default:
            return 0;
    }
}

} // namespace

// No separator is added between entries, so lineStart has to bring any line break or indentation.
// It also precedes the first entry.
std::string EquipSlotText::List(const UniqueItemData& equipment, const ItemBag& cores,
                                const FieldMessageResource& message, const MasterDatas& masterDatas,
                                std::string_view lineStart) {
    const Message& texts = message.equipSlotMenuMessage;
    std::string list;
    std::int32_t number = 0;
    for (const ItemSlotData& slot : equipment.itemSlotDatas) {
        const std::int32_t color = GetSlotColorText(slot.slotType);
        std::string content = texts.GetMessage(slot.opened ? SlotTextNo::EQUIP_SLOT_MENU_MSG_SET_CORE_OPNED
                                                           : SlotTextNo::EQUIP_SLOT_MENU_MSG_SET_CORE_NO_OPEN);
        // A uniqueId of 0 means that no core is inserted, and the text about the opened state
        // stays.
        if (slot.uniqueId != 0) {
            const auto core = cores.GetItemData(slot.uniqueId);
            const ItemData* const coreData = core ? core->GetItemData(masterDatas) : nullptr;
            // If the core isn't in the bag or has no master data, the content is left blank, but
            // the slot is still listed. The check of coreData also ensures that core is valid
            // here.
            content = coreData ? TextUtil::GetItemName(*coreData, core->buildup, message) : "";
        }
        list.append(lineStart).append(
            TextUtil::Replace(texts.GetMessage(SlotTextNo::EQUIP_SLOT_MENU_MSG_SET_CORE_SLOT_INFO),
                              TextUtil::Replace(texts.GetMessage(SlotTextNo::EQUIP_SLOT_MENU_MSG_SET_CORE_SLOT_NAME),
                                                std::to_string(++number)),
                              color != 0 ? texts.GetMessage(color) : "", content));
    }
    return list;
}

} // namespace game
