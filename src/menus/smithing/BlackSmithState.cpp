/*
 * Contains the frame loop and the popups that the smithing pages share. Update hands each frame to
 * the first thing that claims it: a pending server response, the dialog, the item help, a sort or
 * filter popup, the enhancement effect, and only then the page's own buttons and cursor. Popups
 * change only the button hints, so the control target can be restored when they close. The submenu
 * and the effect do replace the target; they save the old one in `_listTarget`, which has room for
 * one value, so the two must not overlap.
 */
#include "menus/smithing/BlackSmithState.h"

#include "core/const/SoundConstant.h"
#include "core/const/msgno/FieldMsgNo.h"
#include "core/sound/SoundManager.h"
#include "data/master/item/MasterItemData.h"
#include "data/player/SaveData.h"
#include "data/player/UserData.h"
#include "data/player/item/ItemSortType.h"
#include "data/text/FieldMessageResource.h"
#include "field/FieldContext.h"
#include "field/hud/ImproveUISidePanelController.h"
#include "field/hud/UIField.h"
#include "menus/MenuDialog.h"
#include "menus/item/help/ItemHelpState.h"
#include "menus/item/help/ItemHelpUI.h"
#include "menus/smithing/BlackSmithUI.h"
#include "menus/smithing/LegacyUIBlackSmithInfo.h"
#include "menus/smithing/LegacyUIBlackSmithItemList.h"
#include "ui/menuwidgets/cost/UINpcShopItemData.h"
#include "ui/menuwidgets/sortfilter/LegacyUISortFilterItem.h"
#include "ui/panel/UIControllableObserver.h"
#include "ui/panel/input/UIInputNumber.h"
#include "ui/panel/popup/UIPopupWindow.h"
#include "ui/panel/wrap/UIWrapButton.h"
#include "ui/widgets/image/LegacyUIConnectingIcon.h"
#include "ui/widgets/window/UISimpleButtonListMenu.h"

#include <utility>

