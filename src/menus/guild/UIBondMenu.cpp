/*
 * Turns message IDs into dialogs for the guild menu's pages. The Show methods look up their texts
 * through GetText, fill in a word if there is one, and hand the result to the popup functions of
 * the base class. The two error text methods translate server results into message IDs, which
 * pages then pass to ShowMessage or ShowErrorMessage. Choose and PromptNumber take finished texts
 * instead of IDs, and adjust the popup after it has been created.
 */
#include "menus/guild/UIBondMenu.h"

#include "data/text/FieldMessageResource.h"
#include "data/text/TextUtil.h"
#include "field/FieldContext.h"
#include "net/message/bond/BondHideoutMessages.h"
#include "ui/panel/popup/UIPopupWindow.h"

#include <utility>

namespace game {

const std::string& UIBondMenu::GetText(std::int32_t number) const {
    return GetFieldContext().messageResource->bondMenuMessage.GetMessage(number);
}
std::string UIBondMenu::GetText(std::int32_t number, std::string_view word0, std::string_view word1) const {
    return TextUtil::Replace(GetText(number), word0, word1);
}

// The word's tags are escaped before it's inserted, so that a word with markup in it appears as
// plain text. The message itself keeps its own tags.
void UIBondMenu::ShowMessage(std::int32_t title, std::int32_t text, std::string_view word, MenuDialog::Answer read) {
    ShowPopupOk(title == 0 ? "" : GetText(title), GetText(text, TextUtil::EscapeTags(word)), std::move(read));
}
// Unlike ShowMessage, this has no special case for a title of 0, so the title must be an existing
// message ID. Without a `no` callback, declining has no further effect here.
void UIBondMenu::ShowConfirm(std::int32_t title, std::int32_t text, std::string_view word, MenuDialog::Answer yes,
                             MenuDialog::Answer no) {
    ShowPopupYesNo(GetText(title), GetText(text, TextUtil::EscapeTags(word)), std::move(yes), std::move(no));
}

void UIBondMenu::ShowErrorMessage(std::int32_t text, MenuDialog::Answer read) {
    using No = BondMenuMsgNo;
    // The distance between the title and the content of the connection error is applied to the
    // other errors too. This needs both groups of IDs to have the same order and spacing: if the
    // connection error had content 10 and title 30, content 12 would need its title at 32.
    constexpr std::int32_t titles = No::BOND_MENU_MSG_ERROR_TITLE_CONNECT - No::BOND_MENU_MSG_ERROR_CONTENT_CONNECT;
    ShowMessage(text + titles, text, std::move(read));
}

std::int32_t UIBondMenu::GetRoleErrorText(BondModifyRoleEvent::BondModifyRoleResult result) {
    using Result = BondModifyRoleEvent::BondModifyRoleResult;
    using No = BondMenuMsgNo;
    constexpr std::pair<Result, std::int32_t> texts[] = {
        {Result::ERROR_NOT_AVARIABLE, No::BOND_MENU_MSG_ERROR_CONTENT_NOT_AVAILABLE},
        {Result::ERROR_ROLE, No::BOND_MENU_MSG_ERROR_CONTENT_ROLE},
        {Result::ERROR_NOT_AFFILIATION, No::BOND_MENU_MSG_ERROR_CONTENT_NOT_AFFILIATION},
        {Result::ERROR_TARGET_NOT_AFFILIATE, No::BOND_MENU_MSG_ERROR_CONTENT_TARGET_NOT_AFFILIATE},
        {Result::ERROR_NOT_LEADER, No::BOND_MENU_MSG_ERROR_CONTENT_NOT_LEADER},
        {Result::ERROE_LEADER_OVER, No::BOND_MENU_MSG_ERROR_CONTENT_LEADER_OVER},
        {Result::SERVER_BUSY, No::BOND_MENU_MSG_ERROR_CONTENT_SERVER_BUSY},
    };
    // A result that isn't in the table gets the text for a failed connection, whereas
    // GetHideoutErrorText falls back to the text for an unknown error.
    return FindText(texts, result);
}

std::int32_t UIBondMenu::GetHideoutErrorText(BondHideoutResult result) {
    using No = BondMenuMsgNo;
    switch (result) {
        case BondHideoutResult::ServerBusy:
            return No::BOND_MENU_MSG_ERROR_CONTENT_SERVER_BUSY;
        case BondHideoutResult::NotAffiliation:
            return No::BOND_MENU_MSG_ERROR_CONTENT_NOT_AFFILIATION;
        case BondHideoutResult::NotEnablePermission:
            return No::BOND_MENU_MSG_ALERT_CONTENT_RESULT_NOT_ENABLE_PERMISSION;
        default:
            return No::BOND_MENU_MSG_ERROR_CONTENT_UNKNOWN;
    }
}

void UIBondMenu::Choose(std::string_view title, std::string_view text, MenuDialog::Choices choices) {
    // Must be read before the choices are moved into the dialog. With three choices, the cursor
    // starts at index 2.
    const std::int32_t last = static_cast<std::int32_t>(choices.size()) - 1;
    UIPopupWindowBackground& popup = BeginDialog().Choose(title, text, std::move(choices)).getPopupWindowBackground();
    if (IsTouch())
        return;
    // Keyboard and gamepad players need a selected button to start from. It's the last one, so
    // callers should put the choice that changes nothing at the end.
    popup.SetInputControlTarget(true);
    popup.setSelectCursorByIndex(last);
}
void UIBondMenu::PromptNumber(std::string_view title, std::string_view text, std::int32_t number, std::int32_t least,
                              std::int32_t most, std::function<void(std::int32_t)> enter) {
    UIPopupWindow& popup = BeginDialog().PromptNumber(title, text, most, std::move(enter), {});
    // The dialog was created with the upper limit only, so the lower one is added here. Callers
    // must pass a number that lies within both limits.
    popup.setInputedNumberLimit(least, most);
    popup.setInputedNumber(number);
}

} // namespace game
