#include "core/const/NetworkVersionConstant.h"
#include "core/const/SoundConstant.h"
#include "core/const/msgno/CommonMsgNo.h"
#include "core/const/msgno/ItemMenuMsgNo.h"
#include "core/sound/SoundManager.h"
#include "data/text/FieldMessageResource.h"
#include "field/FieldContext.h"
#include "menus/item/ItemMenuMain.h"
#include "ui/menuwidgets/itemlist/LegacyUIItemList.h"
#include "ui/widgets/input/LegacyUIMenuInputButtonHintList.h"
#include "ui/widgets/window/UISimpleButtonListMenu.h"

namespace game {
namespace {

using HintType = LegacyUIMenuInputButtonHintType;
using ItemMenuNo = ItemMenuMsgNo;
constexpr auto common = &FieldMessageResource::commonMessage;
constexpr auto field = &FieldMessageResource::fieldMessage;
constexpr auto itemMenu = &FieldMessageResource::itemMenuMessage;

} // namespace

void ItemMenuMain::InitInputControlTarget() {
    if (_isTouch)
        return;
    _inputNavigation.emplace(*GetFieldContext().saveData);
    _inputNavigation->SetEnabled(true);
    _inputNavigation->SetMoveCallback([this](const auto& event) { OnInputNavigationMove(event); });
    _inputNavigation->SetSubmitCallback([this] { OnInputNavigationSubmit(); });
    _inputNavigation->SetCancelCallback([this] { return CloseSubMenuByKey(); });
    _inputNavigation->SetContext1Callback([this] {
        if (_inputControlTarget == InputControlTarget::ItemList && CanStore())
            OnPointerUpWarehouseDepositBundleButton();
    });
    _inputNavigation->SetContext2Callback([this] {
        if (_inputControlTarget == InputControlTarget::ItemList)
            _sortFilter->OpenSubMenu();
    });
}

bool ItemMenuMain::CanStore() const {
    return _menuType == MenuType::HousingItem && IsNetworkVersionLater(NetworkVersionConstant::ExistStorage);
}

UISimpleButtonListMenu* ItemMenuMain::GetButtonList() const {
    return _inputControlTarget == InputControlTarget::RootMenuList  ? _uiRootMenuList
           : _inputControlTarget == InputControlTarget::SubMenuList ? _sortFilter->GetSubMenu()
                                                                    : nullptr;
}

// The hints

void ItemMenuMain::SetInputControlTarget(InputControlTarget target) {
    _inputControlTarget = target;
    if (_isTouch)
        return;
    if (UISimpleButtonListMenu* const list = GetButtonList()) {
        list->SetListViewShowSelectCursor(true);
        return _overlay->SetHints(MenuButtonHints::GetForAnswers(true));
    }
    _uiItemList->SetListViewShowSelectCursor(true);
    constexpr HintText back{HintType::MenuBack, common, CommonMsgNo::COMMON_MSG_MENU_BACK};
    constexpr HintText subMenu{HintType::MenuContext2, common, CommonMsgNo::COMMON_MSG_MENU_SUB_MENU};
    if (CanStore())
        _overlay->SetHints({{HintType::MenuConfirm, itemMenu, ItemMenuNo::ITEM_MENU_MSG_BUTTON_TO_WAREHOUSE},
                            back,
                            {HintType::MenuContext1, itemMenu, ItemMenuNo::ITEM_MENU_MSG_MENU_WAREHOUSE_DEPOSIT_BUNDLE},
                            subMenu});
    else if (_menuType == MenuType::HousingItem)
        _overlay->SetHints({back, subMenu});
    else
        _overlay->SetHints({{HintType::MenuConfirm, itemMenu, ItemMenuNo::ITEM_MENU_MSG_BUTTON_USE}, back, subMenu});
    UpdateInputButtonHint();
}

// For the row with the cursor.
void ItemMenuMain::UpdateInputButtonHint() {
    LegacyUIMenuInputButtonHintList* const hints = _overlay->GetHintList();
    if (!hints || _inputControlTarget != InputControlTarget::ItemList)
        return;
    const UIItemListData* const row = _uiItemList->GetListViewSelectCursorData();
    if (_menuType != MenuType::Equip) {
        hints->SetHintEnableColor(HintType::MenuConfirm, row && row->usable);
        if (_menuType == MenuType::HousingItem)
            hints->SetHintEnableColor(HintType::MenuContext1, IsWarehouseDepositBundleButtonEnabled());
        return;
    }
    const bool canLock = row && row->canLockItem;
    hints->SetHintName(HintType::MenuConfirm,
                       GetText(!canLock                  ? ItemMenuNo::ITEM_MENU_MSG_BUTTON_DETAIL
                               : row->uniqueData->locked ? ItemMenuNo::ITEM_MENU_MSG_BUTTON_REMOVE
                                                         : ItemMenuNo::ITEM_MENU_MSG_BUTTON_LOCKED));
    hints->SetHintEnableColor(HintType::MenuConfirm, canLock);
    hints->Apply();
}

// The keys

void ItemMenuMain::OnInputNavigationMove(const LegacyUIMenuInputNavigationMoveEvent& event) {
    if (UISimpleButtonListMenu* const list = GetButtonList())
        return list->InputNavigationMove(event);
    _uiItemList->InputNavigationMove(event);
    UpdateInputButtonHint();
}

void ItemMenuMain::OnInputNavigationSubmit() {
    if (UISimpleButtonListMenu* const list = GetButtonList())
        return list->InputNavigationSubmit();
    _uiItemList->InputNavigationSubmit();
}

bool ItemMenuMain::CloseSubMenuByKey() {
    if (_inputControlTarget != InputControlTarget::SubMenuList)
        return false;
    SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_CANCEL);
    _sortFilter->CloseSubMenu();
    return true;
}

} // namespace game
