/*
 * Upgrades a weapon by one level and lets the player choose what it learns. Below SlotOpenLevel
 * the path leads through a group to a view of its abilities; from that level on it goes straight
 * to the ability of the weapon's job. Either way a prompt precedes the request, and the response
 * brings the page back to the weapon list with a result popup. SetStep only switches the widgets
 * here, so whoever calls it fills the lists beforehand. _weapon keeps the state from before the
 * upgrade, which the result text depends on.
 */
#include "menus/jobweapon/JobWeaponStateBuild.h"

#include "core/const/SoundConstant.h"
#include "core/const/msgno/JobWeaponMsgNo.h"
#include "core/sound/SoundManager.h"
#include "data/master/MasterDatas.h"
#include "data/master/item/MasterItemData.h"
#include "data/master/job/MasterJobWeaponItemData.h"
#include "data/player/UserData.h"
#include "data/text/TextUtil.h"
#include "field/FieldContext.h"
#include "field/quest/QuestManager.h"
#include "field/script/MapScriptPlayer.h"
#include "menus/jobweapon/JobWeaponMenuMain.h"
#include "menus/jobweapon/UIJobWeaponMenu.h"
#include "net/NetworkCommandBuffer.h"
#include "net/message/activity/JobMessages.h"

namespace game {
namespace {

using BuildNo = JobWeaponMsgNo;

// Results without a text of their own, including ones added later, fall back to the general
// failure message.
std::int32_t GetBuildRefusal(JobWeaponResult result) {
    switch (result) {
        case JobWeaponResult::Equipped:
            return BuildNo::JOBWEAPON_POPUP_MESSAGE_BUILD_EQUIPPED;
        case JobWeaponResult::Locked:
            return BuildNo::JOBWEAPON_POPUP_MESSAGE_BUILD_LOCKED;
        case JobWeaponResult::CoreEquipped:
            return BuildNo::JOBWEAPON_POPUP_MESSAGE_BUILD_CORE_EQUIPPED;
        default:
            return BuildNo::JOBWEAPON_POPUP_MESSAGE_RECV_FAILURE;
    }
}

} // namespace

JobWeaponStateBuild::JobWeaponStateBuild(JobWeaponMenuMain& menu)
    : JobWeaponListState(menu, JobWeaponListType::BuildUp, BuildNo::JOBWEAPON_MENU_WEAPON_ITEM_BUTTON_BUILDUP) {}

void JobWeaponStateBuild::Begin() {
    _step = Step::Weapons;
    JobWeaponListState::Begin();
    // Only the group list reacts to a selection. The ability list is for viewing on this page, and
    // the upgrade is started with the panel's button.
    _uiMenu.jobAbilityGroupList.pointerUpCallBack = [this](const UIJobWeaponAbilityData& row) {
        SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
        ChooseGroup(row.group);
    };
}

void JobWeaponStateBuild::End() {
    JobWeaponListState::End();
    _uiMenu.jobAbilityGroupList.pointerUpCallBack = nullptr;
}

void JobWeaponStateBuild::SetPanelLook() {
    _uiMenu.jobWeaponInfomation.SetLowerPart(LegacyUIJobWeaponInfomation::LowerPart::Materials);
    _uiMenu.jobWeaponInfomation.SetActiveItemInfo(true, false);
}

// Shows a preview of the weapon after the next upgrade, and its cost.
void JobWeaponStateBuild::ShowWeapon(const UIJobWeaponItemData& weapon) {
    const MasterDatas& masters = *_context.masterDatas;
    // If there is no item to upgrade to, the weapon is shown as it is.
    UIJobWeaponItemData built = weapon;
    if (const ItemData* const item = masters.masterItemData->GetById(weapon.weapon->buildedItemMstId)) {
        // The preview is a new object, so the player's own item isn't changed. It carries over the
        // abilities learned so far, as the upgrade adds to them.
        const auto preview = std::make_shared<UniqueItemData>();
        preview->itemId = item->id;
        preview->buildup = 1;
        preview->jobWeaponAbilities = weapon.uniqueData->jobWeaponAbilities;
        built = {.jobId = weapon.jobId,
                 .uniqueData = preview,
                 .masterData = item,
                 .weapon = masters.masterJobWeaponItemData->GetById(item->id)};
    }
    // The cost belongs to the current weapon, not to the preview, whose own cost would be that of
    // the level after.
    ShowPanel(built, JobWeaponCost::GetForBuild(weapon, masters, _context.userData->inventory));
}

void JobWeaponStateBuild::PushWeapon(const UIJobWeaponItemData& weapon) {
    // A weapon that can't be upgraded is still listed, so the refusal happens here, before _weapon
    // is changed.
    if (!weapon.enable)
        return _overlay.ShowPopupOk(GetText(BuildNo::JOBWEAPON_POPUP_TITLE_BUILD_DISABLE),
                                    GetText(BuildNo::JOBWEAPON_POPUP_MESSAGE_BUILD_DISABLE_MATERIAL));
    _weapon = weapon;
    // The level is the one before the upgrade. A weapon one level below SlotOpenLevel still
    // chooses a group, while one exactly at SlotOpenLevel gets the job's ability and has no group
    // to choose.
    if (weapon.weapon->level < UIJobWeaponDataList::SlotOpenLevel) {
        _uiMenu.jobAbilityGroupList.ShowGroups();
        return SetStep(Step::AbilityGroups);
    }
    const auto ability = UIJobWeaponAbilityDataList(*_context.masterDatas).TryGetJobWeaponAbilityData(weapon.jobId);
    // The page stays at the weapon list, as there would be nothing to show in the next step.
    if (!ability)
        return _overlay.ShowPopupOk("", GetText(BuildNo::JOBWEAPON_POPUP_MESSAGE_UNIQUE_ABILITY_NONE));
    _uiMenu.jobAbilityList.UpdateList(*ability);
    SetStep(Step::JobAbility);
}

void JobWeaponStateBuild::ChooseGroup(JobWeaponAbilityGroup group) {
    _group = group;
    // The weapon's abilities are passed along so that the list can tell which ones are already
    // learned.
    _uiMenu.jobAbilityList.UpdateList(
        UIJobWeaponAbilityDataList(*_context.masterDatas)
            .GetJobWeaponAbilityDataList(group, _weapon.jobId, _weapon.uniqueData->jobWeaponAbilities),
        group);
    SetStep(Step::Abilities);
}

void JobWeaponStateBuild::SetStep(Step step) {
    using LowerPart = LegacyUIJobWeaponInfomation::LowerPart;
    // Set before UpdateInputButtonHint, which reads the member.
    _step = step;
    const bool isAbilities = step == Step::Abilities || step == Step::JobAbility;
    ShowWidget(_uiMenu.jobWeaponList, step == Step::Weapons);
    ShowWidget(_uiMenu.jobAbilityGroupList, step == Step::AbilityGroups);
    ShowWidget(_uiMenu.jobAbilityList, isAbilities);
    _uiMenu.jobWeaponInfomation.SetLowerPart(step == Step::Weapons ? LowerPart::Materials : LowerPart::Abilities);
    _uiMenu.jobWeaponInfomation.SetButton(isAbilities ? GetText(BuildNo::JOBWEAPON_MENU_INFO_BUTTON_BUILD) : "");
    _menu.SetSidePanelEnabled(step == Step::Weapons);
    UpdateInputButtonHint();
}

void JobWeaponStateBuild::Update() {
    const bool isAbilities = _step == Step::Abilities || _step == Step::JobAbility;
    // Both ability steps end in the same prompt. The button is ignored in the other steps, where
    // SetStep gives it no label.
    if (isAbilities && _uiMenu.jobWeaponInfomation.GetButtonPushedFlag())
        return PushBuild();
    // Reads the back button of the visible list only. In the Weapons step this is false, and the
    // side panel handles going back.
    const bool isBack = _step == Step::AbilityGroups
                            ? _uiMenu.jobAbilityGroupList.GetIsBackButtonPushedFlag()
                            : isAbilities && _uiMenu.jobAbilityList.GetIsBackButtonPushedFlag();
    if (!isBack)
        return;
    SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_CANCEL);
    // JobAbility returns directly to the weapon list, since it was reached without a group. The
    // group list needs no refill, because PushWeapon filled it for this weapon.
    SetStep(_step == Step::Abilities ? Step::AbilityGroups : Step::Weapons);
}

