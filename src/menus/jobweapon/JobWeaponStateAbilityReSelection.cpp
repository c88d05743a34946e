/*
 * Walks the player from a weapon to one of its abilities, then to a group, and finally to a check
 * of what that group offers. SetStep makes each change of step: it refills the widgets and
 * switches what is shown. Two requests follow the check: the first asks for a candidate, the
 * second reports which effect the player keeps, and both responses enter through
 * OnRecvJobWeaponEvent. The choices made on the way are held in _weapon, _ability and _group, so
 * the later steps rely on the earlier ones having set them.
 */
#include "menus/jobweapon/JobWeaponStateAbilityReSelection.h"

#include "core/const/SoundConstant.h"
#include "core/const/msgno/JobWeaponMsgNo.h"
#include "core/sound/SoundManager.h"
#include "data/master/MasterDatas.h"
#include "data/player/UserData.h"
#include "data/text/TextUtil.h"
#include "field/FieldContext.h"
#include "menus/jobweapon/JobWeaponMenuMain.h"
#include "menus/jobweapon/UIJobWeaponMenu.h"
#include "net/NetworkCommandBuffer.h"
#include "net/message/activity/JobMessages.h"
#include "platform/input/PressListener.h"

#include <algorithm>

namespace game {

using SelectionNo = JobWeaponMsgNo;

JobWeaponStateAbilityReSelection::JobWeaponStateAbilityReSelection(JobWeaponMenuMain& menu)
    : JobWeaponListState(menu, JobWeaponListType::ReSelection,
                         SelectionNo::JOBWEAPON_MENU_WEAPON_ITEM_BUTTON_RESELECTION) {}

void JobWeaponStateAbilityReSelection::Begin() {
    // The page object is kept between visits, so a step left over from an earlier one is reset
    // before the base class starts the list.
    _step = Step::Weapons;
    JobWeaponListState::Begin();
    _uiMenu.jobAbilityList.pointerUpCallBack = [this](const UIJobWeaponAbilityData& ability) {
        SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
        ChooseAbility(ability);
    };
    _uiMenu.jobAbilityGroupList.pointerUpCallBack = [this](const UIJobWeaponAbilityData& row) {
        SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
        _group = row.group;
        SetStep(Step::AbilityCheck);
    };
}

void JobWeaponStateAbilityReSelection::End() {
    JobWeaponListState::End();
    // The lists belong to the shared UI, and the build page sets its own callback on the group
    // list. A callback left here would keep calling into this page after it has ended.
    _uiMenu.jobAbilityList.pointerUpCallBack = nullptr;
    _uiMenu.jobAbilityGroupList.pointerUpCallBack = nullptr;
}

void JobWeaponStateAbilityReSelection::SetPanelLook() {
    _uiMenu.jobWeaponInfomation.SetLowerPart(LegacyUIJobWeaponInfomation::LowerPart::Abilities);
    _uiMenu.jobWeaponInfomation.SetActiveItemInfo(true, true);
}

// Prices the chosen weapon against the inventory as it is now. Nothing is cached, so each caller
// sees the current possessions, but _weapon must have been set by PushWeapon first.
JobWeaponCost JobWeaponStateAbilityReSelection::GetCost() const {
    return JobWeaponCost::GetForReselection(_weapon, *_context.masterDatas, _context.userData->inventory);
}

void JobWeaponStateAbilityReSelection::ShowWeapon(const UIJobWeaponItemData& weapon) {
    // Prices the weapon passed in, not _weapon, because a weapon can be shown before one has been
    // chosen.
    ShowPanel(weapon, JobWeaponCost::GetForReselection(weapon, *_context.masterDatas, _context.userData->inventory));
}

void JobWeaponStateAbilityReSelection::PushWeapon(const UIJobWeaponItemData& weapon) {
    // Keeps a copy for the later steps and requests. UpdateList refreshes it when the possessions
    // change.
    _weapon = weapon;
    SetStep(Step::Abilities);
}

// Steps of a reselection

void JobWeaponStateAbilityReSelection::SetStep(Step step) {
    using LowerPart = LegacyUIJobWeaponInfomation::LowerPart;
    // Must come first: FillStep and UpdateInputButtonHint both read _step, not the parameter.
    _step = step;
    FillStep();
    // In the first two steps _ability may still hold the choice of an earlier round, so nothing is
    // highlighted until ChooseAbility has set it again.
    const bool isChosen = step == Step::AbilityGroups || step == Step::AbilityCheck;
    ShowWidget(_uiMenu.jobWeaponList, step == Step::Weapons);
    // One widget serves two steps with different contents: the weapon's own abilities, then those
    // the group offers. This is why FillStep has to run on every change of step, also when going
    // back.
    ShowWidget(_uiMenu.jobAbilityList, step == Step::Abilities || step == Step::AbilityCheck);
    ShowWidget(_uiMenu.jobAbilityGroupList, step == Step::AbilityGroups);
    _uiMenu.jobWeaponInfomation.SetLowerPart(step == Step::Abilities ? LowerPart::Materials : LowerPart::Abilities);
    _uiMenu.jobWeaponInfomation.SetAbilityListHighlight(isChosen ? _ability.id : 0);
    _uiMenu.jobWeaponInfomation.SetButton(
        step == Step::AbilityCheck ? GetText(SelectionNo::JOBWEAPON_MENU_INFO_BUTTON_RESELECTION) : "");
    // Beyond the weapon list, Update handles the back button and goes back one step at a time.
    _menu.SetSidePanelEnabled(step == Step::Weapons);
    UpdateInputButtonHint();
}

void JobWeaponStateAbilityReSelection::FillStep() {
    if (_step == Step::Abilities)
        _uiMenu.jobAbilityList.UpdateListOfWeapon(_weapon.GetAbilityData(*_context.masterDatas), GetCost().isEnough);
    else if (_step == Step::AbilityGroups)
        _uiMenu.jobAbilityGroupList.ShowGroups();
    if (_step != Step::AbilityCheck)
        return;
    // Works on a copy, since the entries blanked below are still part of the weapon.
    std::vector<JobWeaponAbilityParameter> others = _weapon.uniqueData->jobWeaponAbilities;
    for (JobWeaponAbilityParameter& other : others)
        if (other.abilityCategoryId == _ability.id)
            other = {}; // the ability to be replaced can be drawn again, so don't list it as learned
    _uiMenu.jobAbilityList.UpdateList(
        UIJobWeaponAbilityDataList(*_context.masterDatas).GetJobWeaponAbilityDataList(_group, _weapon.jobId, others),
        _group);
}

void JobWeaponStateAbilityReSelection::Update() {
    // The panel's button counts only in the last step and is checked before the back button, so a
    // frame that has both opens the prompt.
    if (_step == Step::AbilityCheck && _uiMenu.jobWeaponInfomation.GetButtonPushedFlag())
        return PushReSelection();
    // Only the list visible in the current step is asked for its back button. The weapon list has
    // none here, because the side panel is enabled in that step.
    const LegacyUIJobWeaponAbilityItemList& list =
        _step == Step::AbilityGroups ? _uiMenu.jobAbilityGroupList : _uiMenu.jobAbilityList;
    if (_step == Step::Weapons || !list.GetIsBackButtonPushedFlag())
        return;
    SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_CANCEL);
    // Relies on the order of the enumerators: AbilityCheck (3) goes back to AbilityGroups (2),
    // then Abilities (1), then Weapons (0). The return above excludes Weapons, so the result can't
    // become -1. A new step must be inserted where going back should reach it.
    SetStep(static_cast<Step>(static_cast<int>(_step) - 1));
}