namespace game {

BlackSmithState::BlackSmithState(const BlackSmithContext& context)
    : _fieldContext(context.fieldContext),
      _menuUI(context.menuUI),
      _inputNavigation(context.inputNavigation),
      _uiObserver(context.uiObserver) {}

// The page can be destroyed before the response arrives. The icon belongs to the field, not to the
// menu, so it would otherwise stay on the screen.
BlackSmithState::~BlackSmithState() {
    if (_isWaiting)
        _fieldContext.connectingIcon->Hide();
}

void BlackSmithState::End() { _menuUI.HideBuildupInfoUI(); }

// The order sets the priority. Waiting, the dialog and the item help return early, so the panels
// beneath them get neither input nor updates; a sort or filter popup and the effect block the
// page's buttons, but the panels are still updated.
void BlackSmithState::Update() {
    if (_isWaiting)
        return;
    if (_menuUI.dialog->IsOpen())
        return UpdateDialog();
    if (_isItemHelp)
        return UpdateItemHelp();
    if (_sortFilterPopup)
        UpdateSortFilter();
    else if (_menuUI.IsEnhancedEffect())
        UpdateEffect();
    else if (!_menuUI.IsAnimation()) {
        // A pushed button may have opened a dialog or locked the menu, so the cursor input of this
        // frame is dropped.
        if (!IsSubMenu() && UpdateButtons()) // UpdateButtons also refreshes the page; skip it during a submenu
            return;
        _inputNavigation.Update();
    }
    _menuUI.Update();
}

bool BlackSmithState::IsChanged() {
    const Inventory& inventory = _fieldContext.userData->inventory;
    const Belongings now{inventory.bag.GetRevision(), inventory.gold.money};
    // Stores the new state and compares the old one with it, so a change is reported once: if gold
    // drops from 500 to 300, the first call returns true and the next one false. Call it once per
    // check and keep the result.
    return std::exchange(_belongings, now) != now;
}

// Applies another filter or order. Refilling the list also updates _belongings, so this restores them: if the player's
// possessions have changed while the popup was open, the page must still detect that, as the selected item may no
// longer exist.
void BlackSmithState::Decide(const std::function<void()>& decide) {
    const Belongings known = _belongings;
    decide();
    _belongings = known;
}

void BlackSmithState::SetEnableControl(bool enabled) const { _uiObserver.setEnableControl(enabled); }
void BlackSmithState::SetSidePanelEnabled(bool enabled) const {
    _fieldContext.uiField->uiImproveSidePanel->SetEnableControl(enabled);
}

// Sets a flag, not a counter: a single Disconnect unlocks the menu, however often this was called.
// Until then, Update does nothing at all.
void BlackSmithState::Connect() {
    SetEnableControl(false);
    _fieldContext.connectingIcon->Show();
    _isWaiting = true;
}

void BlackSmithState::Disconnect() {
    _isWaiting = false;
    _fieldContext.connectingIcon->Hide();
    SetEnableControl(true);
}

// Replaces the hints only and leaves the control target alone, which lets UpdateDialog restore
// both when the dialog closes. Since that also discards these hints, a follow-up prompt has to
// come through here again.
MenuDialog& BlackSmithState::OpenDialog() {
    _inputNavigation.SetHints(MenuButtonHints::GetForAnswers());
    return *_menuUI.dialog;
}
MenuDialog& BlackSmithState::OpenNotice() {
    _inputNavigation.SetHints(MenuButtonHints::GetForConfirm());
    return *_menuUI.dialog;
}

void BlackSmithState::PromptNumber(std::string_view title, std::string_view text, std::int32_t least, std::int32_t most,
                                   std::function<void(std::int32_t)> enter) {
    UIPopupWindow& popup = OpenDialog().PromptNumber(title, text, most, std::move(enter), nullptr);
    // The range is set before the number, which starts at the lower end: with `least` 1 and `most`
    // 20, the popup opens at 1.
    popup.setInputedNumberLimit(least, most);
    popup.setInputedNumber(least);
    popup.getUIInputNumber().SetInputControlTargetForPlusMinusButton(true);
}

void BlackSmithState::UpdateDialog() {
    // An answer may run page code that refills the list and thereby calls IsChanged. Decide undoes
    // that, so the page still notices the change afterwards.
    Decide([this] { _menuUI.dialog->Update(); });
    // Tested again after the update, since the answer may have closed the dialog. If it is still
    // open, or has been opened again for another prompt, the hints of that prompt must stay.
    if (!_menuUI.dialog->IsOpen())
        _inputNavigation.RestoreInputControlTarget();
}

// Sorting and filtering

void BlackSmithState::OnPointerUpFilterButton() { OpenItemFilter(false); }

void BlackSmithState::OpenItemFilter(bool useAcce) {
    LegacyUISortFilterItem& popup = _menuUI.GetItemPopup(SortFilterTypeCategory::Filter);
    popup.CreateBlackSmithFilterText(useAcce);
    // Starts from the filter in use, so that the popup shows the current choice. The callback
    // keeps a reference to the popup, which therefore has to exist until the player has decided.
    popup.SetFilterData(_menuUI.uiBlackSmithItemList->GetFilterList());
    OpenSortFilter(popup, [this, &popup] {
        _menuUI.uiBlackSmithItemList->SetFilterList(popup.GetFilterData());
        UpdateList();
    });
}

void BlackSmithState::OnPointerUpSortButton() {
    LegacyUISortFilterItem& popup = _menuUI.GetItemPopup(SortFilterTypeCategory::Sort);
    popup.CreateBlackSmithSortText();
    popup.SetSelectedIndexByTag(static_cast<std::int32_t>(_menuUI.uiBlackSmithItemList->GetSortType()));
    OpenSortFilter(popup, [this, &popup] {
        _menuUI.uiBlackSmithItemList->SetSortType(static_cast<ItemSortType>(popup.GetSelectedType()));
        UpdateList();
    });
}

void BlackSmithState::OpenSortFilter(LegacyUISortFilterPopup& popup, std::function<void()> decide) {
    SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
    popup.Open();
    popup.SetInputControlTarget(!_inputNavigation.IsInputControlForTouchscreen());
    _inputNavigation.SetHints(MenuButtonHints::GetForSortFilter());
    // From the next frame on, this pointer routes Update to UpdateSortFilter. The callback runs
    // only if the player confirms.
    _sortFilterPopup = &popup;
    _decideSortFilter = std::move(decide);
}

void BlackSmithState::UpdateSortFilter() {
    using Pushed = LegacyUISortFilterPopup::PushedButtonType;
    // The local reference is needed because the member is cleared below, while the popup still
    // gets its update in the frame in which it closes.
    LegacyUISortFilterPopup& popup = *_sortFilterPopup;
    const Pushed pushed = popup.GetPushedButtonType();
    if (pushed == Pushed::Decision)
        Decide(_decideSortFilter);
    else if (pushed != Pushed::None)
        popup.RestoreSelectedIndex();
    if (pushed != Pushed::None) {
        _sortFilterPopup = nullptr;
        popup.Close();
        _inputNavigation.RestoreInputControlTarget();
    }
    popup.Update();
}

// Material details and sources

void BlackSmithState::TransitionItemHelp(const UINpcShopMaterialItemData& material) {
    if (!material.itemData)
        return;
    SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
    _menuUI.GetItemHelp().Start(material.itemData->id);
    _menuUI.LocateObjects(); // the item help may have just been created
    _inputNavigation.SetHints(MenuButtonHints::GetForItemHelp());
    _isItemHelp = true;
}

void BlackSmithState::UpdateItemHelp() {
    ItemHelpState& help = _menuUI.GetItemHelp();
    help.Update();
    if (!help.IsFinished())
        return;
    _isItemHelp = false;
    _menuUI.itemHelpUI->Close();
    _inputNavigation.RestoreInputControlTarget();
}

// Effect after an enhancement

void BlackSmithState::StartEffect(BuildEffectType type, InputControlTarget target, bool great) {
    SetEnableControl(false);
    SoundManager::PlaySE(SoundConstant::SE_UI_YOME_LOVE_UP);
    _menuUI.buildEffect->StartAnimation(type);
    _menuUI.StartEnhancedEffect(great);
    // Has to come before SetInputControlTarget; otherwise the effect's own target would be saved
    // and the list would never get the focus back.
    _listTarget = _inputNavigation.GetInputControlTarget();
    _inputNavigation.SetInputControlTarget(target);
}

void BlackSmithState::UpdateEffect() {
    // Both the experience bar and the build effect must have finished. The skip button ends them
    // early, as does the submit key, which arrives through the input update below.
    const bool isOver = !_menuUI.uiBlackSmithInfo->IsExpAnimation() && !_menuUI.buildEffect->IsActive();
    if (isOver || _menuUI.uiEffectSkipButton->getPushedFlag())
        EndEffect();
    else
        _inputNavigation.Update();
}

void BlackSmithState::EndEffect() {
    _menuUI.uiBlackSmithInfo->SetSkipAnimation();
    _menuUI.HideEnhancedEffect();
    SetEnableControl(true);
    _inputNavigation.SetInputControlTarget(_listTarget);
    // Called last, when the menu is unlocked and the list has the focus again, so that a page can
    // open a dialog or choose another target here without it being overwritten.
    OnEndEffect();
}

// Keyboard and gamepad

void BlackSmithState::MoveCursor(const LegacyUIMenuInputNavigationMoveEvent& event) {
    _menuUI.uiBlackSmithItemList->InputNavigationMove(event);
}
void BlackSmithState::SubmitCursor() { _menuUI.uiBlackSmithItemList->InputNavigationSubmit(); }

// Movement is ignored during the effect. Otherwise the submenu comes before the page, whose hints
// may depend on the item now under the cursor.
void BlackSmithState::OnInputNavigationMove(const LegacyUIMenuInputNavigationMoveEvent& event) {
    if (_menuUI.IsEnhancedEffect())
        return;
    if (IsSubMenu())
        return _menuUI.uiSubMenuList->InputNavigationMove(event);
    MoveCursor(event);
    _inputNavigation.UpdateInputButtonHint();
}

void BlackSmithState::OnInputNavigationSubmit() {
    if (_menuUI.IsEnhancedEffect())
        EndEffect();
    else if (IsSubMenu())
        _menuUI.uiSubMenuList->InputNavigationSubmit();
    else
        SubmitCursor();
}

bool BlackSmithState::OnInputNavigationCancel() {
    if (!IsSubMenu())
        return CancelCursor();
    SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_CANCEL);
    CloseSubMenu();
    return true;
}