// Returns to the weapon list if the player no longer has the weapon, or can't afford its next upgrade.
void JobWeaponStateBuild::UpdateList() {
    JobWeaponListState::UpdateList();
    // The order matters: Refresh has to run before isBuildUp is read, and the && guarantees it. In
    // the Weapons step neither is evaluated, so _weapon stays untouched.
    if (_step != Step::Weapons && !(_menu.GetWeapons().Refresh(_weapon) && _weapon.isBuildUp))
        SetStep(Step::Weapons);
}

void JobWeaponStateBuild::PushBuild() {
    SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
    const auto ability = UIJobWeaponAbilityDataList(*_context.masterDatas).TryGetJobWeaponAbilityData(_weapon.jobId);
    // Also requires that the ability was found, so that its name can be read below.
    const bool isJobAbility = _step == Step::JobAbility && ability;
    _overlay.ShowPopupYesNo(
        GetText(BuildNo::JOBWEAPON_POPUP_TITLE_CONFIRM),
        isJobAbility ? TextUtil::Replace(GetText(BuildNo::JOBWEAPON_POPUP_MESSAGE_AWAKE_BUILD_CONFIRM), ability->name)
                     : GetText(BuildNo::JOBWEAPON_POPUP_MESSAGE_BUILD_CONFIRM),
        [this] { SendBuild(); });
}

