/*
 * Routes keyboard and gamepad input to the slot list or the recipe list, whichever
 * _inputControlTarget names. Submitting on a free slot hands control to the recipes, and going
 * back returns it to the slots. Both steps go through SetInputControlTarget, which stores the
 * target, moves the visible cursor and refreshes the button hints. In touch mode no keys are bound
 * and the cursors are left alone.
 */
#include "core/const/SoundConstant.h"
#include "core/const/msgno/ItemSynthesisMenuMsgNo.h"
#include "core/sound/SoundManager.h"
#include "data/text/FieldMessageResource.h"
#include "menus/synthesis/ItemSynthesisMenuMain.h"
#include "menus/synthesis/LegacyUIItemSynthesisSlotList.h"
#include "menus/synthesis/LegacyUIRecipeInformation.h"
#include "menus/synthesis/LegacyUIRecipeList.h"

namespace game {

void ItemSynthesisMenuMain::InitInputControlTarget() {
    if (_isTouch)
        return;
    // Captures this rather than the current value, so the target is read at the moment of a key
    // press and the keys needn't be bound again when control moves.
    const auto hasRecipes = [this] { return _inputControlTarget == InputControlTarget::RecipeList; };
    // Copies hasRecipes into itself, as the later lambdas do with their helpers, because the key
    // handlers run after this method's locals are gone.
    const auto isRunning = [=, this] {
        return !hasRecipes() && _uiRecipeInfo->GetInfoType() == LegacyUIRecipeInformation::InfoType::Creating;
    };
    const auto move = [=, this](const LegacyUIMenuInputNavigationMoveEvent& event) {
        if (hasRecipes())
            _uiRecipeList->InputNavigationMove(event);
        else
            _uiSlotList->InputNavigationMove(event);
    };
    const auto shorten = [=, this] {
        if (isRunning())
            OnPointerUpRecipeInfoDicision();
    };
    // One key has two uses: it cancels a running craft while the slots have control, and opens the
    // sort and filter menu while the recipes have it. For a free or finished slot it does nothing.
    const auto cancelOrSort = [=, this] {
        if (isRunning())
            OnPointerUpRecipeInfoCancel();
        else if (hasRecipes())
            _overlay->OpenSubMenu([this] { OnPointerUpSortButton(); }, [this] { OnPointerUpFilterButton(); });
    };
    SetKeys(
        {.move = move, .submit = [this] { OnInputNavigationSubmit(); }, .context1 = shorten, .context2 = cancelOrSort});
    _uiRecipeList->SetEnableCheckNum(false);
}

void ItemSynthesisMenuMain::SetInputControlTarget(InputControlTarget target) {
    _inputControlTarget = target;
    // The target is stored before this test because submit and back decide by it.
    if (_isTouch)
        return;
    _uiSlotList->SetListViewShowSelectCursor(target == InputControlTarget::SlotList);
    _uiRecipeList->SetListViewShowSelectCursor(target == InputControlTarget::RecipeList);
    UpdateInputButtonHint();
}

// The hints are worked out from the target and the recipe info at the time of the call, so call
// this again when either changes. The conditions must match the key handlers: confirm is enabled
// here for CanCreate, just as submitting tests it.
void ItemSynthesisMenuMain::UpdateInputButtonHint() {
    using Hint = LegacyUIMenuInputButtonHintType;
    using Info = LegacyUIRecipeInformation::InfoType;
    using No = ItemSynthesisMenuMsgNo;
    constexpr auto texts = &FieldMessageResource::itemSynthesisMenuMessage;
    const Info info = _uiRecipeInfo->GetInfoType();
    if (_inputControlTarget == InputControlTarget::RecipeList)
        _overlay->SetHints(
            {{Hint::MenuConfirm, texts, No::ITEM_SYNTHESIS_MENU_MSG_RECIPE_INFO_BUTTON_CREATE, info == Info::CanCreate},
             MenuButtonHints::Back,
             MenuButtonHints::SubMenu});
    else if (info == Info::Created)
        _overlay->SetHints(
            {{Hint::MenuConfirm, texts, No::ITEM_SYNTHESIS_MENU_MSG_RECIPE_INFO_BUTTON_GET}, MenuButtonHints::Back});
    else if (info == Info::Creating)
        _overlay->SetHints({MenuButtonHints::Back,
                            {Hint::MenuContext1, texts, No::ITEM_SYNTHESIS_MENU_MSG_RECIPE_INFO_BUTTON_SHORTENING},
                            {Hint::MenuContext2, texts, No::ITEM_SYNTHESIS_MENU_MSG_RECIPE_INFO_BUTTON_CANCEL}});
    else
        _overlay->SetHints(MenuButtonHints::GetForAnswers());
}

void ItemSynthesisMenuMain::OnInputNavigationSubmit() {
    using Info = LegacyUIRecipeInformation::InfoType;
    const UIComposeEachSlot* const slot = _uiSlotList->GetSelectedItem();
    // A busy slot falls through to the test below, where submitting collects a finished craft. If
    // there are no slots, slot is null and control stays here.
    if (_inputControlTarget == InputControlTarget::SlotList && slot && !slot->IsBusy()) {
        SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
        return SetInputControlTarget(InputControlTarget::RecipeList);
    }
    const Info wanted = _inputControlTarget == InputControlTarget::RecipeList ? Info::CanCreate : Info::Created;
    if (_uiRecipeInfo->GetInfoType() == wanted)
        OnPointerUpRecipeInfoDicision();
}

// Called by StaysOpen when the player goes back.
bool ItemSynthesisMenuMain::GoBack() {
    // The slots are the outermost step, so false tells the caller that nothing was undone here.
    if (_inputControlTarget == InputControlTarget::SlotList)
        return false;
    SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_CANCEL);
    SetInputControlTarget(InputControlTarget::SlotList);
    return true;
}

} // namespace game
