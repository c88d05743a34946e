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
struct FriendTalkListEvent;
struct FriendTalkParam;

// The window in which the player talks with a friend. It shows the last messages, and those that come while it is open;
// its own ones, too, once the server has them.
//
//     LegacyUIFriendTalk talk(overlay);
//     talk.Init(characterId, friendId, "Mia"); // opens it
//     ... // once a frame
//     talk.Update();
//     if (talk.GetPushedFlagCloseButton())
//         talk.StartCloseAnimation();
class LegacyUIFriendTalk final : private IUIAnimationLoop {
public:
    static constexpr float WindowWidth = 488, WindowHeight = 636;

    explicit LegacyUIFriendTalk(MenuOverlay& overlay); // where it waits for the server, and tells what goes wrong
    ~LegacyUIFriendTalk();
    LegacyUIFriendTalk(const LegacyUIFriendTalk&) = delete;

    std::function<void()> onRefreshMessageList; // there are other messages now

    void Init(std::int32_t partnerId, std::int32_t friendId, const std::string& friendName); // whom it is with
    void StartCloseAnimation();
    bool IsAnimation() const { return _animObject.IsAnimation(); }
    void Update();
    void LocateObjects(float bottom); // so far above the edge
    void SetEnableControl(bool enabled);
    // Or the key for it, which first closes the keyboard.
    bool GetPushedFlagCloseButton();

    // What the server answers. Nothing that is about another friend.
    void OnRecieveTalkMsgList(const FriendTalkListEvent& event);
    void OnTalkFail(std::int32_t friendId);
    void OnLogReqFail(std::int32_t friendId);

    // Keys and pads
    bool IsStartChatInput() const;
    void StartChatInput();
    void InputNavigationMove(const LegacyUIMenuInputNavigationMoveEvent& event);
    void SetListViewDefaultSelectCursorAndScroll() { _messageBoard.SetListViewDefaultSelectCursorAndScroll(); }

private:
    static constexpr std::size_t TalkAcquireMax = 100;
    static constexpr std::int32_t EditMaxLength = 60;

    enum class UpdateState { None, LoadUnReadLog, LoadPastLog, Talk };

    void UpdateLoopAnimation(float t) override { _messageBoard.UpdateLoopAnimation(t); }

    void AddTalkHistory(const FriendTalkParam& talk); // nothing for one that is there
    void TakePushedMessages();                        // that have come since
    void ShowHistory();
    void AddInputText(const std::string& text);
    void ShowAlert(std::string_view text);
    void SetActiveChatInputBar(bool active);
    void OnChangeStatus(ChangingChatStatus status);
    void LocateInputBar();

    MenuOverlay& _overlay;
    const FieldContext& _context;
    LegacyUIAnimationObjectNew _animObject;
    LegacyUIMenuWindow _window;
    LegacyUIMessageBoard _messageBoard;
    LegacyUIChatInputBar _chatInputBar;

    UpdateState _state = UpdateState::None;
    std::int32_t _partnerId = 0, _friendId = 0;
    std::vector<UIMessageBoardItemData> _talkHistoryList; // the newest at the end
    float _chatInputBarOffsetY = 0;
    bool _enableControl = true;
};

} // namespace game
