#pragma once

#include "menus/jobweapon/JobWeaponListState.h"

namespace game {

// The page to receive a job's initial weapon.
class JobWeaponStateReceive final : public JobWeaponListState {
public:
    explicit JobWeaponStateReceive(JobWeaponMenuMain& menu);

    void OnRecvJobWeaponEvent(const JobWeaponEvent& event) override;

private:
    void SetPanelLook() override;
    void ShowWeapon(const UIJobWeaponItemData& weapon) override { ShowPanel(weapon, {}); }
    void PushWeapon(const UIJobWeaponItemData& weapon) override;

    UIJobWeaponItemData _weapon; // the requested weapon
};

} // namespace game
