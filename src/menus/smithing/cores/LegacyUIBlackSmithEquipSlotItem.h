#pragma once

#include "ui/widgets/image/LegacyUIRawImage.h"
#include "ui/widgets/list/LegacyUITableViewItemBase.h"

#include <cstdint>

namespace game {

class CustomText;
class FieldMessageResource;
class LegacyUICreator;
struct UIBlackSmithEquipSlotItemData;

// Shows a slot: its number, its colour, and what its core does, with a button where the core can be changed.
class LegacyUIBlackSmithEquipSlotItem final : public LegacyUITableViewItemBase {
public:
    static constexpr std::int32_t Width = 512, Height = 60;

    LegacyUIBlackSmithEquipSlotItem(engine::RectTransform& parent, const FieldMessageResource& message,
                                    const LegacyUICreator& uiCreator);

    void SetData(const UIBlackSmithEquipSlotItemData& row);
    void SetSelected(bool selected) { _selectedImage.SetActive(selected); }
    void SetSelectCursor(bool show);
    bool Contains(const engine::PointerEvent& event) const; // only the button can be pushed

    std::int32_t slotIndex = 0;

private:
    const FieldMessageResource& _message;
    LegacyUIRawImage _baseImage, _slotNameImage, _slotIconImage, _buttonImage, _selectedImage; // from the lowest up
    engine::Ref<CustomText> _slotNameText, _passiveNameText, _buttonText;
};

} // namespace game
