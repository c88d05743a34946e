/*
 * Builds one row of the side panel from a transparent button, an icon and a text, and colours the
 * last two by selection and enabled state. The row can be disabled in two ways: by its menu, which
 * also recolours it, or along with the whole panel, which leaves the colour alone.
 */
#include "field/hud/ImproveUISideMenuButton.h"

#include "core/util/RectTransformExtension.h"
#include "engine/canvas/RectTransform.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/UIResource.h"
#include "ui/widgets/LegacyUICreator.h"
#include "ui/widgets/text/CustomText.h"

namespace game {
namespace {

constexpr engine::Color selectedColor = engine::Color32(255, 165, 0, 255);

} // namespace

ImproveUISideMenuButton::ImproveUISideMenuButton(engine::RectTransform& parent, const LegacyUICreator& uiCreator)
    : _button(uiCreator),
      _iconImage(LegacyUIRawImage::ImageType::Normal, uiCreator),
      _text(uiCreator.CreateClipRectText()) {
    _button.SetParent(parent);
    _button.SetAnchor(RectTransformAnchor::Left | RectTransformAnchor::Bottom);
    // Invisible, but still the part that takes presses. The icon and text are its children and so
    // move along with it.
    _button.SetAlphaColor(0);
    _button.SetSizeAndColliderSize(164, 86);

    _iconImage.SetParent(_button.GetTransform());
    _iconImage.SetAnchor(RectTransformAnchor::Center);
    _iconImage.SetImage(UIResource::getResource(UIResource::IMPROVE_COMMON));
    _iconImage.SetPosition(-48, 0);

    engine::RectTransform& text = _text->GetRectTransform();
    text.SetParent(&_button.GetTransform(), false);
    RectTransformExtension::SetAnchor(text, RectTransformAnchor::Center);
    // With the pivot at the left edge, the text begins at x = -16 whatever width SetText gives it.
    text.SetPivot({0, 0.5f});
    _text->SetPosition(-16, -2);
    _text->SetAlignment(engine::TextAnchor::MiddleLeft);
    _text->SetFontSize(19);
    SetSelected(false);
}

void ImproveUISideMenuButton::SetEanbleControl(bool enabled) {
    _button.SetEnableControlReserve(enabled);
    SetColor(enabled);
}
void ImproveUISideMenuButton::TotalizedEnableStatedChanged(bool enabled) { _button.SetEnableControl(enabled); }

void ImproveUISideMenuButton::SetSelected(bool selected) {
    _selected = selected;
    // Colours the row as enabled, so a menu that disables rows has to do that after selecting.
    SetColor(true);
}

void ImproveUISideMenuButton::SetColor(bool enabled) {
    engine::Color color = _selected ? selectedColor : UIGlobal::NORMAL_TEXT_COLOR_WHITE;
    if (!enabled)
        color = color * UIGlobal::DISABLED_COLOR;
    _text->SetColor(color);
    _iconImage.SetColor(color);
}

void ImproveUISideMenuButton::SetIconUVPixel(std::int32_t x, std::int32_t y) {
    _iconImage.SetUVPixel(x, y, 44, 44);
    _iconImage.SetSize(42, 42);
}

void ImproveUISideMenuButton::SetText(std::string_view text) {
    _text->SetText(text);
    // The text is clipped to its rectangle, so the width must follow each new text: a measured
    // width of 120 gives 121.
    _text->GetRectTransform().SetSizeDelta({_text->GetPreferredWidthForCustom() + 1, 60});
}

} // namespace game
