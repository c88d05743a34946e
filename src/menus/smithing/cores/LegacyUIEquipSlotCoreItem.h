#pragma once

#include "menus/smithing/cores/UIEquipSlotCoreItemDataList.h"
#include "ui/menuwidgets/itemlist/LegacyUIItemButton.h"

namespace game {

// A list row with a core, and the equipment from which it would be removed.
class LegacyUIEquipSlotCoreItem final : public LegacyUIItemButton {
public:
    LegacyUIEquipSlotCoreItem(engine::RectTransform& parent, const LegacyUICreator& uiCreator,
                              const FieldMessageResource& message, const MasterDatas& masterDatas);

    void SetData(const UIEquipSlotCoreItemData& row);
    void SetSelectCursor(bool show);
    // Only the button responds to taps.
    bool Contains(const engine::PointerEvent& event) const { return GetPushedButtonFlag(event); }

    std::int32_t allIndex = 0;

private:
    void ShowOtherEquipment(const UIAttachEquipSlotData* other);

    const FieldMessageResource& _message;
    const MasterDatas& _masterDatas;
    LegacyUIRawImage _otherIconImage, _otherElementalIconImage;
    LegacyUIEquipSlot _otherSlots;
    engine::Ref<CustomText> _otherNameText;
};

} // namespace game
