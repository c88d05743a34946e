/*
 * Turns key and gamepad presses into steps of the trade and shows the hints that fit the current
 * step. The handlers read _subState at each press, so one set of them serves the whole trade. A
 * press during item selection goes to the item list, and one during the final confirmation ends
 * that step.
 */
#include "core/const/SoundConstant.h"
#include "core/const/msgno/CommonMsgNo.h"
#include "core/const/msgno/FieldOPCMsgNo.h"
#include "core/const/msgno/ItemMenuMsgNo.h"
#include "core/sound/SoundManager.h"
#include "data/text/FieldMessageResource.h"
#include "field/FieldContext.h"
#include "menus/trade/TradeOPCMenuMain.h"

namespace game {

// Sets the input handlers, except for the back key, which the trade window handles.
void TradeOPCMenuMain::InitInputControlTarget() {
    if (_isTouch)
        return;
    // Evaluated at each press, not when the handlers are created. The other handlers hold copies
    // of it through [=].
    const auto isChoosing = [this] { return _subState == SubStateId::SelectingTradeItem; };
    const auto move = [=, this](const LegacyUIMenuInputNavigationMoveEvent& event) {
        if (!isChoosing())
            return;
        // The cursor has to move first, because the hints depend on the row it ends on.
        _uiItemList->GetList().InputNavigationMove(event);
        UpdateInputButtonHint();
    };
    const auto submit = [=, this] {
        // The list takes over the press here, so the confirm sound below isn't played for it.
        if (isChoosing())
            return _uiItemList->GetList().InputNavigationSubmit();
        SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
        if (_subState == SubStateId::SelectingFinalConfirmButton)
            FinishConfirmation();
    };
    const auto finish = [=, this] {
        if (!isChoosing())
            return;
        SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
        FinishChoice();
    };
    const auto sortOrFilter = [=, this] {
        if (isChoosing())
            _uiItemList->OpenSubMenu();
    };
    // emplace destroys an earlier navigation first, so a second call doesn't leave two sets of
    // handlers.
    _inputNavigation.emplace(*_fieldContext->saveData,
                             MenuKeys{.move = move, .submit = submit, .context1 = finish, .context2 = sortOrFilter});
}

void TradeOPCMenuMain::UpdateInputButtonHint() {
    using Hint = LegacyUIMenuInputButtonHintType;
    if (_overlay->GetDialog().IsOpen()) // the dialog has its own hints
        return;
    if (_subState == SubStateId::SelectingFinalConfirmButton)
        return _overlay->SetHints({{Hint::MenuConfirm, &FieldMessageResource::fieldMessage,
                                    FieldOPCMsgNo::FIELD_MSG_TRADE_WITH_OPC_CONFIRM_BUTTON},
                                   MenuButtonHints::Back});
    if (_subState != SubStateId::SelectingTradeItem)
        return _overlay->SetHints({MenuButtonHints::Back});
    // Without a row under the cursor, the confirm hint gets the select label and its last value is
    // false. A picked row gets the remove label instead.
    const UIItemListData* const row = _uiItemList->GetCursorRow();
    _overlay->SetHints({{Hint::MenuConfirm, &FieldMessageResource::itemMenuMessage,
                         row && _uiItemList->IsPicked(*row) ? ItemMenuMsgNo::ITEM_MENU_MSG_BUTTON_REMOVE
                                                            : ItemMenuMsgNo::ITEM_MENU_MSG_BUTTON_SELECT,
                         row && _uiItemList->CanPick(*row)},
                        MenuButtonHints::Back,
                        {Hint::MenuContext1, &FieldMessageResource::commonMessage, CommonMsgNo::COMMON_MSG_ALERT_ENTER},
                        MenuButtonHints::SubMenu});
}

} // namespace game
