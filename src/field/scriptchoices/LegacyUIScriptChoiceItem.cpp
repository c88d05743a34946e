/*
 * Builds one row of the choice list from nine-patch images and clipped texts, and fills it. The
 * constructor creates the widgets once, and SetData refills them whenever the row has to show
 * another option, so whatever depends on the option must be set again there. SetButtonType decides
 * whether the button is active, and IsChosen later reads that state to tell which area of the row
 * reacts to a press.
 */
#include "field/scriptchoices/LegacyUIScriptChoiceItem.h"

#include "engine/canvas/RectTransform.h"
#include "engine/graphics/Camera.h"
#include "engine/pointer/PointerEvent.h"
#include "engine/text/TextGenerator.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/UIPreset.h"
#include "ui/widgets/LegacyUICreator.h"
#include "ui/widgets/text/CustomText.h"
#include "ui/widgets/text/CustomTextExtension.h"

namespace game {
namespace {

using Anchor = RectTransformAnchor;
using engine::TextAnchor;

// Serves both as the size of the description box and as the limit for fitting its text, so the two
// can't drift apart.
constexpr engine::Vector2 choiceExplanationSize{352, 66};

LegacyUIRawImage CreateChoiceImage(engine::RectTransform& parent, Anchor anchor, engine::Vector2 position,
                                   engine::Vector2 size, const LegacyUICreator& uiCreator) {
    LegacyUIRawImage image(LegacyUIRawImage::ImageType::NinePatchClipRect, uiCreator);
    image.SetParent(parent);
    image.SetImage(UIResource::getResource(UIPreset::GetCommonTexture()));
    image.SetAnchor(anchor);
    image.SetPosition(position.x, position.y);
    image.SetSize(size.x, size.y);
    return image;
}

CustomText& CreateChoiceText(engine::RectTransform& parent, Anchor anchor, engine::Vector2 position,
                             engine::Vector2 size, engine::Vector2 pivot, const LegacyUICreator& uiCreator) {
    CustomText& text = uiCreator.CreateClipRectText();
    engine::RectTransform& transform = text.GetRectTransform();
    transform.SetParent(&parent, false);
    RectTransformExtension::SetAnchor(transform, anchor);
    transform.SetSizeDelta(size);
    transform.SetPivot(pivot);
    text.SetPosition(position.x, position.y);
    text.SetFontSize(UIGlobal::FONTSIZE_NORMAL);
    text.SetAlignment(TextAnchor::UpperLeft);
    text.SetColor(UIPreset::GetNormalTextColor());
    return text;
}

} // namespace

// The pivot decides which point of a text box its position refers to. The description hangs from
// its top left corner at (19, -55), so with a height of 66 it ends at -121, inside the row's
// height of 136. The title is placed by the middle of its left edge.
LegacyUIScriptChoiceItem::LegacyUIScriptChoiceItem(engine::RectTransform& parent, const LegacyUICreator& uiCreator)
    : LegacyUITableViewItemBase(parent),
      _baseImage(CreateChoiceImage(*rectTransform, Anchor::Center, {0, 0}, {512, 140}, uiCreator)),
      _lineImage(CreateChoiceImage(*rectTransform, Anchor::Center, {48, 17}, {392, 8}, uiCreator)),
      _useButton(CreateChoiceImage(*rectTransform, Anchor::Bottom | Anchor::Right, {-76, 56}, {104, 48}, uiCreator)),
      _itemName(
          CreateChoiceText(*rectTransform, Anchor::Top | Anchor::Left, {108, -36}, {352, 22}, {0, 0.5f}, uiCreator)),
      _itemExplanation(CreateChoiceText(*rectTransform, Anchor::Top | Anchor::Left, {19, -55}, choiceExplanationSize,
                                        {0, 1}, uiCreator)),
      _useButtonText(CreateChoiceText(*rectTransform, Anchor::Bottom | Anchor::Right, {-77, 58}, {66, 22}, {0.5f, 0.5f},
                                      uiCreator)) {
    _baseImage.SetUVPixel(512, 88, 56, 56);
    _baseImage.SetNinePatchBorder(24, 24, 24, 24);
    _lineImage.SetUVPixel(536, 496, 24, 8);
    _lineImage.SetNinePatchBorder(8, 0, 8, 0);
    _useButtonText->SetAlignment(TextAnchor::MiddleCenter);
    _useButtonText->SetOutlineEnabled(true);
    SetSize(Width, Height);
}

void LegacyUIScriptChoiceItem::SetData(const UIScriptChoiceItemData& data) {
    allIndex = data.allIndex;
    _itemName->SetText(data.title);
    // Fitting has to follow SetText, since the scale depends on the text now shown.
    CustomTextExtension::FitScaleByTextWidth(*_itemName);
    _itemExplanation->SetText(data.desc);
    CustomTextExtension::FitScaleByTextSize(*_itemExplanation, choiceExplanationSize);
    _useButtonText->SetText(data.buttonText);
    SetButtonType(data.buttonType);
    // Clears the highlight left by the previous option, so a caller that wants the cursor on this
    // row must set it after SetData.
    SetSelectCursor(false);
}

// Disabled changes only the look: the button stays active and IsChosen still tests against it.
// Both looks are written in full, because a reused row may change from one type to another.
void LegacyUIScriptChoiceItem::SetButtonType(UIScriptChoiceItemData::ButtonType type) {
    using ButtonType = UIScriptChoiceItemData::ButtonType;
    const bool isDisabled = type == ButtonType::Disabled;
    _useButton.SetActive(type != ButtonType::None);
    _useButton.SetUVPixel(isDisabled ? 752 : 584, 400, 56, 48);
    // The side borders take 48 of the 56 pixels, which leaves 8 in the middle to stretch across
    // the wider button.
    _useButton.SetNinePatchBorder(24, 0, 24, 0);
    _useButtonText->SetActive(type != ButtonType::None);
    _useButtonText->SetColor(isDisabled ? UIGlobal::DISABLED_COLOR : UIGlobal::NORMAL_TEXT_COLOR_WHITE);
    _useButtonText->SetOutlineColor(isDisabled ? engine::Color32{0, 0, 0, 255} : engine::Color32{180, 68, 1, 255});
}

void LegacyUIScriptChoiceItem::SetSelectCursor(bool show) {
    _baseImage.SetColor(show ? UIGlobal::SELECT_CURSOR_COLOR : engine::Color::White());
}

bool LegacyUIScriptChoiceItem::IsChosen(const engine::PointerEvent& event) const {
    return _useButton.IsActive() ? RectTransformExtension::RectangleContainsScreenPoint(
                                       _useButton.GetRectTransform(), event.position, event.pressHit.camera.Get())
                                 : Contains(event);
}

} // namespace game
