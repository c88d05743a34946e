/*
 * Displays one recruiting party as a table row, with two small badges for its member count and the
 * minutes left. SetData fills the row and can be called again to reuse it for another party.
 * SetData and the per-frame Update both go through SetRemainedTime, which decides whether the
 * recruitment is still open; that state then controls the join button, the grey colours and the
 * tint of the plate. The row keeps references to the clock and the messages, so both must outlive
 * it, and it sees the time advance without being told.
 */
#include "menus/party/LegacyUIPartyRecruitListItem.h"

#include "core/const/msgno/PartyMenuMsgNo.h"
#include "core/message/Message.h"
#include "core/text/CharCode.h"
#include "data/text/TextUtil.h"
#include "engine/canvas/RectTransform.h"
#include "engine/text/TextGenerator.h"
#include "menus/party/PartyRecruitInfo.h"
#include "ui/menuwidgets/itemlist/LegacyUITallRow.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/UIPreset.h"
#include "ui/widgets/LegacyUICreator.h"
#include "ui/widgets/text/CustomText.h"
#include "ui/widgets/text/CustomTextExtension.h"

#include <utility>

namespace game {
namespace {

using RecruitRowNo = PartyMenuMsgNo;

constexpr auto recruitLeft = RectTransformAnchor::Top | RectTransformAnchor::Left,
               recruitRight = RectTransformAnchor::Top | RectTransformAnchor::Right;

// Takes the shared row's separator and widens it to 480 of the row's 512 units.
ImageLayout GetWholeLine() {
    ImageLayout line = LegacyUITallRow::GetLine();
    line.position.x = 0;
    line.size.x = 480;
    return line;
}

// The width of 96 is provisional, because SetBadge replaces it as soon as the badge gets a text.
ImageLayout GetRecruitBadge(RectTransformAnchor anchor, float x) {
    return {.type = LegacyUIRawImage::ImageType::NinePatchClipRect,
            .slot = UIPreset::GetCommonTexture(),
            .part = {144, 328, 40, 40},
            .border = {16, 0, 16, 0},
            .anchor = anchor,
            .position = {x, -10},
            .size = {96, 40}};
}

} // namespace

LegacyUIPartyRecruitListItem::LegacyUIPartyRecruitListItem(engine::RectTransform& parent,
                                                           const LegacyUICreator& uiCreator, const Message& message,
                                                           const DateTime& now)
    : LegacyUITableViewItemBase(parent),
      _message(message),
      _now(now),
      _baseImage(*rectTransform, LegacyUITallRow::GetPlate(), uiCreator),
      _lineImage(*rectTransform, GetWholeLine(), uiCreator),
      _memberNumBase(*rectTransform, GetRecruitBadge(recruitRight, -16), uiCreator),
      _remainedTimeBase(*rectTransform, GetRecruitBadge(recruitLeft, 16), uiCreator),
      _button(*rectTransform, uiCreator) {
    const auto place = [&](const LabelLayout& layout) -> CustomText& {
        return CustomTextExtension::Place(uiCreator.CreateClipRectText(), *rectTransform, layout);
    };
    const engine::Color color = UIPreset::GetNormalTextColor();
    // The pivot {0, 1} makes the position the label's upper left corner, so the name takes up 24
    // to 46 units below the row's top.
    _textPartyName =
        place({.anchor = recruitLeft, .position = {19, -24}, .size = {360, 22}, .pivot = {0, 1}, .color = color});
    CustomTextExtension::SetPlain(*_textPartyName);
    _textMessage =
        place({.anchor = recruitLeft, .position = {19, -60}, .size = {352, 80}, .pivot = {0, 1}, .color = color});
    PrepareMessage(*_textMessage);
    _textRecruitNum = place({.anchor = recruitRight,
                             .position = {-24, -24},
                             .size = {110, 22},
                             .pivot = {1, 1},
                             .alignment = engine::TextAnchor::UpperRight,
                             .color = color});
    // `side` is the horizontal pivot: 1 ties the label to its right end and 0 to its left end. The
    // labels sit 30 units from the row's edge and the badges 16, so a text begins 14 units inside
    // its badge.
    const auto placeSmall = [&](RectTransformAnchor anchor, float x, float side, engine::TextAnchor alignment) {
        CustomText& text = place({.anchor = anchor,
                                  .position = {x, -9},
                                  .size = {200, 16},
                                  .pivot = {side, 0.5f},
                                  .alignment = alignment,
                                  .fontSize = UIGlobal::FONTSIZE_SMALL});
        text.SetOutlineEnabled(true);
        text.SetOutlineColor({96, 96, 96, 255});
        return engine::Ref<CustomText>(text);
    };
    _textMemberNum = placeSmall(recruitRight, -30, 1, engine::TextAnchor::MiddleRight);
    _textRemainedTime = placeSmall(recruitLeft, 30, 0, engine::TextAnchor::MiddleLeft);
    // With the pivot on the outer edge, a badge grows towards the row's middle when SetBadge
    // resizes it. A centred pivot would move the outer edge with each change of width.
    _memberNumBase.GetRectTransform().SetPivot({1, 0.5f});
    _remainedTimeBase.GetRectTransform().SetPivot({0, 0.5f});
    _memberNumBase.SetScale(InfoBaseScale);
    _remainedTimeBase.SetScale(InfoBaseScale);
    _button.CenterText();
    SetSize(Width, Height);
}

void LegacyUIPartyRecruitListItem::PrepareMessage(CustomText& label) {
    // Starting from the label's current settings keeps the font size and alignment chosen by the
    // caller. With rich text off, tags typed by a player appear as ordinary characters, and lines
    // that don't fit the box are cut.
    engine::TextSettings settings = label.GetSettings();
    settings.richText = false;
    settings.horizontal = engine::HorizontalWrap::Wrap;
    settings.vertical = engine::VerticalWrap::Truncate;
    label.SetSettings(settings);
}

// Shows a badge that fits the width of its text. Badges are drawn smaller than in the sprite sheet.
void LegacyUIPartyRecruitListItem::SetBadge(LegacyUIRawImage& badge, CustomText& label, std::int32_t text,
                                            std::int32_t number) {
    const std::string said = TextUtil::Replace(_message.GetMessage(text), std::to_string(number));
    label.SetText(said);
    // Allows half the font size for each byte, plus 32 for the ends. The division by the scale
    // cancels the badge's shrinking: with a font size of 16, 10 bytes give 112, the size is set to
    // about 249, and at 0.45 it is drawn 112 wide. The fixed height of 40 is drawn as 18.
    const auto width = static_cast<float>(CharCode::GetStringLengthByte(said) * UIGlobal::FONTSIZE_SMALL / 2 + 32);
    badge.SetSize(width / InfoBaseScale, 40);
}

void LegacyUIPartyRecruitListItem::SetData(const UIPartyRecruitData& row) {
    // Must be set before SetRemainedTime, which compares it with the clock.
    _endTime = row.endTime;
    _textPartyName->SetText(row.partyName);
    // The scale depends on the text's width, so it is fitted after each change of text.
    CustomTextExtension::FitScaleByTextWidth(*_textPartyName);
    _textMessage->SetText(row.message);
    _textRecruitNum->SetText(
        TextUtil::Replace(_message.GetMessage(RecruitRowNo::PARTY_MENU_MSG_PARTY_RECRUIT_LIST_RECRUIT_COUNT),
                          std::to_string(row.needCount)));
    CustomTextExtension::FitScaleByTextWidth(*_textRecruitNum);
    SetBadge(_memberNumBase, *_textMemberNum, RecruitRowNo::PARTY_MENU_MSG_PARTY_RECRUIT_LIST_MEMBER_COUNT,
             row.partyCount);
    // Cleared before SetRemainedTime, which reapplies the cursor state at its end; a reused row
    // would otherwise keep the previous party's cursor. That call is unconditional, unlike in
    // Update, because another party can have the same number of minutes left.
    _isCursorShown = false;
    SetRemainedTime(PartyRecruitInfo::GetRemainedMinutes(_endTime, _now));
}

void LegacyUIPartyRecruitListItem::Update() {
    const std::int32_t minutes = PartyRecruitInfo::GetRemainedMinutes(_endTime, _now);
    if (minutes != _remainedEndTimeMinutes)
        SetRemainedTime(minutes);
}

void LegacyUIPartyRecruitListItem::SetRemainedTime(std::int32_t minutes) {
    _remainedEndTimeMinutes = minutes;
    SetBadge(_remainedTimeBase, *_textRemainedTime,
             RecruitRowNo::PARTY_MENU_MSG_PARTY_RECRUIT_LIST_REMAINED_TIME_MINUTES, minutes);
    // The end time itself still counts as open; one tick later the row is grey and has no join
    // button.
    _isEnabled = _now.ticks <= _endTime.ticks;
    if (_isEnabled)
        _button.Show(_message.GetMessage(RecruitRowNo::PARTY_MENU_MSG_PARTY_RECRUIT_LIST_JOIN_BUTTON));
    else
        _button.Hide();
    const engine::Color color = _isEnabled ? engine::Color::White() : UIGlobal::GRAYOUT_COLOR;
    _memberNumBase.SetColor(color);
    _remainedTimeBase.SetColor(color);
    _textMemberNum->SetColor(color);
    _textRemainedTime->SetColor(color);
    // The plate's colour also depends on _isEnabled, so it is recomputed with the remembered
    // cursor state.
    SetSelectCursor(_isCursorShown);
}

void LegacyUIPartyRecruitListItem::SetSelectCursor(bool show) {
    const engine::Color color = _isEnabled ? engine::Color::White() : UIGlobal::GRAYOUT_COLOR;
    _isCursorShown = show;
    // The colours are multiplied, so a selected row that has ended shows a greyed cursor, while
    // white leaves the cursor's colour unchanged.
    _baseImage.SetColor(show ? UIGlobal::SELECT_CURSOR_COLOR * color : color);
}

} // namespace game
