#pragma once

#include "ui/menuwidgets/smithing/EquipSlotRow.h"

namespace game {

class FieldMessageResource;
struct UIBlackSmithEquipSlotItemData;

// A list row with a slot: its number, its colour, and the effect of its core, with a button if the core can be changed.
class LegacyUIBlackSmithEquipSlotItem final : public EquipSlotRow {
public:
    LegacyUIBlackSmithEquipSlotItem(engine::RectTransform& parent, const FieldMessageResource& message,
                                    const LegacyUICreator& uiCreator);

    void SetData(const UIBlackSmithEquipSlotItemData& row);

private:
    const FieldMessageResource& _message;
    LegacyUIRawImage _slotIconImage;
};

} // namespace game
