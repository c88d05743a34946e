/*
 * Shows one row of the template list, either a saved set or the free slot, and tells which part of
 * the row a pointer event hit. The constructor creates the images and texts once, and SetData
 * refills them whenever the row has to show other data. SetData also stores whether the row holds
 * a saved set. SetSelected bases its colors on that flag, so it must be called after SetData to
 * match the new content.
 */
#include "menus/template/UIDividedEquipTemplateMenuItem.h"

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

using TemplateImage = LegacyUIRawImage::ImageType;

} // namespace

// The images are built in the order of their declaration in the header, whatever the order written
// here, so moving a member there changes what is drawn on top. The texts are created afterwards,
// in the body.
UIDividedEquipTemplateMenuItem::UIDividedEquipTemplateMenuItem(engine::RectTransform& parent,
                                                               const LegacyUICreator& uiCreator)
    : LegacyUITableViewItemBase(parent),
      _uiBase(*rectTransform,
              {.type = TemplateImage::NinePatchClipRect,
               .slot = UIResource::IMPROVE_COMMON,
               .part = {424, 282, 20, 20},
               .border = {9, 9, 9, 9},
               .size = {Width, Height},
               .color = {0, 0, 0, 0.25f}},
              uiCreator),
      _uiLine(*rectTransform,
              {.type = TemplateImage::NinePatchClipRect,
               .slot = UIPreset::GetCommonTexture(),
               .part = {512, 496, 24, 8},
               .border = {8, 0, 8, 0},
               .position = {-88, 0},
               .size = {300, 8}},
              uiCreator),
      _buttonImage(*rectTransform,
                   {.type = TemplateImage::NinePatchClipRect,
                    .slot = UIResource::IMPROVE_COMMON,
                    .part = {40, 196, 40, 40},
                    .border = {19, 19, 19, 19},
                    .anchor = RectTransformAnchor::Right,
                    .position = {-65, 0},
                    .size = {120, 50}},
                   uiCreator),
      _selectedImage(*rectTransform,
                     {.type = TemplateImage::NinePatchClipRect,
                      .slot = UIResource::IMPROVE_COMMON,
                      .part = {348, 244, 24, 24},
                      .border = {11, 11, 11, 11},
                      .size = {Width, Height},
                      .color = UIGlobal::IMAGE_COLOR_ORANGE},
                     uiCreator),
      _uiJobIcon(*rectTransform, {.type = TemplateImage::ClipRect, .position = {96, 0}, .size = {56, 56}}, uiCreator) {
    const auto createText = [&](const LabelLayout& layout) -> CustomText& {
        return CustomTextExtension::Place(uiCreator.CreateClipRectText(), *rectTransform, layout);
    };
    // The pivot at x = 0 makes position.x the left edge of the label. The number starts at 20 and
    // is 30 wide, so it ends at 50, where the name begins.
    const auto createLabel = [&](engine::Vector2 position, float width) -> CustomText& {
        return createText({.anchor = RectTransformAnchor::Left,
                           .position = position,
                           .size = {width, 20},
                           .pivot = {0, 0.5f},
                           .alignment = engine::TextAnchor::MiddleLeft,
                           .fontSize = 20});
    };
    _numberText = createLabel({20, 14}, 30);
    _nameText = createLabel({50, 14}, 260);
    _hintText = createLabel({38, -18}, 248);
    // Shares its anchor and position with _buttonImage. The text box is 330 wide and the image
    // only 120, but GetPushedButtonType tests the image, so the wider box doesn't enlarge the
    // button.
    _buttonText = createText({.anchor = RectTransformAnchor::Right,
                              .position = {-65, 0},
                              .size = {330, 22},
                              .alignment = engine::TextAnchor::MiddleCenter});
    SetSize(Width, Height);
}

void UIDividedEquipTemplateMenuItem::SetData(const UIDividedEquipTemplateMenuItemData& row, const Texts& texts,
                                             UIResourceManager& icons) {
    // Kept for SetSelected, which doesn't receive the row.
    _isUsed = row.used;
    _uiBase.SetActive(row.used);
    _uiLine.SetActive(row.used);
    // Indexes start at 0 but players see numbers from 1, so index 0 is shown as "1".
    _numberText->SetText(row.used ? std::to_string(row.allIndex + 1) : "");
    _nameText->SetText(row.name);
    // An empty hint also turns off the preview area, because GetPushedButtonType checks this text.
    _hintText->SetText(row.used ? texts.hint : "");
    _buttonText->SetText(row.used ? texts.used : texts.free);
    // The icon must be cleared if there is no job, or the row would keep the icon of the data it
    // showed before.
    if (row.used && row.jobId != 0)
        _uiJobIcon.Show(TextUtil::GetJobIconFilename(row.jobId), "", icons);
    else
        _uiJobIcon.Clear();
    // Both reasons for a disabled job change gray out the icon. A row that leaves the state at its
    // default counts as enabled.
    _uiJobIcon.SetColor(row.jobChangeState == UIDividedEquipTemplateMenuItemData::JobChangeState::Enable
                            ? engine::Color::White()
                            : UIGlobal::GRAYOUT_COLOR);
}

// The button of a saved set is only enabled while the set is selected.
void UIDividedEquipTemplateMenuItem::SetSelected(bool selected) {
    // The free slot can't look selected: it never gets the frame, and its button keeps the full
    // color in either case. Only the looks change here, as GetPushedButtonType reports the button
    // whether or not the row is selected.
    const engine::Color factor = selected || !_isUsed ? engine::Color::White() : UIGlobal::GRAYOUT_COLOR;
    _selectedImage.SetActive(selected && _isUsed);
    _buttonImage.SetColor(UIGlobal::IMAGE_COLOR_ORANGE * factor);
    _buttonText->SetColor(UIGlobal::NORMAL_TEXT_COLOR_WHITE * factor);
}

// The areas are tested from the smallest to the whole row. If Contains came first, a push on the
// button or hint inside the row would be reported as Base.
UIDividedEquipTemplateMenuItem::PushedButtonType UIDividedEquipTemplateMenuItem::GetPushedButtonType(
    const engine::PointerEvent& event) const {
    const auto isOn = [&](const engine::RectTransform& rect) {
        return RectTransformExtension::RectangleContainsScreenPoint(rect, event.position, event.pressHit.camera.Get());
    };
    return isOn(_buttonImage.GetRectTransform())                                  ? PushedButtonType::Button
           : !_hintText->GetText().empty() && isOn(_hintText->GetRectTransform()) ? PushedButtonType::Preview
           : Contains(event)                                                      ? PushedButtonType::Base
                                                                                  : PushedButtonType::None;
}

} // namespace game
