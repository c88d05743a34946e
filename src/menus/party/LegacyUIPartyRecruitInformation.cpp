/*
 * Builds and refreshes the panel that shows a party's recruitment text, the number of members
 * wanted and the time left. The constructor creates the widgets once and leaves the panel
 * inactive; SetData then fills them from a recruitment record. SetData also stores the end time
 * that the per-frame Update counts down to, so data has to be set before Update can show a
 * meaningful time. The side chosen at construction is fixed for the panel's life and decides its
 * size, anchor, slide direction and placement.
 */
#include "menus/party/LegacyUIPartyRecruitInformation.h"

#include "core/const/msgno/PartyMenuMsgNo.h"
#include "core/message/Message.h"
#include "core/text/CharCode.h"
#include "data/text/TextUtil.h"
#include "engine/canvas/RectTransform.h"
#include "engine/text/TextGenerator.h"
#include "menus/SidePanelLayout.h"
#include "menus/party/LegacyUIPartyRecruitListItem.h"
#include "menus/party/PartyRecruitInfo.h"
#include "platform/Hardware.h"
#include "ui/panel/UICanvas.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/UIPreset.h"
#include "ui/widgets/LegacyUICreator.h"
#include "ui/widgets/text/CustomText.h"
#include "ui/widgets/text/CustomTextExtension.h"

#include <utility>

