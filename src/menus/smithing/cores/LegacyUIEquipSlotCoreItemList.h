#pragma once

#include "menus/smithing/LegacyUISmithingListWindow.h"
#include "menus/smithing/cores/LegacyUIEquipSlotCoreItem.h"

namespace game {

// The window with cores. The caller must load them first:
//
//     list.cores.LoadCoreLevelUp();
//     list.UpdateItemList();
class LegacyUIEquipSlotCoreItemList final
    : public LegacyUISmithingListWindow<UIEquipSlotCoreItemData, LegacyUIEquipSlotCoreItem> {
public:
    LegacyUIEquipSlotCoreItemList(UICanvas& canvas, const FieldContext& fieldContext);

    void UpdateItemList();

    UIEquipSlotCoreItemDataList cores;

private:
    const Message& _texts;
    const LegacyUICreator& _uiCreator;
};

} // namespace game
