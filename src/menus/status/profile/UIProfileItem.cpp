/*
 * Lays out a label with a boxed value beside it. The setters for alignment, offset and width each
 * end in LocateObjects, which works out the value's position again from the box and the text's
 * pivot, so they can be called in any order.
 */
#include "menus/status/profile/UIProfileItem.h"

#include "engine/canvas/RectTransform.h"
#include "menus/status/StatusMenuParts.h"
#include "ui/panel/UIGlobal.h"
#include "ui/widgets/text/CustomText.h"

namespace game {

UIProfileItem::UIProfileItem(engine::RectTransform& parent, const LegacyUICreator& uiCreator)
    : LegacyUITableViewItemBase(parent),
      _baseImage(StatusMenuParts::CreateImage(LegacyUIRawImage::ImageType::NinePatchClipRect, *rectTransform,
                                              StatusMenuParts::Field, uiCreator)),
      _nameText(StatusMenuParts::CreateText(
          *rectTransform,
          {.anchor = RectTransformAnchor::Left, .alignment = engine::TextAnchor::MiddleLeft, .fontSize = 20}, uiCreator,
          true)),
      _valueText(StatusMenuParts::CreateText(*rectTransform, {.alignment = engine::TextAnchor::MiddleCenter}, uiCreator,
                                             true)) {
    SetSize(100, Height);
    _baseImage.SetColor(UIGlobal::IMAGE_COLOR_BLACK);
    SetBaseOffset(110, 0);
    SetBaseWidth(Width);
}

void UIProfileItem::SetName(std::string_view name) { _nameText->SetText(name); }
void UIProfileItem::SetValue(std::string_view value) {
    _valueText->SetText(value);
    // Must follow SetText, since the scale depends on the new text.
    CustomTextExtension::FitScaleByTextWidth(*_valueText);
}

void UIProfileItem::SetAlignment(engine::TextAnchor alignment) {
    _valueText->SetAlignment(alignment);
    // Relies on the enum running left, centre, right in groups of three: remainders 0, 1 and 2
    // give pivots 0, 0.5 and 1.
    _valueText->GetRectTransform().SetPivot({static_cast<float>(static_cast<int>(alignment) % 3) / 2, 0.5f});
    LocateObjects();
}
void UIProfileItem::SetBaseOffset(float x, float y) {
    _baseImage.SetPosition(x, y);
    LocateObjects();
}
void UIProfileItem::SetBaseWidth(float width) {
    _baseImage.SetSize(width, Height);
    // Leaves 15 on each side; LocateObjects uses the same 30.
    _valueText->GetRectTransform().SetSizeDelta({width - 30, 22});
    LocateObjects();
}

// Places the value at the left, centre or right of its box, depending on its alignment, even if it is scaled down.
void UIProfileItem::LocateObjects() {
    const engine::Vector2 middle = _baseImage.GetPosition(), size = _baseImage.GetSize();
    // For a right-aligned value this is 0.5. With the box at 110 and 170 wide, the text's right
    // edge is at 110 + 0.5 * 140 = 180, which is 15 inside the box.
    const float side = _valueText->GetRectTransform().GetPivot().x - 0.5f;
    _valueText->SetPosition(middle.x + side * (size.x - 30), middle.y);
}

} // namespace game
