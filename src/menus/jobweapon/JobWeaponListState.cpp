/*
 * Connects the list of weapons with the panel beside it for pages that begin with a choice of
 * weapon. A selection in the list reaches the derived page through ShowWeapon, and a press of the
 * use button then also through PushWeapon. The widgets belong to the menu and are shared by its
 * pages, so Begin installs this page's callbacks and End removes them.
 */
#include "menus/jobweapon/JobWeaponListState.h"

#include "core/const/SoundConstant.h"
#include "core/sound/SoundManager.h"
#include "data/master/MasterDatas.h"
#include "data/master/item/MasterItemData.h"
#include "data/master/job/MasterJobData.h"
#include "data/text/TextUtil.h"
#include "field/FieldContext.h"
#include "menus/jobweapon/JobWeaponMenuMain.h"
#include "menus/jobweapon/UIJobWeaponMenu.h"

namespace game {

void JobWeaponListState::Begin() {
    using Pushed = LegacyUIJobWeaponItemList::PushedButtonType;
    _uiMenu.jobWeaponList.pointerUpCallBack = [this](const UIJobWeaponItemData* weapon, Pushed pushed,
                                                     bool selectFirst) {
        // A selection that the list makes by itself is silent, and so is a press of the help
        // button.
        if (!selectFirst && pushed != Pushed::Help)
            SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
        // Without a weapon there is nothing to describe, so the panel is hidden.
        if (!weapon)
            return ShowWidget(_uiMenu.jobWeaponInfomation, false);
        const UIJobWeaponItemData chosen = *weapon; // a copy, as the calls below may refill the list
        ShowWeapon(chosen);
        UpdateInputButtonHint();
        if (pushed == Pushed::Help)
            _overlay.TransitionItemHelp(chosen.masterData->id);
        else if (pushed == Pushed::Use)
            PushWeapon(chosen);
    };
    _uiMenu.jobWeaponInfomation.SetMaterialPointerUpCallBack([this](const UINpcShopMaterialItemData& material) {
        if (material.itemData)
            _overlay.TransitionItemHelp(material.itemData->id);
    });
    // The callbacks and the panel's look are set before the list is filled, because filling it may
    // select the first weapon and report that at once.
    SetPanelLook();
    _uiMenu.jobWeaponList.SetListType(_type);
    _uiMenu.jobWeaponList.UpdateList(_menu.GetWeapons());
    ShowWidget(_uiMenu.jobWeaponList, true);
}

void JobWeaponListState::End() {
    // The callbacks hold a pointer to this page and must not stay in the shared widgets after it
    // ends.
    _uiMenu.jobWeaponList.pointerUpCallBack = nullptr;
    _uiMenu.jobWeaponInfomation.SetMaterialPointerUpCallBack(nullptr);
}

void JobWeaponListState::UpdateList() { _uiMenu.jobWeaponList.UpdateList(_menu.GetWeapons()); }

void JobWeaponListState::ShowPanel(const UIJobWeaponItemData& weapon, const JobWeaponCost& cost) {
    _uiMenu.jobWeaponInfomation.SetJobWeaponData(weapon, cost);
    ShowWidget(_uiMenu.jobWeaponInfomation, true);
}

std::string JobWeaponListState::ReplaceNames(std::int32_t text, const UIJobWeaponItemData& weapon) const {
    // A weapon whose job is unknown gets an empty job name instead of failing.
    const JobData* const job = _context.masterDatas->masterJobData->GetById(weapon.jobId);
    return TextUtil::Replace(GetText(text), job ? job->jobName : "", weapon.masterData->name);
}

// Keyboard and gamepad

void JobWeaponListState::InputNavigationMove(const LegacyUIMenuInputNavigationMoveEvent& event) {
    _uiMenu.jobWeaponList.InputNavigationMove(event);
}
void JobWeaponListState::InputNavigationSubmit() { _uiMenu.jobWeaponList.InputNavigationSubmit(); }

void JobWeaponListState::UpdateInputButtonHint() {
    // Nothing is selected in an empty list; the hint is then disabled, just as for a weapon that
    // can't be used.
    const UIJobWeaponItemData* const weapon = _uiMenu.jobWeaponList.GetSelectedItem();
    _menu.SetHints(_hint, weapon && weapon->enable);
}

} // namespace game
