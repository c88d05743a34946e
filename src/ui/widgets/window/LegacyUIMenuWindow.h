#pragma once

#include "ui/widgets/window/LegacyUIWindowFrame.h"

namespace game {

// The frame of most menus: a title, a count to the right of it, and a text or buttons at the lower edge.
//
//     LegacyUIMenuWindow window(parent, uiCreator);
//     window.SetSize(552, 636);
//     window.SetTitle("Warehouse");
//     window.CreateButtons(1);
//     window.SetButton(0, LegacyUIMenuWindow::ButtonType::Normal, "Sort");
//     window.SetButtonSize(0, 160);
//     window.SetButtonPosition(0, 0);
class LegacyUIMenuWindow final : public LegacyUIWindowFrame {
public:
    // Types of buttons. The back key also presses a Cancel button.
    enum class ButtonType : std::int32_t { Normal = 0, Selected = 1, Cancel = 2, Invalid = 3 };

    LegacyUIMenuWindow(engine::RectTransform& parent, const LegacyUICreator& uiCreator);

    void SetSize(float width, float height) override;
    void SetTitleTextAnchor(engine::TextAnchor alignment);
    void SetTitleOffset(float x, float y);
    void SetBottomText(std::string_view text);
    void SetCount(std::string_view text);

    void CreateButtons(std::int32_t num);
    void SetButton(std::int32_t index, ButtonType type, std::string_view text);
    void SetButtonType(std::int32_t index, ButtonType type);
    ButtonType GetButtonType(std::int32_t index) const { return _buttonTypes[static_cast<std::size_t>(index)]; }
    void SetButtonSize(std::int32_t index, float width); // call this after SetButton
    void SetButtonPosition(std::int32_t index, float x); // relative to the window's centre
    void SetEnableControlReserve(bool enabled);

private:
    LegacyUIRawImage _windowCenterImage;
    engine::Ref<CustomText> _bottomText, _countText;
    std::vector<ButtonType> _buttonTypes;
};

} // namespace game
