#pragma once

#include "ui/textinput/board/LegacyUIMessageBoard.h"
#include "ui/textinput/chat/LegacyUIChatInputBar.h"
#include "ui/widgets/animation/LegacyUIAnimationObjectNew.h"
#include "ui/widgets/window/LegacyUIMenuWindow.h"

#include <cstdint>
#include <functional>
#include <string>
#include <string_view>
#include <vector>

namespace game {

class MenuOverlay;
struct FieldContext;

// A message board in a menu: the latest messages, and an input field. Entered messages aren't shown automatically: the
// owner sends them to the server, and shows them when the server has sent them back.
//
//     MenuTalkBoard board(overlay, {.visibleName = true});
//     board.onWritten = [this](const std::string& text) { Send(text); };
//     board.Open("Notes");
//     board.ShowMessages(messages); // the latest at the end
//     ... // once per frame
//     board.Update();
class MenuTalkBoard : private IUIAnimationLoop {
public:
    static constexpr float Width = 488, Height = 636;
    static constexpr std::size_t MaxLog = 100;

    // If a text can't be sent, the board shows a popup with alertTitle over the menu.
    MenuTalkBoard(MenuOverlay& overlay, UIMessageBoardOptions options, std::string alertTitle = {});
    ~MenuTalkBoard();
    MenuTalkBoard(const MenuTalkBoard&) = delete;

    std::function<void(const std::string& text)> onWritten; // the text is trimmed at the end, and valid for display

    void Open(std::string_view title); // opens the board without messages and input field
    void ShowMessages(const std::vector<UIMessageBoardItemData>& messages);
    void StartCloseAnimation();
    bool IsAnimation() const { return _animObject.IsAnimation(); }
    void Update();
    void LocateObjects(float bottom); // bottom: margin below the board
    void SetEnableControl(bool enabled);

    // Keyboard and gamepad
    bool IsStartChatInput() const; // whether the player can start typing
    void StartChatInput();
    bool CloseKeyboard(); // false if the keyboard isn't open
    void InputNavigationMove(const LegacyUIMenuInputNavigationMoveEvent& event);

protected:
    LegacyUIMenuWindow& GetWindow() { return _window; }

private:
    void UpdateLoopAnimation(float t) override { _messageBoard.UpdateLoopAnimation(t); }
    bool AddInputText(const std::string& typed);
    void SetActiveChatInputBar(bool active);
    void OnChangeStatus(ChangingChatStatus status);
    void LocateInputBar();

    MenuOverlay& _overlay;
    const FieldContext& _context;
    const std::string _alertTitle;
    LegacyUIAnimationObjectNew _animObject;
    LegacyUIMenuWindow _window;
    LegacyUIMessageBoard _messageBoard;
    LegacyUIChatInputBar _chatInputBar;
    float _bottom = 0;
    bool _enableControl = true;
};

} // namespace game
