/*
 * Turns keyboard and gamepad events into actions on one of two item grids and keeps a row of
 * button hints in step with them. Move and submit events go to the grid chosen by
 * SetInputControlTarget, while the two context buttons run the callbacks passed to the
 * constructor. The menu state sets the target again whenever a selection changes, and calls
 * ShowHintsForAnswers when it opens a dialog. That call replaces the row, so the target has to be
 * set again once the dialog is answered.
 */
#include "title/favourites/StampEmotionSettingMenuInputNavigation.h"

#include "core/const/msgno/CommonMsgNo.h"
#include "core/const/msgno/SystemMenuMsgNo.h"
#include "data/text/FieldMessageResource.h"
#include "menus/MenuButtonHints.h"
#include "title/favourites/StampEmotionSettingUI.h"
#include "ui/widgets/input/LegacyUIMenuInputButtonHintList.h"

namespace game {
namespace {

using FavoriteHint = LegacyUIMenuInputButtonHintType;

constexpr MenuButtonHint GetFavoriteHint(FavoriteHint type, std::int32_t number) {
    return {type, &FieldMessageResource::systemMenuMessage, number};
}

// kRemoveFavorite has the same button type as kChooseFavorite, because one button does both jobs.
// A row contains one of them or the other.
constexpr MenuButtonHint kChooseFavorite{FavoriteHint::MenuConfirm, &FieldMessageResource::commonMessage,
                                         CommonMsgNo::COMMON_MSG_MENU_CONFIRM},
    kLeaveFavorites{FavoriteHint::MenuBack, &FieldMessageResource::commonMessage, CommonMsgNo::COMMON_MSG_MENU_BACK},
    kSaveFavorites =
        GetFavoriteHint(FavoriteHint::MenuContext1, SystemMenuMsgNo::SYSTEM_MENU_MSG_STAMP_SETTING_FAVORITE_SAVE),
    kResetFavorites =
        GetFavoriteHint(FavoriteHint::MenuContext2, SystemMenuMsgNo::SYSTEM_MENU_MSG_STAMP_SETTING_FAVORITE_RESET),
    kRemoveFavorite =
        GetFavoriteHint(FavoriteHint::MenuConfirm, SystemMenuMsgNo::SYSTEM_MENU_MSG_STAMP_SETTING_FAVORITE_REMOVE);

} // namespace

StampEmotionSettingMenuInputNavigation::StampEmotionSettingMenuInputNavigation(StampEmotionSettingUI& menuUI,
                                                                               const FieldMessageResource& message,
                                                                               const SaveData& saveData,
                                                                               std::function<void()> save,
                                                                               std::function<void()> reset)
    : _menuUI(menuUI), _message(message), _inputNavigation(saveData) {
    _inputNavigation.SetEnabled(true);
    // The grid is looked up for each event, because the target changes after the callbacks are
    // set. The hint is updated after the move, since it depends on the item now under the cursor.
    // The lambda captures this, so the object must stay at its address.
    _inputNavigation.SetMoveCallback([this](const auto& event) {
        GetTargetList().InputNavigationMove(event);
        UpdateInputButtonHint();
    });
    _inputNavigation.SetSubmitCallback([this] { GetTargetList().InputNavigationSubmit(); });
    _inputNavigation.SetContext1Callback(std::move(save));
    _inputNavigation.SetContext2Callback(std::move(reset));
    // The hint row has to exist before SetInputControlTarget or SetHintsEnabled is called, as both
    // work on it.
    _menuUI.CreateInputButtonHintList();
    _menuUI.favoriteList.list.SetListViewDefaultSelectCursorAndScroll();
    _menuUI.haveList.list.SetListViewDefaultSelectCursorAndScroll();
}

// The favourites are also the initial target, since the default value of the field is the first
// enumerator.
LegacyUIStampEmotionSettingItemList& StampEmotionSettingMenuInputNavigation::GetTargetList() const {
    return _inputControlTarget == InputControlTarget::HaveList ? _menuUI.haveList.list : _menuUI.favoriteList.list;
}

void StampEmotionSettingMenuInputNavigation::SetInputControlTarget(InputControlTarget target) {
    _inputControlTarget = target;
    _menuUI.favoriteList.list.SetListViewShowSelectCursor(target == InputControlTarget::FavoriteList);
    _menuUI.haveList.list.SetListViewShowSelectCursor(target == InputControlTarget::HaveList);
    // The row for the owned items is left to UpdateInputButtonHint, which does nothing for the
    // favourites. Save and reset are offered here alone, which matches CanSave and CanReset: both
    // are false while a slot is selected.
    if (target == InputControlTarget::FavoriteList)
        MenuButtonHints::Show(_menuUI.uiInputButtonHintList.get(), _message,
                              {kChooseFavorite, kLeaveFavorites, kSaveFavorites, kResetFavorites});
    UpdateInputButtonHint();
}

// Updates the hint of the confirm button while the cursor is in the grid of owned items. On the item that the selected
// slot already contains, the button removes it from the slot.
void StampEmotionSettingMenuInputNavigation::UpdateInputButtonHint() {
    if (_inputControlTarget == InputControlTarget::HaveList)
        MenuButtonHints::Show(
            _menuUI.uiInputButtonHintList.get(), _message,
            {_menuUI.haveList.list.IsListViewSelectCursorUsed() ? kRemoveFavorite : kChooseFavorite, kLeaveFavorites});
}

void StampEmotionSettingMenuInputNavigation::SetHintsEnabled(bool canSave, bool canReset) {
    _menuUI.uiInputButtonHintList->SetHintEnableColor(FavoriteHint::MenuContext1, canSave);
    _menuUI.uiInputButtonHintList->SetHintEnableColor(FavoriteHint::MenuContext2, canReset);
}

// canCancel is false for an alert, which the player can merely acknowledge.
void StampEmotionSettingMenuInputNavigation::ShowHintsForAnswers(bool canCancel) {
    MenuButtonHints::Show(_menuUI.uiInputButtonHintList.get(), _message,
                          canCancel ? MenuButtonHints::GetForAnswers() : MenuButtonHints::GetForConfirm());
}

} // namespace game
