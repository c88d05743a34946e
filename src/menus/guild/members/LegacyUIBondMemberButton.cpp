/*
 * Builds and fills one row for a guild member or an applicant. The constructor creates the widgets
 * for both kinds, and SetData switches between them by the button type: a member has a status
 * message and a tag for the last login, an applicant has the application text and a second button.
 * SetData passes the login time and the button type on to two helpers, which set up the tag and
 * the buttons. Since rows can be refilled, each call also has to undo what the previous data left
 * visible.
 */
#include "menus/guild/members/LegacyUIBondMemberButton.h"

#include "core/const/msgno/BondMenuMsgNo.h"
#include "core/message/Message.h"
#include "core/text/CharCode.h"
#include "data/text/TextUtil.h"
#include "engine/canvas/RectTransform.h"
#include "engine/text/TextGenerator.h"
#include "ui/menuwidgets/itemlist/LegacyUITallRow.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/UIPreset.h"
#include "ui/widgets/LegacyUICreator.h"
#include "ui/widgets/text/CustomText.h"
#include "ui/widgets/text/CustomTextExtension.h"
#include "ui/widgets/text/WrittenText.h"

#include <algorithm>

namespace game {
namespace {

using MemberNo = BondMenuMsgNo;
using MemberButton = UIBondMemberListData::ButtonType;

constexpr auto memberUpperLeft = RectTransformAnchor::Top | RectTransformAnchor::Left,
               memberUpperRight = RectTransformAnchor::Top | RectTransformAnchor::Right;

// Gives both marks the same part of the texture, 48 wide. That is final for the role mark, but the
// login tag is 80 wide and gets its real part from SetLastLoginTime, which SetData calls before it
// shows the tag.
ImageLayout GetMemberMark(engine::Vector2 position, float width) {
    return {.type = LegacyUIRawImage::ImageType::ClipRect,
            .slot = UIPreset::GetLocalizeTexture(),
            .part = {336, 256, 48, 32},
            .anchor = memberUpperLeft,
            .position = position,
            .size = {width, 32}};
}

} // namespace

// The row keeps a reference to the message table, because SetData looks up texts in it, so the
// table has to outlive the row.
LegacyUIBondMemberButton::LegacyUIBondMemberButton(engine::RectTransform& parent, const LegacyUICreator& uiCreator,
                                                   const Message& message)
    : LegacyUITableViewItemBase(parent),
      _message(message),
      _baseImage(*rectTransform, LegacyUITallRow::GetPlate(Width), uiCreator),
      _lineImage(*rectTransform, LegacyUITallRow::GetLine(0, Width - 24), uiCreator),
      _button(*rectTransform, uiCreator),
      _cancelButton(*rectTransform, uiCreator, -180),
      _roleImage(*rectTransform, GetMemberMark({32, -32}, 48), uiCreator),
      _lastLoginImage(*rectTransform, GetMemberMark({227, -36}, 80), uiCreator),
      _selectedImage(*rectTransform, LegacyUITallRow::GetSelectedFrame(Width), uiCreator) {
    const auto place = [&](const LabelLayout& layout) -> CustomText& {
        CustomText& text = CustomTextExtension::Place(uiCreator.CreateClipRectText(), *rectTransform, layout);
        CustomTextExtension::SetPlain(text);
        return text;
    };
    _nameText = place({.anchor = memberUpperLeft,
                       .position = {108, -33},
                       .size = {132, 22},
                       .alignment = engine::TextAnchor::MiddleCenter,
                       .color = UIPreset::GetNormalTextColor()});
    _idText = place({.anchor = memberUpperRight,
                     .position = {-98, -29},
                     .size = {132, 22},
                     .alignment = engine::TextAnchor::MiddleLeft,
                     .color = UIPreset::GetNormalTextColor()});
    // The status message and the application text start at the same point, with the pivot at their
    // upper left corner, so only one of them may be active at a time. At a line height of 22 the
    // first has space for 66 / 22 = 3 lines, the second for 88 / 22 = 4, but it is narrower, as
    // its rows have two buttons.
    _moodMsgText = place({.anchor = memberUpperLeft,
                          .position = {19, -55},
                          .size = {286, 66},
                          .pivot = {0, 1},
                          .alignment = engine::TextAnchor::UpperLeft,
                          .color = UIPreset::GetNormalTextColor()});
    _applyComment = place({.anchor = memberUpperLeft,
                           .position = {19, -55},
                           .size = {176, 88},
                           .pivot = {0, 1},
                           .alignment = engine::TextAnchor::UpperLeft,
                           .color = UIPreset::GetNormalTextColor()});
    for (const auto& text : {_moodMsgText, _applyComment}) {
        SetWrittenText(*text);
        CustomTextExtension::SetLineHeight(*text, 22);
    }
    SetSelected(false);
    _button.CenterText();
    _cancelButton.CenterText();
    SetSize(Width, Height);
}

void LegacyUIBondMemberButton::SetData(const UIBondMemberListData& data) {
    constexpr std::int32_t commentLength = 46; // in half-width characters
    const bool isApplicant = data.buttonType == MemberButton::ListApplicant;
    _nameText->SetText(data.name);
    CustomTextExtension::FitScaleByTextWidth(*_nameText);
    // The message is a template, into which the player's number is inserted.
    _idText->SetText(TextUtil::Replace(_message.GetMessage(MemberNo::BOND_MENU_MSG_MEMBER_LIST_BUTTON_ID),
                                       std::to_string(data.playerId)));
    CustomTextExtension::FitScaleByTextWidth(*_idText);
    _roleImage.SetActive(data.role == BondRoleCategory::BOND_LEADER);
    SetLastLoginTime(data.logOutMinute);
    SetButtonType(data.buttonType);

    // Only the application text is shortened. The status message goes into its box at full length.
    const std::string comment = CharCode::GetLeftByteString(data.moodMsg, commentLength);
    _moodMsgText->SetText(data.moodMsg);
    _applyComment->SetText(comment.size() < data.moodMsg.size() ? comment + "…" : comment);
    // Exactly one of the two texts is active after these lines, and the login tag appears only
    // with the status message.
    _moodMsgText->SetActive(!isApplicant);
    _lastLoginImage.SetActive(!isApplicant);
    _applyComment->SetActive(isApplicant);
    SetSelectCursor(false);
}

// Picks the tag for the time since the last logout. The limits run from the longest to the
// shortest, and the first one reached wins, so their order matters. For example, 1500 minutes are
// below 7 * 1440 = 10080 but reach 1440, which gives the tag at y = 168. Exactly 60 minutes still
// belong to the last entry, since the one before it starts at 61. With 0 no entry matches.
void LegacyUIBondMemberButton::SetLastLoginTime(std::int32_t minutes) {
    constexpr std::int32_t hour = 60, day = 24 * hour;
    const struct {
        std::int32_t atLeast, x, y;
    } marks[] = {{30 * day, 816, 232}, {7 * day, 816, 200}, {day, 816, 168}, {hour + 1, 816, 136}, {1, 816, 104}};
    const auto* const mark = std::ranges::find_if(marks, [=](const auto& each) { return minutes >= each.atLeast; });
    if (mark != std::end(marks))
        _lastLoginImage.SetUVPixel(mark->x, mark->y, 80, 32);
    else
        _lastLoginImage.SetUVPixel(592, 232, 80, 32); // the tag for players who are online
}

void LegacyUIBondMemberButton::SetButtonType(MemberButton type) {
    const auto text = [this](std::int32_t number) -> const std::string& { return _message.GetMessage(number); };
    // Only applicants have the second button, so it is hidden first, in case the row showed an
    // applicant before.
    _cancelButton.Hide();
    // There is no default case, so a compiler that checks switches over enums can point out an
    // enumerator added later without a case here.
    switch (type) {
        case MemberButton::None:
            return _button.Hide();
        case MemberButton::AppointLeader:
            return _button.Show(text(MemberNo::BOND_MENU_MSG_MEMBER_LIST_BUTTON_APPOINT));
        case MemberButton::DismissalLeader:
            return _button.ShowRed(text(MemberNo::BOND_MENU_MSG_MEMBER_LIST_BUTTON_DISMISSAL));
        case MemberButton::RemoveMember:
            return _button.ShowRed(text(MemberNo::BOND_MENU_MSG_MEMBER_LIST_BUTTON_REMOVE));
        case MemberButton::ListApplicant:
            // The flag gives the button the colour for cancelling, so that refusing looks
            // different from approving.
            _cancelButton.Show(text(MemberNo::BOND_MENU_MSG_APPLICANT_DENIAL_BUTTON_NAME), true);
            return _button.Show(text(MemberNo::BOND_MENU_MSG_APPLICANT_APPROVAL_BUTTON_NAME));
        case MemberButton::AddPermission:
            return _button.Show(text(MemberNo::BOND_MENU_MSG_BUTTON_ADD_PERMISSION));
        case MemberButton::RemovePermission:
            return _button.Show(text(MemberNo::BOND_MENU_MSG_BUTTON_REMOVE_PERMISSION), true);
    }
}

// Unlike the rows of the guild list, these have no disabled state, so the plate is either white or
// in the cursor colour.
void LegacyUIBondMemberButton::SetSelectCursor(bool show) {
    _baseImage.SetColor(show ? UIGlobal::SELECT_CURSOR_COLOR : engine::Color::White());
}

// The buttons are tested before the row, so Base means that the press hit the row but neither
// button. It is reported for rows without buttons too. The numbers of this enum differ from those
// in LegacyUIBondButton, where Base is 1 and Use is 2, so the values of the two can't be exchanged
// as integers.
LegacyUIBondMemberButton::PushedButtonType LegacyUIBondMemberButton::GetPushedButtonType(
    const engine::PointerEvent& event) const {
    return _button.IsPushed(event)         ? PushedButtonType::Use
           : _cancelButton.IsPushed(event) ? PushedButtonType::Cancel
           : Contains(event)               ? PushedButtonType::Base
                                           : PushedButtonType::None;
}

} // namespace game
