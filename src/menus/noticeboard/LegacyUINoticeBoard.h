#pragma once

#include "core/util/DateTime.h"
#include "field/net/MenuEventReceiver.h"
#include "menus/MenuOverlay.h"
#include "ui/textinput/board/LegacyUIMessageBoard.h"
#include "ui/textinput/chat/LegacyUIChatInputBar.h"
#include "ui/widgets/animation/LegacyUIAnimationObjectNew.h"
#include "ui/widgets/window/LegacyUIMenuWindow.h"

#include <cstdint>
#include <string>

namespace game {

struct NoticeBoardData;
struct NoticeBoardGetLogEvent;
struct NoticeBoardPostEvent;
struct NoticeBoardTextParameter;

// Shows the notices that players have posted, and an input line to write one. Each player has at most one notice on a
// board. The constructor requests the notices. The menu must call Update once per frame, and forward server events.
class LegacyUINoticeBoard final : private IUIAnimationLoop, public MenuEventReceiver {
public:
    LegacyUINoticeBoard(MenuOverlay& overlay, const NoticeBoardData& board);
    ~LegacyUINoticeBoard();

    void Update();
    void LocateObjects(float bottom); // bottom: margin between the board and the lower edge
    void SetEnableControl(bool enabled);
    void StartCloseAnimation();
    bool IsAnimation() const { return _animObject.IsAnimation(); }
    void OnRecvEvent(const EventPacketBase& event) override;

    // Keyboard and gamepad
    void StartChatInput();
    bool CloseChatInput(); // returns false if the input line doesn't have the focus
    bool HasFocusForKeyboard() const { return _uiChatInputBar.IsActive() && _uiChatInputBar.HasFocusForKeyboard(); }
    void InputNavigationMove(const LegacyUIMenuInputNavigationMoveEvent& event) {
        _messageBoard.InputNavigationMove(event);
    }

private:
    static constexpr float WindowWidth = 488, WindowHeight = 636;
    static constexpr std::int32_t EditMaxLength = 60, DisplayLength = 30; // half-width characters

    void UpdateLoopAnimation(float t) override { _messageBoard.UpdateLoopAnimation(t); }
    void OnRecvNoticeBoardGetLogEvent(const NoticeBoardGetLogEvent& event);
    void OnRecvNoticeBoardPostEvent(const NoticeBoardPostEvent& event);
    void AddMessage(const NoticeBoardTextParameter& message);
    void OnPlayerInputText(const std::string& text);
    void OnChangeStatus(ChangingChatStatus status);
    void LocateInputBar();
    bool IsContainMySpeech();
    void AskForName(const std::string& text);
    void Post(const std::string& text, bool signName);

    const FieldContext& _fieldContext;
    MenuOverlay& _overlay;
    const NoticeBoardData& _noticeBoardData;
    LegacyUIAnimationObjectNew _animObject;
    LegacyUIMenuWindow _window;
    LegacyUIMessageBoard _messageBoard;
    LegacyUIChatInputBar _uiChatInputBar;
    float _bottom = 0;
    DateTime _postedTime; // date of the last added notice that has one
    bool _isClosed = false;
};

} // namespace game