void JobWeaponStateAbilityReSelection::UpdateList() {
    JobWeaponListState::UpdateList();
    if (_step == Step::Weapons)
        return;
    // Without a current weapon the later steps have nothing to work on, so the player is sent back
    // to the list.
    if (!_menu.GetWeapons().Refresh(_weapon))
        return SetStep(Step::Weapons);
    // The step itself stays the same, so only its data is filled again, for example whether the
    // cost can still be paid.
    FillStep();
}

void JobWeaponStateAbilityReSelection::ChooseAbility(const UIJobWeaponAbilityData& ability) {
    // The refusal comes before _ability is assigned, so the step and the previous choice stay as
    // they were.
    if (!GetCost().isEnough)
        return _overlay.ShowPopupOk("", GetText(SelectionNo::JOBWEAPON_POPUP_MESSAGE_RESELECTION_DISABLE_MATERIAL));
    _ability = ability;
    SetStep(Step::AbilityGroups);
}

// Drawing an ability

std::string JobWeaponStateAbilityReSelection::GetAbilityText(std::int32_t id, std::int32_t abilityEffectId) const {
    return UIJobWeaponAbilityDataList::GetText(id, abilityEffectId, *_context.masterDatas, *_context.messageResource);
}

// Reached from the panel's button and from InputNavigationSubmit, so both kinds of input get the
// same cost check and prompt.
void JobWeaponStateAbilityReSelection::PushReSelection() {
    SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
    if (!GetCost().isEnough)
        return _overlay.ShowPopupOk("", GetText(SelectionNo::JOBWEAPON_POPUP_MESSAGE_RESELECTION_DISABLE_MATERIAL));
    _overlay.ShowPopupYesNo(GetText(SelectionNo::JOBWEAPON_POPUP_TITLE_CONFIRM),
                            TextUtil::Replace(GetText(SelectionNo::JOBWEAPON_POPUP_MESSAGE_RESELECTION_CONFIRM),
                                              std::to_string(_ability.learningLevel),
                                              GetAbilityText(_ability.id, _ability.abilityEffectId)),
                            [this] { SendAbilityReSelectionStart(); });
}

