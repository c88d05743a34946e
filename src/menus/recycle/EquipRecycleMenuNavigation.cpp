#include "core/const/SoundConstant.h"
#include "core/const/msgno/CommonMsgNo.h"
#include "core/const/msgno/EquipRecycleMenuMsgNo.h"
#include "core/sound/SoundManager.h"
#include "data/text/FieldMessageResource.h"
#include "field/FieldContext.h"
#include "menus/recycle/EquipRecycleMenuMain.h"
#include "menus/recycle/EquipRecycleStateConvert.h"
#include "ui/widgets/input/LegacyUIMenuInputButtonHintList.h"
#include "ui/widgets/window/UISimpleButtonListMenu.h"

#include <utility>

namespace game {
namespace {

using RecycleHint = LegacyUIMenuInputButtonHintType;
using RecycleHintNo = EquipRecycleMenuMsgNo;
constexpr auto recycleTexts = &FieldMessageResource::equipRecycleMessage;

} // namespace

void EquipRecycleMenuMain::InitInputControlTarget() {
    if (_isTouch)
        return;
    _inputNavigation.emplace(*GetFieldContext().saveData);
    _inputNavigation->SetEnabled(true);
    _inputNavigation->SetMoveCallback([this](const auto& event) { OnInputNavigationMove(event); });
    _inputNavigation->SetSubmitCallback([this] { OnInputNavigationSubmit(); });
    _inputNavigation->SetCancelCallback([this] {
        OnInputNavigationCancel();
        return true;
    });
    _inputNavigation->SetContext1Callback([this] {
        if (_menu == MenuId::Convert && _inputControlTarget == InputControlTarget::EquipList)
            static_cast<EquipRecycleStateConvert*>(GetState())->OnPointerUpConvertButton();
    });
    _inputNavigation->SetContext2Callback([this] {
        if (_inputControlTarget == InputControlTarget::EquipList)
            _sortFilter->OpenSubMenu();
    });
}

void EquipRecycleMenuMain::OpenRootMenu(MenuId selected) {
    if (!_uiRootMenuList)
        _uiRootMenuList = AddPageList(MakeButtons(GetFieldContext()),
                                      [this](std::int32_t tag) { SelectMenu(static_cast<MenuId>(tag)); });
    _uiRootMenuList->StartOpenAnimation(static_cast<std::int32_t>(selected));
    SetInputControlTarget(InputControlTarget::RootMenuList);
}

// The hints

void EquipRecycleMenuMain::SetInputControlTarget(InputControlTarget target) {
    const InputControlTarget before = std::exchange(_inputControlTarget, target);
    if (_isTouch)
        return;
    UIEquipRecycleAbilityList& abilities = _uiMenu->uiEquipRecycleInfo.abilityList;
    if (target == InputControlTarget::AbilityList && before == InputControlTarget::EquipList) // of another piece
        abilities.SetListViewDefaultSelectCursorAndScroll();
    _uiMenu->uiEquipRecycleEquipList.GetList().SetListViewShowSelectCursor(target == InputControlTarget::EquipList);
    _uiMenu->uiEquipRecycleItemList.GetList().SetListViewShowSelectCursor(target == InputControlTarget::ItemList);
    abilities.SetListViewShowSelectCursor(target == InputControlTarget::AbilityList);
    constexpr auto common = &FieldMessageResource::commonMessage;
    constexpr MenuButtonHint back{RecycleHint::MenuBack, common, CommonMsgNo::COMMON_MSG_MENU_BACK},
        subMenu{RecycleHint::MenuContext2, common, CommonMsgNo::COMMON_MSG_MENU_SUB_MENU},
        select{RecycleHint::MenuConfirm, recycleTexts, RecycleHintNo::EQUIP_LIST_ITEM_BUTTON_SELECT};
    if (target == InputControlTarget::EquipList && _menu == MenuId::Convert)
        _overlay->SetHints({select,
                            back,
                            {RecycleHint::MenuContext1, recycleTexts, RecycleHintNo::EQUIP_LIST_CONVERT_BUTTON},
                            subMenu});
    else if (target == InputControlTarget::EquipList)
        _overlay->SetHints({select, back, subMenu});
    else if (target == InputControlTarget::AbilityList)
        _overlay->SetHints({{RecycleHint::MenuConfirm, recycleTexts, RecycleHintNo::ABILITY_LIST_ITEM_BUTTON}, back});
    else if (target == InputControlTarget::ItemList)
        _overlay->SetHints(
            {{RecycleHint::MenuConfirm, recycleTexts, RecycleHintNo::ITEM_LIST_ITEM_BUTTON_SELECT}, back});
    else
        _overlay->SetHints(MenuButtonHints::GetForAnswers(true));
    UpdateInputButtonHint();
}

// For the row with the cursor.
void EquipRecycleMenuMain::UpdateInputButtonHint() {
    LegacyUIMenuInputButtonHintList* const hints = _overlay->GetHintList();
    if (!hints)
        return;
    const auto show = [this, hints](ItemPickList& list, std::int32_t select, std::int32_t deselect) {
        const UIItemListData* const row = list.GetCursorRow();
        hints->SetHintName(RecycleHint::MenuConfirm,
                           GetText(row && list.IsPicked(*row->uniqueData) ? deselect : select));
        hints->SetHintEnableColor(RecycleHint::MenuConfirm, row && list.CanPick(*row));
    };
    if (_inputControlTarget == InputControlTarget::EquipList) {
        show(_uiMenu->uiEquipRecycleEquipList, RecycleHintNo::EQUIP_LIST_ITEM_BUTTON_SELECT,
             RecycleHintNo::EQUIP_LIST_ITEM_BUTTON_DESELECT);
        hints->SetHintEnableColor(RecycleHint::MenuContext1, !_uiMenu->uiEquipRecycleEquipList.GetPicked().empty());
    } else if (_inputControlTarget == InputControlTarget::ItemList) {
        show(_uiMenu->uiEquipRecycleItemList, RecycleHintNo::ITEM_LIST_ITEM_BUTTON_SELECT,
             RecycleHintNo::ITEM_LIST_ITEM_BUTTON_DESELECT);
    } else if (_inputControlTarget == InputControlTarget::AbilityList) {
        const auto* const row = _uiMenu->uiEquipRecycleInfo.abilityList.GetListViewSelectCursorData();
        hints->SetHintEnableColor(RecycleHint::MenuConfirm, row && row->selectable);
    } else {
        return;
    }
    hints->Apply();
}

// The keys

void EquipRecycleMenuMain::OnInputNavigationMove(const LegacyUIMenuInputNavigationMoveEvent& event) {
    switch (_inputControlTarget) {
        case InputControlTarget::RootMenuList:
            return _uiRootMenuList->InputNavigationMove(event);
        case InputControlTarget::SubMenuList:
            return _sortFilter->GetSubMenu()->InputNavigationMove(event);
        case InputControlTarget::EquipList:
            _uiMenu->uiEquipRecycleEquipList.GetList().InputNavigationMove(event);
            break;
        case InputControlTarget::ItemList:
            _uiMenu->uiEquipRecycleItemList.GetList().InputNavigationMove(event);
            break;
        case InputControlTarget::AbilityList:
            _uiMenu->uiEquipRecycleInfo.abilityList.InputNavigationMove(event);
    }
    UpdateInputButtonHint();
}

void EquipRecycleMenuMain::OnInputNavigationSubmit() {
    switch (_inputControlTarget) {
        case InputControlTarget::RootMenuList:
            return _uiRootMenuList->InputNavigationSubmit();
        case InputControlTarget::SubMenuList:
            return _sortFilter->GetSubMenu()->InputNavigationSubmit();
        case InputControlTarget::EquipList:
            return _uiMenu->uiEquipRecycleEquipList.GetList().InputNavigationSubmit();
        case InputControlTarget::ItemList:
            return _uiMenu->uiEquipRecycleItemList.GetList().InputNavigationSubmit();
        case InputControlTarget::AbilityList:
            return _uiMenu->uiEquipRecycleInfo.abilityList.InputNavigationSubmit();
    }
}

// To the step before, or to the choice. There the side panel hears the key.
void EquipRecycleMenuMain::OnInputNavigationCancel() {
    if (_inputControlTarget == InputControlTarget::SubMenuList) {
        SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_CANCEL);
        return _sortFilter->CloseSubMenu();
    }
    EquipRecycleState* const state = GetState();
    if (!state || state->GoBack())
        return;
    SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_CANCEL);
    PopLevel();
}

} // namespace game
