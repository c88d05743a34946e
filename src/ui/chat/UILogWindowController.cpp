/*
 * Keeps a chat log and, if there is a window, shows it together with an input line. AddMessage
 * splits incoming messages, AddLine stores the lines, and the next updateNormal hands them to the
 * log widget. Typed text goes through AddText, which looks for emote and stamp commands before
 * SendChat checks the text and puts it into the send buffer. chatStatus decides what is shown and
 * where, and SetStatus applies it to the widgets. The field and the send buffer must be set before
 * anything can be sent.
 */
#include "ui/chat/UILogWindowController.h"

#include "character/runtime/Character.h"
#include "core/const/GameConstant.h"
#include "core/const/msgno/CommonMsgNo.h"
#include "core/text/CharCode.h"
#include "core/text/NgWord.h"
#include "data/master/MasterDatas.h"
#include "data/master/partner/MasterPartnerActionData.h"
#include "data/master/quest/MasterMissionAchievementData.h"
#include "data/master/social/MasterEmotionData.h"
#include "data/master/social/MasterStampData.h"
#include "data/player/SaveData.h"
#include "data/player/UserData.h"
#include "data/text/FieldMessageResource.h"
#include "data/text/TextUtil.h"
#include "engine/app/Time.h"
#include "net/NetworkCommandBuffer.h"
#include "ui/panel/UIGlobal.h"
#include "ui/textinput/chat/IChatField.h"
#include "ui/textinput/chat/LegacyUIChatInputBar.h"
#include "ui/textinput/chat/LegacyUIChatLog.h"
#include "ui/textinput/chat/UIChatLogDefine.h"

