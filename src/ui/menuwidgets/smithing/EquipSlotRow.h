#pragma once

#include "ui/widgets/image/LegacyUIRawImage.h"
#include "ui/widgets/list/LegacyUITableViewItemBase.h"

#include <cstdint>
#include <string_view>

namespace game {

class CustomText;

// A list row for a slot of an equipment item, such as a core slot. Shows the slot's number and content, and a button if
// the player can change it.
class EquipSlotRow : public LegacyUITableViewItemBase {
public:
    static constexpr std::int32_t Width = 512, Height = 60;

    void SetSelected(bool selected) { _selectedImage.SetActive(selected); }
    void SetSelectCursor(bool show);
    bool Contains(const engine::PointerEvent& event) const; // whether the pointer is on the button

    std::int32_t index = 0;

protected:
    EquipSlotRow(engine::RectTransform& parent, float nameX, float nameWidth, std::string_view button,
                 const LegacyUICreator& uiCreator);

    void SetPlace(std::int32_t place, std::string_view number, std::string_view name, bool hasButton);

    LegacyUIRawImage _baseImage, _indexImage, _buttonImage, _selectedImage; // in drawing order, from back to front
    engine::Ref<CustomText> _indexText, _nameText, _buttonText;
};

} // namespace game
