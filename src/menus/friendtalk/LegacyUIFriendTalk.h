#pragma once

#include "menus/MenuTalkBoard.h"

#include <cstdint>
#include <string>
#include <vector>

namespace game {

struct FriendTalkListEvent;
struct FriendTalkParam;

// The chat window for a friend. It shows the latest messages, and those that arrive while it is open. The player's own
// messages appear once the server has confirmed them.
//
//     LegacyUIFriendTalk talk(overlay);
//     talk.Init(characterId, friendId, "Mia"); // opens it
//     ... // once per frame
//     talk.Update();
//     if (talk.GetPushedFlagCloseButton())
//         talk.StartCloseAnimation();
class LegacyUIFriendTalk final : public MenuTalkBoard {
public:
    explicit LegacyUIFriendTalk(MenuOverlay& overlay); // overlay: waits for the server, and shows errors

    void Init(std::int32_t partnerId, std::int32_t friendId, const std::string& friendName); // opens the chat
    void StartCloseAnimation();
    void Update();
    // Returns whether the player wants to close the chat. The first press of the close key only closes the keyboard.
    bool GetPushedFlagCloseButton();

    // Server responses. Those about other friends are ignored.
    void OnRecieveTalkMsgList(const FriendTalkListEvent& event);
    void OnTalkFail(std::int32_t friendId);
    void OnLogReqFail(std::int32_t friendId);

private:
    enum class UpdateState { None, LoadUnReadLog, LoadPastLog, Talk, Failed };

    void AddTalkHistory(const FriendTalkParam& talk); // ignores duplicates
    void TakePushedMessages();                        // adds messages received since the last call
    void ShowAlert(std::int32_t text);

    MenuOverlay& _overlay;
    const FieldContext& _context;
    UpdateState _state = UpdateState::None;
    std::int32_t _partnerId = 0, _friendId = 0;
    std::vector<UIMessageBoardItemData> _talkHistoryList; // the latest at the end
};

} // namespace game