void JobWeaponStateAbilityReSelection::SendAbilityReSelectionStart() {
    // Calculated once, so that the check and the list of items sent are based on the same cost.
    const JobWeaponCost cost = GetCost();
    if (!cost.isEnough) // the player's possessions may have changed since the prompt
        return _overlay.ShowPopupOk("", GetText(SelectionNo::JOBWEAPON_POPUP_MESSAGE_RESELECTION_DISABLE_MATERIAL));
    _context.sendBuffer->SendJobWeaponReSelectionStart(_weapon.uniqueData->uniqueId, _ability.abilityIndex,
                                                       static_cast<std::int32_t>(_group),
                                                       cost.GetItems(_context.userData->inventory));
    _menu.StartWaiting(JobWeaponOperationCode::ReSelectionStart);
}

void JobWeaponStateAbilityReSelection::OnRecvJobWeaponEvent(const JobWeaponEvent& event) {
    const bool isStart = event.Operation == JobWeaponOperationCode::ReSelectionStart;
    // Tested from the outside in: the weapon, its optional ability list, then the list's contents.
    // Only then can front() be called below.
    const bool hasAbility =
        !event.TargetWeapons.empty() && event.TargetWeapons[0].abilities && !event.TargetWeapons[0].abilities->empty();
    // The cast lets one comparison cover both ends. With three abilities, indexes 0 to 2 pass and
    // 3 fails, and -1 turns into a huge number and fails as well.
    const bool isInWeapon =
        static_cast<std::size_t>(event.AbilityIndex) < _weapon.uniqueData->jobWeaponAbilities.size();
    if (event.Result != JobWeaponResult::Success || !hasAbility || !isInWeapon) {
        // After a failed start the player stays at the check and can try again. After a failed
        // confirmation the page returns to the weapon list.
        if (!isStart)
            SetStep(Step::Weapons);
        return _overlay.ShowPopupOk("", GetText(SelectionNo::JOBWEAPON_POPUP_MESSAGE_RECV_FAILURE));
    }
    const JobWeaponAbilityParameter& ability = event.TargetWeapons[0].abilities->front();
    if (isStart)
        RecvReSelectionStart(event, ability);
    else
        RecvReSelectionAbilityConfirm(event, ability);
}

