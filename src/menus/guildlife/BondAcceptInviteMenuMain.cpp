/*
 * Leads the player through one guild invitation: a question, a request to the server, and a
 * message with the result. Start opens the question, and either answer goes through SendConfirm,
 * which waits for the server's event. The event is accepted only while waiting, and closing the
 * resulting message finishes the scene. The dialog's callbacks change _state through this object,
 * so it has to stay in place while the dialog exists.
 */
#include "menus/guildlife/BondAcceptInviteMenuMain.h"

#include "core/const/msgno/BondInviteMenuMsgNo.h"
#include "data/text/FieldMessageResource.h"
#include "data/text/TextUtil.h"
#include "field/FieldContext.h"
#include "net/NetworkCommandBuffer.h"
#include "net/message/bond/BondMessages.h"
#include "ui/widgets/image/LegacyUIConnectingIcon.h"

#include <utility>

namespace game {
namespace {

using AcceptNo = BondInviteMenuMsgNo;

// Results without a case of their own get the text for a busy server.
std::int32_t GetConfirmText(BondConfirmEvent::BondConfirmResult result) {
    using enum BondConfirmEvent::BondConfirmResult;
    switch (result) {
        case SUCCESS:
            return AcceptNo::BOND_INVITE_MENU_MSG_INFO_JOIN;
        case ERROR_MY_LIMIT:
            return AcceptNo::BOND_INVITE_MENU_MSG_ERROR_MYLIMIT;
        case CANCEL:
            return AcceptNo::BOND_INVITE_MENU_MSG_INFO_CANCEL;
        case ERROR_TARGET_AFFILIATE:
            return AcceptNo::BOND_INVITE_MENU_MSG_ERROR_TARGET_AFFILIATE;
        case ERROR_BOND_LIMIT:
            return AcceptNo::BOND_INVITE_MENU_MSG_ERROR_BOND_LIMIT;
        default:
            return AcceptNo::BOND_INVITE_MENU_MSG_ERROR_SERVER_BUSY;
    }
}

} // namespace

void BondAcceptInviteMenuMain::Start(const FieldContext& fieldContext, std::int32_t bondId, std::string name) {
    _fieldContext = &fieldContext;
    _bondId = bondId;
    // Escaped once here, because the name is inserted into both the question and the result
    // message.
    _bondName = TextUtil::EscapeTags(name);
    _dialog.emplace(fieldContext);
    _state = StateId::Question;
    const Message& messages = fieldContext.messageResource->bondInviteMenuMessage;
    _dialog->ShowConfirm(
        "", TextUtil::Replace(messages.GetMessage(AcceptNo::BOND_INVITE_MENU_MSG_ALERT_INVITE_ACCEPT), _bondName),
        [this] { SendConfirm(true); }, [this] { SendConfirm(false); });
}

// A refusal is sent as well, so both answers wait for a reply.
void BondAcceptInviteMenuMain::SendConfirm(bool join) {
    _fieldContext->sendBuffer->SendBondConfirm(_bondId, join);
    _fieldContext->connectingIcon->Show();
    _state = StateId::WaitingConfirm;
}

void BondAcceptInviteMenuMain::OnRecvEvent(const EventPacketBase& event) {
    Receive<&BondAcceptInviteMenuMain::OnRecvBondConfirmEvent>(event);
}

void BondAcceptInviteMenuMain::OnRecvBondConfirmEvent(const BondConfirmEvent& event) {
    // Ignores a confirmation that this scene isn't waiting for, which would otherwise replace the
    // open question.
    if (_state != StateId::WaitingConfirm)
        return;
    _fieldContext->connectingIcon->Hide();
    _state = StateId::Alert;
    const Message& messages = _fieldContext->messageResource->bondInviteMenuMessage;
    _dialog->ShowMessage("", TextUtil::Replace(messages.GetMessage(GetConfirmText(event.result)), _bondName),
                         [this] { _state = StateId::Finished; });
}

void BondAcceptInviteMenuMain::Destroy() {
    // The icon is hidden only if this scene is still waiting and so has shown it. The exchange
    // makes a second call harmless, and before Start the state is already Finished, so the null
    // context isn't used.
    if (std::exchange(_state, StateId::Finished) == StateId::WaitingConfirm)
        _fieldContext->connectingIcon->Hide();
    _dialog.reset();
}

} // namespace game
