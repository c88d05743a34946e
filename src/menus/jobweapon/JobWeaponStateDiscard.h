#pragma once

#include "menus/jobweapon/JobWeaponListState.h"

namespace game {

// On this page the player gives up a weapon that isn't far developed, to begin anew.
class JobWeaponStateDiscard final : public JobWeaponListState {
public:
    explicit JobWeaponStateDiscard(JobWeaponMenuMain& menu);

    void OnRecvJobWeaponEvent(const JobWeaponEvent& event) override;

private:
    void SetPanelLook() override;
    void ShowWeapon(const UIJobWeaponItemData& weapon) override { ShowPanel(weapon, {}); }
    void PushWeapon(const UIJobWeaponItemData& weapon) override;
    void AskLast();
    void ShowTrade();
    void SendDiscard();
    void JobWeaponQuestReset() const;

    UIJobWeaponItemData _weapon; // the one that is given up
};

} // namespace game
