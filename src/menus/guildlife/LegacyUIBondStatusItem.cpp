/*
 * Lays out and fills the two kinds of rows used by the guild status lists. The constructors build
 * the fixed parts once, and SetData then writes one row of data into them. As a list hands the
 * same cell different rows over time, SetData sets everything that varies, including colors,
 * alignment and visibility, so that nothing stays behind from the previous row. A statistic shows
 * either a message or a number on a gauge, while a buff shows its name and the points it requires.
 */
#include "menus/guildlife/LegacyUIBondStatusItem.h"

#include "data/text/TextUtil.h"
#include "engine/canvas/RectTransform.h"
#include "engine/text/TextGenerator.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/UIResource.h"
#include "ui/widgets/LegacyUICreator.h"
#include "ui/widgets/text/CustomText.h"
#include "ui/widgets/text/CustomTextExtension.h"

#include <algorithm>

namespace game {
namespace {

using BondStatusImage = LegacyUIRawImage::ImageType;
using engine::TextAnchor;

// Shared by the background and the bar, which must have the same size and border for the bar to
// cover the background when full.
constexpr float bondGaugeWidth = 296, bondGaugeHeight = 40, bondGaugeBorder = 19;

} // namespace

// _bar is created under the transform of _baseImage, which works because _baseImage is declared
// first and so exists by then. _valueText belongs to the row instead, so it can still show a
// message while the gauge background is hidden.
LegacyUIBondStatusItem::LegacyUIBondStatusItem(engine::RectTransform& parent, const LegacyUICreator& uiCreator)
    : LegacyUITableViewItemBase(parent),
      _baseImage(*rectTransform,
                 {.type = BondStatusImage::NinePatchClipRect,
                  .slot = UIResource::IMPROVE_COMMON,
                  .part = {40, 196, 40, 40},
                  .border = {bondGaugeBorder, bondGaugeBorder, bondGaugeBorder, bondGaugeBorder},
                  .anchor = RectTransformAnchor::Right,
                  .position = {-158, 0},
                  .size = {bondGaugeWidth, bondGaugeHeight},
                  .color = UIGlobal::IMAGE_COLOR_BLACK},
                 uiCreator),
      _bar(_baseImage.GetRectTransform(), UIResource::IMPROVE_COMMON, uiCreator, BondStatusImage::NinePatchClipRect),
      _nameText(CustomTextExtension::Place(uiCreator.CreateClipRectText(), *rectTransform,
                                           {.anchor = RectTransformAnchor::Left,
                                            .position = {66, 0},
                                            .size = {132, 44},
                                            .alignment = TextAnchor::MiddleLeft})),
      _valueText(CustomTextExtension::Place(uiCreator.CreateClipRectText(), *rectTransform,
                                            {.anchor = RectTransformAnchor::Right,
                                             .position = {-154, 0},
                                             .size = {264, 22},
                                             .alignment = TextAnchor::MiddleRight})) {
    _bar.SetColor(engine::Color32(100, 100, 100, 255));
    // The same part of the texture as the background; just the color differs.
    _bar.SetUVPixel(40, 196, 40, 40);
    _bar.SetNinePatchBorder(bondGaugeBorder, bondGaugeBorder, bondGaugeBorder, bondGaugeBorder);
    _bar.SetBarSize(bondGaugeWidth, bondGaugeHeight);
    SetSize(Width, Height);
}

void LegacyUIBondStatusItem::SetData(const UIBondStatusItemData& row) {
    _nameText->SetText(row.name);
    // Has to follow SetText, since the scale depends on the width of the new name.
    CustomTextExtension::FitScaleByTextWidth(*_nameText);
    _valueText->SetAlignment(row.valueMode ? TextAnchor::MiddleRight : TextAnchor::MiddleLeft);
    // The number is shown in full even where it exceeds the maximum of the gauge.
    _valueText->SetText(row.valueMode ? TextUtil::GetNumberTextWithComma(row.displayValue) : row.message);
    _baseImage.SetActive(row.valueMode);
    _bar.SetMaxValue(row.maxValue);
    // Limits the value while it is still 64 bits wide, so the cast can't cut it off: 3,000,000,000
    // with a maximum of 50 becomes 50, a full bar.
    _bar.SetValue(static_cast<std::int32_t>(std::min<std::int64_t>(row.value, row.maxValue)));
}

LegacyUIBondStatusBuffItem::LegacyUIBondStatusBuffItem(engine::RectTransform& parent, const LegacyUICreator& uiCreator)
    : LegacyUITableViewItemBase(parent),
      _baseImage(*rectTransform, {.type = BondStatusImage::ClipRect, .size = {Width, Height}}, uiCreator),
      _nameText(CustomTextExtension::Place(uiCreator.CreateClipRectText(), *rectTransform,
                                           {.anchor = RectTransformAnchor::Left,
                                            .position = {0, 0},
                                            .size = {220, 22},
                                            .pivot = {0, 0.5f},
                                            .alignment = TextAnchor::MiddleLeft})),
      _valueText(CustomTextExtension::Place(uiCreator.CreateClipRectText(), *rectTransform,
                                            {.anchor = RectTransformAnchor::Right,
                                             .position = {-132, 0},
                                             .size = {220, 22},
                                             .alignment = TextAnchor::MiddleRight})) {
    SetSize(Width, Height);
}

void LegacyUIBondStatusBuffItem::SetData(const UIBondStatusBuffItemData& row) {
    constexpr engine::Color32 evenRow{75, 75, 75, 255}, oddRow{60, 60, 60, 255};
    // Uses the index of the row, not of the cell, so a row keeps its shade while the list scrolls.
    _baseImage.SetColor(row.allIndex % 2 == 0 ? evenRow : oddRow);
    // Buffs that the guild lacks the points for are grayed out, both name and points.
    const engine::Color color = row.valid ? UIGlobal::NORMAL_TEXT_COLOR_WHITE : UIGlobal::GRAYOUT_COLOR;
    _nameText->SetText(row.name);
    CustomTextExtension::FitScaleByTextWidth(*_nameText);
    _nameText->SetColor(color);
    _valueText->SetText(row.points);
    _valueText->SetColor(color);
}

} // namespace game
