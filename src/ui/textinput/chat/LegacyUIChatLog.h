#pragma once

#include "ui/textinput/chat/LegacyUIChatLogWindowScrollView.h"
#include "ui/widgets/button/LegacyUIRawImageButton.h"
#include "ui/widgets/image/LegacyUIBadgeNumber.h"

#include <functional>
#include <memory>
#include <span>
#include <vector>

namespace game {

enum class ChatType;
struct LogWindowMessage;

// The window with the chat log. Its tabs select the chat range, and have a badge for unread messages. A button opens a
// row of filter buttons. The handle in the corner resizes and closes the window.
class LegacyUIChatLog final : public LegacyUIObjectBase {
public:
    LegacyUIChatLog(engine::RectTransform& parent, const UIChatContext& context);

    std::function<void(ChangingChatStatus)> OnChangeChatLogStatus; // called when the player closes the log
    std::function<void(ChatType)> OnChangeChatRange;               // the owner must store the range in the settings

    void SetChangeStatus(ChangingChatStatus status);
    // Positions the window. `newMargin` is the lower right corner of the safe area. Call this after SetChangeStatus.
    void SetChatLogPosition(engine::Vector2 newMargin, float keyboardHeight);
    void AddLog(std::span<const LogWindowMessage> newLines); // the lines must already be in SaveData::chatLogMessages
    void UpdateChatLogText();                                // call this after the player has changed the settings
    void SetLogWindowAlphaColor(float alpha) { chatLogWindowBackgroundImage.SetAlphaColor(alpha); }
    void Update(); // call this once a frame while the log is visible

private:
    struct RangeTab {
        ChatType type;
        std::unique_ptr<LegacyUIRawImageButton> button;
        LegacyUIBadgeNumber badge;
    };
    struct Filter {
        ChatType type;
        std::unique_ptr<LegacyUIRawImageButton> button;
        LegacyUIRawImage selectImage; // underlines the button if the filter is enabled
    };

    LegacyUIRawImage CreateBackground(engine::RectTransform& parent) const;
    void CreateHandle();
    void CreateTabs();
    std::unique_ptr<LegacyUIRawImageButton> CreateTextButton(engine::RectTransform& parent, std::int32_t messageId,
                                                             engine::Vector2 position) const;
    LegacyUIRawImage CreateFilterSelectImage(LegacyUIRawImageButton& parent) const;

    bool IsTyping() const { return changingChatStatus == ChangingChatStatus::ShowingKeyboard; }
    std::int32_t GetMaximumNumberOfLines() const;
    void SetNumberOfLines(std::int32_t lines); // changes the height of the window
    void UpdateHandle();
    void TapHandle();
    void DragHandle();
    void UpdateTabs();
    void ChangeRange(ChatType range);
    void ChangeFilter(ChatType type);
    void UpdateButtons();
    void HideSeenBadges();

    UIChatContext _context;
    LegacyUIRawImage chatLogWindowBackgroundImage;
    std::unique_ptr<LegacyUIChatLogWindowScrollView> chatLogWindowScrollView;
    LegacyUIRawImage chatLogWindowBackgroundFilterImage;
    std::unique_ptr<LegacyUIRawImageButton> chatLogButton, settingButton;
    std::vector<RangeTab> _rangeTabs;
    std::vector<Filter> _filters;

    ChangingChatStatus changingChatStatus = ChangingChatStatus::Chat;
    engine::Vector2 margin;
    float chatLogKeyboardHeight = 0;
    std::int32_t currentNumberOfLines;
    std::int32_t oldNumberOfLines;             // number of lines when the handle was pressed
    std::int32_t chatCurrentNumberOfLines = 0; // number of lines before the player began to type
    bool isDragging = false;                   // whether the pressed handle has been dragged
    bool openSettingWindow = false;
};

} // namespace game
