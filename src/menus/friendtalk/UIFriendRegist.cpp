/*
 * Follows one request from sending to its result. SendFriendRegist must come before Update, since
 * it sets the context and creates the dialog. A nonzero _charaID means that a response is pending
 * and the connecting icon is visible; ShowResult ends both together, whichever handler calls it.
 */
#include "menus/friendtalk/UIFriendRegist.h"

#include "core/const/msgno/FieldMsgNo.h"
#include "core/const/msgno/FriendListMenuMsgNo.h"
#include "data/text/FieldMessageResource.h"
#include "field/FieldContext.h"
#include "field/tutorial/FieldTutorialContext.h"
#include "net/NetworkCommandBuffer.h"
#include "net/message/social/FriendMessages.h"
#include "ui/panel/menu/UIMenuButton.h"
#include "ui/panel/popup/UIPopupWindow.h"
#include "ui/widgets/image/LegacyUIConnectingIcon.h"

namespace game {

UIFriendRegist::UIFriendRegist() = default;
UIFriendRegist::~UIFriendRegist() {
    // The icon belongs to the field, not to this menu, so it would stay visible if the menu went
    // away before the response.
    if (_charaID != 0)
        _context->connectingIcon->Hide();
}

void UIFriendRegist::SendFriendRegist(const FieldContext& context, std::int32_t characterId) {
    _context = &context;
    _dialog.emplace(context);
    const Message& texts = context.messageResource->fieldMessage;
    // In the tutorial, the other character isn't a player, so no request is sent.
    if (FieldTutorialContext* const tutorial = context.tutorialContext) {
        // No request is pending here, so ShowResult leaves the connecting icon alone.
        const UIPopupWindow& popup = ShowResult(texts, FieldMsgNo::FIELD_MSG_FRIEND_REGIST_3);
        tutorial->sequence = FieldTutorialContext::HasLearnt;
        tutorial->AttachGuide(popup.getSharedButton(0));
        return;
    }
    _charaID = characterId;
    context.connectingIcon->Show();
    context.sendBuffer->SendFriendAttract(characterId);
    _dialog->ShowMessageUntilClose(texts.GetMessage(FieldMsgNo::FIELD_MSG_FRIEND_REGIST_1),
                                   texts.GetMessage(FieldMsgNo::FIELD_MSG_FRIEND_REGIST_2));
}

void UIFriendRegist::Update() {
    _dialog->Update();
    if (FieldTutorialContext* const tutorial = _context->tutorialContext)
        tutorial->UpdateGuide();
}

UIPopupWindow& UIFriendRegist::ShowResult(const Message& texts, std::int32_t text) {
    // Clearing the id first makes any later refusal count as outdated, and the icon is hidden only
    // if a request had shown it.
    if (std::exchange(_charaID, 0) != 0)
        _context->connectingIcon->Hide();
    // The title comes from the field messages, but the text comes from the given table, because
    // the results are spread over two tables.
    return _dialog->ShowMessage(
        _context->messageResource->fieldMessage.GetMessage(FieldMsgNo::FIELD_MSG_FRIEND_REGIST_1),
        texts.GetMessage(text), {});
}

void UIFriendRegist::OnRecvEvent(const EventPacketBase& event) {
    Receive<&UIFriendRegist::OnRecvFriendDifferenceEventForEstablishment,
            &UIFriendRegist::OnRecvFriendRefusalEventForAttract>(event);
}

void UIFriendRegist::OnRecvFriendDifferenceEventForEstablishment(const FriendDifferenceEvent& event) {
    // Changes that concern other players must not end the wait.
    if (event.Friend.BaseParam.PartnerId == _charaID)
        ShowResult(_context->messageResource->fieldMessage, FieldMsgNo::FIELD_MSG_FRIEND_REGIST_3);
}

void UIFriendRegist::OnRecvFriendRefusalEventForAttract(const FriendRefusalEvent& event) {
    // Only the response code of a refusal is used, so it is taken as the answer to whichever
    // request is pending.
    if (_charaID == 0)
        return;
    const FieldMessageResource& messages = *_context->messageResource;
    // Each message number must go with its own table; the same number in the other table would be
    // a different text.
    switch (event.Response) {
        case FriendResponse::PartnerIsNotExisting:
            ShowResult(messages.friendListMenuMessage, FriendListMenuMsgNo::COMMUNITY_ALERT_FOLLOW_NOT_EXIST_MESSAGE);
            return;
        case FriendResponse::ReachLimit:
            ShowResult(messages.friendListMenuMessage, FriendListMenuMsgNo::COMMUNITY_ALERT_FOLLOW_REACH_LIMIT_MESSAGE);
            return;
        case FriendResponse::AlreadyRegistered:
            ShowResult(messages.fieldMessage, FieldMsgNo::FIELD_MSG_FRIEND_REGIST_4);
            return;
        default:
            ShowResult(messages.fieldMessage, FieldMsgNo::FIELD_MSG_FRIEND_REGIST_5);
    }
}

} // namespace game
