#include "menus/smithing/cores/LegacyUIEquipSlotCoreItemList.h"

#include "core/const/msgno/EquipSlotMenuMsgNo.h"

namespace game {

LegacyUIEquipSlotCoreItemList::LegacyUIEquipSlotCoreItemList(UICanvas& canvas, const FieldMessageResource& message,
                                                             const MasterDatas& masterDatas,
                                                             const LegacyUICreator& uiCreator)
    : LegacyUISmithingListWindow(canvas, message,
                                 message.equipSlotMenuMessage.GetMessage(EquipSlotMenuMsgNo::EQUIP_SLOT_MENU_MSG_BACK),
                                 uiCreator, masterDatas),
      _texts(message.equipSlotMenuMessage),
      _uiCreator(uiCreator) {
    GetWindow().SetTitle(_texts.GetMessage(EquipSlotMenuMsgNo::EQUIP_SLOT_MENU_MSG_CORE_LIST_TITLE));
}

void LegacyUIEquipSlotCoreItemList::UpdateItemList(const UIEquipSlotCoreItemDataList& cores) {
    SetRows(cores.records);
    ShowEmptyText(_texts.GetMessage(EquipSlotMenuMsgNo::EQUIP_SLOT_MENU_MSG_CORE_LIST_EMPTY), _uiCreator);
    GetWindow().SetCount(std::to_string(GetRowCount()));
}

} // namespace game
