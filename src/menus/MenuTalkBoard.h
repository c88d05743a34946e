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

// A menu's window in which players write to each other: the newest messages, and a line for the next one.
//
//     MenuTalkBoard board(overlay, {.visibleName = true});
//     board.onWritten = [this](const std::string& text) { Send(text); }; // comes back from the server to be shown
//     board.Open("Notes");
//     board.ShowMessages(messages); // the newest at the end
//     ... // once a frame
//     board.Update();
class MenuTalkBoard : private IUIAnimationLoop {
public:
    static constexpr float Width = 488, Height = 636;
    static constexpr std::size_t MaxLog = 100;

    // The board shows popups over the menu when a text can't be sent; the title is theirs.
    MenuTalkBoard(MenuOverlay& overlay, UIMessageBoardOptions options, std::string alertTitle = {});
    ~MenuTalkBoard();
    MenuTalkBoard(const MenuTalkBoard&) = delete;

    std::function<void(const std::string& text)> onWritten; // without blanks at its end, and fit to be read

    void Open(std::string_view title); // without messages yet, and without the line to write into
    void ShowMessages(const std::vector<UIMessageBoardItemData>& messages);
    void StartCloseAnimation();
    bool IsAnimation() const { return _animObject.IsAnimation(); }
    void Update();
    void LocateObjects(float bottom); // bottom: how far it stays above the lower edge
    void SetEnableControl(bool enabled);

    // Keys and pads
    bool IsStartChatInput() const; // whether the player can begin to write
    void StartChatInput();
    bool CloseKeyboard(); // false when it isn't open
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
