/*
 * Adds a tiled background, a title, a count, a bottom text and typed buttons to the basic window
 * frame. Buttons must be created first, then given a type, and sized last, since the size depends
 * on the type. The types are kept in a vector parallel to the buttons of the base class, and both
 * are accessed with the same index.
 */
#include "ui/widgets/window/LegacyUIMenuWindow.h"

#include "engine/text/TextGenerator.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/UIPreset.h"
#include "ui/widgets/text/CustomText.h"

namespace game {
namespace {

// Shared by the title and the count, and the origin for SetTitleOffset.
constexpr float kMenuTitleY = -44;

} // namespace

LegacyUIMenuWindow::LegacyUIMenuWindow(engine::RectTransform& parent, const LegacyUICreator& uiCreator)
    : LegacyUIWindowFrame(parent, "MenuWindow", uiCreator),
      _windowCenterImage(CreateImage(LegacyUIRawImage::ImageType::Tile)) {
    _windowImage.SetUVPixel(512, 144, 104, 136);
    _windowImage.SetNinePatchBorder(48, 64, 48, 64);
    _windowCenterImage.SetUVPixel(624, 152, 64, 64);
    _titleText = CreateText(RectTransformAnchor::Top, 0, kMenuTitleY);
    _bottomText = CreateText(RectTransformAnchor::Bottom, 0, 28);
    _countText = CreateText(RectTransformAnchor::Right | RectTransformAnchor::Top, -56, kMenuTitleY);
    _countText->SetAlignment(engine::TextAnchor::MiddleRight);
}

void LegacyUIMenuWindow::SetSize(float width, float height) {
    LegacyUIWindowFrame::SetSize(width, height);
    // A window of 552 x 636 gets a background of 512 x 512.
    _windowCenterImage.SetSize(width - 40, height - 124);
}

void LegacyUIMenuWindow::SetTitleTextAnchor(engine::TextAnchor alignment) { _titleText->SetAlignment(alignment); }
// The offset is absolute, not added to the previous one: (0, 0) restores the default position.
void LegacyUIMenuWindow::SetTitleOffset(float x, float y) { _titleText->SetPosition(x, kMenuTitleY + y); }
void LegacyUIMenuWindow::SetBottomText(std::string_view text) { _bottomText->SetText(text); }
void LegacyUIMenuWindow::SetCount(std::string_view text) { _countText->SetText(text); }

void LegacyUIMenuWindow::CreateButtons(std::int32_t num) {
    LegacyUIWindowFrame::CreateButtons(num, UIResource::getResource(UIPreset::GetCommonTexture()));
    // New entries start as Normal, but a button gets the matching look only from SetButtonType.
    _buttonTypes.resize(_extensionButtons.size());
}

void LegacyUIMenuWindow::SetButton(std::int32_t index, ButtonType type, std::string_view text) {
    SetButtonType(index, type);
    GetButton(index).SetText(text);
}

// Can be called again to change a button's state. After a change to or from Cancel, call
// SetButtonSize too, because the scale of the image differs.
void LegacyUIMenuWindow::SetButtonType(std::int32_t index, ButtonType type) {
    _buttonTypes[static_cast<std::size_t>(index)] = type;
    LegacyUIRawImageButton& button = GetButton(index);
    const bool isCancel = type == ButtonType::Cancel;
    if (isCancel)
        button.baseImage.SetUVPixel(624, 88, 56, 56);
    else
        button.baseImage.SetUVPixel(816, 80, 56, 40);
    // Set for each type, so that a button which is no longer Cancel also loses the back key.
    button.SetBackKey(isCancel);
    button.baseImage.SetNinePatchBorder(24, 24, 24, 24);
    button.baseImage.SetScale(isCancel ? 0.5f : 1);
    button.baseImage.SetColor(type == ButtonType::Selected  ? engine::Color(engine::Color32(255, 180, 61, 255))
                              : type == ButtonType::Invalid ? UIGlobal::DISABLED_COLOR
                                                            : engine::Color::White());
    button.SetTextColor(type == ButtonType::Invalid ? UIPreset::GetInvalidTextColor() : UIPreset::GetNormalTextColor());
}

void LegacyUIMenuWindow::SetButtonSize(std::int32_t index, float width) {
    if (GetButtonType(index) == ButtonType::Cancel)
        GetButton(index).SetSize(2 * width, 80); // double the size, because Cancel buttons are drawn at half their size
    else
        GetButton(index).SetSize(width, 40);
    // The collider takes the width as it appears on screen: for a width of 160, a Cancel image of
    // 320 x 80 is drawn as 160 x 40, and the collider is 160 x 56. It is higher than the image,
    // which makes the button easier to hit.
    GetButton(index).SetColliderSize(width, 56);
}

void LegacyUIMenuWindow::SetButtonPosition(std::int32_t index, float x) { GetButton(index).SetPosition(x, 33); }

void LegacyUIMenuWindow::SetEnableControlReserve(bool enabled) {
    for (const auto& button : _extensionButtons)
        button->SetEnableControlReserve(enabled);
}

} // namespace game
