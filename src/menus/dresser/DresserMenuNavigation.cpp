#include "core/const/SoundConstant.h"
#include "core/const/msgno/CommonMsgNo.h"
#include "core/const/msgno/DresserMsgNo.h"
#include "core/const/msgno/ItemMenuMsgNo.h"
#include "core/sound/SoundManager.h"
#include "data/text/FieldMessageResource.h"
#include "field/FieldContext.h"
#include "menus/dresser/DresserMenuMain.h"
#include "ui/menuwidgets/sortfilter/LegacyUISortFilterPopup.h"
#include "ui/panel/UICanvas.h"
#include "ui/panel/UICanvasManager.h"
#include "ui/widgets/input/LegacyUIMenuInputButtonHintList.h"
#include "ui/widgets/window/UISimpleButtonListMenu.h"

namespace game {
namespace {

using DresserHint = LegacyUIMenuInputButtonHintType;

} // namespace

void DresserMenuMain::InitInputControlTarget() {
    if (_isTouch)
        return;
    const FieldContext& context = GetFieldContext();
    _inputNavigation.emplace(*context.saveData);
    _inputNavigation->SetEnabled(true);
    _inputNavigation->SetMoveCallback([this](const LegacyUIMenuInputNavigationMoveEvent& event) {
        if (_inputControlTarget == InputControlTarget::SubMenuList)
            return _sortFilter->GetSubMenu()->InputNavigationMove(event);
        _uiItemList->GetList().InputNavigationMove(event);
        UpdateInputButtonHint();
    });
    _inputNavigation->SetSubmitCallback([this] {
        if (_inputControlTarget == InputControlTarget::SubMenuList)
            _sortFilter->GetSubMenu()->InputNavigationSubmit();
        else
            _uiItemList->GetList().InputNavigationSubmit();
    });
    _inputNavigation->SetCancelCallback([this] { // from the list, the side panel leads back
        if (_inputControlTarget != InputControlTarget::SubMenuList)
            return false;
        SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_CANCEL);
        CloseSubMenu();
        return true;
    });
    _inputNavigation->SetContext1Callback([this] {
        if (_inputControlTarget == InputControlTarget::DresserList)
            OnPointerDecision();
    });
    _inputNavigation->SetContext2Callback([this] {
        if (_inputControlTarget == InputControlTarget::DresserList)
            OpenSubMenu();
    });
    _uiInputButtonHintList = std::make_unique<LegacyUIMenuInputButtonHintList>(
        UICanvasManager::getCanvas(UICanvasList::UICANVAS_SIMPLE_SCREEN_MENU).getTransform(), *context.uiCreator);
    _uiInputButtonHintList->StartOpenAnimation();
}

void DresserMenuMain::SetHints(MenuButtonHints::List hints) {
    MenuButtonHints::Show(_uiInputButtonHintList.get(), *GetFieldContext().messageResource, hints);
}

void DresserMenuMain::SetInputControlTarget(InputControlTarget target) {
    _inputControlTarget = target;
    if (_isTouch)
        return;
    if (target == InputControlTarget::SubMenuList)
        return SetHints(MenuButtonHints::GetForAnswers(true));
    _uiItemList->GetList().SetListViewShowSelectCursor(true);
    constexpr auto common = &FieldMessageResource::commonMessage;
    SetHints(
        {{DresserHint::MenuConfirm, common, CommonMsgNo::COMMON_MSG_MENU_CONFIRM},
         {DresserHint::MenuBack, common, CommonMsgNo::COMMON_MSG_MENU_BACK},
         {DresserHint::MenuContext1, &FieldMessageResource::dresserMenuMessage, DresserMsgNo::DRESSER_MENU_DECISION},
         {DresserHint::MenuContext2, common, CommonMsgNo::COMMON_MSG_MENU_SUB_MENU}});
    UpdateInputButtonHint();
}

// For the row with the cursor, and for what is chosen.
void DresserMenuMain::UpdateInputButtonHint() {
    if (!_uiInputButtonHintList || _inputControlTarget != InputControlTarget::DresserList)
        return;
    const UIItemListData* const row = _uiItemList->GetCursorRow();
    const bool canMove = row && _uiItemList->CanPick(*row);
    _uiInputButtonHintList->SetHintName(
        DresserHint::MenuConfirm,
        GetFieldContext().messageResource->itemMenuMessage.GetMessage(
            canMove && _uiItemList->IsPicked(*row->uniqueData) ? ItemMenuMsgNo::ITEM_MENU_MSG_BUTTON_REMOVE
                                                               : ItemMenuMsgNo::ITEM_MENU_MSG_BUTTON_SELECT));
    _uiInputButtonHintList->SetHintEnableColor(DresserHint::MenuConfirm, canMove);
    _uiInputButtonHintList->SetHintEnableColor(DresserHint::MenuContext1, !_uiItemList->GetPicked().empty());
    _uiInputButtonHintList->Apply();
}

void DresserMenuMain::OpenSubMenu() {
    SetEnableControl(false);
    _sortFilter->OpenSubMenu([this](SortFilterTypeCategory chosen) {
        CloseSubMenu();
        OpenSortFilter(chosen == SortFilterTypeCategory::Filter);
    });
    LocateObjects();
    SetInputControlTarget(InputControlTarget::SubMenuList);
}

void DresserMenuMain::CloseSubMenu() {
    SetEnableControl(true);
    _sortFilter->CloseSubMenu();
    SetInputControlTarget(InputControlTarget::DresserList);
}

} // namespace game
