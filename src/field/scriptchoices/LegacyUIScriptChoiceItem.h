#pragma once

#include "ui/widgets/image/LegacyUIRawImage.h"
#include "ui/widgets/list/LegacyUITableViewItemBase.h"

#include <string>
#include <string_view>

namespace game {

class CustomText;

// A choice that a script or menu offers to the player, shown as a list row.
struct UIScriptChoiceItemData {
    enum class ButtonType : std::int32_t { None = 0, Select = 1, Disabled = 2 };

    std::string title = {}, desc = {};
    std::string buttonText = {};
    ButtonType buttonType = ButtonType::None;
    std::int32_t allIndex = 0; // row index in the list
    std::int32_t tag = 0;      // defined by the owner
};

// Displays an option: its title, up to three lines of description, and optionally a button to choose it.
class LegacyUIScriptChoiceItem final : public LegacyUITableViewItemBase {
public:
    static constexpr std::int32_t Width = 512, Height = 136;

    LegacyUIScriptChoiceItem(engine::RectTransform& parent, const LegacyUICreator& uiCreator);

    void SetData(const UIScriptChoiceItemData& data);
    void SetSelectCursor(bool show);
    bool IsChosen(const engine::PointerEvent& event) const; // whether the button, or a row without a button, was hit

    std::int32_t allIndex = 0; // list index of the displayed option

private:
    void SetButtonType(UIScriptChoiceItemData::ButtonType type);

    LegacyUIRawImage _baseImage, _lineImage, _useButton;
    engine::Ref<CustomText> _itemName, _itemExplanation, _useButtonText;
};

} // namespace game
