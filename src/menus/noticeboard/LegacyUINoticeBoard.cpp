/*
 * Shows a notice board with its log and lets the player post to it. The constructor requests the
 * log, and the input bar stays hidden until the log arrives and the board turns out to be
 * writable. Entered text passes the checks in OnPlayerInputText, may go through a question about
 * signing it, and is sent by Post. Both requests start a connection on the overlay, and responses
 * are handled only while it lasts and the board isn't closing. AddMessage adds notices from the
 * log and newly posted ones alike, using _postedTime to decide where a date row belongs.
 */
#include "menus/noticeboard/LegacyUINoticeBoard.h"

#include "core/const/NetworkVersionConstant.h"
#include "core/const/msgno/CommonMsgNo.h"
#include "core/const/msgno/NoticeBoardMsgNo.h"
#include "core/text/CharCode.h"
#include "core/text/NgWord.h"
#include "core/util/TimeUtil.h"
#include "data/master/MasterDatas.h"
#include "data/master/social/MasterNoticeBoardData.h"
#include "data/master/social/MasterStampData.h"
#include "data/player/GameConfigData.h"
#include "data/player/UserData.h"
#include "data/text/FieldMessageResource.h"
#include "data/text/TextUtil.h"
#include "field/FieldContext.h"
#include "net/NetworkCommandBuffer.h"
#include "net/ServerTime.h"
#include "net/message/social/CommunityMessages.h"
#include "platform/Hardware.h"
#include "ui/panel/UICanvas.h"
#include "ui/panel/UICanvasManager.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/UIScreen.h"
#include "ui/panel/popup/UIPopupWindow.h"
#include "ui/textinput/chat/UIChatLogDefine.h"

