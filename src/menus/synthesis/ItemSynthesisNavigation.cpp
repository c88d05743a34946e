#include "core/const/SoundConstant.h"
#include "core/const/msgno/CommonMsgNo.h"
#include "core/const/msgno/ItemSynthesisMenuMsgNo.h"
#include "core/sound/SoundManager.h"
#include "data/text/FieldMessageResource.h"
#include "field/FieldContext.h"
#include "menus/MenuButtonList.h"
#include "menus/synthesis/ItemSynthesisMenuMain.h"
#include "menus/synthesis/LegacyUIItemSynthesisSlotList.h"
#include "menus/synthesis/LegacyUIRecipeInformation.h"
#include "menus/synthesis/LegacyUIRecipeList.h"
#include "ui/widgets/input/LegacyUIMenuInputButtonHintList.h"
#include "ui/widgets/window/UISimpleButtonListMenu.h"

namespace game {
namespace {

using SynthesisHint = LegacyUIMenuInputButtonHintType;
using HintNo = ItemSynthesisMenuMsgNo;
constexpr auto commonTexts = &FieldMessageResource::commonMessage;
constexpr auto fieldTexts = &FieldMessageResource::fieldMessage;
constexpr auto synthesisTexts = &FieldMessageResource::itemSynthesisMenuMessage;

} // namespace

void ItemSynthesisMenuMain::InitInputControlTarget() {
    if (_isTouch)
        return;
    _inputNavigation.emplace(*GetFieldContext().saveData);
    _inputNavigation->SetEnabled(true);
    _inputNavigation->SetMoveCallback([this](const auto& event) { OnInputNavigationMove(event); });
    _inputNavigation->SetSubmitCallback([this] { OnInputNavigationSubmit(); });
    const auto isRunning = [this] {
        return _inputControlTarget == InputControlTarget::SlotList &&
               _uiRecipeInfo->GetInfoType() == LegacyUIRecipeInformation::InfoType::Creating;
    };
    _inputNavigation->SetContext1Callback([this, isRunning] {
        if (isRunning())
            OnPointerUpRecipeInfoDicision();
    });
    _inputNavigation->SetContext2Callback([this, isRunning] {
        if (isRunning())
            OnPointerUpRecipeInfoCancel();
        else if (_inputControlTarget == InputControlTarget::RecipeList)
            OpenSubMenu();
    });
    _uiRecipeList->SetEnableCheckNum(false);
}

void ItemSynthesisMenuMain::SetInputControlTarget(InputControlTarget target) {
    _inputControlTarget = target;
    if (_isTouch)
        return;
    _uiSlotList->SetListViewShowSelectCursor(target == InputControlTarget::SlotList);
    _uiRecipeList->SetListViewShowSelectCursor(target == InputControlTarget::RecipeList);
    if (target == InputControlTarget::RecipeList)
        _overlay->SetHints(
            {{SynthesisHint::MenuConfirm, synthesisTexts, HintNo::ITEM_SYNTHESIS_MENU_MSG_RECIPE_INFO_BUTTON_CREATE},
             {SynthesisHint::MenuBack, commonTexts, CommonMsgNo::COMMON_MSG_MENU_BACK},
             {SynthesisHint::MenuContext2, commonTexts, CommonMsgNo::COMMON_MSG_MENU_SUB_MENU}});
    else
        _overlay->SetHints(MenuButtonHints::GetForAnswers(true));
    UpdateInputButtonHint();
}

// The hints

// For the slot or the recipe with the cursor.
void ItemSynthesisMenuMain::UpdateInputButtonHint() {
    using Info = LegacyUIRecipeInformation::InfoType;
    if (_isTouch)
        return;
    const Info info = _uiRecipeInfo->GetInfoType();
    constexpr HintText back{SynthesisHint::MenuBack, commonTexts, CommonMsgNo::COMMON_MSG_MENU_BACK};
    if (_inputControlTarget == InputControlTarget::RecipeList)
        _overlay->GetHintList()->SetHintEnableColor(SynthesisHint::MenuConfirm, info == Info::CanCreate);
    else if (_inputControlTarget == InputControlTarget::SlotList && info == Info::Created)
        _overlay->SetHints(
            {{SynthesisHint::MenuConfirm, synthesisTexts, HintNo::ITEM_SYNTHESIS_MENU_MSG_RECIPE_INFO_BUTTON_GET},
             back});
    else if (_inputControlTarget == InputControlTarget::SlotList && info == Info::Creating)
        _overlay->SetHints(
            {back,
             {SynthesisHint::MenuContext1, synthesisTexts,
              HintNo::ITEM_SYNTHESIS_MENU_MSG_RECIPE_INFO_BUTTON_SHORTENING},
             {SynthesisHint::MenuContext2, synthesisTexts, HintNo::ITEM_SYNTHESIS_MENU_MSG_RECIPE_INFO_BUTTON_CANCEL}});
    else if (_inputControlTarget == InputControlTarget::SlotList)
        _overlay->SetHints(MenuButtonHints::GetForAnswers(true));
}

// The keys

void ItemSynthesisMenuMain::OnInputNavigationMove(const LegacyUIMenuInputNavigationMoveEvent& event) {
    if (_inputControlTarget == InputControlTarget::SubMenuList)
        _uiSubMenuList->InputNavigationMove(event);
    else if (_inputControlTarget == InputControlTarget::RecipeList)
        _uiRecipeList->InputNavigationMove(event);
    else
        _uiSlotList->InputNavigationMove(event);
}

void ItemSynthesisMenuMain::OnInputNavigationSubmit() {
    using Info = LegacyUIRecipeInformation::InfoType;
    const UIComposeEachSlot* const slot = _uiSlotList->GetSelectedItem();
    if (_inputControlTarget == InputControlTarget::SubMenuList)
        return _uiSubMenuList->InputNavigationSubmit();
    if (_inputControlTarget == InputControlTarget::SlotList && slot && !slot->IsBusy()) {
        SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
        return SetInputControlTarget(InputControlTarget::RecipeList);
    }
    const Info wanted = _inputControlTarget == InputControlTarget::RecipeList ? Info::CanCreate : Info::Created;
    if (_uiRecipeInfo->GetInfoType() == wanted)
        OnPointerUpRecipeInfoDicision();
}

// The side panel hears that key.
bool ItemSynthesisMenuMain::GoBack() {
    if (_inputControlTarget == InputControlTarget::SlotList)
        return false;
    SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_CANCEL);
    if (_inputControlTarget == InputControlTarget::SubMenuList)
        CloseSubMenu();
    else
        SetInputControlTarget(InputControlTarget::SlotList);
    return true;
}

// Sort and filter have a list of their own, in place of the buttons

void ItemSynthesisMenuMain::OpenSubMenu() {
    SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
    if (!_uiSubMenuList)
        _uiSubMenuList = AddButtonList(CreateSortFilterButtonList(
            GetFieldContext(),
            [this] {
                CloseSubMenu();
                OnPointerUpSortButton();
            },
            [this] {
                CloseSubMenu();
                OnPointerUpFilterButton();
            }));
    _uiSubMenuList->SetListViewDefaultSelectCursorAndScroll();
    _uiSubMenuList->StartOpenAnimation();
    SetInputControlTarget(InputControlTarget::SubMenuList);
}

void ItemSynthesisMenuMain::CloseSubMenu() {
    _uiSubMenuList->StartCloseAnimation();
    SetInputControlTarget(InputControlTarget::RecipeList);
}

} // namespace game
