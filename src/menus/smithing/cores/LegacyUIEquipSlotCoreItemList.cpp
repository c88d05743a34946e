/*
 * Puts the loaded core records into a smithing list window with its title, empty text and count.
 * Loading and showing are separate steps, so a changed filter or sort type needs a new load and
 * then UpdateItemList.
 */
#include "menus/smithing/cores/LegacyUIEquipSlotCoreItemList.h"

#include "core/const/msgno/EquipSlotMenuMsgNo.h"
#include "field/FieldContext.h"

namespace game {

LegacyUIEquipSlotCoreItemList::LegacyUIEquipSlotCoreItemList(UICanvas& canvas, const FieldContext& fieldContext)
    : LegacyUISmithingListWindow(
          canvas, *fieldContext.messageResource,
          fieldContext.messageResource->equipSlotMenuMessage.GetMessage(EquipSlotMenuMsgNo::EQUIP_SLOT_MENU_MSG_BACK),
          *fieldContext.uiCreator, *fieldContext.masterDatas),
      cores(fieldContext),
      _texts(fieldContext.messageResource->equipSlotMenuMessage),
      _uiCreator(*fieldContext.uiCreator) {
    GetWindow().SetTitle(_texts.GetMessage(EquipSlotMenuMsgNo::EQUIP_SLOT_MENU_MSG_CORE_LIST_TITLE));
}

void LegacyUIEquipSlotCoreItemList::UpdateItemList() {
    SetRows(cores.records);
    ShowEmptyText(_texts.GetMessage(EquipSlotMenuMsgNo::EQUIP_SLOT_MENU_MSG_CORE_LIST_EMPTY), _uiCreator);
    // Must follow SetRows, as the count is taken from the window's rows.
    GetWindow().SetCount(std::to_string(GetRowCount()));
}

} // namespace game
