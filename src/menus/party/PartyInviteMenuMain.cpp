/*
 * Sends a party invitation as soon as it starts, then shows the server's answer in a dialog.
 * _isWaiting links the steps: Start sets it along with the connecting icon, and either the answer
 * or Destroy clears it and hides the icon. The scene counts as finished once no answer is pending
 * and the dialog is closed.
 */
#include "menus/party/PartyInviteMenuMain.h"

#include "core/const/msgno/PartyMenuMsgNo.h"
#include "data/text/FieldMessageResource.h"
#include "field/FieldContext.h"
#include "net/NetworkCommandBuffer.h"
#include "net/message/social/PartyMessages.h"
#include "ui/widgets/image/LegacyUIConnectingIcon.h"

#include <utility>

namespace game {
namespace {

std::int32_t GetInviteTitle(PartyOperationResult result) { // returns the title's message ID; the text has the next ID
    switch (result) {
        case PartyOperationResult::Success:
            return PartyMenuMsgNo::PARTY_INVITE_MENU_MSG_SUCCESS_ALERT_TITLE;
        case PartyOperationResult::NotFoundPlayer:
            return PartyMenuMsgNo::PARTY_INVITE_MENU_MSG_NOT_FOUND_PLAYER_ALERT_TITLE;
        case PartyOperationResult::FullMember:
            return PartyMenuMsgNo::PARTY_INVITE_MENU_MSG_FULL_MEMBER_ALERT_TITLE;
        case PartyOperationResult::AlreadyJoinParty:
            return PartyMenuMsgNo::PARTY_INVITE_MENU_MSG_ALREADY_JOIN_PARTY_ALERT_TITLE;
        case PartyOperationResult::IsBusy:
            return PartyMenuMsgNo::PARTY_INVITE_MENU_MSG_BUSY_ALERT_TITLE;
        case PartyOperationResult::InviteAnotherPlayer:
            return PartyMenuMsgNo::PARTY_INVITE_MENU_MSG_INVITE_ANOTHER_PLAYER_ALERT_TITLE;
        // Results without a text of their own share the general failure message.
        default:
            return PartyMenuMsgNo::PARTY_INVITE_MENU_MSG_FAILED_ALERT_TITLE;
    }
}

} // namespace

void PartyInviteMenuMain::Start(std::int32_t characterId, const FieldContext& fieldContext) {
    // The context is kept as a pointer, so it must outlive the wait for the answer.
    _fieldContext = &fieldContext;
    _dialog.emplace(fieldContext);
    fieldContext.sendBuffer->SendPartyInvite(characterId);
    fieldContext.connectingIcon->Show();
    _isWaiting = true;
}

void PartyInviteMenuMain::Destroy() {
    // Clearing the flag here makes repeated calls harmless, including the one from the destructor.
    // Before Start the flag is false, so the null context isn't touched.
    if (std::exchange(_isWaiting, false))
        _fieldContext->connectingIcon->Hide();
    _dialog.reset();
}

void PartyInviteMenuMain::OnRecvEvent(const EventPacketBase& event) {
    Receive<&PartyInviteMenuMain::OnRecvPartyInviteEvent>(event);
}

void PartyInviteMenuMain::OnRecvPartyInviteEvent(const PartyInviteEvent& event) {
    // An answer that arrives when none is pending, such as a second one, is dropped.
    if (!std::exchange(_isWaiting, false))
        return;
    _fieldContext->connectingIcon->Hide();
    const Message& texts = _fieldContext->messageResource->partyMenuMessage;
    const std::int32_t title = GetInviteTitle(event.Result);
    _dialog->ShowMessage(texts.GetMessage(title), texts.GetMessage(title + 1), {});
}

} // namespace game
