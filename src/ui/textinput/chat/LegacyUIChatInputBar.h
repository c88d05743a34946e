#pragma once

#include "platform/device/SoftwareKeyboard.h"
#include "ui/textinput/chat/LegacyUIStampEmotionItemList.h"
#include "ui/widgets/button/LegacyUIIconButton.h"

#include <functional>
#include <memory>
#include <string>

namespace game {

class LegacyUIInputView;
class LegacyUITextField;

// The input bar of the chat: a text field with the on-screen keyboard of the client or the phone, and buttons for
// stamps and emotes. It is positioned relative to the lower right corner of the screen.
//
//     _bar = std::make_unique<LegacyUIChatInputBar>(corner, LegacyUIChatInputBar::ChatMode::Field, context);
//     _bar->OnChangeStatus = [this](ChangingChatStatus status) { _bar->SetStatus(status); Locate(); };
//     _bar->onAddTextAct = [this](const std::string& text) { return Send(text); };
class LegacyUIChatInputBar final : public LegacyUIObjectBase {
public:
    enum class ChatMode { Field = 0, MessageBoard = 1 };

    LegacyUIChatInputBar(engine::RectTransform& parent, ChatMode mode, const UIChatContext& context);

    // This callback must send the text, or a stamp if the text is its command. If it returns false, the text remains in
    // the field.
    std::function<bool(const std::string& text)> onAddTextAct;
    std::function<void(std::int32_t emotionId)> onAddEmotionAct; // must play the emote
    // Called when the player changes the status. The owner must then call SetStatus.
    std::function<void(ChangingChatStatus status)> OnChangeStatus;

    // Functions that set lengths in half-width characters.
    void SetEditLength(std::int32_t length); // maximum length of a message
    void SetDisplayLength(std::int32_t length);
    void EnableChatEmotionButton(bool enable) { chatEmotionButtonEnable = enable; }
    void SetLogWindowAlphaColor(float alpha) { legacyUiStampSelectMenu->SetAlphaColor(alpha); }

    void SetStatus(ChangingChatStatus status);
    void OpenKeyboard(); // the owner must then set the status ShowingKeyboard
    void CloseKeyboard();
    void ClearText();
    void LocateObjects(); // call this after changes to the status or screen size
    void Update();        // call this once a frame
    void Destroy() override;

    bool IsShowingKeyboard() const { return changingChatStatus == ChangingChatStatus::ShowingKeyboard; }
    // Returns whether key presses are text input. Remains true for some frames after the player stops typing, so that
    // the last key press has no other effect.
    bool HasFocusForKeyboard() const { return IsShowingKeyboard() || waitCountKeyControlEnabled > 0; }
    LegacyUIInputView& GetInputView() const;
    float GetKeyboardHeight() const;

private:
    void CreateButtons(ChatMode mode);
    void CreateTextField();
    void CreatePicker();
    void KeepText(const std::string& text); // shows the text until the keyboard is opened again
    void CallbackInputFieldReturned();
    void ChangeStatus(ChangingChatStatus status);
    ChangingChatStatus GetNextStatus() const;
    void SetChangingStatus();
    void UpdateButtons();
    void UpdateKeyboard();
    void UpdateLabel();

    UIChatContext _context;
    std::unique_ptr<LegacyUIRawImageButton> inputMessageButton, sendingMessageButton;
    std::unique_ptr<LegacyUIIconButton> changingChatStatusButton;
    std::unique_ptr<LegacyUIStampEmotionItemList> legacyUiStampSelectMenu;
    engine::Ref<LegacyUITextField> textField;
    engine::Ref<LegacyUIInputView> inputView;
    SoftwareKeyboard keyboard;
    ChangingChatStatus changingChatStatus = ChangingChatStatus::Chat;
    std::int32_t waitCountKeyControlEnabled = 0; // remaining frames in which key presses still count as typing
    bool chatEmotionButtonEnable = false;
};

} // namespace game
