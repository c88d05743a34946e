#pragma once

#include "data/player/social/ChatMessageList.h"
#include "ui/panel/UIBase.h"
#include "ui/textinput/chat/UIChatContext.h"

#include <memory>
#include <optional>
#include <string_view>

namespace game {

class IChatField;
class LegacyUIChatInputBar;
class LegacyUIChatLog;
class LegacyUIObjectBase;
class NetworkCommandBuffer;

// The chat of the field: a log and an input line. Sends the player's messages, and shows messages and notifications
// from other code. The lines of the log are stored outside of this class, and outlive it.
//
//     chat = std::make_shared<UILogWindowController>(canvas, context);
//     UIGlobal::uiManager->instantiateAndAdd(chat); // hidden until Show
//     chat->SetField(field);
//     chat->SetSendBuffer(sendBuffer);
class UILogWindowController : public UIBase {
public:
    static constexpr std::int32_t MessageTextLineMax = 40; // half-width characters per line of the log
    static constexpr std::int32_t EditMaxLength = 80;      // half-width characters per message

    UILogWindowController(UICanvas& canvas, const UIChatContext& context);
    explicit UILogWindowController(ChatMessageList& log); // without a window, messages are only added to the log
    ~UILogWindowController() override;

    void SetField(IChatField& newField) { field = &newField; }
    void SetSendBuffer(NetworkCommandBuffer& buffer) { sendBuffer = &buffer; }

    void AddMessage(const LogWindowMessage& message); // splits the message into lines
    void AddSystemLogMessage(ChatCategory category, std::string_view text) {
        AddMessage({.msg = std::string(text), .speakCategory = category});
    }
    void AddSystemLogMessage(std::string_view text) { AddSystemLogMessage(ChatCategory::None, text); }

    void Show(bool isShow);
    void Close() { SetStatus(ChangingChatStatus::Minimum); } // closes the log to reveal other content
    void Reopen();                                           // reopens the log if the player had opened it
    bool IsStartChatInput() const;                           // whether the key that starts a message is enabled
    void StartChatInput();
    bool HasFocusForKeyboard() const; // whether key presses are typed into the chat
    ChangingChatStatus getChatStatus() const { return chatStatus; }
    void SetEnableEmotion(bool enable);

    // Functions to call after the player has changed the settings.
    void SetLogWindowAlphaColorByConfig(std::int32_t percent);
    void UpdateChatLogText();

    void CalledChangedScreenSize() override { locateObjects(); }

protected:
    void createObjects() override;
    void destroyObjects() override;
    void updateNormal() override;

private:
    void AddLine(const LogWindowMessage& line);
    void onChangeStatus(ChangingChatStatus status); // called when the player opens or closes a part of the chat
    void SetStatus(ChangingChatStatus status);
    void locateObjects();

    bool AddText(std::string_view text);
    bool TextCommandAnalysis(const std::string& text, ChatType& range);
    bool SendChat(const std::string& text, ChatType range); // false if sending isn't allowed or has failed
    void OnUseEmotion(std::int32_t emotionId);

    ChatMessageList& logQue;
    std::optional<UIChatContext> _context;    // nullopt if there is no window
    std::vector<LogWindowMessage> newlogList; // lines to add to the window in the next update
    IChatField* field = nullptr;
    NetworkCommandBuffer* sendBuffer = nullptr;
    ChangingChatStatus chatStatus = ChangingChatStatus::Minimum;

    std::unique_ptr<LegacyUIObjectBase> chatRoot; // the chat's widgets, in the lower right corner of the screen
    std::unique_ptr<LegacyUIChatLog> uiChatLog;
    std::unique_ptr<LegacyUIChatInputBar> legacyUiChatInputBar;
};

} // namespace game
