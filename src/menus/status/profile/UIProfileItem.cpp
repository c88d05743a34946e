#include "menus/status/profile/UIProfileItem.h"

#include "engine/canvas/RectTransform.h"
#include "engine/graphics/Camera.h"
#include "engine/pointer/PointerEvent.h"
#include "menus/status/StatusMenuParts.h"
#include "ui/panel/UIGlobal.h"
#include "ui/widgets/text/CustomText.h"

namespace game {

UIProfileItem::UIProfileItem(engine::RectTransform& parent, const LegacyUICreator& uiCreator)
    : LegacyUITableViewItemBase(parent),
      _baseImage(StatusMenuParts::CreateImage(LegacyUIRawImage::ImageType::NinePatchClipRect, *rectTransform,
                                              StatusMenuParts::Field, uiCreator)),
      _nameText(StatusMenuParts::CreateText(*rectTransform,
                                            {.anchor = RectTransformAnchor::Left,
                                             .size = {150, 22},
                                             .alignment = engine::TextAnchor::MiddleLeft,
                                             .fontSize = 20},
                                            uiCreator, true)),
      _valueText(StatusMenuParts::CreateText(
          *rectTransform, {.alignment = engine::TextAnchor::MiddleCenter, .fontSize = 20}, uiCreator, true)) {
    SetSize(100, Height);
    _baseImage.SetColor(UIGlobal::IMAGE_COLOR_BLACK);
    SetBaseOffset(110, 0);
    SetBaseWidth(Width);
}

void UIProfileItem::SetName(std::string_view name) {
    _nameText->SetText(name);
    CustomTextExtension::FitScaleByTextWidth(*_nameText);
}
void UIProfileItem::SetValue(std::string_view value) {
    _valueText->SetText(value);
    CustomTextExtension::FitScaleByTextWidth(*_valueText);
}

void UIProfileItem::SetAlignment(engine::TextAnchor alignment) {
    _valueText->SetAlignment(alignment);
    _valueText->GetRectTransform().SetPivot({static_cast<float>(static_cast<int>(alignment) % 3) / 2, 0.5f});
    LocateObjects();
}
void UIProfileItem::SetBaseOffset(float x, float y) {
    _baseImage.SetPosition(x, y);
    LocateObjects();
}
void UIProfileItem::SetBaseWidth(float width) {
    _baseImage.SetSize(width, Height);
    _valueText->GetRectTransform().SetSizeDelta({width - 30, 22});
    LocateObjects();
}

void UIProfileItem::SetButton() { _baseImage.SetColor(UIGlobal::IMAGE_COLOR_ORANGE); }
bool UIProfileItem::IsOnBox(const engine::PointerEvent& event) const {
    return IsActive() && RectTransformExtension::RectangleContainsScreenPoint(
                             _baseImage.GetRectTransform(), event.position, event.pressHit.camera.Get());
}

// The label has the room before the box. A smaller text stays at its side.
void UIProfileItem::LocateObjects() {
    constexpr float gap = 6;
    const engine::Vector2 middle = _baseImage.GetPosition(), size = _baseImage.GetSize();
    _nameText->GetRectTransform().SetSizeDelta({GetSize().x / 2 + middle.x - size.x / 2 - gap, 22});
    CustomTextExtension::FitScaleByTextWidth(*_nameText);
    const float side = _valueText->GetRectTransform().GetPivot().x - 0.5f;
    _valueText->SetPosition(middle.x + side * (size.x - 30), middle.y);
}

} // namespace game
