#pragma once

#include "menus/jobweapon/JobWeaponListState.h"

namespace game {

// The page to upgrade a weapon to the next one. In the first upgrades, the player selects a group of abilities, from
// which the server draws one. In the last one, the weapon learns the ability unique to its job.
class JobWeaponStateBuild final : public JobWeaponListState {
public:
    explicit JobWeaponStateBuild(JobWeaponMenuMain& menu);

    void Begin() override;
    void End() override;
    void Update() override;
    void UpdateList() override;
    void OnRecvJobWeaponEvent(const JobWeaponEvent& event) override;

    void InputNavigationMove(const LegacyUIMenuInputNavigationMoveEvent& event) override;
    void InputNavigationSubmit() override;
    void UpdateInputButtonHint() override;

private:
    enum class Step { Weapons, AbilityGroups, Abilities, JobAbility };

    void SetPanelLook() override;
    void ShowWeapon(const UIJobWeaponItemData& weapon) override;
    void PushWeapon(const UIJobWeaponItemData& weapon) override;
    void SetStep(Step step);
    void ChooseGroup(JobWeaponAbilityGroup group);
    void PushBuild();
    void SendBuild();
    std::string GetResultText(const JobWeaponEvent& event) const;

    Step _step = Step::Weapons;
    UIJobWeaponItemData _weapon; // the weapon being upgraded
    JobWeaponAbilityGroup _group{};
};

} // namespace game
