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

// The chat of the field: its log, and the line to write into. It sends what the player writes, and whoever has
// something to tell the player adds it to the log. The log's lines outlive it.
//
//     chat = std::make_shared<UILogWindowController>(canvas, context);
//     UIGlobal::uiManager->instantiateAndAdd(chat); // hidden until Show
//     chat->SetField(field);
//     chat->SetSendBuffer(sendBuffer);
class UILogWindowController : public UIBase {
public:
    static constexpr std::int32_t MessageTextLineMax = 40; // half-width characters in a line of the log
    static constexpr std::int32_t EditMaxLength = 80;      // half-width characters that can be sent at once

    UILogWindowController(UICanvas& canvas, const UIChatContext& context);
    explicit UILogWindowController(ChatMessageList& log); // has no window, and only keeps the log
    ~UILogWindowController() override;

    void SetField(IChatField& newField) { field = &newField; }
    void SetSendBuffer(NetworkCommandBuffer& buffer) { sendBuffer = &buffer; }

    void AddMessage(const LogWindowMessage& message); // splits it into lines
    void AddSystemLogMessage(ChatCategory category, std::string_view text) {
        AddMessage({.msg = std::string(text), .speakCategory = category});
    }
    void AddSystemLogMessage(std::string_view text) { AddSystemLogMessage(ChatCategory::None, text); }

    void Show(bool isShow);
    void Close() { SetStatus(ChangingChatStatus::Minimum); } // closes the log, so that something else can be seen
    void Reopen();                                           // opens the log again if the player had it open
    bool IsStartChatInput() const;                           // whether the key that begins a line is heard now
    void StartChatInput();
    bool HasFocusForKeyboard() const; // keys write text now
    ChangingChatStatus getChatStatus() const { return chatStatus; }
    void SetEnableEmotion(bool enable);

    // After changes of the settings.
    void SetLogWindowAlphaColorByConfig(std::int32_t percent);
    void UpdateChatLogText();

    void CalledChangedScreenSize() override { locateObjects(); }

protected:
    void createObjects() override;
    void destroyObjects() override;
    void updateNormal() override;

private:
    void AddLine(const LogWindowMessage& line);
    void onChangeStatus(ChangingChatStatus status); // the player has opened or closed something
    void SetStatus(ChangingChatStatus status);
    void locateObjects();

    bool AddText(std::string_view text);
    bool TextCommandAnalysis(const std::string& text, ChatType& range);
    bool SendChat(const std::string& text, ChatType range); // false when it may not or can't be sent
    void OnUseEmotion(std::int32_t emotionId);

    ChatMessageList& logQue;
    std::optional<UIChatContext> _context;    // none without a window
    std::vector<LogWindowMessage> newlogList; // lines that the window gets in the next update
    IChatField* field = nullptr;
    NetworkCommandBuffer* sendBuffer = nullptr;
    ChangingChatStatus chatStatus = ChangingChatStatus::Minimum;

    std::unique_ptr<LegacyUIObjectBase> chatRoot; // in the screen's lower right corner
    std::unique_ptr<LegacyUIChatLog> uiChatLog;
    std::unique_ptr<LegacyUIChatInputBar> legacyUiChatInputBar;
};

} // namespace game
