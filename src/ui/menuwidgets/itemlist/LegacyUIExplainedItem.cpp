/*
 * Lays out a list row with a frame, a separator line, a name, a description, a time label, a
 * button and an optional image. Derived classes fill it through the protected setters, and the
 * owner calls Update while the image loads. Whether `icons` is null is decided once, in the
 * constructor, and fixes the layout for the row's lifetime. The row does not react to taps itself;
 * GetPushedButtonType tells the owner which part was hit.
 */
#include "ui/menuwidgets/itemlist/LegacyUIExplainedItem.h"

#include "engine/canvas/RectTransform.h"
#include "engine/text/TextGenerator.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/UIPreset.h"
#include "ui/widgets/LegacyUICreator.h"
#include "ui/widgets/text/CustomText.h"
#include "ui/widgets/text/CustomTextExtension.h"

namespace game {
namespace {

using ExplainedImage = LegacyUIRawImage::ImageType;

constexpr auto explainedUpperLeft = RectTransformAnchor::Top | RectTransformAnchor::Left,
               explainedUpperRight = RectTransformAnchor::Top | RectTransformAnchor::Right;

} // namespace

// Without an image, the texts start further left, the description widens from 264 to 352, and the
// line from 396 to 488. The images are created in member order, so the declaration order in the
// header matters.
LegacyUIExplainedItem::LegacyUIExplainedItem(engine::RectTransform& parent, const LegacyUICreator& uiCreator,
                                             UIResourceManager* icons, float explanationHeight)
    : LegacyUITableViewItemBase(parent),
      _icons(icons),
      _explanationSize{icons ? 264.f : 352.f, explanationHeight},
      _baseImage(*rectTransform,
                 {.type = ExplainedImage::NinePatchClipRect,
                  .slot = UIPreset::GetCommonTexture(),
                  .part = {512, 88, 56, 56},
                  .border = {24, 24, 24, 24},
                  .size = {Width, 140}},
                 uiCreator),
      _lineImage(*rectTransform,
                 {.type = ExplainedImage::NinePatchClipRect,
                  .slot = UIPreset::GetCommonTexture(),
                  .part = {536, 496, 24, 8},
                  .border = {8, 0, 8, 0},
                  .position = {icons ? 48.f : 0.f, 17},
                  .size = {icons ? 396.f : 488.f, 8}},
                 uiCreator),
      _button(*rectTransform, uiCreator),
      _limitTimeBaseImage(*rectTransform,
                          {.type = ExplainedImage::NinePatchClipRect,
                           .slot = UIPreset::GetCommonTexture(),
                           .part = {800, 328, 24, 24},
                           .border = {8, 0, 8, 0},
                           .anchor = explainedUpperRight,
                           .position = {-115, -13},
                           .size = {200, 24}},
                          uiCreator),
      _iconImage(*rectTransform, {.type = ExplainedImage::ClipRect, .position = {-196, 10}, .size = {96, 96}},
                 uiCreator) {
    const auto place = [&](const LabelLayout& layout) -> CustomText& {
        return CustomTextExtension::Place(uiCreator.CreateClipRectText(), *rectTransform, layout);
    };
    // The pivot at the left edge keeps the start of the name in place when SetTexts scales it to
    // fit. The description's pivot does the same for its upper left corner.
    _nameText = place({.anchor = explainedUpperLeft,
                       .position = {icons ? 119.f : 42.f, icons ? -36.f : -34.f},
                       .size = {352, 22},
                       .pivot = {0, 0.5f},
                       .alignment = engine::TextAnchor::UpperLeft,
                       .color = UIPreset::GetNormalTextColor()});
    _explanationText = place({.anchor = explainedUpperLeft,
                              .position = {icons ? 119.f : 19.f, icons ? -61.f : -55.f},
                              .size = _explanationSize,
                              .pivot = {0, 1},
                              .alignment = engine::TextAnchor::UpperLeft,
                              .color = UIPreset::GetNormalTextColor()});
    // Has the same anchor and position as _limitTimeBaseImage, so move both together. Centred
    // alignment keeps times of different lengths in the middle of that background.
    _limitTimeText = place({.anchor = explainedUpperRight,
                            .position = {-115, -13},
                            .size = {0, 16},
                            .alignment = engine::TextAnchor::MiddleCenter,
                            .fontSize = UIGlobal::FONTSIZE_SMALL});
    _limitTimeText->SetOutlineEnabled(true);
    _limitTimeText->SetOutlineColor(UIGlobal::NORMAL_TEXT_COLOR_BLACK);
    _button.CenterText();
    _iconImage.SetActive(false);
    SetSize(Width, Height);
}

// The caller owns the stamp and decides when to show it. The row keeps no reference, so SetColor
// does not tint it.
LegacyUIRawImage LegacyUIExplainedItem::AddReceivedStamp(const LegacyUICreator& uiCreator) const {
    return {*rectTransform,
            {.type = ExplainedImage::ClipRect,
             .slot = UIPreset::GetLocalizeTexture(),
             .part = {880, 328, 136, 136},
             .anchor = RectTransformAnchor::Right,
             .position = {-75, 0},
             .size = {100, 100}},
            uiCreator};
}

void LegacyUIExplainedItem::Update() {
    if (_icons)
        _iconImage.Update(*_icons);
}

// Each scale is computed from the text, so it must follow SetText. The name is fitted by width
// only, while the description must fit both the width and height of _explanationSize.
void LegacyUIExplainedItem::SetTexts(std::string_view name, std::string_view explanation) {
    _nameText->SetText(name);
    CustomTextExtension::FitScaleByTextWidth(*_nameText);
    _explanationText->SetText(explanation);
    CustomTextExtension::FitScaleByTextSize(*_explanationText, _explanationSize);
}

// Only the background needs hiding, because an empty text draws nothing.
void LegacyUIExplainedItem::SetTime(std::string_view time) {
    _limitTimeText->SetText(time);
    _limitTimeBaseImage.SetActive(!time.empty());
}

void LegacyUIExplainedItem::SetButton(std::string_view text) {
    if (text.empty())
        _button.Hide();
    else
        _button.Show(text);
}

// Requires a row created with `icons`, because the pointer is dereferenced without a check.
void LegacyUIExplainedItem::SetIcon(std::string_view fileName) { _iconImage.Show(fileName, {}, *_icons); }

// Remembers the colour for SetSelectCursor. It also overwrites the cursor's tint on the base
// image, so call SetSelectCursor after this for a selected row.
void LegacyUIExplainedItem::SetColor(engine::Color color) {
    _color = color;
    for (LegacyUIRawImage* const image :
         std::initializer_list<LegacyUIRawImage*>{&_baseImage, &_lineImage, &_limitTimeBaseImage, &_iconImage})
        image->SetColor(color);
    _button.SetColor(color);
    _limitTimeText->SetColor(color);
}

// Multiplying keeps the row's own tint visible under the cursor colour, and hiding the cursor
// restores that tint.
void LegacyUIExplainedItem::SetSelectCursor(bool show) {
    _baseImage.SetColor(show ? UIGlobal::SELECT_CURSOR_COLOR * _color : _color);
}

// The button is tested first, because a tap on it can also lie within the row and would otherwise
// count as Base.
LegacyUIExplainedItem::PushedButtonType LegacyUIExplainedItem::GetPushedButtonType(
    const engine::PointerEvent& event) const {
    return _button.IsPushed(event) ? PushedButtonType::Use
           : Contains(event)       ? PushedButtonType::Base
                                   : PushedButtonType::None;
}

} // namespace game
