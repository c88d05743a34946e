/*
 * Builds and recolours a list row made of four images and three texts. The constructor fixes the
 * layout and the button's caption, and SetPlace fills in the content each time the row is given a
 * place. SetPlace also resets the cursor highlight through SetSelectCursor, which takes the
 * background from the parity of index. Contains answers hit tests for the button and depends on
 * the visibility that SetPlace gave it.
 */
#include "ui/menuwidgets/smithing/EquipSlotRow.h"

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

using PlaceImage = LegacyUIRawImage::ImageType;

} // namespace

// Members are initialized in the order of their declaration in the header, so that order decides
// the layering of the images, not the order of this list. The texts are created afterwards, in the
// body.
EquipSlotRow::EquipSlotRow(engine::RectTransform& parent, float nameX, float nameWidth, std::string_view button,
                           const LegacyUICreator& uiCreator)
    : LegacyUITableViewItemBase(parent),
      _baseImage(*rectTransform, {.type = PlaceImage::ClipRect, .size = {Width, Height}}, uiCreator),
      _indexImage(*rectTransform,
                  {.type = PlaceImage::NinePatchClipRect,
                   .slot = UIPreset::GetCommonTexture(),
                   .part = {144, 328, 40, 40},
                   .border = {16, 0, 16, 0},
                   .anchor = RectTransformAnchor::Left,
                   .position = {70, 0},
                   .size = {120, 32}},
                  uiCreator),
      _buttonImage(*rectTransform,
                   {.type = PlaceImage::NinePatchClipRect,
                    .slot = UIPreset::GetCommonTexture(),
                    .part = {584, 400, 56, 48},
                    .border = {24, 0, 24, 0},
                    .anchor = RectTransformAnchor::Right,
                    .position = {-50, 0},
                    .size = {104, 48}},
                   uiCreator),
      _selectedImage(*rectTransform,
                     {.type = PlaceImage::NinePatchClipRect,
                      .slot = UIPreset::GetCommonTexture(),
                      .part = {736, 88, 56, 56},
                      .border = {24, 24, 24, 24},
                      .size = {Width, Height}},
                     uiCreator) {
    const auto createText = [&](const LabelLayout& layout) -> CustomText& {
        return CustomTextExtension::Place(uiCreator.CreateClipRectText(), *rectTransform, layout);
    };
    // Shares the anchor and position of _indexImage, to keep the number on its plate. The width of
    // 88 is the plate's 120 less its two borders of 16.
    _indexText = createText({.anchor = RectTransformAnchor::Left,
                             .position = {70, 0},
                             .size = {88, 22},
                             .alignment = engine::TextAnchor::MiddleCenter});
    // With a horizontal pivot of 0, nameX is the left edge of the name and not its centre, so a
    // change of nameWidth moves only the right edge.
    _nameText = createText({.anchor = RectTransformAnchor::Left,
                            .position = {nameX, 0},
                            .size = {nameWidth, 22},
                            .pivot = {0, 0.5f},
                            .alignment = engine::TextAnchor::MiddleLeft});
    _buttonText = createText({.anchor = RectTransformAnchor::Right,
                              .position = {-51, 0},
                              .size = {66, 22},
                              .alignment = engine::TextAnchor::MiddleCenter});
    _buttonText->SetOutlineEnabled(true);
    _buttonText->SetOutlineColor(engine::Color32{180, 68, 1, 255});
    _buttonText->SetText(button);
    SetSize(Width, Height);
}

// Leaves _selectedImage as it is; that frame is switched separately with SetSelected.
void EquipSlotRow::SetPlace(std::int32_t place, std::string_view number, std::string_view name, bool hasButton) {
    // Must come before SetSelectCursor, which reads index to choose the background.
    index = place;
    _indexText->SetText(number);
    _nameText->SetText(name);
    // The scale depends on the width of the text, so fit it again after each change of text.
    CustomTextExtension::FitScaleByTextWidth(*_indexText);
    CustomTextExtension::FitScaleByTextWidth(*_nameText);
    _buttonImage.SetActive(hasButton);
    _buttonText->SetActive(hasButton);
    SetSelectCursor(false);
}

// Can be called repeatedly, because both colours are set for either state and nothing has to be
// restored.
void EquipSlotRow::SetSelectCursor(bool show) {
    constexpr engine::Color32 BASE_COLOR_GLAY{30, 30, 30, 255}, BASE_COLOR_BLACK{0, 0, 0, 255};
    // Without the cursor, places 0, 2 and 4 are dark grey and places 1, 3 and 5 are black, which
    // keeps neighbouring rows apart.
    _baseImage.SetColor(show             ? UIGlobal::SELECT_CURSOR_COLOR_NO_TEXTURE
                        : index % 2 == 0 ? engine::Color(BASE_COLOR_GLAY)
                                         : engine::Color(BASE_COLOR_BLACK));
    _nameText->SetColor(show ? UIGlobal::NORMAL_TEXT_COLOR_BLACK : UIGlobal::NORMAL_TEXT_COLOR_WHITE);
}

bool EquipSlotRow::Contains(const engine::PointerEvent& event) const {
    // A hidden button still has a rectangle, so its active state is checked first. The position
    // comes from the event itself, but the camera that maps it to the rectangle comes from the
    // event's press hit.
    return _buttonImage.IsActive() && RectTransformExtension::RectangleContainsScreenPoint(
                                          _buttonImage.GetRectTransform(), event.position, event.pressHit.camera.Get());
}

} // namespace game