namespace game {
namespace {

using RecruitInfoNo = PartyMenuMsgNo;

constexpr engine::Vector2 recruitPanelSize{552, 636}, recruitRightPanelSize{552, 554};
constexpr auto recruitTop = RectTransformAnchor::Top;

} // namespace

LegacyUIPartyRecruitInformation::LegacyUIPartyRecruitInformation(UICanvas& uiCanvas, const Message& message,
                                                                 const LegacyUICreator& uiCreator, bool isTouch)
    : _message(message),
      _isRightLayout(!isTouch),
      _animObj(uiCanvas.getTransform(), "PartyRecruitInformation"),
      _uiWindow(_animObj.GetTransform(), uiCreator) {
    using Image = LegacyUIRawImage::ImageType;
    const engine::Vector2 size = _isRightLayout ? recruitRightPanelSize : recruitPanelSize;
    _animObj.SetAnchor(_isRightLayout ? recruitTop | RectTransformAnchor::Right
                                      : RectTransformAnchor::Bottom | RectTransformAnchor::Left);
    _animObj.SetAnimationType(_isRightLayout ? LegacyUIAnimationObjectNew::AnimationType::SlideInFromRight
                                             : LegacyUIAnimationObjectNew::AnimationType::SlideInFromLeft);
    _animObj.SetSize(size.x, size.y);
    _animObj.SetActive(false);
    _uiWindow.SetSize(size.x, size.y);
    _uiWindow.SetTitle(message.GetMessage(RecruitInfoNo::PARTY_MENU_MSG_PARTY_RECRUIT_INFO_WINDOW_TITLE));

    // The number of members wanted is shown after its title, in a field that fits the number's width.
    constexpr float characterWidth = 11;
    // Estimates a text's width from its byte length, with a single digit standing in for the
    // number. A text that is 7 bytes long after the replacement counts as 77 units.
    const auto getWidth = [&](std::int32_t text) {
        return characterWidth *
               static_cast<float>(CharCode::GetStringLengthByte(TextUtil::Replace(message.GetMessage(text), "8")));
    };
    const float countWidth = getWidth(RecruitInfoNo::PARTY_MENU_MSG_PARTY_RECRUIT_INFO_RECRUIT_COUNT_MESSAGE);
    // Centre of the count field, measured from the panel's middle. The title label is 480 wide, so
    // it starts at -240, and the field starts 10 units after the title's estimated end. With a
    // title of 110 and a count of 33, the centre is 32.5 + 110 - 230 = -87.5: the field runs from
    // -120 to -55, and the title ends at -130.
    const float countX =
        (countWidth + 32) / 2 + getWidth(RecruitInfoNo::PARTY_MENU_MSG_PARTY_RECRUIT_INFO_RECRUIT_COUNT_TITLE) - 230;
    // The image wrapper is a temporary, because no later code needs to change these backgrounds.
    const auto createField = [&](engine::Vector2 position, engine::Vector2 fieldSize, std::array<float, 4> border) {
        LegacyUIRawImage(_uiWindow.GetTransform(),
                         {.type = Image::NinePatch,
                          .slot = UIPreset::GetCommonTexture(),
                          .part = {760, 352, 40, 48},
                          .border = border,
                          .anchor = recruitTop,
                          .position = position,
                          .size = fieldSize},
                         uiCreator);
    };
    createField({0, -265}, {490, 100}, {16, 16, 16, 16});
    createField({countX, -350}, {countWidth + 32, 40}, {16, 0, 16, 0});

    const auto place = [&](engine::Vector2 position, engine::Vector2 textSize,
                           engine::TextAnchor alignment) -> CustomText& {
        return CustomTextExtension::Place(
            uiCreator.CreateText(), _uiWindow.GetTransform(),
            {.anchor = recruitTop, .position = position, .size = textSize, .alignment = alignment});
    };
    const auto tell = [&](std::int32_t text, engine::Vector2 position, engine::Vector2 textSize,
                          engine::TextAnchor alignment) {
        place(position, textSize, alignment).SetText(message.GetMessage(text));
    };
    tell(RecruitInfoNo::PARTY_MENU_MSG_PARTY_RECRUIT_INFO_WINDOW_MESSAGE, {0, -130}, {480, 100},
         engine::TextAnchor::UpperLeft);
    tell(RecruitInfoNo::PARTY_MENU_MSG_PARTY_RECRUIT_INFO_RECRUIT_COUNT_TITLE, {0, -350}, {480, 30},
         engine::TextAnchor::MiddleLeft);
    // The box has the same 352 by 80 size as the message in a list row, and PrepareMessage gives
    // both the same wrapping and truncation.
    _textMessage = place({0, -265}, {352, 80}, engine::TextAnchor::MiddleCenter);
    LegacyUIPartyRecruitListItem::PrepareMessage(*_textMessage);
    // Shares its centre with the field, which is 32 wider, so 16 units stay free on either side.
    _textNeedCount = place({countX, -350}, {countWidth, 30}, engine::TextAnchor::MiddleRight);
    _textRemainedTime = place({0, -390}, {480, 30}, engine::TextAnchor::MiddleLeft);
    CreateButtons();
}

void LegacyUIPartyRecruitInformation::CreateButtons() {
    using Look = LegacyUIMenuWindow::ButtonType;
    // The Button values serve as indexes into the window's buttons, so this number must grow with
    // the enum.
    _uiWindow.CreateButtons(4);
    for (const auto& [button, text, y] :
         {std::tuple{MessageEdit, RecruitInfoNo::PARTY_MENU_MSG_PARTY_RECRUIT_INFO_EDIT_BUTTON, -190.f},
          std::tuple{NeedCountEdit, RecruitInfoNo::PARTY_MENU_MSG_PARTY_RECRUIT_INFO_CHANGE_BUTTON, -350.f}}) {
        _uiWindow.SetButton(button, Look::Normal, _message.GetMessage(text));
        _uiWindow.SetButtonSize(button, 150);
        _uiWindow.GetButton(button).SetAnchor(recruitTop);
        _uiWindow.GetButton(button).SetPosition(170, y);
    }
    for (const auto& [index, x] : {std::pair{RecruitChange, 150.f}, std::pair{RecruitEnd, -150.f}}) {
        LegacyUIRawImageButton& button = _uiWindow.GetButton(index);
        button.baseImage.SetUVPixel(512, 88, 56, 56);
        button.baseImage.SetNinePatchBorder(24, 24, 24, 24);
        button.SetSizeAndColliderSize(160, 72);
        button.SetPosition(x, 110);
        button.SetFontSize(28);
        button.SetTextColor(UIGlobal::NORMAL_TEXT_COLOR_WHITE);
        button.SetTextOutlineEnabled(true);
    }
    // The end button's text and colours don't depend on the data and are set once. Those of
    // RecruitChange are set in SetData, as they follow the recruitment's state.
    LegacyUIRawImageButton& end = _uiWindow.GetButton(RecruitEnd);
    end.SetText(_message.GetMessage(RecruitInfoNo::PARTY_MENU_MSG_PARTY_RECRUIT_INFO_RECRUIT_END_BUTTON));
    end.baseImage.SetColor(UIGlobal::IMAGE_COLOR_RED);
    end.SetTextOutlineColor(engine::Color32{106, 0, 0, 255});
}

void LegacyUIPartyRecruitInformation::SetData(const PartyRecruitInfo& info, const DateTime& now) {
    const bool isRecruiting = info.IsRecruiting(now);
    _textMessage->SetText(info.message.empty()
                              ? _message.GetMessage(RecruitInfoNo::PARTY_MENU_MSG_PARTY_RECRUIT_INFO_MESSAGE_DEFAULT)
                              : info.message);
    _textNeedCount->SetText(
        TextUtil::Replace(_message.GetMessage(RecruitInfoNo::PARTY_MENU_MSG_PARTY_RECRUIT_INFO_RECRUIT_COUNT_MESSAGE),
                          std::to_string(info.needCount)));

    for (const Button button : {MessageEdit, NeedCountEdit})
        _uiWindow.GetButton(button).baseImage.SetColor(info.IsFull() ? UIGlobal::GRAYOUT_COLOR
                                                                     : engine::Color::White());
    // A full party can neither start nor update a recruitment. Otherwise starting is possible at
    // once, while a running recruitment must have been edited first, as there would be nothing to
    // update.
    const bool canChange = !info.IsFull() && (!isRecruiting || info.IsEdited());
    LegacyUIRawImageButton& change = _uiWindow.GetButton(RecruitChange);
    change.baseImage.SetColor(canChange ? UIGlobal::IMAGE_COLOR_ORANGE : UIGlobal::GRAYOUT_COLOR);
    change.SetTextOutlineColor(canChange ? engine::Color32{183, 78, 13, 255} : engine::Color32{0, 0, 0, 255});
    change.SetText(_message.GetMessage(isRecruiting
                                           ? RecruitInfoNo::PARTY_MENU_MSG_PARTY_RECRUIT_INFO_RECRUIT_UPDATE_BUTTON
                                           : RecruitInfoNo::PARTY_MENU_MSG_PARTY_RECRUIT_INFO_RECRUIT_START_BUTTON));
    _uiWindow.GetButton(RecruitEnd).SetActive(isRecruiting);
    _textRemainedTime->SetActive(isRecruiting);
    // The end time must be stored before Update is called, since Update computes the minutes from
    // it.
    _recruitEndTime = info.endTime;
    Update(now);
}

void LegacyUIPartyRecruitInformation::Update(const DateTime& now) {
    // The text is rebuilt only when the number of minutes changes: results of 12, 12 and 11 in
    // successive frames cause one write for 12 and one for 11. The field starts at -1, so a first
    // result of zero or more is written too.
    const std::int32_t minutes = PartyRecruitInfo::GetRemainedMinutes(_recruitEndTime, now);
    if (std::exchange(_remainedEndTimeMinutes, minutes) != minutes)
        _textRemainedTime->SetText(TextUtil::Replace(
            _message.GetMessage(RecruitInfoNo::PARTY_MENU_MSG_PARTY_RECRUIT_INFO_REMAINED_TIME_MINUTES),
            std::to_string(minutes)));
}

void LegacyUIPartyRecruitInformation::LocateObjects(float bottom) {
    constexpr float margin = 80;
    const UICoordinateSystem& coords = UIGlobal::uiScreen->getCoords();
    const engine::Vector2 half = _animObj.GetSize() / 2;
    // The bottom value matters only to the left layout. The right layout is anchored to the top
    // right corner, so positions are negative and half the size turns an edge into a centre. In
    // landscape the panel keeps the margin from the screen's bottom: with a top of 0, a height of
    // 720 and a panel height of 554, y is 277 + 80 - 720 = -363, which puts the lower edge at
    // -640. In portrait the margin is kept from the top instead.
    if (!_isRightLayout)
        LocateBesideSidePanel(_animObj, bottom);
    else if (Hardware::IsLandscape())
        _animObj.SetPosition(-coords.getRightX() - half.x,
                             half.y - coords.getTopY() + margin - static_cast<float>(coords.getHeight()));
    else
        _animObj.SetPosition(-coords.getRightX() - half.x, -coords.getTopY() - half.y - margin);
}

void LegacyUIPartyRecruitInformation::StartOpenAnimation() {
    _animObj.StartOpenAnimation();
    // Control returns as the panel starts to slide in, and StartCloseAnimation takes it away as
    // the panel starts to slide out, without waiting for either animation to end.
    SetEnableControl(true);
}
void LegacyUIPartyRecruitInformation::StartCloseAnimation() {
    _animObj.StartCloseAnimation();
    SetEnableControl(false);
}

} // namespace game