void JobWeaponStateAbilityReSelection::RecvReSelectionStart(const JobWeaponEvent& event,
                                                            const JobWeaponAbilityParameter& candidate) {
    PressListener::Rest(); // this prompt opens where the previous one was
    // Both answers send a confirmation: Yes names the candidate's effect, No names the old one.
    // The candidate's effect is captured by value, because the event may be gone by the time the
    // player answers.
    _overlay.ShowPopupYesNo(
        "",
        TextUtil::Replace(GetText(SelectionNo::JOBWEAPON_RECV_RESELECTION_START),
                          GetAbilityText(candidate.abilityCategoryId, candidate.abilityEffectId),
                          GetAbilityText(_ability.id, _ability.abilityEffectId),
                          std::to_string(event.AbilityIndex + UIJobWeaponDataList::IndexToLerningLevelOffset)),
        [this, effect = candidate.abilityEffectId] { SendAbilityReSelectionConfirm(effect); },
        [this] { SendAbilityReSelectionConfirm(_ability.abilityEffectId); });
}

void JobWeaponStateAbilityReSelection::SendAbilityReSelectionConfirm(std::int32_t abilityEffectId) {
    _context.sendBuffer->SendJobWeaponReSelectionConfirm(_weapon.uniqueData->uniqueId, abilityEffectId,
                                                         _ability.abilityIndex);
    _menu.StartWaiting(JobWeaponOperationCode::ReSelectionAbilityConfirm);
}

void JobWeaponStateAbilityReSelection::RecvReSelectionAbilityConfirm(const JobWeaponEvent& event,
                                                                     const JobWeaponAbilityParameter& ability) {
    // Has to be determined before _ability is overwritten below, or the comparison would always
    // find the old ability.
    const bool isOld = ability.abilityEffectId == _ability.abilityEffectId;
    std::vector<JobWeaponAbilityParameter> abilities = _weapon.uniqueData->jobWeaponAbilities;
    // OnRecvJobWeaponEvent has already checked the index against this list. Only this entry
    // changes, but SetAbilities takes the whole list.
    abilities[static_cast<std::size_t>(event.AbilityIndex)] = ability;
    _menu.SetAbilities(_weapon.uniqueData->uniqueId, std::move(abilities));
    // The ability now in the weapon becomes the one to be replaced, so the player can draw again
    // right away. Its index and learning level stay, as the slot is the same. SetStep then
    // highlights the new id.
    _ability.id = ability.abilityCategoryId;
    _ability.abilityEffectId = ability.abilityEffectId;
    JobWeaponListState::UpdateList();
    SetStep(Step::AbilityCheck);
    _overlay.ShowPopupOk(
        "", TextUtil::Replace(GetText(isOld ? SelectionNo::JOBWEAPON_RECV_RESELECTION_CONFIRM_CANCEL
                                            : SelectionNo::JOBWEAPON_RECV_RESELECTION_CONFIRM),
                              std::to_string(event.AbilityIndex + UIJobWeaponDataList::IndexToLerningLevelOffset),
                              GetAbilityText(ability.abilityCategoryId, ability.abilityEffectId)));
}

// Keyboard and gamepad

void JobWeaponStateAbilityReSelection::InputNavigationMove(const LegacyUIMenuInputNavigationMoveEvent& event) {
    // AbilityCheck has no branch, because its list is only for viewing and there is nothing to
    // select.
    if (_step == Step::Weapons)
        JobWeaponListState::InputNavigationMove(event);
    else if (_step == Step::AbilityGroups)
        _uiMenu.jobAbilityGroupList.InputNavigationMove(event);
    else if (_step == Step::Abilities)
        _uiMenu.jobAbilityList.InputNavigationMove(event);
}

void JobWeaponStateAbilityReSelection::InputNavigationSubmit() {
    if (_step == Step::Weapons)
        JobWeaponListState::InputNavigationSubmit();
    else if (_step == Step::AbilityGroups)
        _uiMenu.jobAbilityGroupList.InputNavigationSubmit();
    else if (_step == Step::Abilities)
        _uiMenu.jobAbilityList.InputNavigationSubmit();
    else
        PushReSelection();
}

void JobWeaponStateAbilityReSelection::UpdateInputButtonHint() {
    if (_step == Step::Weapons)
        JobWeaponListState::UpdateInputButtonHint();
    else
        _menu.SetHints(_step == Step::AbilityCheck ? SelectionNo::JOBWEAPON_MENU_INFO_BUTTON_RESELECTION
                                                   : SelectionNo::JOBWEAPON_MENU_ABILITY_GROUP_BUTTON_SELECT);
}

} // namespace game
