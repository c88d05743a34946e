/*
 * Draws a row of the visiting list with a character's name and ID and two buttons, one to visit
 * and one to remove the entry. The captions are set once in the constructor, while SetData fills
 * in the character and hides the remove button where it is not permitted. The buttons are plain
 * images without input handling of their own here: the owner passes a pointer event to
 * GetPushedButtonType, which finds the part of the row that was hit.
 */
#include "menus/housing/LegacyUIVisitingButton.h"

#include "core/const/msgno/HousingNpcuiMsgNo.h"
#include "core/const/msgno/VisitListMenuMsgNo.h"
#include "data/text/FieldMessageResource.h"
#include "data/text/TextUtil.h"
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

using VisitImage = LegacyUIRawImage::ImageType;

// Each value positions both a button and its caption, which keeps them aligned. The buttons are
// 104 wide and their positions 110 apart, so a gap of 6 remains between them.
constexpr float visitX = -76, removeX = -186;

// part is the x position of the sprite in the common texture, and x is the offset from the right
// edge of the row.
ImageLayout GetVisitButton(std::int32_t part, float x) {
    return {.type = VisitImage::NinePatchClipRect,
            .slot = UIPreset::GetCommonTexture(),
            .part = {part, 400, 56, 48},
            .border = {24, 0, 24, 0},
            .anchor = RectTransformAnchor::Right,
            .position = {x, 0},
            .size = {104, 48}};
}

// The caption becomes a child of the row and not of the button image, so hiding the button does
// not hide it. Its width of 84 leaves 20 of the button's 104 free for the rounded ends and the
// outline.
engine::Ref<CustomText> PlaceVisitCaption(engine::RectTransform& parent, const LegacyUICreator& uiCreator, float x,
                                          engine::Color32 outline, const std::string& caption) {
    CustomText& text = CustomTextExtension::Place(uiCreator.CreateClipRectText(), parent,
                                                  {.anchor = RectTransformAnchor::Right,
                                                   .position = {x, 0},
                                                   .size = {84, 22},
                                                   .alignment = engine::TextAnchor::MiddleCenter,
                                                   .color = UIGlobal::NORMAL_TEXT_COLOR_WHITE});
    text.SetOutlineEnabled(true);
    text.SetOutlineColor(outline);
    text.SetText(caption);
    // Fitted once here, since the caption does not change afterwards.
    CustomTextExtension::FitScaleByTextWidth(text);
    return text;
}

// The pivot on the left edge keeps the start of name and ID at x 60, whatever their length. y is
// measured from the top of the row, so it is negative.
engine::Ref<CustomText> PlaceVisitText(engine::RectTransform& parent, const LegacyUICreator& uiCreator, float y) {
    return CustomTextExtension::Place(uiCreator.CreateClipRectText(), parent,
                                      {.anchor = RectTransformAnchor::Top | RectTransformAnchor::Left,
                                       .position = {60, y},
                                       .size = {200, 22},
                                       .pivot = {0, 0.5f},
                                       .alignment = engine::TextAnchor::MiddleLeft,
                                       .color = UIPreset::GetNormalTextColor()});
}

} // namespace

// The message resource is kept by reference because SetData reads the ID format from it, so it
// must outlive the row.
LegacyUIVisitingButton::LegacyUIVisitingButton(engine::RectTransform& parent, const LegacyUICreator& uiCreator,
                                               const FieldMessageResource& message)
    : LegacyUITableViewItemBase(parent),
      _message(message),
      _baseImage(*rectTransform,
                 {.type = VisitImage::NinePatchClipRect,
                  .slot = UIPreset::GetCommonTexture(),
                  .part = {512, 88, 56, 56},
                  .border = {24, 24, 24, 24},
                  .size = {Width, Height}},
                 uiCreator),
      _useButton(*rectTransform, GetVisitButton(584, visitX), uiCreator),
      _removeButton(*rectTransform, GetVisitButton(696, removeX), uiCreator),
      _nameText(PlaceVisitText(*rectTransform, uiCreator, -30)),
      _idText(PlaceVisitText(*rectTransform, uiCreator, -60)),
      _useButtonText(PlaceVisitCaption(*rectTransform, uiCreator, visitX, engine::Color32{180, 68, 1, 255},
                                       message.housingNpcuiMessage.GetMessage(HousingNpcuiMsgNo::VISIT))),
      _removeButtonText(PlaceVisitCaption(*rectTransform, uiCreator, removeX, engine::Color32{106, 0, 0, 255},
                                          message.housingNpcuiMessage.GetMessage(HousingNpcuiMsgNo::REMOVE))) {
    CustomTextExtension::SetPlain(*_nameText);
    SetSize(Width, Height);
}

// Can be called repeatedly for different characters: it sets every state that depends on the data,
// including the visibility of the remove button in both directions.
void LegacyUIVisitingButton::SetData(const UIVisitListingData& row) {
    _nameText->SetText(row.CharacterName);
    CustomTextExtension::FitScaleByTextWidth(*_nameText);
    // The message is a template, and the ID is inserted into it as decimal text.
    _idText->SetText(TextUtil::Replace(_message.visitingListMenuMessage.GetMessage(VisitListMenuMsgNo::SYMBOL_LIST_ID),
                                       std::to_string(row.CharacterID)));
    _removeButton.SetActive(row.removeEnabled);
    // The caption is a separate object and would otherwise remain visible without its button.
    _removeButtonText->SetActive(row.removeEnabled);
    SetSelectCursor(false);
}

void LegacyUIVisitingButton::SetSelectCursor(bool show) {
    _baseImage.SetColor(show ? UIGlobal::SELECT_CURSOR_COLOR : engine::Color::White());
}

// Tests the buttons first and returns Base for everything else, even for a point outside the row.
// The caller therefore has to know already that this row was pressed.
LegacyUIVisitingButton::PushedButtonType LegacyUIVisitingButton::GetPushedButtonType(
    const engine::PointerEvent& event) const {
    // A hidden button still has its rectangle, so without the IsActive check a press on the empty
    // place would count as Remove. With it, such a press counts as Base. The point is converted
    // with the camera of the press.
    const auto isOn = [&](const LegacyUIRawImage& image) {
        return image.IsActive() && RectTransformExtension::RectangleContainsScreenPoint(
                                       image.GetRectTransform(), event.position, event.pressHit.camera.Get());
    };
    return isOn(_useButton)      ? PushedButtonType::Use
           : isOn(_removeButton) ? PushedButtonType::Remove
                                 : PushedButtonType::Base;
}

} // namespace game
