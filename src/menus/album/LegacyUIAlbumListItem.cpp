/*
 * Builds one list row of fixed size from three nine-patch images and three texts, and refills it
 * from item data. The constructor creates and places all widgets once. SetData then changes only
 * their content, scale, colour and visibility, so the same row can show one item after another.
 * The button's active state is set by the item's button text and decides whether Contains can
 * report a hit.
 */
#include "menus/album/LegacyUIAlbumListItem.h"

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

// Serves both as the size of the text box and as the limit in SetData, so the explanation is
// scaled to the same area in which it is laid out.
constexpr engine::Vector2 kExplanationSize{352, 66};

} // namespace

LegacyUIAlbumListItem::LegacyUIAlbumListItem(engine::RectTransform& parent, const LegacyUICreator& uiCreator)
    : LegacyUITableViewItemBase(parent),
      _baseImage(LegacyUIRawImage::ImageType::NinePatchClipRect, uiCreator),
      _lineImage(LegacyUIRawImage::ImageType::NinePatchClipRect, uiCreator),
      _button(LegacyUIRawImage::ImageType::NinePatchClipRect, uiCreator) {
    // In rect, x and y are the position relative to the anchor; part is the area cut from the
    // common texture. The border has one value for left and right and one for top and bottom, so
    // opposite edges are equal.
    const auto place = [&](LegacyUIRawImage& image, Anchor anchor, engine::Rect rect, engine::Rect part,
                           engine::Vector2 border) {
        image.SetParent(*rectTransform);
        image.SetAnchor(anchor);
        image.SetPart(UIPreset::GetCommonTexture(), static_cast<std::int32_t>(part.x),
                      static_cast<std::int32_t>(part.y), static_cast<std::int32_t>(part.width),
                      static_cast<std::int32_t>(part.height));
        image.SetNinePatchBorder(border.x, border.y, border.x, border.y);
        image.SetPosition(rect.x, rect.y);
        image.SetSize(rect.width, rect.height);
    };
    place(_baseImage, Anchor::Center, {0, 0, 512, 140}, {512, 88, 56, 56}, {24, 24});
    place(_lineImage, Anchor::Center, {0, 17, 488, 8}, {536, 496, 24, 8}, {8, 0});
    // The button's label below repeats this anchor and position, so the two have to be moved
    // together.
    place(_button, Anchor::Bottom | Anchor::Right, {-76, 56, 104, 48}, {584, 400, 56, 48}, {24, 0});

    const auto createText = [&](const LabelLayout& layout) -> CustomText& {
        return CustomTextExtension::Place(uiCreator.CreateClipRectText(), *rectTransform, layout);
    };
    _titleText = createText({.anchor = Anchor::Top | Anchor::Left,
                             .position = {42, -34},
                             .size = {352, 22},
                             .pivot = {0, 0.5f},
                             .color = UIPreset::GetNormalTextColor()});
    _explanationText = createText(
        {.position = {-236, 9}, .size = kExplanationSize, .pivot = {0, 1}, .color = UIPreset::GetNormalTextColor()});
    _buttonText = createText({.anchor = Anchor::Bottom | Anchor::Right,
                              .position = {-76, 56},
                              .size = {66, 22},
                              .alignment = TextAnchor::MiddleCenter});
    _buttonText->SetOutlineEnabled(true);
    _buttonText->SetOutlineColor({180, 68, 1, 255});
    SetSize(Width, Height);
}

// Each text is overwritten, even with an empty one, so nothing remains of the item shown before.
// The scale is fitted after the text is set, because it depends on the new text.
void LegacyUIAlbumListItem::SetData(const UIAlbumItemData& data) {
    _titleText->SetText(data.title);
    CustomTextExtension::FitScaleByTextWidth(*_titleText);
    _explanationText->SetText(data.explanation);
    CustomTextExtension::FitScaleByTextSize(*_explanationText, kExplanationSize);
    _button.SetActive(!data.buttonText.empty());
    _buttonText->SetText(data.buttonText);
    // Filling a row removes its highlight, so a caller that wants the cursor here must call
    // SetSelectCursor after SetData.
    SetSelectCursor(false);
}

void LegacyUIAlbumListItem::SetSelectCursor(bool show) {
    _baseImage.SetColor(show ? UIGlobal::SELECT_CURSOR_COLOR : engine::Color::White());
}

// The active state is tested first, since the rectangle of a hidden button still covers an area of
// the row.
bool LegacyUIAlbumListItem::Contains(const engine::PointerEvent& event) const {
    return _button.IsActive() && RectTransformExtension::RectangleContainsScreenPoint(
                                     _button.GetRectTransform(), event.position, event.pressHit.camera.Get());
}

} // namespace game
