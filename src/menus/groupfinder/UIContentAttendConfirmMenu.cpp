/*
 * Keeps a confirmation window in step with the group finder state. Update reads the state from
 * GroupFinderInfoList and passes it to the Show methods, which compare it with the values shown
 * last and rewrite a text only when it differs. While the list reports no fix state, Update closes
 * the window and forgets the content and the deadline. Nothing here opens the window or sends an
 * answer: the owner calls StartOpenAnimation and polls the two button getters, and an expired
 * deadline reaches it as a push of the cancel button.
 */
#include "menus/groupfinder/UIContentAttendConfirmMenu.h"

#include "core/const/NetworkVersionConstant.h"
#include "core/const/msgno/GroupFinderMenuMsgNo.h"
#include "data/master/MasterDatas.h"
#include "data/master/activity/MasterGroupFinderData.h"
#include "data/player/GameConfigData.h"
#include "data/text/FieldMessageResource.h"
#include "data/text/TextUtil.h"
#include "engine/canvas/RectTransform.h"
#include "engine/text/TextGenerator.h"
#include "field/FieldContext.h"
#include "field/info/GroupFinderInfoList.h"
#include "net/ServerTime.h"
#include "ui/panel/UICanvas.h"
#include "ui/panel/UICanvasManager.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/UIPreset.h"
#include "ui/widgets/LegacyUICreator.h"
#include "ui/widgets/text/CustomText.h"
#include "ui/widgets/text/CustomTextExtension.h"

#include <algorithm>

