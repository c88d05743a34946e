#include "core/const/SoundConstant.h"
#include "core/const/msgno/CommonMsgNo.h"
#include "core/const/msgno/EquipRecycleMenuMsgNo.h"
#include "core/sound/SoundManager.h"
#include "data/text/FieldMessageResource.h"
#include "field/FieldContext.h"
#include "menus/recycle/EquipRecycleMenuMain.h"
#include "menus/recycle/EquipRecycleStateConvert.h"
#include "ui/menuwidgets/sortfilter/LegacyUISortFilterPopup.h"
#include "ui/panel/UICanvas.h"
#include "ui/panel/UICanvasManager.h"
#include "ui/widgets/input/LegacyUIMenuInputButtonHintList.h"
#include "ui/widgets/window/UISimpleButtonListMenu.h"

#include <utility>

namespace game {
namespace {

using RecycleHint = LegacyUIMenuInputButtonHintType;
using RecycleHintNo = EquipRecycleMenuMsgNo;
constexpr auto recycleTexts = &FieldMessageResource::equipRecycleMessage;

engine::RectTransform& GetRecycleParent() {
    return UICanvasManager::getCanvas(UICanvasList::UICANVAS_SIMPLE_SCREEN_MENU).getTransform();
}

} // namespace

void EquipRecycleMenuMain::InitInputControlTarget() {
    if (_isTouch)
        return;
    const FieldContext& context = GetFieldContext();
    _inputNavigation.emplace(*context.saveData);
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
            OpenSubMenu();
    });
    _uiInputButtonHintList = std::make_unique<LegacyUIMenuInputButtonHintList>(GetRecycleParent(), *context.uiCreator);
    _uiInputButtonHintList->StartOpenAnimation();
}

void EquipRecycleMenuMain::OpenRootMenu(MenuId selected) {
    if (!_uiRootMenuList) {
        _uiRootMenuList = std::make_unique<UISimpleButtonListMenu>(GetRecycleParent(), *GetFieldContext().uiCreator);
        _uiRootMenuList->pointerUpCallBack = [this](const UISystemMenuItemData& data) {
            SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
            _uiRootMenuList->StartCloseAnimation();
            PushLevel(MakeButtons(GetFieldContext()));
            SelectMenu(static_cast<MenuId>(data.itemType));
        };
        for (SideMenuButtonData& button : MakeButtons(GetFieldContext()))
            _uiRootMenuList->AddData(button.tag, std::move(button.text));
        _uiRootMenuList->CreateList();
        LocateObjects();
    }
    _uiRootMenuList->SetListViewDefaultSelectCursorAndScrollByType(static_cast<std::int32_t>(selected));
    if (!_uiRootMenuList->IsOpen())
        _uiRootMenuList->StartOpenAnimation();
    SetInputControlTarget(InputControlTarget::RootMenuList);
}

// The hints

void EquipRecycleMenuMain::SetHints(MenuButtonHints::List hints) {
    MenuButtonHints::Show(_uiInputButtonHintList.get(), *GetFieldContext().messageResource, hints);
}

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
        SetHints({select,
                  back,
                  {RecycleHint::MenuContext1, recycleTexts, RecycleHintNo::EQUIP_LIST_CONVERT_BUTTON},
                  subMenu});
    else if (target == InputControlTarget::EquipList)
        SetHints({select, back, subMenu});
    else if (target == InputControlTarget::AbilityList)
        SetHints({{RecycleHint::MenuConfirm, recycleTexts, RecycleHintNo::ABILITY_LIST_ITEM_BUTTON}, back});
    else if (target == InputControlTarget::ItemList)
        SetHints({{RecycleHint::MenuConfirm, recycleTexts, RecycleHintNo::ITEM_LIST_ITEM_BUTTON_SELECT}, back});
    else
        SetHints(MenuButtonHints::GetForAnswers(true));
    UpdateInputButtonHint();
}

// For the row with the cursor.
void EquipRecycleMenuMain::UpdateInputButtonHint() {
    if (!_uiInputButtonHintList)
        return;
    const auto show = [this](ItemPickList& list, std::int32_t select, std::int32_t deselect) {
        const UIItemListData* const row = list.GetCursorRow();
        _uiInputButtonHintList->SetHintName(RecycleHint::MenuConfirm,
                                            GetText(row && list.IsPicked(*row->uniqueData) ? deselect : select));
        _uiInputButtonHintList->SetHintEnableColor(RecycleHint::MenuConfirm, row && list.CanPick(*row));
    };
    if (_inputControlTarget == InputControlTarget::EquipList) {
        show(_uiMenu->uiEquipRecycleEquipList, RecycleHintNo::EQUIP_LIST_ITEM_BUTTON_SELECT,
             RecycleHintNo::EQUIP_LIST_ITEM_BUTTON_DESELECT);
        _uiInputButtonHintList->SetHintEnableColor(RecycleHint::MenuContext1,
                                                   !_uiMenu->uiEquipRecycleEquipList.GetPicked().empty());
    } else if (_inputControlTarget == InputControlTarget::ItemList) {
        show(_uiMenu->uiEquipRecycleItemList, RecycleHintNo::ITEM_LIST_ITEM_BUTTON_SELECT,
             RecycleHintNo::ITEM_LIST_ITEM_BUTTON_DESELECT);
    } else if (_inputControlTarget == InputControlTarget::AbilityList) {
        const auto* const row = _uiMenu->uiEquipRecycleInfo.abilityList.GetListViewSelectCursorData();
        _uiInputButtonHintList->SetHintEnableColor(RecycleHint::MenuConfirm, row && row->selectable);
    } else {
        return;
    }
    _uiInputButtonHintList->Apply();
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
        return CloseSubMenu();
    }
    EquipRecycleState* const state = GetState();
    if (!state || state->GoBack())
        return;
    SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_CANCEL);
    PopLevel();
}

void EquipRecycleMenuMain::OpenSubMenu() {
    SetEnableControl(false);
    _sortFilter->OpenSubMenu([this](SortFilterTypeCategory chosen) {
        CloseSubMenu();
        OpenSortFilter(chosen == SortFilterTypeCategory::Filter);
    });
    LocateObjects();
    SetInputControlTarget(InputControlTarget::SubMenuList);
}

void EquipRecycleMenuMain::CloseSubMenu() {
    SetEnableControl(true);
    _sortFilter->CloseSubMenu();
    SetInputControlTarget(InputControlTarget::EquipList);
}

} // namespace game
