/*
 * Defines button hints as constants and puts a chosen set of them into the hint list on screen. A
 * hint holds a pointer to a message table of FieldMessageResource and a number in it, not the
 * text, so the texts are looked up in the given resource each time Show runs.
 */
#include "menus/MenuButtonHints.h"

#include "core/const/msgno/CommonMsgNo.h"
#include "core/const/msgno/FieldMsgNo.h"
#include "data/text/FieldMessageResource.h"
#include "ui/widgets/input/LegacyUIMenuInputButtonHintList.h"

namespace game {
namespace {

using ButtonHintType = LegacyUIMenuInputButtonHintType;

constexpr auto common = &FieldMessageResource::commonMessage;

// selectHint and confirmHint use the same button. In the sort and filter popups that button
// selects an entry, so the confirm text moves to MenuContext1.
constexpr MenuButtonHint confirmHint{ButtonHintType::MenuConfirm, common, CommonMsgNo::COMMON_MSG_MENU_CONFIRM},
    backHint{ButtonHintType::MenuBack, common, CommonMsgNo::COMMON_MSG_MENU_BACK},
    selectHint{ButtonHintType::MenuConfirm, &FieldMessageResource::fieldMessage,
               FieldMsgNo::FIELD_MSG_SORT_FILTER_SELECT_BUTTON_HINT},
    decideHint{ButtonHintType::MenuContext1, common, CommonMsgNo::COMMON_MSG_MENU_CONFIRM};

// An initializer_list doesn't own its elements. These lists have static storage, and so do their
// arrays, which is why the getters below can return copies.
constexpr MenuButtonHints::List confirmOnly{confirmHint}, answers{confirmHint, backHint}, backOnly{backHint},
    sortFilter{selectHint, backHint, decideHint};

} // namespace

const MenuButtonHint MenuButtonHints::Confirm = confirmHint;
const MenuButtonHint MenuButtonHints::Back = backHint;
const MenuButtonHint MenuButtonHints::SubMenu{ButtonHintType::MenuContext2, common,
                                              CommonMsgNo::COMMON_MSG_MENU_SUB_MENU};

void MenuButtonHints::Show(LegacyUIMenuInputButtonHintList* hintList, const FieldMessageResource& messages,
                           List hints) {
    if (!hintList) // null with a touch screen
        return;
    // Show replaces the hints, so those of the previous page have to go first.
    hintList->ClearHint();
    for (const MenuButtonHint& hint : hints) {
        hintList->AddHintData(LegacyUIMenuInputActionSet::CreateMenuInputButtonHintData(hint.type),
                              (messages.*hint.messages).GetMessage(hint.number));
        hintList->SetHintEnableColor(hint.type, hint.isEnabled);
    }
    hintList->Apply();
}

MenuButtonHints::List MenuButtonHints::GetForAnswers() { return answers; }
MenuButtonHints::List MenuButtonHints::GetForConfirm() { return confirmOnly; }
MenuButtonHints::List MenuButtonHints::GetForSortFilter() { return sortFilter; }
MenuButtonHints::List MenuButtonHints::GetForItemHelp() { return backOnly; }

} // namespace game
