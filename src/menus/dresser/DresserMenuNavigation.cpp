#include "core/const/SoundConstant.h"
#include "core/const/msgno/CommonMsgNo.h"
#include "core/const/msgno/DresserMsgNo.h"
#include "core/const/msgno/ItemMenuMsgNo.h"
#include "core/sound/SoundManager.h"
#include "data/text/FieldMessageResource.h"
#include "field/FieldContext.h"
#include "menus/dresser/DresserMenuMain.h"
#include "ui/widgets/input/LegacyUIMenuInputButtonHintList.h"
#include "ui/widgets/window/UISimpleButtonListMenu.h"

namespace game {
namespace {

using DresserHint = LegacyUIMenuInputButtonHintType;

} // namespace

void DresserMenuMain::InitInputControlTarget() {
    if (_isTouch)
        return;
    _inputNavigation.emplace(*GetFieldContext().saveData);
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
        _sortFilter->CloseSubMenu();
        return true;
    });
    _inputNavigation->SetContext1Callback([this] {
        if (_inputControlTarget == InputControlTarget::DresserList)
            OnPointerDecision();
    });
    _inputNavigation->SetContext2Callback([this] {
        if (_inputControlTarget == InputControlTarget::DresserList)
            _sortFilter->OpenSubMenu();
    });
}

void DresserMenuMain::SetInputControlTarget(InputControlTarget target) {
    _inputControlTarget = target;
    if (_isTouch)
        return;
    if (target == InputControlTarget::SubMenuList)
        return _overlay->SetHints(MenuButtonHints::GetForAnswers(true));
    _uiItemList->GetList().SetListViewShowSelectCursor(true);
    constexpr auto common = &FieldMessageResource::commonMessage;
    _overlay->SetHints(
        {{DresserHint::MenuConfirm, common, CommonMsgNo::COMMON_MSG_MENU_CONFIRM},
         {DresserHint::MenuBack, common, CommonMsgNo::COMMON_MSG_MENU_BACK},
         {DresserHint::MenuContext1, &FieldMessageResource::dresserMenuMessage, DresserMsgNo::DRESSER_MENU_DECISION},
         {DresserHint::MenuContext2, common, CommonMsgNo::COMMON_MSG_MENU_SUB_MENU}});
    UpdateInputButtonHint();
}

// For the row with the cursor, and for what is chosen.
void DresserMenuMain::UpdateInputButtonHint() {
    LegacyUIMenuInputButtonHintList* const hints = _overlay->GetHintList();
    if (!hints || _inputControlTarget != InputControlTarget::DresserList)
        return;
    const UIItemListData* const row = _uiItemList->GetCursorRow();
    const bool canMove = row && _uiItemList->CanPick(*row);
    hints->SetHintName(DresserHint::MenuConfirm, GetFieldContext().messageResource->itemMenuMessage.GetMessage(
                                                     canMove && _uiItemList->IsPicked(*row->uniqueData)
                                                         ? ItemMenuMsgNo::ITEM_MENU_MSG_BUTTON_REMOVE
                                                         : ItemMenuMsgNo::ITEM_MENU_MSG_BUTTON_SELECT));
    hints->SetHintEnableColor(DresserHint::MenuConfirm, canMove);
    hints->SetHintEnableColor(DresserHint::MenuContext1, !_uiItemList->GetPicked().empty());
    hints->Apply();
}

} // namespace game
