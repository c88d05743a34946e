/*
 * Loads a friend's chat in up to two steps and then keeps it current. Init requests the unread
 * messages, and if they don't fill the history, OnRecieveTalkMsgList requests older ones. After
 * that the state is Talk, and Update adds the messages that the user data has collected meanwhile.
 * Logs and pushed messages both go through AddTalkHistory, which keeps the list sorted, unique and
 * at most MaxLog long. The overlay's connection wait starts in Init and ends when the history is
 * complete or a log request fails.
 */
#include "menus/friendtalk/LegacyUIFriendTalk.h"

#include "core/const/NetworkVersionConstant.h"
#include "core/const/msgno/FieldMsgNo.h"
#include "core/const/msgno/FriendListMenuMsgNo.h"
#include "core/util/TimeUtil.h"
#include "data/player/GameConfigData.h"
#include "data/player/KeyConfig.h"
#include "data/player/UserData.h"
#include "data/text/FieldMessageResource.h"
#include "field/FieldMain.h"
#include "menus/MenuOverlay.h"
#include "net/NetworkCommandBuffer.h"
#include "net/ServerTime.h"
#include "net/message/social/FriendMessages.h"

#include <algorithm>
#include <utility>

namespace game {
namespace {

using TalkSender = UIMessageBoardItemData::SenderType;

const std::string& GetTalkTitle(const FieldContext& context) {
    return context.messageResource->fieldMessage.GetMessage(FieldMsgNo::FIELD_MSG_FRIEND_TALK_1);
}

} // namespace

LegacyUIFriendTalk::LegacyUIFriendTalk(MenuOverlay& overlay)
    : MenuTalkBoard(overlay, {}, GetTalkTitle(overlay.GetFieldContext())),
      _overlay(overlay),
      _context(overlay.GetFieldContext()) {
    LegacyUIMenuWindow& window = GetWindow();
    window.CreateButtons(1);
    window.SetButton(0, LegacyUIMenuWindow::ButtonType::Cancel,
                     _context.messageResource->friendListMenuMessage.GetMessage(
                         FriendListMenuMsgNo::FRIEND_LIST_MENU_MSG_TALK_BUTTON_CANCEL));
    window.SetButtonSize(0, 132);
    window.SetButtonPosition(0, -147);
    // The ids are read when a text is written, not here, so the callback also fits a later Init
    // with another friend.
    onWritten = [this](const std::string& text) { _context.sendBuffer->SendFriendTalk(_friendId, _partnerId, text); };
}

void LegacyUIFriendTalk::Init(std::int32_t partnerId, std::int32_t friendId, const std::string& friendName) {
    _partnerId = partnerId;
    _friendId = friendId;
    // The window can be opened for another friend, so the previous conversation must not remain.
    _talkHistoryList.clear();
    Open(friendName);
    _overlay.StartConnection();
    _context.sendBuffer->SendFriendUnreadLog(friendId, MaxLog);
    // Log responses are accepted only in the two loading states, so without this the answer would
    // be dropped.
    _state = UpdateState::LoadUnReadLog;
}

void LegacyUIFriendTalk::StartCloseAnimation() {
    // The exchange makes a second call send nothing. It also makes late logs and failures count as
    // outdated, because their handlers ignore the None state.
    if (std::exchange(_state, UpdateState::None) != UpdateState::None &&
        _context.gameConfigData->IsNetworkVersionLater(NetworkVersionConstant::CommunityFollowVer))
        _context.sendBuffer->SendFriendMakeAlreadyRead(_friendId);
    MenuTalkBoard::StartCloseAnimation();
}

// Messages

void LegacyUIFriendTalk::AddTalkHistory(const FriendTalkParam& talk) {
    // The list is sorted by ascending id. With ids 3, 5 and 9, a new 7 goes before the 9, and
    // another 5 is dropped.
    const auto place = std::ranges::lower_bound(_talkHistoryList, talk.TalkId, {}, &UIMessageBoardItemData::id);
    if (place != _talkHistoryList.end() && place->id == talk.TalkId)
        return;
    const std::int64_t offset = ServerTime::ServerTimeToUtcTimeOffset(_context.serverDateTime);
    _talkHistoryList.insert(
        place,
        {.id = talk.TalkId,
         .message = talk.Message,
         .senderType = talk.readState == FriendTalkParam::ReadState::IsSpeaker ? TalkSender::My : TalkSender::Other,
         .msgDate = TimeUtil::UtcTime2LocalTime(talk.TalkTime.ticksOfUniversalTime, offset)});
    // At most one message was added, so removing one is enough. The front has the lowest id; a
    // message older than a full list is therefore removed again at once.
    if (_talkHistoryList.size() > MaxLog)
        _talkHistoryList.erase(_talkHistoryList.begin());
}

void LegacyUIFriendTalk::OnRecieveTalkMsgList(const FriendTalkListEvent& event) {
    if (event.FriendId != _friendId || (_state != UpdateState::LoadUnReadLog && _state != UpdateState::LoadPastLog))
        return;
    for (const FriendTalkParam& talk : event.TalkList)
        AddTalkHistory(talk);
    // Only the unread log can lead here, so older messages are requested at most once, even if the
    // list is still short afterwards.
    if (_state == UpdateState::LoadUnReadLog && _talkHistoryList.size() < MaxLog) {
        const std::int64_t offset = ServerTime::ServerTimeToUtcTimeOffset(_context.serverDateTime);
        // The history stores local times but the request takes UTC, hence the conversion back.
        // Without any unread messages, the current server time is the starting point.
        const std::int64_t oldest = _talkHistoryList.empty()
                                        ? ServerTime::ServerTimeToUtcTime(_context.serverDateTime).ticks
                                        : TimeUtil::LocalTime2UtcTime(_talkHistoryList[0].msgDate.ticks, offset);
        _context.sendBuffer->SendFriendPastLog(_friendId, oldest,
                                               static_cast<std::int32_t>(MaxLog - _talkHistoryList.size()));
        _state = UpdateState::LoadPastLog;
        return;
    }
    // Messages that arrived during loading are merged before the first display. Those already in a
    // log are dropped by their id.
    TakePushedMessages();
    ShowMessages(_talkHistoryList);
    _overlay.EndConnection();
    _state = UpdateState::Talk;
}

void LegacyUIFriendTalk::TakePushedMessages() {
    UserData& userData = *_context.userData;
    while (const std::optional<FriendTalkParam> talk = userData.friendTalkParamData.PopData(_friendId)) {
        AddTalkHistory(*talk);
        // The contact can be missing from the friend list; the message is still shown then.
        if (FriendListDataElement* const contact = userData.friendListData.GetFriendData(_friendId))
            contact->Param.LastUnreadTalkTime = talk->TalkTime;
    }
    _context.field->UpdateFriendUnreadMsg(_friendId, 0);
}

void LegacyUIFriendTalk::Update() {
    // This only checks for a waiting message, so the board isn't filled again in every frame.
    if (_state == UpdateState::Talk && _context.userData->friendTalkParamData.GetLastParam(_friendId)) {
        TakePushedMessages();
        ShowMessages(_talkHistoryList);
    }
    MenuTalkBoard::Update();
}

// Errors

void LegacyUIFriendTalk::ShowAlert(std::int32_t text) {
    _overlay.ShowPopupOk(GetTalkTitle(_context), _context.messageResource->fieldMessage.GetMessage(text));
}

void LegacyUIFriendTalk::OnTalkFail(std::int32_t friendId) {
    if (_state == UpdateState::Talk && friendId == _friendId)
        ShowAlert(FieldMsgNo::FIELD_MSG_FRIEND_TALK_6);
}

void LegacyUIFriendTalk::OnLogReqFail(std::int32_t friendId) {
    if (_state == UpdateState::None || friendId != _friendId)
        return;
    _overlay.EndConnection();
    // Failed lets the close button work again, and later log responses are ignored.
    _state = UpdateState::Failed;
    ShowAlert(FieldMsgNo::FIELD_MSG_FRIEND_TALK_7);
}

bool LegacyUIFriendTalk::GetPushedFlagCloseButton() {
    // During loading, a press isn't reported, so the chat can be closed only once the log has
    // arrived or failed.
    if ((_state != UpdateState::Talk && _state != UpdateState::Failed) || IsAnimation())
        return false;
    return GetWindow().GetButton(0).GetPushedFlag();
}

} // namespace game
