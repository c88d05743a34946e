#pragma once

#include "menus/jobweapon/JobWeaponState.h"
#include "menus/jobweapon/UIJobWeaponDataList.h"

namespace game {

// Base class of pages that start with the list of weapons. Derived classes define the panel's contents for the selected
// weapon, and the action of its button.
class JobWeaponListState : public JobWeaponState {
public:
    void Begin() override;
    void End() override;
    void UpdateList() override;
    void InputNavigationMove(const LegacyUIMenuInputNavigationMoveEvent& event) override;
    void InputNavigationSubmit() override;
    void UpdateInputButtonHint() override;

protected:
    JobWeaponListState(JobWeaponMenuMain& menu, JobWeaponListType type, std::int32_t hint)
        : JobWeaponState(menu), _type(type), _hint(hint) {}

    virtual void SetPanelLook() = 0; // selects the visible parts of the panel
    virtual void ShowWeapon(const UIJobWeaponItemData& weapon) = 0;
    virtual void PushWeapon(const UIJobWeaponItemData& weapon) = 0;

    void ShowPanel(const UIJobWeaponItemData& weapon, const JobWeaponCost& cost);
    std::string ReplaceNames(std::int32_t text, const UIJobWeaponItemData& weapon) const;

private:
    const JobWeaponListType _type;
    const std::int32_t _hint; // message ID of the button's hint for keyboard and gamepad
};

} // namespace game
