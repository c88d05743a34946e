#pragma once

#include "menus/MenuTalkBoard.h"

#include <cstdint>
#include <string>
#include <vector>

namespace game {

struct FriendTalkListEvent;
struct FriendTalkParam;

// The window in which the player talks with a friend. It shows the last messages, and those that come while it is open.
// The player's own messages, too, are shown once the server has them.
//
//     LegacyUIFriendTalk talk(overlay);
//     talk.Init(characterId, friendId, "Mia"); // opens it
//     ... // once a frame
//     talk.Update();
//     if (talk.GetPushedFlagCloseButton())
//         talk.StartCloseAnimation();
class LegacyUIFriendTalk final : public MenuTalkBoard {
public:
    explicit LegacyUIFriendTalk(MenuOverlay& overlay); // overlay: waits for the server, and tells what goes wrong

    void Init(std::int32_t partnerId, std::int32_t friendId, const std::string& friendName); // the friend to talk with
    void StartCloseAnimation();
    void Update();
    // Whether the player wants to close the talk. The key for it first closes the keyboard.
    bool GetPushedFlagCloseButton();

    // Answers of the server. Those about another friend are ignored.
    void OnRecieveTalkMsgList(const FriendTalkListEvent& event);
    void OnTalkFail(std::int32_t friendId);
    void OnLogReqFail(std::int32_t friendId);

private:
    enum class UpdateState { None, LoadUnReadLog, LoadPastLog, Talk, Failed };

    void AddTalkHistory(const FriendTalkParam& talk); // ignores a message that is there already
    void TakePushedMessages();                        // adds those that have come since the last call
    void ShowAlert(std::int32_t text);

    MenuOverlay& _overlay;
    const FieldContext& _context;
    UpdateState _state = UpdateState::None;
    std::int32_t _partnerId = 0, _friendId = 0;
    std::vector<UIMessageBoardItemData> _talkHistoryList; // the newest at the end
};

} // namespace game
