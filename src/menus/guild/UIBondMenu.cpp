#include "menus/guild/UIBondMenu.h"

#include "data/text/FieldMessageResource.h"
#include "data/text/TextUtil.h"
#include "field/FieldContext.h"
#include "ui/panel/popup/UIPopupWindow.h"

#include <utility>

namespace game {

const std::string& UIBondMenu::GetText(std::int32_t number) const {
    return GetFieldContext().messageResource->bondMenuMessage.GetMessage(number);
}
std::string UIBondMenu::GetText(std::int32_t number, std::string_view word0, std::string_view word1) const {
    return TextUtil::Replace(GetText(number), word0, word1);
}

void UIBondMenu::Tell(std::int32_t title, std::int32_t text, std::string_view word, MenuDialog::Answer read) {
    ShowPopupOk(title == 0 ? "" : GetText(title), GetText(text, word), std::move(read));
}
void UIBondMenu::Ask(std::int32_t title, std::int32_t text, std::string_view word, MenuDialog::Answer yes,
                     MenuDialog::Answer no) {
    ShowPopupYesNo(GetText(title), GetText(text, word), std::move(yes), std::move(no));
}

void UIBondMenu::AskNumber(std::string_view title, std::string_view text, std::int32_t number, std::int32_t least,
                           std::int32_t most, std::function<void(std::int32_t)> enter) {
    UIPopupWindow& popup = BeginDialog(true).AskNumber(title, text, most, std::move(enter), {});
    popup.setInputedNumberLimit(least, most);
    popup.setInputedNumber(number);
}

} // namespace game
