#pragma once

#include "menus/MenuTalkBoard.h"

#include <cstdint>
#include <string>
#include <vector>

namespace game {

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
class LegacyUIFriendTalk final : public MenuTalkBoard {
public:
    explicit LegacyUIFriendTalk(MenuOverlay& overlay); // where it waits for the server, and tells what goes wrong

    void Init(std::int32_t partnerId, std::int32_t friendId, const std::string& friendName); // whom it is with
    void StartCloseAnimation();
    void Update();
    // Or the key for it, which first closes the keyboard.
    bool GetPushedFlagCloseButton();

    // What the server answers. Nothing that is about another friend.
    void OnRecieveTalkMsgList(const FriendTalkListEvent& event);
    void OnTalkFail(std::int32_t friendId);
    void OnLogReqFail(std::int32_t friendId);

private:
    enum class UpdateState { None, LoadUnReadLog, LoadPastLog, Talk, Failed };

    void AddTalkHistory(const FriendTalkParam& talk); // nothing for one that is there
    void TakePushedMessages();                        // that have come since
    void ShowAlert(std::int32_t text);

    MenuOverlay& _overlay;
    const FieldContext& _context;
    UpdateState _state = UpdateState::None;
    std::int32_t _partnerId = 0, _friendId = 0;
    std::vector<UIMessageBoardItemData> _talkHistoryList; // the newest at the end
};

} // namespace game
