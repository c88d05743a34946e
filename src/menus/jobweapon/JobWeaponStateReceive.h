#pragma once

#include "menus/jobweapon/JobWeaponListState.h"

namespace game {

// Here the player gets the weapon of a job, as it begins.
class JobWeaponStateReceive final : public JobWeaponListState {
public:
    explicit JobWeaponStateReceive(JobWeaponMenuMain& menu);

    void OnRecvJobWeaponEvent(const JobWeaponEvent& event) override;

private:
    void SetPanelLook() override;
    void ShowWeapon(const UIJobWeaponItemData& weapon) override { ShowPanel(weapon, {}); }
    void PushWeapon(const UIJobWeaponItemData& weapon) override;

    UIJobWeaponItemData _weapon; // that is asked for
};

} // namespace game