namespace game {
namespace {

constexpr std::int32_t kDisplayLength = 30; // visible characters of the input line

// Announcements count as system lines, so both kinds use up the same limit in AddLine.
bool IsSystemLine(const LogWindowMessage& message) {
    return message.speakType == ChatType::System || message.speakType == ChatType::Announce;
}

} // namespace

UILogWindowController::UILogWindowController(UICanvas& canvas, const UIChatContext& context)
    : UIBase(canvas), logQue(context.saveData.chatLogMessages), _context(context) {}
// Leaves _context empty. Adding messages still works, but sending and the window functions need
// the other constructor.
UILogWindowController::UILogWindowController(ChatMessageList& log) : logQue(log) {}
UILogWindowController::~UILogWindowController() = default;

// Creating and showing the chat

void UILogWindowController::createObjects() {
    constexpr auto lowerRight = RectTransformAnchor::Right | RectTransformAnchor::Bottom;
    chatRoot = std::make_unique<LegacyUIObjectBase>(getCanvasManager().getTransform(), "Chat");
    chatRoot->SetAnchor(lowerRight);
    chatRoot->SetSize(0, 0);
    ConfigData& config = _context->saveData.configData;

    uiChatLog = std::make_unique<LegacyUIChatLog>(chatRoot->GetTransform(), *_context);
    uiChatLog->OnChangeChatLogStatus = [this](ChangingChatStatus status) { onChangeStatus(status); };
    uiChatLog->OnChangeChatRange = [&config](ChatType range) { config.SetChatSpeakType(range); };

    legacyUiChatInputBar = std::make_unique<LegacyUIChatInputBar>(chatRoot->GetTransform(),
                                                                  LegacyUIChatInputBar::ChatMode::Field, *_context);
    legacyUiChatInputBar->SetEditLength(EditMaxLength);
    legacyUiChatInputBar->SetDisplayLength(kDisplayLength);
    legacyUiChatInputBar->EnableChatEmotionButton(true);
    legacyUiChatInputBar->onAddTextAct = [this](const std::string& text) { return AddText(text); };
    legacyUiChatInputBar->onAddEmotionAct = [this](std::int32_t emotionId) { OnUseEmotion(emotionId); };
    legacyUiChatInputBar->OnChangeStatus = [this](ChangingChatStatus status) { onChangeStatus(status); };

    SetLogWindowAlphaColorByConfig(config.GetChatLogWindowAlphaColor());
    // Reopen needs both widgets, because SetStatus passes the status to them. Show(false) then
    // hides the root but keeps the status, so a reopened log appears with the first Show(true).
    Reopen();
    UpdateChatLogText();
    Show(false);
}

void UILogWindowController::destroyObjects() {
    if (!chatRoot)
        return;
    legacyUiChatInputBar->Destroy();
    chatRoot->Destroy();
}

void UILogWindowController::updateNormal() {
    // Done before the check of chatRoot, so that the queue is also emptied while the chat is
    // hidden.
    if (!newlogList.empty())
        uiChatLog->AddLog(newlogList);
    newlogList.clear();
    if (!chatRoot->IsActive())
        return;
    legacyUiChatInputBar->Update();
    // Hide the log while a modal panel is open, because it would cover the panel.
    const bool isLogOpen = chatStatus == ChangingChatStatus::Chat || chatStatus == ChangingChatStatus::ShowingKeyboard;
    const bool isLogSeen = isLogOpen && !UIGlobal::uiManager->isExclusiveControl();
    if (isLogSeen != uiChatLog->IsActive())
        uiChatLog->SetActive(isLogSeen);
    if (isLogSeen)
        uiChatLog->Update();
}

void UILogWindowController::Show(bool isShow) {
    if (isShow)
        resume();
    else if (chatStatus == ChangingChatStatus::ShowingKeyboard) {
        // Typing doesn't survive hiding. The status falls back to Chat, so the next Show brings
        // back the log without the keyboard.
        legacyUiChatInputBar->CloseKeyboard();
        chatStatus = ChangingChatStatus::Chat;
    }
    chatRoot->SetActive(isShow);
    // Needed even if the status looks unchanged, because SetEnableEmotion can change chatStatus
    // without telling the widgets.
    SetStatus(chatStatus);
}

void UILogWindowController::Reopen() {
    if (chatStatus == ChangingChatStatus::Minimum && _context->saveData.configData.IsChatLogWindowVisibleStartup())
        SetStatus(ChangingChatStatus::Chat);
}

// Only Minimum and Chat are saved; the other states leave the setting as it was. Close calls
// SetStatus directly, so closing the log from code keeps the setting, and Reopen can restore the
// log later.
void UILogWindowController::onChangeStatus(ChangingChatStatus status) {
    using enum ChangingChatStatus;
    // field is null until SetField is called. A refused Emotion becomes Chat, and is then saved as
    // an opened log.
    if (status == Emotion && field && field->IsCasinoRun())
        status = Chat;
    if (status == Minimum || status == Chat)
        _context->saveData.configData.SetChatLogWindowVisibleStartup(status == Chat);
    SetStatus(status);
}

void UILogWindowController::SetStatus(ChangingChatStatus status) {
    using enum ChangingChatStatus;
    chatStatus = status;
    uiChatLog->SetActive(status == Chat || status == ShowingKeyboard);
    legacyUiChatInputBar->SetStatus(status);
    uiChatLog->SetChangeStatus(status);
    // Comes last, because the positions depend on the new chatStatus and on the keyboard height
    // that the input bar reports.
    locateObjects();
}

void UILogWindowController::locateObjects() {
    if (!chatRoot)
        return;
    const UICoordinateSystem& screen = getCanvasManager().getCoords();
    const float right = screen.getRightX(), bottom = screen.getBottomY();
    const float keyboardHeight = legacyUiChatInputBar->GetKeyboardHeight();
    const bool typing = chatStatus == ChangingChatStatus::ShowingKeyboard;
    // With a keyboard height of 300, the bar is placed 300 plus the margin above the bottom edge
    // while typing, and otherwise directly at the edge.
    const float lifted = typing ? keyboardHeight + UIChatLogDefine::CHAT_BAR_PARENT_MARGIN_BOTTOM : 0;
    legacyUiChatInputBar->SetPosition(0, bottom + lifted);
    legacyUiChatInputBar->LocateObjects();
    uiChatLog->SetChatLogPosition({-right, bottom}, keyboardHeight);
}

void UILogWindowController::SetLogWindowAlphaColorByConfig(std::int32_t percent) {
    // Converted before dividing, so 75 gives 0.75. Integer division would give 0.
    const float alpha = static_cast<float>(percent) / 100;
    uiChatLog->SetLogWindowAlphaColor(alpha);
    legacyUiChatInputBar->SetLogWindowAlphaColor(alpha);
}

void UILogWindowController::UpdateChatLogText() { uiChatLog->UpdateChatLogText(); }

void UILogWindowController::SetEnableEmotion(bool enable) {
    legacyUiChatInputBar->EnableChatEmotionButton(enable);
    if (!enable && chatStatus == ChangingChatStatus::Emotion)
        chatStatus = ChangingChatStatus::Chat; // the next call of Show must open the log
}

// While the chat is visible, either this or IsStartChatInput is true. Both are false while it is
// hidden or not yet created.
bool UILogWindowController::HasFocusForKeyboard() const {
    return chatRoot && chatRoot->IsActive() && legacyUiChatInputBar->HasFocusForKeyboard();
}
bool UILogWindowController::IsStartChatInput() const {
    return chatRoot && chatRoot->IsActive() && !legacyUiChatInputBar->HasFocusForKeyboard();
}

void UILogWindowController::StartChatInput() {
    if (chatStatus != ChangingChatStatus::Chat)
        onChangeStatus(ChangingChatStatus::Chat);
    // The keyboard is opened before the status changes, because SetStatus places the input bar by
    // the keyboard height.
    legacyUiChatInputBar->OpenKeyboard();
    onChangeStatus(ChangingChatStatus::ShowingKeyboard);
}

// Adding messages to the log

// Adds the message to the log. The text ends at its first null character. Empty lines are dropped, except for the last
// one.
void UILogWindowController::AddMessage(const LogWindowMessage& message) {
    const std::string_view whole = message.msg;
    const std::string text = TextUtil::WordWrap(whole.substr(0, whole.find('\0')), MessageTextLineMax);
    const bool isCutOff = whole.find('\0') != whole.npos;
    LogWindowMessage line = message;
    // For example, "a\r\nb\n" gives "a", "b" and an empty last line, while the empty piece between
    // \r and \n is dropped. If a null character follows the final \n, the empty last line is
    // dropped too. An empty message adds one empty line.
    for (std::size_t begin = 0, end = 0; end != text.npos; begin = end + 1) {
        end = text.find_first_of("\r\n", begin);
        line.msg = text.substr(begin, end - begin);
        if (!line.msg.empty() || (end == text.npos && !isCutOff))
            AddLine(line);
    }
}

// Adds a line. If there are now too many lines of its type, removes the oldest one. System lines and chat lines have
// separate limits.
void UILogWindowController::AddLine(const LogWindowMessage& line) {
    std::vector<LogWindowMessage>& records = logQue.records;
    records.push_back(line);
    // Only updateNormal empties this queue, so without a window it would keep growing.
    if (_context)
        newlogList.push_back(line);
    const bool isSystem = IsSystemLine(line);
    std::int32_t left = isSystem ? GameConstant::ChatLogSystemMessageMax : GameConstant::ChatLogChatMessageMax;
    // Walks from the newest line to the oldest and counts only lines of the same kind. With a
    // limit of 2 and the lines A, B, C, left is 2 at C, 1 at B and 0 at A, so A is erased. One
    // removal is enough, because each call adds one line.
    for (auto record = records.end(); record != records.begin();)
        if (IsSystemLine(*--record) == isSystem && left-- == 0) {
            records.erase(record);
            return;
        }
}

// Sending messages

// Sends the text. Returns false if it stays in the input line, so that the player can change it or send it to another
// range.
bool UILogWindowController::AddText(std::string_view text) {
    const std::string sent = CharCode::GetLeftByteString(CharCode::TrimEnd(text), EditMaxLength);
    ChatType range = _context->saveData.configData.GetChatSpeakType();
    // Empty text and unusable commands are dropped without sending, and don't stay in the input
    // line. range is passed by reference, because an emote changes it for both SendChat and the
    // log entry below.
    if (sent.empty() || !TextCommandAnalysis(sent, range))
        return true;
    if (!SendChat(sent, range))
        return false;
    // The text has already been sent here, so a missing leader only skips the player's own log
    // entry.
    if (const std::shared_ptr<Character> leader = field->GetLeaderCharacter(); !Character::IsNullOrDestroy(leader))
        field->AddChatData(leader->NetworkId(), leader->GetDisplayName(), sent, range, leader->isGm, 0,
                           engine::Time::GetUnscaled());
    return true;
}

// Returns false if the text is the command of an emote or stamp that the player can't use. Starts the emote of a usable
// command. Emotes are always sent to everyone nearby, regardless of the selected range.
bool UILogWindowController::TextCommandAnalysis(const std::string& text, ChatType& range) {
    const MasterDatas& masterDatas = _context->masterDatas;
    const UserData& userData = _context->userData;
    // Emotes are looked up first, so they win over a stamp with the same command. A missing leader
    // also makes the emote unusable.
    if (const EmotionData* emotion = TextUtil::TextCommandAnalysisForEmotion(text, *masterDatas.masterEmotionData)) {
        const std::shared_ptr<Character> leader = field->GetLeaderCharacter();
        if (!userData.usableEmotionData.IsEmotionUnlockForFlag(emotion, _context->saveData) ||
            Character::IsNullOrDestroy(leader))
            return false;
        field->StartEmotion(leader, *emotion);
        range = ChatType::Say;
        return true;
    }
    const StampData* stamp = TextUtil::TextCommandAnalysisForStamp(text, *masterDatas.masterStampData);
    return !stamp || userData.usableStampData.IsStampUnlock(stamp);
}

// Each refusal returns before anything is put into sendBuffer, and explains itself in the log.
// Ranges other than Party and Guild are sent as Say.
bool UILogWindowController::SendChat(const std::string& text, ChatType range) {
    const FieldMessageResource& message = _context->message;
    if (!NgWord::CheckNgWord(text)) {
        AddSystemLogMessage(message.commonMessage.GetMessage(CommonMsgNo::COMMON_MSG_ALERT_NG_WORD));
        AddSystemLogMessage(NgWord::DeleteNGWord(text));
        return false;
    }
    const UserData& userData = _context->userData;
    if (range == ChatType::Party) {
        if (!userData.partyInfo.IsJoined()) {
            AddSystemLogMessage(message.fieldMessage.GetMessage(3057));
            return false;
        }
        sendBuffer->SendChatAddParty(range, 0, text);
    } else if (range == ChatType::Guild) {
        if (!userData.activeBondData.IsActiveBond()) {
            AddSystemLogMessage(message.fieldMessage.GetMessage(3056));
            return false;
        }
        sendBuffer->SendBondChat(userData.activeBondData.activeBondID, text);
    } else {
        sendBuffer->SendChat(ChatType::Say, text, 0);
    }
    // Refused texts don't get here, so they don't count. Emotes from OnUseEmotion do, since they
    // also pass through SendChat.
    field->CountProgress(MissionAchievementMissionCategory::Chat, 1);
    return true;
}

// Starts the emote itself, because this path skips AddText and TextCommandAnalysis. Nothing starts
// if the emote is unknown, has no command or is refused by SendChat. The partner's action is
// requested even without a leader.
void UILogWindowController::OnUseEmotion(std::int32_t emotionId) {
    const EmotionData* emotion = _context->masterDatas.masterEmotionData->LotteryById(emotionId);
    if (!emotion || emotion->command.empty() || !SendChat(emotion->command, ChatType::Say))
        return;
    if (const std::shared_ptr<Character> leader = field->GetLeaderCharacter(); !Character::IsNullOrDestroy(leader))
        field->StartEmotion(leader, *emotion);
    field->StartPartnerAction(PartnerActionTrigger::Emotion, emotion->id);
}

} // namespace game
