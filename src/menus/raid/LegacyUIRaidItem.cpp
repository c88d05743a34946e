/*
 * Builds one row of the raid list and fills it with data. The constructor creates and places all
 * images and labels once, and SetData then changes only texts, the status picture, the button's
 * visibility and the highlight, so a row can be filled again with another raid. Contains depends
 * on the visibility that SetData has set: a row without button text reports no hit.
 */
#include "menus/raid/LegacyUIRaidItem.h"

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
using ImageType = LegacyUIRawImage::ImageType;
using engine::TextAnchor;

constexpr auto kUpperLeft = Anchor::Top | Anchor::Left;

} // namespace

LegacyUIRaidItem::LegacyUIRaidItem(engine::RectTransform& parent, const LegacyUICreator& uiCreator)
    : LegacyUITableViewItemBase(parent),
      _baseImage(ImageType::NinePatchClipRect, uiCreator),
      _lineImage(ImageType::NinePatchClipRect, uiCreator),
      _buttonImage(ImageType::NinePatchClipRect, uiCreator),
      _killStatusImage(ImageType::ClipRect, uiCreator) {
    // The rect isn't a pair of corners: x and y are the position relative to the anchor, width and
    // height the size.
    const auto place = [&](LegacyUIRawImage& image, Anchor anchor, engine::Rect rect) {
        image.SetParent(*rectTransform);
        image.SetAnchor(anchor);
        image.SetPosition(rect.x, rect.y);
        image.SetSize(rect.width, rect.height);
    };
    const auto texture = UIPreset::GetCommonTexture();
    _baseImage.SetPart(texture, 512, 88, 56, 56);
    // Borders of 24 leave 56 - 24 - 24 = 8 units in the middle to stretch, so the corners keep
    // their shape at 512 x 140. That is 4 units higher than the row's Height.
    _baseImage.SetNinePatchBorder(24, 24, 24, 24);
    place(_baseImage, Anchor::Center, {0, 0, 512, 140});
    _lineImage.SetPart(texture, 536, 496, 24, 8);
    // Only the sides have borders, as the line is drawn at its source height of 8 and stretched
    // just in width, from 24 to 392. The button below does the same at height 48.
    _lineImage.SetNinePatchBorder(8, 0, 8, 0);
    place(_lineImage, Anchor::Center, {48, 17, 392, 8});
    _buttonImage.SetPart(texture, 584, 400, 56, 48);
    _buttonImage.SetNinePatchBorder(24, 0, 24, 0);
    place(_buttonImage, Anchor::Bottom | Anchor::Right, {-76, 56, 104, 48});
    place(_killStatusImage, kUpperLeft, {58, -30, 96, 24});

    const auto createText = [&](const LabelLayout& layout) -> CustomText& {
        return CustomTextExtension::Place(uiCreator.CreateClipRectText(), *rectTransform, layout);
    };
    const engine::Color color = UIPreset::GetNormalTextColor();
    // The pivot puts the position at the left end of the label, which spans x 108 to 328. The join
    // count has its pivot at the right end and spans 512 - 28 - 110 = 374 to 484, so the two don't
    // meet.
    _raidNameText = createText({.anchor = kUpperLeft,
                                .position = {108, -36},
                                .size = {220, 22},
                                .pivot = {0, 0.5f},
                                .alignment = TextAnchor::MiddleLeft,
                                .color = color});
    _joinCountText = createText({.anchor = Anchor::Top | Anchor::Right,
                                 .position = {-28, -36},
                                 .size = {110, 22},
                                 .pivot = {1, 0.5f},
                                 .alignment = TextAnchor::MiddleRight,
                                 .color = color});
    // The two lines are 22 units apart, which is also the label height, so they touch without
    // overlapping.
    const auto createLine = [&](float y) -> CustomText& {
        return createText({.anchor = kUpperLeft,
                           .position = {19, y},
                           .size = {286, 22},
                           .pivot = {0, 0.5f},
                           .alignment = TextAnchor::MiddleLeft,
                           .color = color});
    };
    _killTimeText = createLine(-66);
    _raidStatusText = createLine(-88);
    _buttonText = createText({.anchor = Anchor::Bottom | Anchor::Right,
                              .position = {-77, 58},
                              .size = {66, 22},
                              .alignment = TextAnchor::MiddleCenter});
    _buttonText->SetOutlineEnabled(true);
    _buttonText->SetOutlineColor({180, 68, 1, 255});
    SetSize(Width, Height);
}

void LegacyUIRaidItem::SetData(const UIRaidItemData& data) {
    // Pairs of pointers avoid copying the strings and give all labels the same treatment.
    const std::pair<CustomText*, const std::string*> texts[] = {{_raidNameText.Get(), &data.name},
                                                                {_joinCountText.Get(), &data.joinCount},
                                                                {_killTimeText.Get(), &data.killTime},
                                                                {_raidStatusText.Get(), &data.status},
                                                                {_buttonText.Get(), &data.buttonText}};
    for (const auto& [label, text] : texts) {
        label->SetText(*text);
        // The fit depends on the text's width, so it has to come after SetText and be repeated for
        // each new text.
        CustomTextExtension::FitScaleByTextWidth(*label);
    }
    // The two pictures lie one above the other in the texture: 688 + 24 = 712.
    _killStatusImage.SetPart(UIPreset::GetLocalizeTexture(), 896, data.destroyed ? 688 : 712, 96, 24);
    _buttonImage.SetActive(!data.buttonText.empty());
    // A row that is filled again could still have the highlight of its former data.
    SetSelectCursor(false);
}

void LegacyUIRaidItem::SetSelectCursor(bool show) {
    // White is the neutral tint, which shows the image in its own colours.
    _baseImage.SetColor(show ? UIGlobal::SELECT_CURSOR_COLOR : engine::Color::White());
}

bool LegacyUIRaidItem::Contains(const engine::PointerEvent& event) const {
    // The visibility has to be checked too, since a hidden button still has a rectangle that could
    // contain the pointer.
    return _buttonImage.IsActive() && RectTransformExtension::RectangleContainsScreenPoint(
                                          _buttonImage.GetRectTransform(), event.position, event.pressHit.camera.Get());
}

} // namespace game
