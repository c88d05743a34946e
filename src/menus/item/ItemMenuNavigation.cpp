/*
 * Connects keyboard and gamepad to the item menu, and keeps the button hints in line with what the
 * keys do. The keys are assigned once, when the widgets are created, while the hints are rebuilt
 * whenever the list, the cursor's row or a lock changes. With touch control both functions return
 * at once.
 */
#include "core/const/NetworkVersionConstant.h"
#include "core/const/msgno/ItemMenuMsgNo.h"
#include "data/text/FieldMessageResource.h"
#include "menus/item/ItemMenuMain.h"
#include "ui/menuwidgets/itemlist/LegacyUIItemList.h"

namespace game {

void ItemMenuMain::InitInputControlTarget() {
    if (_isTouch)
        return;
    // The condition is tested at each press, not here, because the player switches lists after the
    // keys have been assigned.
    const auto store = [this] {
        if (CanStore())
            OnPointerUpWarehouseDepositBundleButton();
    };
    SetKeys(*_uiItemList, {.context1 = store, .context2 = [this] { _sortFilter->OpenSubMenu(); }});
}

bool ItemMenuMain::CanStore() const {
    return _menuType == MenuType::HousingItem && IsNetworkVersionLater(NetworkVersionConstant::ExistStorage);
}

// The hints depend on the row under the cursor.
void ItemMenuMain::UpdateInputButtonHint() {
    using Hint = LegacyUIMenuInputButtonHintType;
    using No = ItemMenuMsgNo;
    // A pointer to the message group, so that a hint carries a group and a number instead of a
    // finished text.
    constexpr auto texts = &FieldMessageResource::itemMenuMessage;
    if (_isTouch)
        return;
    const UIItemListData* const row = _uiItemList->GetListViewSelectCursorData();
    // Without a row under the cursor, as in an empty list, both are false. The lock hint below
    // relies on this: it reads `row` only if canLock is true.
    const bool isUsable = row && row->usable, canLock = row && row->canLockItem;
    // CanStore has to be tested before the plain housing case, which is left for network versions
    // without a warehouse and offers no confirm action.
    if (_menuType == MenuType::Root)
        _overlay->SetHints(MenuButtonHints::GetForAnswers());
    else if (CanStore())
        _overlay->SetHints({{Hint::MenuConfirm, texts, No::ITEM_MENU_MSG_BUTTON_TO_WAREHOUSE, isUsable},
                            MenuButtonHints::Back,
                            {Hint::MenuContext1, texts, No::ITEM_MENU_MSG_MENU_WAREHOUSE_DEPOSIT_BUNDLE,
                             IsWarehouseDepositBundleButtonEnabled()},
                            MenuButtonHints::SubMenu});
    else if (_menuType == MenuType::HousingItem)
        _overlay->SetHints({MenuButtonHints::Back, MenuButtonHints::SubMenu});
    else if (_menuType == MenuType::Equip)
        _overlay->SetHints({{Hint::MenuConfirm, texts,
                             !canLock                  ? No::ITEM_MENU_MSG_BUTTON_DETAIL
                             : row->uniqueData->locked ? No::ITEM_MENU_MSG_BUTTON_REMOVE
                                                       : No::ITEM_MENU_MSG_BUTTON_LOCKED,
                             canLock},
                            MenuButtonHints::Back,
                            MenuButtonHints::SubMenu});
    else
        _overlay->SetHints({{Hint::MenuConfirm, texts, No::ITEM_MENU_MSG_BUTTON_USE, isUsable},
                            MenuButtonHints::Back,
                            MenuButtonHints::SubMenu});
}

} // namespace game
