#pragma once

#include "menus/smithing/LegacyUISmithingListWindow.h"
#include "menus/smithing/cores/LegacyUIEquipSlotCoreItem.h"

namespace game {

// The window with the cores that a UIEquipSlotCoreItemDataList has found, in the same order.
class LegacyUIEquipSlotCoreItemList final
    : public LegacyUISmithingListWindow<UIEquipSlotCoreItemData, LegacyUIEquipSlotCoreItem> {
public:
    LegacyUIEquipSlotCoreItemList(UICanvas& canvas, const FieldMessageResource& message, const MasterDatas& masterDatas,
                                  const LegacyUICreator& uiCreator);

    void UpdateItemList(const UIEquipSlotCoreItemDataList& cores);

private:
    const Message& _texts;
    const LegacyUICreator& _uiCreator;
};

} // namespace game