// Returns whether the list with the sort and filter entries has the input focus.
bool BlackSmithState::IsSubMenu() const {
    return _inputNavigation.GetInputControlTarget() == InputControlTarget::SubMenuList;
}

void BlackSmithState::OpenSubMenu() {
    // Opening it twice would save SubMenuList itself in `_listTarget`, and closing would then
    // leave the focus on the closed submenu. During the effect, it would overwrite the target that
    // EndEffect needs.
    if (_menuUI.IsEnhancedEffect() || IsSubMenu() || !CanSortFilter())
        return;
    SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
    SetEnableControl(false);
    _menuUI.CreateSubMenuList();
    UISimpleButtonListMenu& list = *_menuUI.uiSubMenuList;
    const Message& messages = _fieldContext.messageResource->fieldMessage;
    list.pointerUpCallBack = [this](const UISystemMenuItemData& data) {
        // Closed before the popup opens: this puts the list's target back, and the popup then sets
        // its own hints. In the reverse order, the list's hints would replace those of the popup.
        CloseSubMenu();
        if (data.itemType == static_cast<std::int32_t>(SubMenuType::Sort))
            OnPointerUpSortButton();
        else
            OnPointerUpFilterButton();
    };
    list.ClearData();
    list.AddData(static_cast<std::int32_t>(SubMenuType::Sort), messages.GetMessage(FieldMsgNo::FIELD_MSG_SORT_BUTTON));
    list.AddData(static_cast<std::int32_t>(SubMenuType::Filter),
                 messages.GetMessage(FieldMsgNo::FIELD_MSG_FILTER_BUTTON));
    list.CreateList();
    list.SetListViewDefaultSelectCursorAndScroll();
    list.StartOpenAnimation();
    _listTarget = _inputNavigation.GetInputControlTarget();
    _inputNavigation.SetInputControlTarget(InputControlTarget::SubMenuList);
}

// Changing the target is what ends the submenu for IsSubMenu, so keys go to the page again even
// while the closing animation is still running.
void BlackSmithState::CloseSubMenu() {
    SetEnableControl(true);
    _menuUI.uiSubMenuList->StartCloseAnimation();
    _inputNavigation.SetInputControlTarget(_listTarget);
}

} // namespace game
