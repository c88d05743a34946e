/*
 * Draws one row of the lottery's lists, either as a heading or as an entry with texts, a label and
 * an optional button. The constructor creates the parts for both kinds, and SetData switches
 * between them, so one row object can be filled again with different data. SetData also works out
 * the row's tint and keeps it in _color, from which SetSelectCursor colours the background
 * whenever the cursor comes or goes.
 */
#include "menus/numbersshop/LegacyUINumbersTicketItem.h"

#include "engine/canvas/RectTransform.h"
#include "engine/text/TextGenerator.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/UIPreset.h"
#include "ui/widgets/LegacyUICreator.h"
#include "ui/widgets/text/CustomText.h"
#include "ui/widgets/text/CustomTextExtension.h"

namespace game {
namespace {

using TicketLabel = UINumbersTicketItemData::Label;
constexpr engine::Color kHitColor = engine::Color32(255, 234, 117, 255);

ImageLayout GetTicketPart(std::array<std::int32_t, 4> part, float border, engine::Vector2 position,
                          engine::Vector2 size) {
    return {.type = LegacyUIRawImage::ImageType::NinePatchClipRect,
            .slot = UIPreset::GetCommonTexture(),
            .part = part,
            .border = {border, 0, border, 0},
            .position = position,
            .size = size};
}

} // namespace

LegacyUINumbersTicketItem::LegacyUINumbersTicketItem(engine::RectTransform& parent, const LegacyUICreator& uiCreator,
                                                     const NumbersTicketColumns& columns)
    : LegacyUITableViewItemBase(parent),
      _baseImage(*rectTransform, GetTicketPart({512, 88, 56, 56}, 24, {}, {488, 72}), uiCreator),
      _lineImage(*rectTransform, GetTicketPart({536, 496, 24, 8}, 8, {0, -12}, {488, 8}), uiCreator),
      _labelImage(*rectTransform,
                  {.type = LegacyUIRawImage::ImageType::ClipRect,
                   .slot = UIPreset::GetLocalizeTexture(),
                   .part = {322, 288, 64, 24},
                   .position = {-196, 24},
                   .size = {64, 24}},
                  uiCreator),
      _button(*rectTransform, uiCreator, -76, Height / 2) {
    // The pivot decides which edge `x` refers to: 0 is the left edge and 1 the right. With columns
    // of -212 and 192, the left text covers -212 to 52 and the right text -72 to 192.
    const auto place = [&](float x, float y, float width, float pivot, engine::TextAnchor alignment) -> CustomText& {
        return CustomTextExtension::Place(uiCreator.CreateClipRectText(), *rectTransform,
                                          {.position = {x, y},
                                           .size = {width, 22},
                                           .pivot = {pivot, 0.5f},
                                           .alignment = alignment,
                                           .color = UIPreset::GetNormalTextColor()});
    };
    _headerText = place(-244, 8, 488, 0, engine::TextAnchor::MiddleLeft);
    _headerText->SetColor(UIGlobal::NORMAL_TEXT_COLOR_WHITE);
    _leftText = place(columns.left, 0, 264, 0, engine::TextAnchor::MiddleLeft);
    _rightText = place(columns.right, 0, 264, 1, engine::TextAnchor::MiddleRight);
    _button.CenterText();
    SetSize(Width, Height);
}

void LegacyUINumbersTicketItem::SetData(const UINumbersTicketItemData& data) {
    const bool isHeader = !IsSelectable(data);
    _baseImage.SetActive(!isHeader);
    _lineImage.SetActive(isHeader);
    _headerText->SetText(data.header);
    _leftText->SetText(data.left);
    // Has to follow SetText, since the scale depends on the width of the new text.
    CustomTextExtension::FitScaleByTextWidth(*_leftText);
    _rightText->SetText(data.right);
    _labelImage.SetActive(data.label != TicketLabel::None);
    // None also reaches the last branch, which has no visible effect because the image is inactive
    // then.
    if (data.label == TicketLabel::Taken)
        _labelImage.SetUVPixel(736, 744, 64, 24);
    else if (data.label == TicketLabel::Hit)
        _labelImage.SetUVPixel(322, 288, 64, 24);
    else
        _labelImage.SetUVPixel(328, 312, 64, 24);
    if (data.buttonText.empty())
        _button.Hide();
    else
        _button.Show(data.buttonText);
    _color = !data.isTinted                     ? engine::Color::White()
             : data.label == TicketLabel::Hit   ? kHitColor
             : data.label == TicketLabel::Taken ? UIGlobal::GRAYOUT_COLOR
                                                : engine::Color::White();
    // Applies the new _color to the background, and clears the cursor that the row may have shown
    // with its previous data.
    SetSelectCursor(false);
}

void LegacyUINumbersTicketItem::SetSelectCursor(bool show) {
    // Multiplying keeps the tint visible under the cursor, so a ticket that is already exchanged
    // still looks different.
    _baseImage.SetColor(show ? UIGlobal::SELECT_CURSOR_COLOR * _color : _color);
}

LegacyUINumbersTicketItem::PushedButtonType LegacyUINumbersTicketItem::GetPushedButtonType(
    const engine::PointerEvent& event) const {
    // The button is tested before the row, so that a press on it counts as Use even where the row
    // contains the point too.
    return _button.IsPushed(event) ? PushedButtonType::Use
           : Contains(event)       ? PushedButtonType::Base
                                   : PushedButtonType::None;
}

} // namespace game
