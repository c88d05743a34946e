/*
 * Draws one mission as a tall row with its icon, texts, time limit, and a claim button or a mark
 * for received rewards. The constructor creates the widgets once, and SetData then sets the parts
 * that vary, so a cell can be given another mission at any time. SetData also keeps a tint in
 * _color, which SetSelectCursor combines with the cursor's colour. GetPushedButtonType tells a
 * press on the button from one on the rest of the row.
 */
#include "menus/guild/hideout/LegacyUIBondQuestListItem.h"

#include "core/const/msgno/BondMenuMsgNo.h"
#include "data/text/FieldMessageResource.h"
#include "data/text/TextUtil.h"
#include "engine/canvas/RectTransform.h"
#include "engine/text/TextGenerator.h"
#include "ui/menuwidgets/itemlist/LegacyUITallRow.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/UIPreset.h"
#include "ui/widgets/LegacyUICreator.h"
#include "ui/widgets/text/CustomText.h"
#include "ui/widgets/text/CustomTextExtension.h"

namespace game {
namespace {

using BondQuestImage = LegacyUIRawImage::ImageType;

// Positions from this corner have a negative y, as they go down from the row's upper edge.
constexpr auto bondQuestCorner = RectTransformAnchor::Top | RectTransformAnchor::Left;
// The layout and the scaling in SetData share this size, so the explanation is fitted to the very
// box it is placed in.
constexpr engine::Vector2 bondQuestTextSize{264, 66};

} // namespace

LegacyUIBondQuestListItem::LegacyUIBondQuestListItem(engine::RectTransform& parent, const LegacyUICreator& uiCreator,
                                                     const FieldMessageResource& message, UIResourceManager& icons)
    : LegacyUITableViewItemBase(parent),
      _message(message),
      _icons(icons),
      _baseImage(*rectTransform, LegacyUITallRow::GetPlate(), uiCreator),
      _line(*rectTransform, LegacyUITallRow::GetLine(48, 396), uiCreator),
      _limitTag(*rectTransform, uiCreator),
      _icon(*rectTransform,
            {.type = BondQuestImage::ClipRect,
             .anchor = RectTransformAnchor::Left,
             .position = {60, 0},
             .size = {96, 96}},
            uiCreator),
      _button(*rectTransform, uiCreator),
      _received(*rectTransform,
                {.type = BondQuestImage::ClipRect,
                 .slot = UIPreset::GetLocalizeTexture(),
                 .part = {880, 328, 136, 136},
                 .anchor = RectTransformAnchor::Right,
                 .position = {-75, 0},
                 .size = {100, 100}},
                uiCreator),
      _questType(*rectTransform,
                 {.type = BondQuestImage::ClipRect,
                  .slot = UIPreset::GetLocalizeTexture(),
                  .part = {896, 224, 96, 24},
                  .anchor = bondQuestCorner,
                  .position = {157, -12},
                  .size = {96, 24}},
                 uiCreator),
      _selectedFrame(*rectTransform, LegacyUITallRow::GetSelectedFrame(), uiCreator) {
    // The parameter top is the vertical pivot. The name has 0.5, so -35 is the middle of its line,
    // which spans -24 to -46. The explanation has 1, so it hangs from -60 down to -126.
    const auto place = [&](engine::Vector2 position, engine::Vector2 size, float top,
                           engine::TextAnchor alignment) -> CustomText& {
        return CustomTextExtension::Place(uiCreator.CreateClipRectText(), *rectTransform,
                                          {.anchor = bondQuestCorner,
                                           .position = position,
                                           .size = size,
                                           .pivot = {0, top},
                                           .alignment = alignment,
                                           .color = UIPreset::GetNormalTextColor()});
    };
    _textName = place({119, -35}, {352, 22}, 0.5f, engine::TextAnchor::MiddleLeft);
    _textExplanation = place({119, -60}, bondQuestTextSize, 1, engine::TextAnchor::UpperLeft);
    SetSelected(false);
    _button.CenterText();
    SetSize(Width, Height);
}

void LegacyUIBondQuestListItem::SetData(const UIBondQuestData& data) {
    using Interval = UIBondQuestData::IntervalType;
    _textName->SetText(data.name);
    CustomTextExtension::FitScaleByTextWidth(*_textName);
    _textExplanation->SetText(data.explanation);
    // The explanation can take several lines, so it is fitted to a width and a height, unlike the
    // name.
    CustomTextExtension::FitScaleByTextSize(*_textExplanation, bondQuestTextSize);
    // Both cases are needed, because the cell may still show the button of the mission it held
    // before.
    if (data.canReceive)
        _button.Show(_message.bondMenuMessage.GetMessage(BondMenuMsgNo::BOND_MENU_MSG_BUTTON_QUEST_REWARD_RECEIVE));
    else
        _button.Hide();
    _questType.SetActive(data.intervalType != Interval::None);
    // The weekly tag lies 24 pixels below the daily one in the texture, at 248 instead of 224. For
    // None the daily part is set too, but the tag is hidden.
    _questType.SetUVPixel(896, data.intervalType == Interval::Weekly ? 248 : 224, 96, 24);
    _limitTag.Show(data.remainedLimitTimeSeconds, _message.questMenuMessage);
    _received.SetActive(data.isRewardReceived);
    _icon.Show(TextUtil::GetAchieveIconFilename(data.iconId), {}, _icons);
    // The tint has to be stored before the call below, which paints the plate with it and also
    // removes a cursor left from the previous mission.
    _color = data.isRewardReceived ? engine::Color(UIGlobal::GRAYOUT_COLOR) : engine::Color::White();
    SetSelectCursor(false);
}

void LegacyUIBondQuestListItem::SetSelectCursor(bool show) {
    // White leaves the cursor's colour unchanged, while the grey of a received mission still tints
    // the row under the cursor.
    _baseImage.SetColor(show ? UIGlobal::SELECT_CURSOR_COLOR * _color : _color);
}

LegacyUIBondQuestListItem::PushedButtonType LegacyUIBondQuestListItem::GetPushedButtonType(
    const engine::PointerEvent& event) const {
    // The button lies on the row, so it is tested first; otherwise a press on it would count as a
    // press on the row and claim nothing.
    return _button.IsPushed(event) ? PushedButtonType::Use
           : Contains(event)       ? PushedButtonType::Base
                                   : PushedButtonType::None;
}

} // namespace game
