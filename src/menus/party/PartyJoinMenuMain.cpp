/*
 * Asks the player to confirm joining a party, sends the decision to the server and shows the
 * outcome. Accepting and refusing take the same path: each sends a reply, shows the connecting
 * icon and waits for an event, whose result selects the final message. The target's name and party
 * ID are stored in Start, because the callbacks and the final message need them later.
 */
#include "menus/party/PartyJoinMenuMain.h"

#include "core/const/msgno/PartyMenuMsgNo.h"
#include "data/text/FieldMessageResource.h"
#include "data/text/TextUtil.h"
#include "field/FieldContext.h"
#include "net/NetworkCommandBuffer.h"
#include "net/message/social/PartyMessages.h"
#include "ui/widgets/image/LegacyUIConnectingIcon.h"

#include <utility>

namespace game {
namespace {

std::int32_t GetJoinTitle(PartyOperationResult result) { // returns the title's message ID; the text has the next ID
    switch (result) {
        case PartyOperationResult::Success:
            return PartyMenuMsgNo::PARTY_JOIN_MENU_MSG_SUCCESS_ALERT_TITLE;
        case PartyOperationResult::FullMember:
            return PartyMenuMsgNo::PARTY_JOIN_MENU_MSG_FULL_MEMBER_ALERT_TITLE;
        case PartyOperationResult::AlreadyJoinParty:
            return PartyMenuMsgNo::PARTY_JOIN_MENU_MSG_ALREADY_JOIN_PARTY_ALERT_TITLE;
        case PartyOperationResult::IsBusy:
            return PartyMenuMsgNo::PARTY_JOIN_MENU_MSG_BUSY_ALERT_TITLE;
        case PartyOperationResult::Cancel:
            return PartyMenuMsgNo::PARTY_JOIN_MENU_MSG_CANCEL_ALERT_TITLE;
        // Any result not listed above gets the general failure message.
        default:
            return PartyMenuMsgNo::PARTY_JOIN_MENU_MSG_FAILED_ALERT_TITLE;
    }
}

} // namespace

void PartyJoinMenuMain::Start(const std::string& name, std::int32_t partyId, const FieldContext& fieldContext) {
    _fieldContext = &fieldContext;
    // Escaped once here, so that tags in a player's name have no effect in the question or in the
    // final message.
    _targetName = TextUtil::EscapeTags(name);
    _targetPartyId = partyId;
    const Message& texts = fieldContext.messageResource->partyMenuMessage;
    _dialog.emplace(fieldContext);
    _dialog->ShowConfirm(
        texts.GetMessage(PartyMenuMsgNo::PARTY_JOIN_MENU_MSG_CONFIRM_TITLE),
        TextUtil::Replace(texts.GetMessage(PartyMenuMsgNo::PARTY_JOIN_MENU_MSG_CONFIRM_CONTENT), _targetName),
        [this] { SendPartyJoin(true); }, [this] { SendPartyJoin(false); });
}

void PartyJoinMenuMain::SendPartyJoin(bool isAccepted) {
    _fieldContext->sendBuffer->SendPartyJoin(isAccepted, _targetPartyId);
    _fieldContext->connectingIcon->Show();
    // Keeps IsFinished false between the closing of the question and the server's answer.
    _isWaiting = true;
}

void PartyJoinMenuMain::Destroy() {
    // Only a pending request has the icon to hide, so a second call or one before Start skips the
    // context, which may be null.
    if (std::exchange(_isWaiting, false))
        _fieldContext->connectingIcon->Hide();
    _dialog.reset();
}

void PartyJoinMenuMain::OnRecvEvent(const EventPacketBase& event) {
    Receive<&PartyJoinMenuMain::OnRecvPartyJoinEvent>(event);
}

void PartyJoinMenuMain::OnRecvPartyJoinEvent(const PartyJoinEvent& event) {
    // The first answer clears the flag, and any further one is ignored.
    if (!std::exchange(_isWaiting, false))
        return;
    _fieldContext->connectingIcon->Hide();
    const Message& texts = _fieldContext->messageResource->partyMenuMessage;
    const std::int32_t title = GetJoinTitle(event.Result);
    _dialog->ShowMessage(texts.GetMessage(title), TextUtil::Replace(texts.GetMessage(title + 1), _targetName), {});
}

} // namespace game
