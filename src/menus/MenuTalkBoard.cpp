/*
 * Shows a list of messages with a field for writing new ones. Open brings in an empty board, and
 * the input bar stays hidden until ShowMessages supplies the first list. Typed text passes through
 * AddInputText, which hands it to onWritten or rejects it with a popup; the list itself changes
 * when the owner calls ShowMessages again. Board and window slide in together on _animObject,
 * while the input bar sits on its own canvas and is moved separately to stay above the keyboard.
 */
#include "menus/MenuTalkBoard.h"

#include "core/const/msgno/CommonMsgNo.h"
#include "core/text/CharCode.h"
#include "core/text/NgWord.h"
#include "data/master/MasterDatas.h"
#include "data/master/social/MasterStampData.h"
#include "data/player/UserData.h"
#include "data/text/FieldMessageResource.h"
#include "data/text/TextUtil.h"
#include "engine/canvas/RectTransform.h"
#include "field/FieldContext.h"
#include "menus/MenuOverlay.h"
#include "net/ServerTime.h"
#include "ui/panel/UICanvas.h"
#include "ui/panel/UICanvasManager.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/UIScreen.h"
#include "ui/textinput/chat/UIChatLogDefine.h"

#include <utility>

namespace game {
namespace {

constexpr std::int32_t longestLine = 60; // in half-width characters

UIChatContext MakeBoardContext(const FieldContext& context) {
    return {*context.messageResource, *context.masterDatas,    *context.saveData,
            *context.userData,        *context.gameConfigData, *context.uiCreator};
}

// Overrides these three settings whatever the caller passed, since ShowMessages relies on date
// lines and the log is limited to MaxLog entries.
UIMessageBoardOptions WithDates(UIMessageBoardOptions options) {
    options.visibleSystem = options.visibleTalkDate = true;
    options.itemMax = MenuTalkBoard::MaxLog;
    return options;
}

} // namespace

// Window and message board attach to the transform of _animObject, so that member has to be
// declared, and thus constructed, before them.
MenuTalkBoard::MenuTalkBoard(MenuOverlay& overlay, UIMessageBoardOptions options, std::string alertTitle)
    : _overlay(overlay),
      _context(overlay.GetFieldContext()),
      _alertTitle(std::move(alertTitle)),
      _animObject(UICanvasManager::getCanvas(UICanvasList::UICANVAS_SIMPLE_SCREEN_MENU).getTransform(), "TalkBoard"),
      _window(_animObject.GetTransform(), *_context.uiCreator),
      _messageBoard(_animObject.GetTransform(), WithDates(options), MakeBoardContext(_context)),
      _chatInputBar(UICanvasManager::getCanvas(UICanvasList::UICANVAS_SIDE_MENU).getTransform(),
                    LegacyUIChatInputBar::ChatMode::MessageBoard, MakeBoardContext(_context)) {
    _animObject.SetAnchor(RectTransformAnchor::Left | RectTransformAnchor::Top);
    _animObject.SetAnimationType(LegacyUIAnimationObjectNew::AnimationType::SlideInFromLeft);
    _animObject.SetLoopObject(this);
    _animObject.SetSize(Width, Height);
    _animObject.SetActive(false);
    _window.SetSize(Width, Height);
    _chatInputBar.SetEditLength(longestLine);
    // Half of the 60 half-width characters that may be entered, so 30.
    _chatInputBar.SetDisplayLength(longestLine / 2);
    // The callbacks capture this, which holds because the board can't be copied and owns the input
    // bar.
    _chatInputBar.onAddTextAct = [this](const std::string& text) { return AddInputText(text); };
    _chatInputBar.OnChangeStatus = [this](ChangingChatStatus status) { OnChangeStatus(status); };
    SetActiveChatInputBar(false);
}

MenuTalkBoard::~MenuTalkBoard() {
    // The contents go before _animObject, the parent they are attached to.
    _messageBoard.Destroy();
    _chatInputBar.Destroy();
    _animObject.Destroy();
}

void MenuTalkBoard::Open(std::string_view title) {
    _window.SetTitle(title);
    _messageBoard.ClearData();
    _messageBoard.CalculateList();
    _animObject.StartOpenAnimation();
    // Reverses the lock that StartCloseAnimation sets, so a closed board can be opened again.
    SetEnableControl(true);
}

// The first message of each day is preceded by the date.
void MenuTalkBoard::ShowMessages(const std::vector<UIMessageBoardItemData>& messages) {
    const DateTime today = ServerTime::ServerTimeToLocalTime(_context.serverDateTime);
    _messageBoard.ClearData();
    // Holds the day of the previous message. Messages from Monday, Monday and Tuesday get a date
    // line before the first and the third: exchange returns the old day and stores the new one in
    // the same step.
    DateTime day;
    for (const UIMessageBoardItemData& message : messages) {
        if (std::exchange(day, message.msgDate.GetDate()) != message.msgDate.GetDate())
            _messageBoard.AddMessage(
                {.id = -1,
                 .message = TextUtil::GetDateString(today, message.msgDate, _context.messageResource->fieldMessage)});
        _messageBoard.AddMessage(message);
    }
    _messageBoard.CalculateList();
    _messageBoard.SetListViewDefaultSelectCursorAndScroll();
    // An active bar is left alone, so new messages arriving while the player types don't disturb
    // the text.
    if (!_chatInputBar.IsActive())
        SetActiveChatInputBar(true);
}

void MenuTalkBoard::StartCloseAnimation() {
    _animObject.StartCloseAnimation();
    // Also closes the keyboard and discards text that hasn't been sent.
    SetActiveChatInputBar(false);
    SetEnableControl(false);
}

void MenuTalkBoard::Update() {
    if (_chatInputBar.IsActive())
        _chatInputBar.Update();
    _messageBoard.Update();
}

void MenuTalkBoard::SetEnableControl(bool enabled) {
    // Remembered because AddInputText checks it too: the input bar isn't disabled here, so it can
    // still deliver text.
    _enableControl = enabled;
    _messageBoard.SetEnableControl(enabled);
    _window.SetEnableControl(enabled);
}

bool MenuTalkBoard::AddInputText(const std::string& typed) {
    if (!_enableControl) // a popup covers the board
        return false;
    constexpr std::int32_t alertWidth = 30; // in half-width characters
    const std::string text = CharCode::TrimEnd(typed);
    const StampData* const stamp = TextUtil::TextCommandAnalysisForStamp(text, *_context.masterDatas->masterStampData);
    // A text that names a stamp needs that stamp unlocked as well as passing the word check.
    // Ordinary text has no stamp and skips the first condition. onWritten must be set by now, as
    // calling an empty std::function throws.
    if ((!stamp || _context.userData->usableStampData.IsStampUnlock(stamp)) && NgWord::CheckNgWord(text)) {
        onWritten(text);
        return true;
    }
    // Shows the text without the rejected words. Tags are escaped after wrapping, so the escapes
    // don't count towards the 30 characters of a line.
    _overlay.ShowPopupOk(
        _alertTitle, _context.messageResource->commonMessage.GetMessage(CommonMsgNo::COMMON_MSG_ALERT_NG_WORD) + "\n" +
                         TextUtil::EscapeTags(TextUtil::WordWrap(NgWord::DeleteNGWord(text), alertWidth)));
    return false;
}

// Layout

void MenuTalkBoard::LocateObjects(float bottom) {
    constexpr float sidePanelWidth = 160 - 16, portraitTop = 86;
    const UICoordinateSystem& coords = UIGlobal::uiScreen->getCoords();
    // The position is that of the board's centre, hence the halves of Width and Height. Landscape
    // measures from the bottom edge: a margin of 40 gives 40 + 318 - 2 = 356 above it, less the
    // screen height, as the anchor is at the top. Portrait measures from the top: 318 + 86 = 404
    // below it.
    const float y = UIGlobal::uiScreen->getLandScapeFlag()
                        ? coords.getBottomY() + bottom + Height / 2 - 2 - static_cast<float>(coords.getHeight())
                        : -coords.getTopY() - Height / 2 - portraitTop;
    _animObject.SetPosition(coords.getLeftX() + sidePanelWidth + Width / 2, y);
    // Kept for LocateInputBar, which also runs when the keyboard opens or closes, without a new
    // margin.
    _bottom = bottom;
    LocateInputBar();
}

void MenuTalkBoard::LocateInputBar() {
    const float lifted = _chatInputBar.IsShowingKeyboard()
                             ? _chatInputBar.GetKeyboardHeight() + UIChatLogDefine::CHAT_BAR_PARENT_MARGIN_BOTTOM
                             : 0;
    _chatInputBar.SetPosition(0, UIGlobal::uiScreen->getCoords().getBottomY() + _bottom + lifted);
    _chatInputBar.LocateObjects();
}

// Input field

void MenuTalkBoard::SetActiveChatInputBar(bool active) {
    if (!active) {
        // Clears the field before hiding it, and returns to the Chat status so that the bar is
        // back at the bottom edge when it is next shown.
        _chatInputBar.CloseKeyboard();
        _chatInputBar.ClearText();
        OnChangeStatus(ChangingChatStatus::Chat);
    }
    _chatInputBar.SetActive(active);
}

void MenuTalkBoard::OnChangeStatus(ChangingChatStatus status) {
    _chatInputBar.SetStatus(status);
    // The bar's place depends on whether the keyboard is showing, so it is worked out again after
    // each change of status.
    LocateInputBar();
}

bool MenuTalkBoard::IsStartChatInput() const {
    return _chatInputBar.IsActive() && !_chatInputBar.HasFocusForKeyboard();
}

void MenuTalkBoard::StartChatInput() {
    OnChangeStatus(ChangingChatStatus::Chat);
    _chatInputBar.OpenKeyboard();
    // Set after OpenKeyboard, so that the bar is placed once more with the keyboard requested.
    OnChangeStatus(ChangingChatStatus::ShowingKeyboard);
}

bool MenuTalkBoard::CloseKeyboard() {
    if (!_chatInputBar.IsShowingKeyboard())
        return _chatInputBar.HasFocusForKeyboard(); // true if the keyboard has just closed automatically
    // Switching the bar off closes the keyboard and drops the text; switching it on again leaves
    // the field ready for the next message.
    SetActiveChatInputBar(false);
    SetActiveChatInputBar(true);
    return true;
}

void MenuTalkBoard::InputNavigationMove(const LegacyUIMenuInputNavigationMoveEvent& event) {
    // While the player is typing, the direction keys belong to the text and don't move the list.
    if (!_chatInputBar.HasFocusForKeyboard())
        _messageBoard.InputNavigationMove(event);
}

} // namespace game
