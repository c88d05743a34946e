#pragma once

#include "menus/jobweapon/JobWeaponListState.h"

namespace game {

// The page to discard a weapon that has few upgrades, in order to start over.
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

    UIJobWeaponItemData _weapon; // the weapon being discarded
};

} // namespace game
