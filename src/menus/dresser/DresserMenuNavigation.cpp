/*
 * Binds keys to the item list for play without touch, and chooses the button hints to match the
 * cursor row and the selection.
 */
#include "core/const/msgno/DresserMsgNo.h"
#include "core/const/msgno/ItemMenuMsgNo.h"
#include "data/text/FieldMessageResource.h"
#include "menus/dresser/DresserMenuMain.h"

namespace game {

void DresserMenuMain::InitInputControlTarget() {
    if (_isTouch)
        return;
    SetKeys(_uiItemList->GetList(),
            {.context1 = [this] { OnPointerDecision(); }, .context2 = [this] { _sortFilter->OpenSubMenu(); }});
}

// The hints depend on the row under the cursor, and on the selection.
void DresserMenuMain::UpdateInputButtonHint() {
    using Hint = LegacyUIMenuInputButtonHintType;
    const UIItemListData* const row = _uiItemList->GetCursorRow();
    // Without a cursor row this is false, which also keeps the hint below from dereferencing a
    // null row.
    const bool canMove = row && _uiItemList->CanPick(*row);
    // The decision hint is tied to a non-empty selection because OnPointerDecision does nothing
    // without one.
    _overlay->SetHints(
        {{Hint::MenuConfirm, &FieldMessageResource::itemMenuMessage,
          canMove && _uiItemList->IsPicked(*row->uniqueData) ? ItemMenuMsgNo::ITEM_MENU_MSG_BUTTON_REMOVE
                                                             : ItemMenuMsgNo::ITEM_MENU_MSG_BUTTON_SELECT,
          canMove},
         MenuButtonHints::Back,
         {Hint::MenuContext1, &FieldMessageResource::dresserMenuMessage, DresserMsgNo::DRESSER_MENU_DECISION,
          !_uiItemList->GetPicked().empty()},
         MenuButtonHints::SubMenu});
}

} // namespace game
