#include "menus/friendtalk/LegacyUIFriendTalk.h"

#include "core/const/NetworkVersionConstant.h"
#include "core/const/msgno/CommonMsgNo.h"
#include "core/const/msgno/FieldMsgNo.h"
#include "core/const/msgno/FriendListMenuMsgNo.h"
#include "core/text/CharCode.h"
#include "core/text/NgWord.h"
#include "core/util/TimeUtil.h"
#include "data/master/MasterDatas.h"
#include "data/master/social/MasterStampData.h"
#include "data/player/GameConfigData.h"
#include "data/player/KeyConfig.h"
#include "data/player/UserData.h"
#include "data/text/FieldMessageResource.h"
#include "data/text/TextUtil.h"
#include "engine/canvas/RectTransform.h"
#include "field/FieldMain.h"
#include "menus/MenuOverlay.h"
#include "net/NetworkCommandBuffer.h"
#include "net/ServerTime.h"
#include "net/message/social/FriendMessages.h"
#include "ui/panel/UICanvas.h"
#include "ui/panel/UICanvasManager.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/UIScreen.h"
#include "ui/textinput/chat/UIChatLogDefine.h"

#include <algorithm>
#include <utility>

namespace game {
namespace {

using TalkSender = UIMessageBoardItemData::SenderType;

UIChatContext MakeTalkContext(const FieldContext& context) {
    return {*context.messageResource, *context.masterDatas,    *context.saveData,
            *context.userData,        *context.gameConfigData, *context.uiCreator};
}

} // namespace

LegacyUIFriendTalk::LegacyUIFriendTalk(MenuOverlay& overlay)
    : _overlay(overlay),
      _context(overlay.GetFieldContext()),
      _animObject(UICanvasManager::getCanvas(UICanvasList::UICANVAS_SIMPLE_SCREEN_MENU).getTransform(), "FriendTalk"),
      _window(_animObject.GetTransform(), *_context.uiCreator),
      _messageBoard(_animObject.GetTransform(),
                    {.visibleSystem = true, .visibleTalkDate = true, .itemMax = TalkAcquireMax},
                    MakeTalkContext(_context)),
      _chatInputBar(UICanvasManager::getCanvas(UICanvasList::UICANVAS_HALFFULLSCREEN_MENU).getTransform(),
                    LegacyUIChatInputBar::ChatMode::MessageBoard, MakeTalkContext(_context)) {
    _animObject.SetAnchor(RectTransformAnchor::Left | RectTransformAnchor::Top);
    _animObject.SetAnimationType(LegacyUIAnimationObjectNew::AnimationType::SlideInFromLeft);
    _animObject.SetLoopObject(this);
    _animObject.SetSize(WindowWidth, WindowHeight);
    _animObject.SetActive(false);
    _window.SetSize(WindowWidth, WindowHeight);
    _window.CreateButtons(1);
    _window.SetButton(0, LegacyUIMenuWindow::ButtonType::Cancel,
                      _context.messageResource->friendListMenuMessage.GetMessage(
                          FriendListMenuMsgNo::FRIEND_LIST_MENU_MSG_TALK_BUTTON_CANCEL));
    _window.SetButtonSize(0, 132);
    _window.SetButtonPosition(0, -147);

    _chatInputBar.SetEditLength(EditMaxLength);
    _chatInputBar.SetDisplayLength(EditMaxLength / 2);
    _chatInputBar.onAddTextAct = [this](const std::string& text) { AddInputText(text); };
    _chatInputBar.OnChangeStatus = [this](ChangingChatStatus status) { OnChangeStatus(status); };
    SetActiveChatInputBar(false);
}

LegacyUIFriendTalk::~LegacyUIFriendTalk() {
    _messageBoard.Destroy();
    _chatInputBar.Destroy();
    _animObject.Destroy();
}

void LegacyUIFriendTalk::Init(std::int32_t partnerId, std::int32_t friendId, const std::string& friendName) {
    _partnerId = partnerId;
    _friendId = friendId;
    _window.SetTitle(friendName);
    _messageBoard.SetActive(false);
    _messageBoard.ClearData();
    _messageBoard.CalculateList();
    _talkHistoryList.clear();
    _animObject.StartOpenAnimation();
    _overlay.StartConnection();
    _context.sendBuffer->SendFriendUnreadLog(friendId, TalkAcquireMax);
    _state = UpdateState::LoadUnReadLog;
}

void LegacyUIFriendTalk::StartCloseAnimation() {
    if (std::exchange(_state, UpdateState::None) != UpdateState::None &&
        _context.gameConfigData->IsNetworkVersionLater(NetworkVersionConstant::CommunityFollowVer))
        _context.sendBuffer->SendFriendMakeAlreadyRead(_friendId);
    _animObject.StartCloseAnimation();
    SetActiveChatInputBar(false);
}

// The messages

void LegacyUIFriendTalk::AddTalkHistory(const FriendTalkParam& talk) {
    const auto place = std::ranges::lower_bound(_talkHistoryList, talk.TalkId, {}, &UIMessageBoardItemData::id);
    if (place != _talkHistoryList.end() && place->id == talk.TalkId)
        return;
    const std::int64_t offset = ServerTime::ServerTimeToUtcTimeOffset(_context.serverDateTime);
    _talkHistoryList.insert(
        place,
        {.id = talk.TalkId,
         .message = talk.Message,
         .senderType = talk.readState == FriendTalkParam::ReadState::IsSpeaker ? TalkSender::My : TalkSender::Other,
         .msgDate = TimeUtil::UtcTime2LocalTime(talk.TalkTime.ticksOfUniversalTime, offset)});
    if (_talkHistoryList.size() > TalkAcquireMax)
        _talkHistoryList.erase(_talkHistoryList.begin());
}

void LegacyUIFriendTalk::OnRecieveTalkMsgList(const FriendTalkListEvent& event) {
    if (event.FriendId != _friendId || (_state != UpdateState::LoadUnReadLog && _state != UpdateState::LoadPastLog))
        return;
    for (const FriendTalkParam& talk : event.TalkList)
        AddTalkHistory(talk);
    if (_state == UpdateState::LoadUnReadLog && _talkHistoryList.size() < TalkAcquireMax) {
        const std::int64_t offset = ServerTime::ServerTimeToUtcTimeOffset(_context.serverDateTime);
        const std::int64_t oldest = _talkHistoryList.empty()
                                        ? ServerTime::ServerTimeToUtcTime(_context.serverDateTime).ticks
                                        : TimeUtil::LocalTime2UtcTime(_talkHistoryList[0].msgDate.ticks, offset);
        _context.sendBuffer->SendFriendPastLog(_friendId, oldest,
                                               static_cast<std::int32_t>(TalkAcquireMax - _talkHistoryList.size()));
        _state = UpdateState::LoadPastLog;
        return;
    }
    TakePushedMessages();
    ShowHistory();
    _messageBoard.SetActive(true);
    SetActiveChatInputBar(true);
    _overlay.EndConnection();
    _state = UpdateState::Talk;
}

void LegacyUIFriendTalk::TakePushedMessages() {
    UserData& userData = *_context.userData;
    while (const std::optional<FriendTalkParam> talk = userData.friendTalkParamData.PopData(_friendId)) {
        AddTalkHistory(*talk);
        if (FriendListDataElement* const contact = userData.friendListData.GetFriendData(_friendId))
            contact->Param.LastUnreadTalkTime = talk->TalkTime;
    }
    _context.field->UpdateFriendUnreadMsg(_friendId, 0);
}

// Each day begins with its date.
void LegacyUIFriendTalk::ShowHistory() {
    const DateTime today = ServerTime::ServerTimeToLocalTime(_context.serverDateTime);
    _messageBoard.ClearData();
    DateTime day;
    for (const UIMessageBoardItemData& row : _talkHistoryList) {
        if (std::exchange(day, row.msgDate.GetDate()) != row.msgDate.GetDate())
            _messageBoard.AddMessage(
                {.id = -1,
                 .message = TextUtil::GetDateString(today, row.msgDate, _context.messageResource->fieldMessage)});
        _messageBoard.AddMessage(row);
    }
    _messageBoard.CalculateList();
    if (onRefreshMessageList)
        onRefreshMessageList();
}

void LegacyUIFriendTalk::Update() {
    if (_state == UpdateState::Talk) {
        if (_context.userData->friendTalkParamData.GetLastParam(_friendId)) {
            TakePushedMessages();
            ShowHistory();
        }
        _chatInputBar.Update();
    }
    _messageBoard.Update();
}

void LegacyUIFriendTalk::AddInputText(const std::string& typed) {
    if (!_enableControl) // something is over it
        return;
    constexpr std::int32_t lineLength = 30;
    const std::string text = CharCode::TrimEnd(typed);
    const StampData* const stamp = TextUtil::TextCommandAnalysisForStamp(text, *_context.masterDatas->masterStampData);
    if ((!stamp || _context.userData->usableStampData.IsStampUnlock(stamp)) && NgWord::CheckNgWord(text))
        _context.sendBuffer->SendFriendTalk(_friendId, _partnerId, text);
    else
        ShowAlert(_context.messageResource->commonMessage.GetMessage(CommonMsgNo::COMMON_MSG_ALERT_NG_WORD) + "\n" +
                  TextUtil::WordWrap(NgWord::DeleteNGWord(text), lineLength));
}

// What goes wrong

void LegacyUIFriendTalk::ShowAlert(std::string_view text) {
    _overlay.ShowPopupOk(_context.messageResource->fieldMessage.GetMessage(FieldMsgNo::FIELD_MSG_FRIEND_TALK_1), text);
}

void LegacyUIFriendTalk::OnTalkFail(std::int32_t friendId) {
    if (_state == UpdateState::Talk && friendId == _friendId)
        ShowAlert(_context.messageResource->fieldMessage.GetMessage(FieldMsgNo::FIELD_MSG_FRIEND_TALK_6));
}

void LegacyUIFriendTalk::OnLogReqFail(std::int32_t friendId) {
    if (_state == UpdateState::None || friendId != _friendId)
        return;
    _overlay.EndConnection();
    _state = UpdateState::Talk;
    ShowAlert(_context.messageResource->fieldMessage.GetMessage(FieldMsgNo::FIELD_MSG_FRIEND_TALK_7));
}

// The window

void LegacyUIFriendTalk::SetEnableControl(bool enabled) {
    _enableControl = enabled;
    _messageBoard.SetEnableControl(enabled);
    _window.SetEnableControl(enabled);
}

bool LegacyUIFriendTalk::GetPushedFlagCloseButton() {
    if (_state != UpdateState::Talk || IsAnimation())
        return false;
    if (_window.GetButton(0).GetPushedFlag())
        return true;
    if (!KeyConfig::ActionDownOrBackKey(KeyActionType::MenuCancel))
        return false;
    if (!_chatInputBar.HasFocusForKeyboard())
        return true;
    if (_chatInputBar.IsShowingKeyboard()) {
        SetActiveChatInputBar(false);
        SetActiveChatInputBar(true);
    }
    return false;
}

void LegacyUIFriendTalk::LocateObjects(float bottom) {
    constexpr float sidePanelWidth = 160 - 16, portraitTop = 86;
    const UICoordinateSystem& coords = UIGlobal::uiScreen->getCoords();
    const float x = coords.getLeftX() + sidePanelWidth + WindowWidth / 2;
    if (UIGlobal::uiScreen->getLandScapeFlag())
        _animObject.SetPosition(
            x, coords.getBottomY() + WindowHeight / 2 - 2 + bottom - static_cast<float>(coords.getHeight()));
    else
        _animObject.SetPosition(x, -coords.getTopY() - WindowHeight / 2 - portraitTop);
    _chatInputBarOffsetY = bottom;
    LocateInputBar();
}

// The line to write into

void LegacyUIFriendTalk::SetActiveChatInputBar(bool active) {
    if (!active) {
        _chatInputBar.ClearText();
        _chatInputBar.CloseKeyboard();
        OnChangeStatus(ChangingChatStatus::Chat);
    }
    _chatInputBar.SetActive(active);
}

void LegacyUIFriendTalk::OnChangeStatus(ChangingChatStatus status) {
    _chatInputBar.SetStatus(status);
    LocateInputBar();
}

void LegacyUIFriendTalk::LocateInputBar() {
    const float lifted = _chatInputBar.IsShowingKeyboard()
                             ? _chatInputBar.GetKeyboardHeight() + UIChatLogDefine::CHAT_BAR_PARENT_MARGIN_BOTTOM
                             : 0;
    _chatInputBar.SetPosition(0, UIGlobal::uiScreen->getCoords().getBottomY() + _chatInputBarOffsetY + lifted);
    _chatInputBar.LocateObjects();
}

bool LegacyUIFriendTalk::IsStartChatInput() const {
    return _chatInputBar.IsActive() && !_chatInputBar.HasFocusForKeyboard();
}

void LegacyUIFriendTalk::StartChatInput() {
    OnChangeStatus(ChangingChatStatus::Chat);
    _chatInputBar.OpenKeyboard();
    OnChangeStatus(ChangingChatStatus::ShowingKeyboard);
}

void LegacyUIFriendTalk::InputNavigationMove(const LegacyUIMenuInputNavigationMoveEvent& event) {
    if (!_chatInputBar.HasFocusForKeyboard())
        _messageBoard.InputNavigationMove(event);
}

} // namespace game
