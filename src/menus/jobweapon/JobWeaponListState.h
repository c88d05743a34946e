#pragma once

#include "menus/jobweapon/JobWeaponState.h"
#include "menus/jobweapon/UIJobWeaponDataList.h"

namespace game {

// A page that begins with the list of weapons. It says what the panel tells about the selected one, and what happens
// when its button is pushed.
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

    virtual void SetPanelLook() = 0; // which parts the panel has
    virtual void ShowWeapon(const UIJobWeaponItemData& weapon) = 0;
    virtual void PushWeapon(const UIJobWeaponItemData& weapon) = 0;

    void ShowPanel(const UIJobWeaponItemData& weapon, const JobWeaponCost& cost);
    std::string ReplaceNames(std::int32_t text, const UIJobWeaponItemData& weapon) const;

private:
    const JobWeaponListType _type;
    const std::int32_t _hint; // the message that tells users of keys what the button does
};

} // namespace game
