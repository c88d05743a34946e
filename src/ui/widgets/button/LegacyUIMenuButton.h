#pragma once

#include "ui/widgets/image/LegacyUIRawImage.h"
#include "ui/widgets/list/LegacyUITableViewItemBase.h"

#include <string_view>

namespace game {

class CustomText;

enum class LegacyUIMenuButtonType : std::int32_t { Normal = 0, Selected = 1, Cansel = 2, Invalid = 3 };

// A cell for lists of plain text options: a bar with a centred text.
class LegacyUIMenuButton : public LegacyUITableViewItemBase {
public:
    LegacyUIMenuButton(engine::RectTransform& parent, const LegacyUICreator& uiCreator);

    void SetImageSize(float width, float height); // doesn't change the touch area, which is that of the cell
    void SetText(std::string_view text);
    void SetSelected(bool selected); // whether to show a frame around the button
    void SetButtonType(LegacyUIMenuButtonType type);
    bool IsEnabled() const { return _buttonType != LegacyUIMenuButtonType::Invalid; }
    bool GetPushedFlag(const engine::PointerEvent& event) const { return IsEnabled() && Contains(event); }

    // Functions that set the colour of the button's image.
    void SetEnableControlColor(bool enabled);
    void SetSelectCursor(bool show);
    void SetColor(engine::Color color);

    std::int32_t allIndex = 0; // free for use by the owner

private:
    LegacyUIRawImage _image, _selectedFrame;
    engine::Ref<CustomText> _text;
    LegacyUIMenuButtonType _buttonType = LegacyUIMenuButtonType::Normal;
};

} // namespace game
