#pragma once

#include "menus/jobweapon/JobWeaponListState.h"

namespace game {

// On this page one of the abilities of a well-developed weapon is chosen anew: the player names a group, and the server
// draws an ability from it. Then the player keeps the old one, or takes the new.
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
    void FillStep(); // fills the step's widgets with what the weapon has now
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
    UIJobWeaponAbilityData _ability; // the one that may be replaced
    JobWeaponAbilityGroup _group{};
};

} // namespace game
