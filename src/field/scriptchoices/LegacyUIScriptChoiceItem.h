#pragma once

#include "ui/widgets/image/LegacyUIRawImage.h"
#include "ui/widgets/list/LegacyUITableViewItemBase.h"

#include <string>
#include <string_view>

namespace game {

class CustomText;

// One of the answers in a list.
struct UIScriptChoiceItemData {
    enum class ButtonType : std::int32_t { None = 0, Select = 1, Disabled = 2 };

    std::string title = {}, desc = {};
    std::string buttonText = {};
    ButtonType buttonType = ButtonType::None;
    std::int32_t allIndex = 0; // its place in the list
    std::int32_t tag = 0;      // the owner's
};

// Shows an answer: its title, up to three lines about it, and maybe a button that it is chosen with.
class LegacyUIScriptChoiceItem final : public LegacyUITableViewItemBase {
public:
    static constexpr std::int32_t Width = 512, Height = 136;

    LegacyUIScriptChoiceItem(engine::RectTransform& parent, const LegacyUICreator& uiCreator);

    void SetData(const UIScriptChoiceItemData& data);
    void SetSelectCursor(bool show);
    bool IsChosen(const engine::PointerEvent& event) const; // with its button, if it has one

    std::int32_t allIndex = 0; // of what it shows

private:
    void SetButtonType(UIScriptChoiceItemData::ButtonType type);

    LegacyUIRawImage _baseImage, _lineImage, _useButton;
    engine::Ref<CustomText> _itemName, _itemExplanation, _useButtonText;
};

} // namespace game
