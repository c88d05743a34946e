/*
 * Draws a list cell from three parts under the cell's transform: a bar, a frame that starts hidden
 * and a text. The button type picks the bar's texture region and also decides whether the cell
 * counts as enabled. The tint of the bar is separate from that: all colour functions end in
 * SetColor and overwrite each other, so the last call wins.
 */
#include "ui/widgets/button/LegacyUIMenuButton.h"

#include "engine/canvas/RectTransform.h"
#include "engine/text/TextGenerator.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/UIPreset.h"
#include "ui/widgets/LegacyUICreator.h"
#include "ui/widgets/text/CustomText.h"

namespace game {
namespace {

LegacyUIRawImage CreateBar(engine::RectTransform& parent, std::int32_t uvX, const LegacyUICreator& uiCreator) {
    LegacyUIRawImage bar(LegacyUIRawImage::ImageType::NinePatchClipRect, uiCreator);
    bar.SetParent(parent);
    bar.SetImage(UIResource::getResource(UIPreset::GetCommonTexture()));
    bar.SetUVPixel(uvX, 88, 56, 56);
    bar.SetNinePatchBorder(24, 24, 24, 24);
    return bar;
}

} // namespace

LegacyUIMenuButton::LegacyUIMenuButton(engine::RectTransform& parent, const LegacyUICreator& uiCreator)
    : LegacyUITableViewItemBase(parent),
      _image(CreateBar(*rectTransform, 512, uiCreator)),
      _selectedFrame(CreateBar(*rectTransform, 736, uiCreator)),
      _text(uiCreator.CreateClipRectText()) {
    _selectedFrame.SetActive(false);
    _text->GetRectTransform().SetParent(rectTransform.Get(), false);
    _text->SetAlignment(engine::TextAnchor::MiddleCenter);
    _text->SetColor(UIPreset::GetNormalTextColor());
    _text->SetFontSize(UIGlobal::FONTSIZE_NORMAL);
}

void LegacyUIMenuButton::SetImageSize(float width, float height) {
    _image.SetSize(width, height);
    _selectedFrame.SetSize(width, height);
}

void LegacyUIMenuButton::SetText(std::string_view text) { _text->SetText(text); }
void LegacyUIMenuButton::SetSelected(bool selected) { _selectedFrame.SetActive(selected); }

void LegacyUIMenuButton::SetButtonType(LegacyUIMenuButtonType type) {
    _buttonType = type;
    // The looks are 56-pixel columns side by side: Cansel (2) starts at 512 + 56 * 2 = 624 and
    // Invalid (3) at 680. The next column, 736, is the selected frame.
    _image.SetUVPixel(512 + 56 * static_cast<std::int32_t>(type), 88, 56, 56);
}

void LegacyUIMenuButton::SetEnableControlColor(bool enabled) {
    SetColor(enabled ? engine::Color::White() : UIGlobal::DISABLED_COLOR);
}

// With the cursor shown, an Invalid button gets the cursor colour multiplied by the grey one.
// Hiding the cursor goes back to plain white, which also replaces a tint from
// SetEnableControlColor.
void LegacyUIMenuButton::SetSelectCursor(bool show) {
    const engine::Color base = IsEnabled() ? engine::Color::White() : UIGlobal::GRAYOUT_COLOR;
    SetColor(show ? UIGlobal::SELECT_CURSOR_COLOR * base : engine::Color::White());
}

void LegacyUIMenuButton::SetColor(engine::Color color) { _image.SetColor(color); }

} // namespace game
