#pragma once

#include "menus/jobweapon/JobWeaponListState.h"

namespace game {

// On this page the player gets the weapon that a job begins with.
class JobWeaponStateReceive final : public JobWeaponListState {
public:
    explicit JobWeaponStateReceive(JobWeaponMenuMain& menu);

    void OnRecvJobWeaponEvent(const JobWeaponEvent& event) override;

private:
    void SetPanelLook() override;
    void ShowWeapon(const UIJobWeaponItemData& weapon) override { ShowPanel(weapon, {}); }
    void PushWeapon(const UIJobWeaponItemData& weapon) override;

    UIJobWeaponItemData _weapon; // the one that was asked for
};

} // namespace game
