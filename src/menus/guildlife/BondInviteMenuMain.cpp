/*
 * Sends a guild invitation to one character and reports the outcome in a dialog. Start sends the
 * request and shows the connecting icon, the response handler hides the icon and opens the
 * message, and the dialog's callback finishes the scene. _state carries this sequence from
 * WaitResponse through Alert to Null, and so decides whether a response is accepted and whether
 * Destroy still has an icon to hide.
 */
#include "menus/guildlife/BondInviteMenuMain.h"

#include "core/const/msgno/BondInviteMenuMsgNo.h"
#include "data/player/UserData.h"
#include "data/text/FieldMessageResource.h"
#include "data/text/TextUtil.h"
#include "field/FieldContext.h"
#include "net/NetworkCommandBuffer.h"
#include "net/message/bond/BondMessages.h"
#include "ui/widgets/image/LegacyUIConnectingIcon.h"

#include <utility>

namespace game {
namespace {

using InviteNo = BondInviteMenuMsgNo;

// Returns a message number, not the text. A result without a case of its own gets the connection
// error.
std::int32_t GetInviteText(BondInviteResponseEvent::BondInviteResponseResult result) {
    using enum BondInviteResponseEvent::BondInviteResponseResult;
    switch (result) {
        case SUCCESS:
            return InviteNo::BOND_INVITE_MENU_MSG_INFO_INVITE;
        case ERROR_NOT_FOUND:
            return InviteNo::BOND_INVITE_MENU_MSG_ERROR_NOT_FOUND;
        case ERROR_NOT_AFFILIATION:
            return InviteNo::BOND_INVITE_MENU_MSG_ERROR_NOT_AFFILIATION;
        case ERROR_TARGET_AFFILIATE:
            return InviteNo::BOND_INVITE_MENU_MSG_ERROR_TARGET_AFFILIATE;
        case ERROR_NOT_CONNECT:
            return InviteNo::BOND_INVITE_MENU_MSG_ERROR_NOT_CONNECT;
        case ERROR_NOT_LEADER:
            return InviteNo::BOND_INVITE_MENU_MSG_ERROR_NOT_LEADER;
        case ERROR_BOND_LIMIT:
            return InviteNo::BOND_INVITE_MENU_MSG_ERROR_BOND_LIMIT;
        case ERROR_TARGET_BOND_LIMIT:
            return InviteNo::BOND_INVITE_MENU_MSG_ERROR_TARGET_BOND_LIMIT;
        case ERROR_TARGET_BLOCKED:
            return InviteNo::BOND_INVITE_MENU_MSG_ERROR_TARGET_BLOCKED;
        default:
            return InviteNo::BOND_INVITE_MENU_MSG_ERROR_CONNECT;
    }
}

} // namespace

void BondInviteMenuMain::Start(const FieldContext& fieldContext, std::int32_t characterId, std::string name) {
    _fieldContext = &fieldContext;
    _targetName = std::move(name);
    _dialog.emplace(fieldContext);
    fieldContext.sendBuffer->SendBondInvite(characterId, fieldContext.userData->activeBondData.activeBondID);
    fieldContext.connectingIcon->Show();
    _state = StateId::WaitResponse;
}

void BondInviteMenuMain::OnRecvEvent(const EventPacketBase& event) {
    Receive<&BondInviteMenuMain::OnRecvBondInviteResponseEvent>(event);
}

void BondInviteMenuMain::OnRecvBondInviteResponseEvent(const BondInviteResponseEvent& event) {
    // Drops a response that comes before Start, after Destroy or after an earlier response. Past
    // this check, _fieldContext and _dialog are set.
    if (_state != StateId::WaitResponse)
        return;
    _fieldContext->connectingIcon->Hide();
    _state = StateId::Alert;
    const std::string& text =
        _fieldContext->messageResource->bondInviteMenuMessage.GetMessage(GetInviteText(event.result));
    // The name is escaped so that tags in it aren't read as markup of the message.
    _dialog->ShowMessage("", TextUtil::Replace(text, TextUtil::EscapeTags(_targetName)),
                         [this] { _state = StateId::Null; });
}

void BondInviteMenuMain::Destroy() {
    // Before Start, _fieldContext is null, but _state is Null as well, so the pointer isn't used.
    // Resetting _state also lets Destroy run again from the destructor.
    if (std::exchange(_state, StateId::Null) == StateId::WaitResponse)
        _fieldContext->connectingIcon->Hide();
    _dialog.reset();
}

} // namespace game