namespace game {
namespace {

using BoardNo = NoticeBoardMsgNo;
using BoardSender = UIMessageBoardItemData::SenderType;

constexpr std::int32_t noticeLineWidth = 30; // half-width characters

UIChatContext GetBoardContext(const FieldContext& context) {
    return {*context.messageResource, *context.masterDatas,    *context.saveData,
            *context.userData,        *context.gameConfigData, *context.uiCreator};
}

UIMessageBoardOptions GetBoardOptions(const NoticeBoardData& board, const GameConfigData& gameConfigData) {
    // If the server sends posting times, the first notice of each day is preceded by a row with the date, so up to
    // twice as many rows are needed.
    const bool hasDates = gameConfigData.IsNetworkVersionLater(NetworkVersionConstant::NoticeBoardPostedTimeVer);
    // In the worst case, no two neighbouring notices are from the same day: a LogMax of 50 then
    // needs 50 notices and 50 date rows, 100 in total.
    return {.visibleName = true,
            .visibleSystem = hasDates,
            .visibleTalkDate = hasDates,
            .itemMax = hasDates ? 2 * board.LogMax : board.LogMax};
}

} // namespace

LegacyUINoticeBoard::LegacyUINoticeBoard(MenuOverlay& overlay, const NoticeBoardData& board)
    : _fieldContext(overlay.GetFieldContext()),
      _overlay(overlay),
      _noticeBoardData(board),
      _animObject(UICanvasManager::getCanvas(UICanvasList::UICANVAS_SIMPLE_SCREEN_MENU).getTransform(), "NoticeBoard"),
      _window(_animObject.GetTransform(), *_fieldContext.uiCreator),
      _messageBoard(_animObject.GetTransform(), GetBoardOptions(board, *_fieldContext.gameConfigData),
                    GetBoardContext(_fieldContext)),
      _uiChatInputBar(UICanvasManager::getCanvas(UICanvasList::UICANVAS_SIDE_MENU).getTransform(),
                      LegacyUIChatInputBar::ChatMode::MessageBoard, GetBoardContext(_fieldContext)) {
    _animObject.SetAnchor(RectTransformAnchor::Left | RectTransformAnchor::Top);
    _animObject.SetAnimationType(LegacyUIAnimationObjectNew::AnimationType::SlideInFromLeft);
    _animObject.SetLoopObject(this);
    _animObject.SetSize(WindowWidth, WindowHeight);
    _animObject.SetActive(false);
    _window.SetSize(WindowWidth, WindowHeight);
    _window.SetTitle(board.Title);
    _uiChatInputBar.SetEditLength(EditMaxLength);
    _uiChatInputBar.SetDisplayLength(DisplayLength);
    _uiChatInputBar.onAddTextAct = [this](const std::string& text) {
        OnPlayerInputText(text);
        return false; // keep the text in the input line until it is posted
    };
    _uiChatInputBar.OnChangeStatus = [this](ChangingChatStatus status) { OnChangeStatus(status); };
    // Stays hidden until the log has arrived, and after that too if the board doesn't accept
    // notices.
    _uiChatInputBar.SetActive(false);
    _animObject.StartOpenAnimation();

    _fieldContext.sendBuffer->SendNoticeBoardGetLog(board.id);
    // OnRecvEvent drops events unless the overlay is connecting, so without this call the
    // requested log would be ignored.
    _overlay.StartConnection();
}

LegacyUINoticeBoard::~LegacyUINoticeBoard() {
    _messageBoard.Destroy();
    _animObject.Destroy();
    _uiChatInputBar.Destroy();
}

// Layout

void LegacyUINoticeBoard::LocateObjects(float bottom) {
    constexpr float sidePanelWidth = 144;
    const UICoordinateSystem& coords = UIGlobal::uiScreen->getCoords();
    // Kept because LocateInputBar also runs when the keyboard or chat status changes, without a
    // new value for bottom.
    _bottom = bottom;
    // The position refers to the window's centre, hence the half sizes. With a left edge at 0 and
    // a width of 400, x is 0 + 144 + 200 = 344, which puts the window's left side right beside the
    // side panel. In landscape, the height is placed from the bottom of the screen and converted
    // to the top anchor by subtracting the screen height; in portrait, it is measured from the
    // top.
    _animObject.SetPosition(coords.getLeftX() + sidePanelWidth + WindowWidth / 2,
                            Hardware::IsLandscape() ? bottom + coords.getBottomY() + WindowHeight / 2 - 2 -
                                                          static_cast<float>(coords.getHeight())
                                                    : -coords.getTopY() - WindowHeight / 2 - 86);
    LocateInputBar();
}

void LegacyUINoticeBoard::LocateInputBar() {
    // Lifts the bar above the on-screen keyboard by the keyboard's height plus a margin; without a
    // keyboard, the bar rests at the bottom offset.
    const float keyboard = _uiChatInputBar.IsShowingKeyboard()
                               ? _uiChatInputBar.GetKeyboardHeight() + UIChatLogDefine::CHAT_BAR_PARENT_MARGIN_BOTTOM
                               : 0;
    _uiChatInputBar.SetPosition(0, UIGlobal::uiScreen->getCoords().getBottomY() + _bottom + keyboard);
    _uiChatInputBar.LocateObjects();
}

void LegacyUINoticeBoard::SetEnableControl(bool enabled) {
    _messageBoard.SetEnableControl(enabled);
    _window.SetEnableControl(enabled);
}

void LegacyUINoticeBoard::StartCloseAnimation() {
    CloseChatInput();
    // From here on, OnRecvEvent and OnPlayerInputText do nothing, so a late response or input
    // can't change the board while it slides out.
    _isClosed = true;
    _uiChatInputBar.SetActive(false);
    _animObject.StartCloseAnimation();
    SetEnableControl(false);
}

void LegacyUINoticeBoard::Update() {
    _messageBoard.Update();
    if (_uiChatInputBar.IsActive())
        _uiChatInputBar.Update();
}

void LegacyUINoticeBoard::OnChangeStatus(ChangingChatStatus status) {
    _uiChatInputBar.SetStatus(status);
    LocateInputBar();
}

void LegacyUINoticeBoard::StartChatInput() {
    // The inactive bar covers both a log that is still loading and a board that can't be written
    // to.
    if (!_uiChatInputBar.IsActive() || _uiChatInputBar.HasFocusForKeyboard())
        return;
    _uiChatInputBar.OpenKeyboard();
    OnChangeStatus(ChangingChatStatus::ShowingKeyboard);
}

bool LegacyUINoticeBoard::CloseChatInput() {
    // The result tells the caller whether there was an input to close. Closing it discards the
    // unsent text.
    if (!HasFocusForKeyboard())
        return false;
    _uiChatInputBar.CloseKeyboard();
    _uiChatInputBar.ClearText();
    OnChangeStatus(ChangingChatStatus::Chat);
    return true;
}

// Notices

void LegacyUINoticeBoard::OnRecvEvent(const EventPacketBase& event) {
    if (!_isClosed && _overlay.IsConnecting())
        Receive<&LegacyUINoticeBoard::OnRecvNoticeBoardGetLogEvent, &LegacyUINoticeBoard::OnRecvNoticeBoardPostEvent>(
            event);
}

void LegacyUINoticeBoard::OnRecvNoticeBoardGetLogEvent(const NoticeBoardGetLogEvent& event) {
    _overlay.EndConnection();
    _messageBoard.ClearData();
    // Forgets the last date along with the rows, so that the first notice of the new log is
    // compared with an empty time rather than with a notice that has been removed.
    _postedTime = {};
    for (auto message = event.Texts.rbegin(); message != event.Texts.rend(); ++message) // the server sends newest first
        AddMessage(*message);
    _messageBoard.CalculateList();
    // The log response is what unlocks writing, and just for boards that allow it.
    _uiChatInputBar.SetActive(_noticeBoardData.IsWrite);
    LocateInputBar();
}

// Adds a notice, preceded by its date if the previous notice is from another day.
void LegacyUINoticeBoard::AddMessage(const NoticeBoardTextParameter& message) {
    DateTime created;
    // A notice without a posting time gets no date row and leaves _postedTime alone, so the next
    // dated notice is compared with the last dated one.
    if (message.Created) {
        created = ServerTime::UtcTicksToLocalTime(message.Created->ticksOfUniversalTime);
        // Days are compared in local time. For notices from 1 May 23:50, 2 May 00:10 and 2 May
        // 09:00, the second gets a date row and the third doesn't. This relies on notices being
        // added from oldest to newest.
        if (TimeUtil::IsDiffDate(_postedTime, created))
            _messageBoard.AddMessage(
                {.id = -1,
                 .message = TextUtil::GetDateString(ServerTime::ServerTimeToLocalTime(_fieldContext.serverDateTime),
                                                    created, _fieldContext.messageResource->fieldMessage)});
        _postedTime = created;
    }
    _messageBoard.AddMessage({.message = message.Text,
                              .title = message.Name,
                              .senderType = message.WrittenByMe ? BoardSender::My : BoardSender::Other,
                              .senderId = message.CharacterId.value_or(0),
                              .msgDate = created});
}

bool LegacyUINoticeBoard::IsContainMySpeech() {
    // Looks through the rows on display, so a notice posted in this session counts as well as one
    // from the log.
    for (std::int32_t i = 0; i < _messageBoard.GetDataCount(); ++i)
        if (_messageBoard.GetData(i).senderType == BoardSender::My)
            return true;
    return false;
}

// Text input

void LegacyUINoticeBoard::OnPlayerInputText(const std::string& text) {
    const FieldMessageResource& messages = *_fieldContext.messageResource;
    const Message& board = messages.noticeBoardMessage;
    // Ignore the text, but keep the on-screen keyboard open.
    if (_isClosed || _overlay.IsConnecting() || _overlay.GetDialog().IsOpen())
        return;
    // A player whose notice is still on the board can't add another one. This is checked before
    // the text itself, so the popup appears whatever was typed.
    if (IsContainMySpeech())
        return _overlay.ShowPopupOk(board.GetMessage(BoardNo::NOTICE_BOARD_MSG_WRITE_FAIL_TITLE),
                                    board.GetMessage(BoardNo::NOTICE_BOARD_MSG_REMAIN_PAST_MSG));
    // The trimmed text is used for the stamp lookup, the word check and the post, so trailing
    // characters removed here are not sent.
    const std::string trimmed = CharCode::TrimEnd(text);
    const StampData* const stamp =
        TextUtil::TextCommandAnalysisForStamp(trimmed, *_fieldContext.masterDatas->masterStampData);
    // A stamp command for a stamp the player hasn't unlocked is refused in the same way as a
    // forbidden word. The popup quotes the filtered text, wrapped first and escaped afterwards, so
    // that characters added by the escaping don't count towards the line width.
    if ((stamp && !_fieldContext.userData->usableStampData.IsStampUnlock(stamp)) || !NgWord::CheckNgWord(trimmed))
        return _overlay.ShowPopupOk(
            "", messages.commonMessage.GetMessage(CommonMsgNo::COMMON_MSG_ALERT_NG_WORD) + "\n" +
                    TextUtil::EscapeTags(TextUtil::WordWrap(NgWord::DeleteNGWord(trimmed), noticeLineWidth)));
    // Only Select leaves the choice to the player. ForceDisp signs the notice, and the remaining
    // settings post it without asking and without the name.
    if (_noticeBoardData.NameDisp != NameDispSetting::Select)
        Post(trimmed, _noticeBoardData.NameDisp == NameDispSetting::ForceDisp);
    else
        AskForName(trimmed);
}

// Asks whether to sign the notice with the player's name. A posted notice can't be withdrawn, so the back key doesn't
// post it.
void LegacyUINoticeBoard::AskForName(const std::string& text) {
    const Message& board = _fieldContext.messageResource->noticeBoardMessage;
    const Message& common = _fieldContext.messageResource->commonMessage;
    // The actions capture text by value, because they run after this method has returned and its
    // parameter may be gone. Cancel has an empty action: nothing is sent, and the text stays in
    // the input line for another try.
    UIPopupWindowBackground& buttons =
        _overlay.BeginDialog()
            .Choose(
                board.GetMessage(BoardNo::NOTICE_BOARD_MSG_WRITE_TITLE),
                board.GetMessage(BoardNo::NOTICE_BOARD_MSG_WRITE_NAME_QUESTION),
                {{{.caption = common.GetMessage(CommonMsgNo::COMMON_MSG_ALERT_YES),
                   .color = UIGlobal::BUTTON_YES_COLOR},
                  [this, text] { Post(text, true); }},
                 {{.caption = common.GetMessage(CommonMsgNo::COMMON_MSG_ALERT_NO), .color = UIGlobal::BUTTON_NO_COLOR},
                  [this, text] { Post(text, false); }},
                 {{.caption = common.GetMessage(CommonMsgNo::COMMON_MSG_ALERT_CANCEL),
                   .seId = SoundConstant::SE_UI_SCREEN_CANCEL},
                  {}}})
            .getPopupWindowBackground();
    buttons.SetInputControlTarget(true); // also on touch screens, since the notice may be typed on a keyboard
    // Index 0 is the first choice in the list above, the one that signs the notice.
    buttons.setSelectCursorByIndex(0);
}

void LegacyUINoticeBoard::Post(const std::string& text, bool signName) {
    // The input line isn't cleared here but when the server confirms the post, so a refused notice
    // doesn't have to be typed again.
    _fieldContext.sendBuffer->SendNoticeBoardPost(_noticeBoardData.id, text, signName);
    _overlay.StartConnection();
}

void LegacyUINoticeBoard::OnRecvNoticeBoardPostEvent(const NoticeBoardPostEvent& event) {
    const Message& board = _fieldContext.messageResource->noticeBoardMessage;
    _overlay.EndConnection();
    if (event.Result != NoticeBoardPostEvent::ResultEnum::Success)
        return _overlay.ShowPopupOk(board.GetMessage(BoardNo::NOTICE_BOARD_MSG_WRITE_FAIL_TITLE),
                                    board.GetMessage(BoardNo::NOTICE_BOARD_MSG_WRITE_FAIL_MSG));
    // Reached on success alone. The notice is added from the server's reply rather than from the
    // input, which also supplies its time and sender, and goes after the existing rows as the
    // newest one.
    _uiChatInputBar.ClearText();
    AddMessage(event.Text);
    _messageBoard.CalculateList();
}

} // namespace game
