/*
 * Formats a list of items as compact text: the count, then each unique ID after a colon, so the
 * IDs 7, 8 and 9 give "3:7:8:9".
 */
#include "platform/services/CrashReportingTool.h"

#include "net/message/item/ItemRecords.h"

namespace game {

std::string CrashReportingTool::DebugDumpForUpdateInventory(const std::vector<ItemDataPacketParameter>* items) {
    // A missing list gives an empty text, while an empty list gives "0".
    if (!items)
        return {};
    std::string text = std::to_string(items->size());
    for (const ItemDataPacketParameter& item : *items)
        text.append(":").append(std::to_string(item.itemUniqueId));
    return text;
}

} // namespace game