void JobWeaponStateBuild::SendBuild() {
    // The cost is calculated when the player confirms, not when the prompt opens, so the items are
    // picked from the inventory of that moment.
    const Inventory& inventory = _context.userData->inventory;
    _context.sendBuffer->SendJobWeaponBuild(
        _weapon.uniqueData->uniqueId, static_cast<std::int32_t>(_group),
        JobWeaponCost::GetForBuild(_weapon, *_context.masterDatas, inventory).GetItems(inventory));
    _menu.StartWaiting(JobWeaponOperationCode::Build);
}

void JobWeaponStateBuild::OnRecvJobWeaponEvent(const JobWeaponEvent& event) {
    if (event.Result != JobWeaponResult::Success) {
        SetStep(Step::Weapons);
        return _overlay.ShowPopupOk(GetText(BuildNo::JOBWEAPON_POPUP_TITLE_RESULT),
                                    GetText(GetBuildRefusal(event.Result)));
    }
    // The new abilities are stored before UpdateList runs below, so that the list is updated with
    // them.
    if (!event.TargetWeapons.empty() && event.TargetWeapons[0].abilities)
        _menu.SetAbilities(event.TargetWeapons[0].uniqueId, *event.TargetWeapons[0].abilities);
    // Must come before UpdateList. In the Weapons step UpdateList doesn't refresh _weapon, so
    // GetResultText still sees the level from before the upgrade. With a refreshed level it could
    // choose the wrong message.
    SetStep(Step::Weapons);
    UpdateList();
    _overlay.ShowPopupOk(GetText(BuildNo::JOBWEAPON_POPUP_TITLE_RESULT), GetResultText(event));
    QuestManager& quests = *_context.questManager;
    // Reached only after a successful upgrade; a refusal has returned above without notifying the
    // quests or the map script.
    quests.ClearFlagChanged();
    quests.CallJobWeaponBuildAfterResultRequest();
    _context.mapScriptPlayer->CallJobWeaponBuildAfterResultRequest();
}

std::string JobWeaponStateBuild::GetResultText(const JobWeaponEvent& event) const {
    // At this level the upgrade gave the job's ability, and AbilityIndex holds that ability's id.
    // In the other case below it is the index of the learned ability.
    if (_weapon.weapon->level == UIJobWeaponDataList::SlotOpenLevel) {
        const auto* const ability =
            _context.masterDatas->masterJobWeaponUniqueAbilityData->GetByUniqueAbilityId(event.AbilityIndex);
        return TextUtil::Replace(GetText(BuildNo::JOBWEAPON_RECV_BUILD_JOB_UNIQUE), ability ? ability->name : "");
    }
    JobWeaponAbilityParameter learned;
    // The last entry is taken as the newly learned ability. If the response has none, the default
    // values are used.
    if (!event.TargetWeapons.empty() && event.TargetWeapons[0].abilities && !event.TargetWeapons[0].abilities->empty())
        learned = event.TargetWeapons[0].abilities->back();
    // The index is widened to 64 bits before the offset is added. A 32-bit sum starting from
    // 2147483647 would overflow with any positive offset.
    return TextUtil::Replace(
        GetText(BuildNo::JOBWEAPON_RECV_BUILD_PASSIVE),
        std::to_string(std::int64_t{event.AbilityIndex} + UIJobWeaponDataList::IndexToLerningLevelOffset),
        UIJobWeaponAbilityDataList::GetText(learned.abilityCategoryId, learned.abilityEffectId, *_context.masterDatas,
                                            *_context.messageResource));
}

// Keyboard and gamepad

void JobWeaponStateBuild::InputNavigationMove(const LegacyUIMenuInputNavigationMoveEvent& event) {
    // The ability steps ignore movement, as their list offers nothing to select.
    if (_step == Step::Weapons)
        JobWeaponListState::InputNavigationMove(event);
    else if (_step == Step::AbilityGroups)
        _uiMenu.jobAbilityGroupList.InputNavigationMove(event);
}

// In both ability steps, submitting does the same as the panel's button.
void JobWeaponStateBuild::InputNavigationSubmit() {
    if (_step == Step::Weapons)
        JobWeaponListState::InputNavigationSubmit();
    else if (_step == Step::AbilityGroups)
        _uiMenu.jobAbilityGroupList.InputNavigationSubmit();
    else
        PushBuild();
}

void JobWeaponStateBuild::UpdateInputButtonHint() {
    if (_step == Step::Weapons)
        JobWeaponListState::UpdateInputButtonHint();
    else
        _menu.SetHints(_step == Step::AbilityGroups ? BuildNo::JOBWEAPON_MENU_ABILITY_GROUP_BUTTON_SELECT
                                                    : BuildNo::JOBWEAPON_MENU_INFO_BUTTON_BUILD);
}

} // namespace game
