/*
 * Turns message IDs into texts and hands them to the dialogs inherited from MenuOverlay. Apart
 * from the ShowMessage overload that takes two IDs, a dialog's text is found at the title's ID
 * plus one, so these pairs must stay adjacent in the message table.
 */
#include "menus/party/UIPartyMenu.h"

#include "data/text/FieldMessageResource.h"
#include "data/text/TextUtil.h"
#include "field/FieldContext.h"
#include "ui/panel/popup/UIPopupWindow.h"

#include <utility>

namespace game {

const std::string& UIPartyMenu::GetText(std::int32_t number) const {
    return GetFieldContext().messageResource->partyMenuMessage.GetMessage(number);
}

void UIPartyMenu::ShowMessage(std::int32_t title, std::int32_t text, std::string_view name, MenuDialog::Answer read) {
    // The name is escaped before it is inserted, so tag characters in it appear as plain text
    // while the message's own tags keep working.
    ShowPopupOk(GetText(title), TextUtil::Replace(GetText(text), TextUtil::EscapeTags(name)), std::move(read));
}
void UIPartyMenu::ShowConfirm(std::int32_t title, std::string_view name, MenuDialog::Answer yes) {
    ShowPopupYesNo(GetText(title), TextUtil::Replace(GetText(title + 1), TextUtil::EscapeTags(name)), std::move(yes));
}

void UIPartyMenu::PromptText(std::int32_t title, const std::string& before, std::int32_t length,
                             std::function<void(const std::string&)> enter) {
    // Affects what the field shows; the length of the entered text is limited separately by the
    // length argument.
    constexpr std::int32_t shownLength = 54; // maximum number of half-width characters that fit the input field
    BeginDialog().PromptText(GetText(title), GetText(title + 1),
                             {.length = length, .displayLength = shownLength, .text = before, .placeholder = {}},
                             std::move(enter), {});
}
void UIPartyMenu::PromptNumber(std::int32_t title, std::int32_t before, std::int32_t most,
                               std::function<void(std::int32_t)> enter) {
    // The prompt is created with its upper limit first, and the starting number is then set on the
    // dialog it returns.
    BeginDialog().PromptNumber(GetText(title), GetText(title + 1), most, std::move(enter), {}).setInputedNumber(before);
}

} // namespace game
