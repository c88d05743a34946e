#pragma once

#include "ui/widgets/window/LegacyUIWindowFrame.h"

#include <array>

namespace game {

class PressListener;

// The frame of popups that menus create themselves: a title between two ornaments, a close button, and buttons below a
// line. While the popup is visible, only it receives keys and touches.
//
//     LegacyUIPopupWindow window(parent, uiCreator);
//     window.SetSize(680, 400);
//     window.SetTitle("Sell");
//     window.CreateYesNo("Yes", "No", false);
//     ...
//     if (window.GetPushedExtensionButtonType() == LegacyUIPopupWindow::Yes)
class LegacyUIPopupWindow final : public LegacyUIWindowFrame {
public:
    enum class ButtonState : std::int32_t { Normal = 0, Color = 1 };
    enum class PushedButtonType : std::int32_t { None = 0, Close = 1, Decision = 2 };
    // Indices of the buttons of CreateYesNo and CreateCancel.
    enum YesNoButtonType : std::int32_t { No = 0, Yes = 1 };
    enum CancelButtonType : std::int32_t { Cancel = 0 };

    LegacyUIPopupWindow(engine::RectTransform& parent, const LegacyUICreator& uiCreator);

    void SetSize(float width, float height) override;
    void SetTitle(std::string_view title);
    void SetOrnaments(float distance, float y); // distance: from the ends of the title; y: from the upper edge
    void SetCloseButtonPosition(float x, float y) { _closeButton.SetPosition(x, y); }
    void SetLineActive(bool active) { _lineImage.SetActive(active); }
    void SetCloseButtonActive(bool active) { _closeButton.SetActive(active); }
    bool GetCloseButtonEnableControl() const { return _closeButton.GetEnableControl(); }
    void SetEnableControl(bool enabled) override;

    void CreateButtons(std::int32_t num);
    void CreateYesNo(std::string_view yes, std::string_view no, bool invert); // invert: Yes is on the left
    void CreateCancel(std::string_view cancel);
    void SetButton(std::int32_t index, std::string_view text);
    void SetButton(std::int32_t index, std::string_view text, engine::Color32 color);
    void SetButtonType(std::int32_t index, ButtonState state);
    void SetButtonPosition(std::int32_t index, float x, float y) { GetButton(index).SetPosition(x, y); }
    void SetButtonSize(std::int32_t index, float w, float h) { GetButton(index).SetSizeAndColliderSize(w, h); }

    // Functions for handling input. A button only counts as pressed for one frame.
    bool GetPushedFlagCloseButton() const { return _closeButton.GetPushedFlag(); }
    std::int32_t GetPushedExtensionButtonType() const; // index of the pressed button at the lower edge, or -1
    const PressListener& GetListener() const;
    PushedButtonType GetPushedButtonType() const { // ignores the buttons at the lower edge
        return GetPushedFlagCloseButton() ? PushedButtonType::Close : PushedButtonType::None;
    }

private:
    void LocateOrnaments();

    std::array<LegacyUIRawImage, 2> _titleSideImage;
    engine::Vector2 _ornamentPlace{30, -29};
    LegacyUIRawImage _lineImage;
    LegacyUIRawImageButton _closeButton;
    engine::Ref<BackKey> _cover;
};

} // namespace game