namespace game {
namespace {

using AttendNo = GroupFinderMenuMsgNo;

// The pivot follows the alignment, so a position means the middle of a centred text but the top
// edge of an upper-aligned one. At y -330, a centred text 22 high spans -319 to -341, while the
// notice at -360 begins exactly there and runs downwards.
CustomText& PlaceAttendText(LegacyUIMenuWindow& window, engine::TextAnchor anchor, const LegacyUICreator& uiCreator) {
    return CustomTextExtension::Place(uiCreator.CreateText(), window.GetTransform(),
                                      {.anchor = RectTransformAnchor::Top,
                                       .size = {500, 22},
                                       .pivot = {0.5f, anchor == engine::TextAnchor::MiddleCenter ? 0.5f : 1},
                                       .alignment = anchor,
                                       .color = UIGlobal::NORMAL_TEXT_COLOR_WHITE});
}

// The borders of 24 leave 8 of the 56 pixels of the picture to be stretched to the button size, so
// the corners keep their shape. The base colour is not set here, because SetEnableControl picks
// it.
void PrepareAttendButton(LegacyUIRawImageButton& button, LegacyUIMenuWindow& window, float x, const std::string& text) {
    button.SetParent(window.GetTransform());
    button.SetAnchor(RectTransformAnchor::Bottom);
    button.SetPosition(x, 120);
    button.baseImage.SetPart(UIPreset::GetCommonTexture(), 512, 88, 56, 56);
    button.baseImage.SetNinePatchBorder(24, 24, 24, 24);
    button.SetSizeAndColliderSize(160, 80);
    button.SetFontSize(28);
    button.SetTextColor(UIPreset::GetNormalTextColor());
    button.SetText(text);
}

} // namespace

// The window hangs below the animation object, and the banner and texts below the window, so
// moving or hiding the animation object affects them all. This also fixes the member order: each
// parent must be constructed before its children.
UIContentAttendConfirmMenu::UIContentAttendConfirmMenu(const GroupFinderInfoList& list, const FieldContext& context)
    : _groupFinderInfoList(list),
      _context(context),
      _animObject(UICanvasManager::getCanvas(UICanvasList::UICANVAS_SIMPLE_SCREEN_MENU_MIDDLE).getTransform(),
                  "GroupAttend"),
      _uiWindow(_animObject.GetTransform(), *context.uiCreator),
      _uiBanner(_uiWindow.GetTransform(), -60, 200, *context.uiCreator),
      _textPlayerNum(PlaceAttendText(_uiWindow, engine::TextAnchor::MiddleCenter, *context.uiCreator)),
      _textRemainedTime(PlaceAttendText(_uiWindow, engine::TextAnchor::MiddleCenter, *context.uiCreator)),
      _textNotice(PlaceAttendText(_uiWindow, engine::TextAnchor::UpperCenter, *context.uiCreator)),
      _textLimitMatchingFixParty(PlaceAttendText(_uiWindow, engine::TextAnchor::UpperCenter, *context.uiCreator)),
      _uiCancelButton(*context.uiCreator),
      _uiAttendButton(*context.uiCreator) {
    const Message& texts = context.messageResource->groupFinderMenuMessage;
    PrepareAttendButton(_uiCancelButton, _uiWindow, -140,
                        texts.GetMessage(AttendNo::GROUP_FINDER_CONFIRM_BUTTON_CANCEL));
    PrepareAttendButton(_uiAttendButton, _uiWindow, 140, texts.GetMessage(AttendNo::GROUP_FINDER_CONFIRM_BUTTON_ENTRY));
    _uiCancelButton.SetBackKey(true);
    // Text and position of this line are set once, as ShowState merely switches it on and off.
    _textLimitMatchingFixParty->SetText(texts.GetMessage(AttendNo::GROUP_FINDER_CONFIRM_MESSAGE_MATCHING_LIMIT));
    _textLimitMatchingFixParty->SetPosition(0, -345);
    _animObject.SetSize(Width, Height);
    _uiWindow.SetSize(Width, Height);
    _animObject.SetActive(false);
    // Update calls ShowState only when a flag changes, and both flags start as false. Without this
    // call, the title, notice and button colours would stay unset in the ordinary first state.
    ShowState(false, false);
}

// The buttons stay disabled if the player has already answered and the others are still being
// awaited. The flag comes from the latest ShowState.
void UIContentAttendConfirmMenu::StartOpenAnimation() {
    _animObject.StartOpenAnimation();
    SetEnableControl(!_waitingOtherFixMemberState);
}
void UIContentAttendConfirmMenu::StartCloseAnimation() {
    _animObject.StartCloseAnimation();
    SetEnableControl(false);
}

// Both colours are derived from the fixed base colour and not from the current one, so repeated
// calls don't darken a button further.
void UIContentAttendConfirmMenu::SetEnableControl(bool enabled) {
    const auto show = [=](LegacyUIRawImageButton& button, engine::Color32 color) {
        button.SetEnableControl(enabled);
        button.SetBaseColor(enabled ? engine::Color(color) : engine::Color(color) * UIGlobal::DISABLED_COLOR);
    };
    show(_uiCancelButton, UIPreset::GetNoColor());
    show(_uiAttendButton, UIPreset::GetYesColor());
}

void UIContentAttendConfirmMenu::Update() {
    if (!_groupFinderInfoList.IsAnyFixMemberState()) {
        if (!IsActive())
            return;
        // Clearing the content makes the next search load its banner again, even for the same id.
        // Clearing the end time lets the next deadline count as new, which resets the forced
        // cancel.
        StartCloseAnimation();
        _contentData = nullptr;
        _fixEndTime = {};
        return;
    }
    // From here on, nothing checks whether the window is active, so its contents are also kept
    // current while it is hidden.
    ShowContent();
    ShowRemainedTime();
    const bool isWaiting = _groupFinderInfoList.IsWaitingOtherFixMemberState(),
               isMatchingLimit = _groupFinderInfoList.IsMatchingLimitSelectionFixMemberState();
    if (isWaiting != _waitingOtherFixMemberState || isMatchingLimit != _matchingLimitSelectionFixMemberState)
        ShowState(isWaiting, isMatchingLimit);
    ShowPlayerNum();
}

// The banner is updated before the early return, because its image may finish loading many frames
// after the content was chosen. If the id has no master data, the pointer stays null and the
// lookup is repeated on the next call.
void UIContentAttendConfirmMenu::ShowContent() {
    _uiBanner.Update();
    const std::int32_t id = _groupFinderInfoList.GetContentId();
    if (_contentData && _contentData->id == id)
        return;
    _contentData = _context.masterDatas->masterGroupFinderData->GetById(id);
    _uiBanner.Show(_contentData);
}

void UIContentAttendConfirmMenu::ShowPlayerNum() {
    const std::int32_t players = _groupFinderInfoList.GetPlayerNum(), most = _groupFinderInfoList.GetMaxPlayerNum();
    if (players == _playerNum && most == _maxPlayerNum)
        return;
    _playerNum = players;
    _maxPlayerNum = most;
    _textPlayerNum->SetText(TextUtil::Replace(_context.messageResource->groupFinderMenuMessage.GetMessage(
                                                  AttendNo::GROUP_FINDER_CONFIRM_MESSAGE_PLAYER_COUNT),
                                              std::to_string(players), std::to_string(most), std::to_string(most)));
}

// The end time is replaced only by a positive, different value, so the last deadline stays in use
// when the list has none. A new deadline also withdraws a forced cancel; until then,
// GetPushedCancelButton keeps returning true.
void UIContentAttendConfirmMenu::ShowRemainedTime() {
    if (const std::int64_t end = _groupFinderInfoList.GetFixEntryEndTimeTicks(); end > 0)
        if (const DateTime time = ServerTime::UtcTicksToServerTime(end); time != _fixEndTime) {
            _fixEndTime = time;
            _forceCancel = false;
        }
    // The division drops fractions: with 1.9 seconds left the text shows 1, and with 0.5 left it
    // shows 0 although the deadline has not passed. The timeout is therefore tested on the ticks.
    // Past deadlines are clamped to 0.
    const std::int64_t ticks = _fixEndTime.ticks - _context.serverDateTime.ticks,
                       seconds = std::max<std::int64_t>(ticks / DateTime::TicksPerSecond, 0);
    // Newer servers cancel automatically after the timeout.
    if (ticks <= 0 && _groupFinderInfoList.IsAnySelectionFixMemberState() &&
        !_context.gameConfigData->IsNetworkVersionLater(NetworkVersionConstant::GroupFinderSendPartyCancel))
        _forceCancel = true;
    // This return must come after the timeout check. The display already reads 0 during the last
    // second, so the number doesn't change at the moment of expiry, and an earlier return would
    // skip the forced cancel.
    if (seconds == _fixEndTimeSec)
        return;
    _fixEndTimeSec = seconds;
    _textRemainedTime->SetText(TextUtil::Replace(_context.messageResource->groupFinderMenuMessage.GetMessage(
                                                     AttendNo::GROUP_FINDER_CONFIRM_MESSAGE_REMAINED_TIME),
                                                 std::to_string(seconds)));
}

void UIContentAttendConfirmMenu::ShowState(bool isWaiting, bool isMatchingLimit) {
    const Message& texts = _context.messageResource->groupFinderMenuMessage;
    _waitingOtherFixMemberState = isWaiting;
    _matchingLimitSelectionFixMemberState = isMatchingLimit;
    _textRemainedTime->SetActive(!isWaiting);
    _textNotice->SetText(texts.GetMessage(isWaiting ? AttendNo::GROUP_FINDER_CONFIRM_MESSAGE_WAITING
                                                    : AttendNo::GROUP_FINDER_CONFIRM_MESSAGE_NOTICE));
    SetEnableControl(!isWaiting);
    _uiWindow.SetTitle(texts.GetMessage(isMatchingLimit ? AttendNo::GROUP_FINDER_CONFIRM_TITLE_MATCHING_LIMIT
                                                        : AttendNo::GROUP_FINDER_CONFIRM_TITLE));
    // The matching limit line has its top at -345, so the player count and the time move up by 20
    // and the notice moves down by 60 to make room for it.
    _textPlayerNum->SetPosition(0, isMatchingLimit ? -280.f : -300.f);
    _textRemainedTime->SetPosition(0, isMatchingLimit ? -310.f : -330.f);
    _textNotice->SetPosition(0, isMatchingLimit ? -420.f : -360.f);
    _textLimitMatchingFixParty->SetActive(isMatchingLimit);
}

} // namespace game
