/*
 * Runs a chain of server requests and dialogs that ends with joining a guild. Start asks for the
 * player's guilds, the reply leads to a question whether to search, the search returns an offer,
 * and accepting it sends the request to join. Wait and EndWaiting enclose each request: the first
 * shows the icon, locks the owning menu and records which reply is expected, the second undoes
 * this. A refusal or a closed alert sets the state to Null, which ends the chain.
 */
#include "menus/guildlife/BondAutoRecruitmentMenu.h"

#include "core/const/msgno/BondMenuMsgNo.h"
#include "core/text/CharCode.h"
#include "data/text/FieldMessageResource.h"
#include "data/text/TextUtil.h"
#include "field/FieldContext.h"
#include "net/NetworkCommandBuffer.h"
#include "net/message/bond/BondMessages.h"
#include "ui/panel/UIControllableObserver.h"
#include "ui/widgets/image/LegacyUIConnectingIcon.h"

namespace game {
namespace {

using AutoNo = BondMenuMsgNo;

constexpr std::int32_t recruitmentLineWidth = 56; // half-width characters

} // namespace

// In all states but these two a request is pending, and its icon would otherwise stay on the
// screen.
BondAutoRecruitmentMenu::~BondAutoRecruitmentMenu() {
    if (_state != StateId::Null && _state != StateId::Dialog)
        _fieldContext.connectingIcon->Hide();
}

const std::string& BondAutoRecruitmentMenu::GetText(std::int32_t number) const {
    return _fieldContext.messageResource->bondMenuMessage.GetMessage(number);
}

void BondAutoRecruitmentMenu::Start() {
    _fieldContext.sendBuffer->SendBondMyList();
    Wait(StateId::WaitBondMyList);
}

void BondAutoRecruitmentMenu::Wait(StateId state) {
    _fieldContext.connectingIcon->Show();
    if (_uiObserver)
        _uiObserver->setEnableControl(false);
    _state = state;
}

// Leaves the state at Dialog, so a handler that gets true has to open a dialog next. Only the
// dialog's callbacks move the state on from there.
bool BondAutoRecruitmentMenu::EndWaiting(StateId state) {
    if (_state != state)
        return false;
    _fieldContext.connectingIcon->Hide();
    if (_uiObserver)
        _uiObserver->setEnableControl(true);
    _state = StateId::Dialog;
    return true;
}

void BondAutoRecruitmentMenu::Alert(std::int32_t title, std::int32_t text) {
    _dialog.ShowMessage(GetText(title), GetText(text), [this] { _state = StateId::Null; });
}

// Only the refusal ends the chain here. The callback for yes has to set the next state itself,
// which the callers do through Wait.
void BondAutoRecruitmentMenu::ShowConfirm(std::int32_t title, std::string_view text, MenuDialog::Answer yes) {
    _dialog.ShowConfirm(GetText(title), text, std::move(yes), [this] { _state = StateId::Null; });
}

void BondAutoRecruitmentMenu::OnRecvEvent(const EventPacketBase& event) {
    Receive<&BondAutoRecruitmentMenu::OnRecvBondMyListEvent, &BondAutoRecruitmentMenu::OnRecvAutoBondInviteEvent,
            &BondAutoRecruitmentMenu::OnRecvBondConfirmEvent>(event);
}

void BondAutoRecruitmentMenu::OnRecvBondMyListEvent(const BondMyListEvent& event) {
    if (!EndWaiting(StateId::WaitBondMyList))
        return;
    // A player without a guild is not an error here, since such a player can join one.
    if (event.result != BondMyListResult::SUCCESS && event.result != BondMyListResult::ERROR_NOT_AFFILIATION)
        return Alert(AutoNo::BOND_AUTO_RECRUITMENT_MENU_MSG_ERROR_NOT_AVAILABLE_ALERT_TITLE,
                     AutoNo::BOND_AUTO_RECRUITMENT_MENU_MSG_ERROR_NOT_AVAILABLE_ALERT_CONTENT);
    // Stops before the search if there is no space for another guild: with a maximum of 3, a
    // player in 2 guilds goes on and one in 3 doesn't. std::ssize gives a signed count for the
    // comparison.
    if (std::ssize(event.BondList) >= event.MaxBondAffiliation)
        return Alert(AutoNo::BOND_AUTO_RECRUITMENT_MENU_MSG_UPPER_LIMIT_OF_BONDS_ALERT_TITLE,
                     AutoNo::BOND_AUTO_RECRUITMENT_MENU_MSG_UPPER_LIMIT_OF_BONDS_ALERT_CONTENT);
    ShowConfirm(AutoNo::BOND_AUTO_RECRUITMENT_MENU_MSG_SEARCH_CONFIRM_TITLE,
                GetText(AutoNo::BOND_AUTO_RECRUITMENT_MENU_MSG_SEARCH_CONFIRM_CONTENT), [this] {
                    _fieldContext.sendBuffer->SendAutoBondApplication();
                    Wait(StateId::WaitAutoBondInvite);
                });
}

void BondAutoRecruitmentMenu::OnRecvAutoBondInviteEvent(const AutoBondInviteEvent& event) {
    if (!EndWaiting(StateId::WaitAutoBondInvite))
        return;
    // Has to be tested before the general failure below, which would show the text for no offer
    // instead.
    if (event.Result == BondApplicationResult::UpperLimitOfBonds)
        return Alert(AutoNo::BOND_AUTO_RECRUITMENT_MENU_MSG_UPPER_LIMIT_OF_BONDS_ALERT_TITLE,
                     AutoNo::BOND_AUTO_RECRUITMENT_MENU_MSG_UPPER_LIMIT_OF_BONDS_ALERT_CONTENT);
    // A successful search can still have found nothing. Testing for this here also ensures that
    // the first element exists.
    if (event.Result != BondApplicationResult::Success || event.Params.empty())
        return Alert(AutoNo::BOND_AUTO_RECRUITMENT_MENU_MSG_JOIN_CONFIRM_TITLE,
                     AutoNo::BOND_AUTO_RECRUITMENT_MENU_MSG_NOT_RECRUITED_ALERT_CONTENT);
    // Only the first offer is used. It is a reference into the event, so the callback copies the
    // guild's number, as the player answers after this method has returned.
    const BondRecruitmentParameter& offer = event.Params[0];
    // The message is wrapped before it is escaped, so that characters added by escaping neither
    // count towards the line width nor get split by a line break.
    const std::string message = offer.Message.empty()
                                    ? GetText(AutoNo::BOND_AUTO_RECRUITMENT_MENU_MSG_JOIN_COMMENT_NONE)
                                    : TextUtil::EscapeTags(WrapGuildMessage(offer.Message));
    ShowConfirm(AutoNo::BOND_AUTO_RECRUITMENT_MENU_MSG_JOIN_CONFIRM_TITLE,
                TextUtil::Replace(GetText(AutoNo::BOND_AUTO_RECRUITMENT_MENU_MSG_JOIN_CONFIRM_CONTENT),
                                  TextUtil::EscapeTags(offer.BondName), message),
                [this, bondId = offer.BondId] {
                    _fieldContext.sendBuffer->SendBondConfirm(bondId, true);
                    Wait(StateId::WaitBondJoin);
                });
}

// Cuts off one line at a time until the rest fits. A message of 130 half-width ASCII characters
// becomes lines of 56, 56 and 18. The last line gets no line break, so a message that fits is
// returned unchanged, and an empty one stays empty.
std::string BondAutoRecruitmentMenu::WrapGuildMessage(std::string_view message) {
    std::string lines;
    for (;;) {
        // At least 1, because a count of 0 would remove nothing and the loop would not end.
        const auto count =
            static_cast<std::size_t>(std::max(CharCode::GetCharCount(message, 0, recruitmentLineWidth), 1));
        if (count >= message.size())
            return lines.append(message);
        lines.append(message.substr(0, count)) += '\n';
        message.remove_prefix(count);
    }
}

// The last step: each result, success or not, leads to an alert, and closing it ends the chain.
// Results without a case of their own are reported as a busy server.
void BondAutoRecruitmentMenu::OnRecvBondConfirmEvent(const BondConfirmEvent& event) {
    using enum BondConfirmEvent::BondConfirmResult;
    if (!EndWaiting(StateId::WaitBondJoin))
        return;
    switch (event.result) {
        case SUCCESS:
            return Alert(AutoNo::BOND_AUTO_RECRUITMENT_MENU_MSG_SUCCESS_ALERT_TITLE,
                         AutoNo::BOND_AUTO_RECRUITMENT_MENU_MSG_SUCCESS_ALERT_CONTENT);
        case ERROR_MY_LIMIT:
            return Alert(AutoNo::BOND_AUTO_RECRUITMENT_MENU_MSG_ERROR_MY_LIMIT_ALERT_TITLE,
                         AutoNo::BOND_AUTO_RECRUITMENT_MENU_MSG_ERROR_MY_LIMIT_ALERT_CONTENT);
        case CANCEL:
            return Alert(AutoNo::BOND_AUTO_RECRUITMENT_MENU_MSG_CANCEL_ALERT_TITLE,
                         AutoNo::BOND_AUTO_RECRUITMENT_MENU_MSG_CANCEL_ALERT_CONTENT);
        case ERROR_TARGET_AFFILIATE:
            return Alert(AutoNo::BOND_AUTO_RECRUITMENT_MENU_MSG_ERROR_TARGET_AFFILIATE_ALERT_TITLE,
                         AutoNo::BOND_AUTO_RECRUITMENT_MENU_MSG_ERROR_TARGET_AFFILIATE_ALERT_CONTENT);
        case ERROR_BOND_LIMIT:
            return Alert(AutoNo::BOND_AUTO_RECRUITMENT_MENU_MSG_ERROR_BOND_LIMIT_ALERT_TITLE,
                         AutoNo::BOND_AUTO_RECRUITMENT_MENU_MSG_ERROR_BOND_LIMIT_ALERT_CONTENT);
        default:
            return Alert(AutoNo::BOND_AUTO_RECRUITMENT_MENU_MSG_SERVER_BUSY_ALERT_TITLE,
                         AutoNo::BOND_AUTO_RECRUITMENT_MENU_MSG_SERVER_BUSY_ALERT_CONTENT);
    }
}

} // namespace game
