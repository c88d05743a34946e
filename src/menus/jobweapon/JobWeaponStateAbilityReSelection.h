#pragma once

#include "menus/jobweapon/JobWeaponListState.h"

namespace game {

// The page to reselect an ability of a highly upgraded weapon: the player selects a group, and the server draws an
// ability from it. Then the player keeps the old ability or accepts the new one.
class JobWeaponStateAbilityReSelection final : public JobWeaponListState {
public:
    explicit JobWeaponStateAbilityReSelection(JobWeaponMenuMain& menu);

    void Begin() override;
    void End() override;
    void Update() override;
    void UpdateList() override;
    void OnRecvJobWeaponEvent(const JobWeaponEvent& event) override;

    void InputNavigationMove(const LegacyUIMenuInputNavigationMoveEvent& event) override;
    void InputNavigationSubmit() override;
    void UpdateInputButtonHint() override;

private:
    enum class Step { Weapons, Abilities, AbilityGroups, AbilityCheck };

    void SetPanelLook() override;
    void ShowWeapon(const UIJobWeaponItemData& weapon) override;
    void PushWeapon(const UIJobWeaponItemData& weapon) override;
    void SetStep(Step step);
    void FillStep(); // fills the step's widgets with the weapon's current data
    JobWeaponCost GetCost() const;
    void ChooseAbility(const UIJobWeaponAbilityData& ability);
    void PushReSelection();
    void SendAbilityReSelectionStart();
    void RecvReSelectionStart(const JobWeaponEvent& event, const JobWeaponAbilityParameter& candidate);
    void SendAbilityReSelectionConfirm(std::int32_t abilityEffectId);
    void RecvReSelectionAbilityConfirm(const JobWeaponEvent& event, const JobWeaponAbilityParameter& ability);
    std::string GetAbilityText(std::int32_t id, std::int32_t abilityEffectId) const;

    Step _step = Step::Weapons;
    UIJobWeaponItemData _weapon;
    UIJobWeaponAbilityData _ability; // the ability to be replaced
    JobWeaponAbilityGroup _group{};
};

} // namespace game
