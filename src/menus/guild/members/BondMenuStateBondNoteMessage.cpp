/*
 * Runs the page that shows and sends messages of the active guild. Start requests the message
 * list, and its arrival fills _talkHistoryList and opens the board; until then _isViewing is false
 * and Update adds nothing. From then on, Update moves messages queued in bondTalkParamData into
 * the list and shows it again. Text written by the player is only sent from here, not added to the
 * list.
 */
#include "menus/guild/members/BondMenuStateBondNoteMessage.h"

#include "core/const/SoundConstant.h"
#include "core/const/msgno/BondMenuMsgNo.h"
#include "core/const/msgno/FriendListMenuMsgNo.h"
#include "core/sound/SoundManager.h"
#include "data/player/SaveData.h"
#include "data/player/UserData.h"
#include "data/text/FieldMessageResource.h"
#include "field/FieldMain.h"
#include "net/NetworkCommandBuffer.h"
#include "net/ServerTime.h"

namespace game {

BondMenuStateBondNoteMessage::BondMenuStateBondNoteMessage(BondMenuMain& menu, UIBondMenu& menuUI)
    : BondMenuState(menu, menuUI), _board(menuUI, {.visibleName = true}) {
    _board.onWritten = [this](const std::string& text) { // the message is shown once the server has sent it back
        GetFieldContext().sendBuffer->SendBondNoteMessagePostReq(_menuUI.context.bondData.bondId, text);
    };
}

void BondMenuStateBondNoteMessage::Start(MenuType) {
    GetFieldContext().sendBuffer->SendBondNoteMessageListReq(_menuUI.context.bondData.bondId);
    Connect();
}

void BondMenuStateBondNoteMessage::Close() {
    // Close can be called before the list has arrived, when no board is open yet. The exchange
    // also makes a second call do nothing.
    if (!std::exchange(_isViewing, false))
        return;
    _board.StartCloseAnimation();
    if (std::exchange(_hasNews, false)) // requesting the list marks the new messages as read
        GetFieldContext().sendBuffer->SendBondNoteMessageListReq(_menuUI.context.bondData.bondId);
}

void BondMenuStateBondNoteMessage::Leave(std::function<void()> leave) {
    if (_menuUI.IsTouch() || !_board.CloseKeyboard()) // the first press of the back key only closes the keyboard
        leave();
}

void BondMenuStateBondNoteMessage::OnRecvEvent(const EventPacketBase& event) {
    Receive<&BondMenuStateBondNoteMessage::OnRecvBondNoteMessageListEvent>(event);
}

void BondMenuStateBondNoteMessage::OnRecvBondNoteMessageListEvent(const BondNoteMessageListEvent& event) {
    Disconnect();
    _talkHistoryList.clear();
    GetFieldContext().userData->bondTalkParamData.ClearParamList(); // the received list already contains these messages
    // The packet is walked from its end, so its first entry is added last and becomes the latest
    // in the list. Entries whose BTalkId is 0 are skipped.
    for (auto param = event.MessageList.rbegin(); param != event.MessageList.rend(); ++param)
        if (param->BTalkId != 0)
            AddMessage(*param);
    _board.Open(GetText(BondMenuMsgNo::BOND_MENU_MSG_MESSAGE));
    _board.ShowMessages(_talkHistoryList);
    // Only now may Update take queued messages. Those queued earlier were dropped by the clear
    // above, which keeps them from appearing twice.
    _isViewing = true;
    ShowHints();
}

void BondMenuStateBondNoteMessage::AddMessage(const BondTalkParam& param) {
    using Sender = UIMessageBoardItemData::SenderType;
    const bool isOwn = param.CharacterId == GetFieldContext().saveData->GetPlayer().id;
    _talkHistoryList.push_back({.message = param.Message,
                                .title = param.CharacterName,
                                .senderType = isOwn ? Sender::My : Sender::Other,
                                .senderId = param.CharacterId,
                                .msgDate = ServerTime::UtcTicksToLocalTime(param.TalkTime.ticksOfUniversalTime)});
    // Messages are added one at a time, so removing one entry from the front is enough to keep the
    // list within MaxLog. A longer packet leaves only its newest messages.
    if (_talkHistoryList.size() > MenuTalkBoard::MaxLog)
        _talkHistoryList.erase(_talkHistoryList.begin());
}

void BondMenuStateBondNoteMessage::Update() {
    if (_isViewing) {
        UserData& user = *GetFieldContext().userData;
        bool hasNew = false;
        // The queue is emptied first, so that several messages arriving together refresh the board
        // only once.
        while (const auto param = user.bondTalkParamData.PopData()) {
            AddMessage(*param);
            hasNew = true;
        }
        if (hasNew)
            _board.ShowMessages(_talkHistoryList);
        _hasNews |= hasNew;
        // Messages are shown as they arrive, so the unread count is set to 0 on each update while
        // the board is viewed.
        GetFieldContext().field->UpdateBondUnreadMsg(user.activeBondData.activeBondID, 0);
    }
    _board.Update();
}

void BondMenuStateBondNoteMessage::ShowHints() {
    _menuUI.SetHints({MenuButtonHints::Back,
                      {LegacyUIMenuInputButtonHintType::MenuContext1, &FieldMessageResource::friendListMenuMessage,
                       FriendListMenuMsgNo::FRIEND_LIST_MENU_MSG_TALK_SEND_MESSAGE_FOR_BUTTON_HINT}});
}

void BondMenuStateBondNoteMessage::OnInputNavigationContext1() {
    // Without this check the key would play its sound even when no chat input can start.
    if (!_board.IsStartChatInput())
        return;
    SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
    _board.StartChatInput();
}

} // namespace game
