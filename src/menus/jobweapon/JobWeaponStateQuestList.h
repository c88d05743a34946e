#pragma once

#include "data/master/job/MasterJobWeaponQuestData.h"
#include "menus/jobweapon/JobWeaponState.h"
#include "menus/jobweapon/LegacyUIJobWeaponQuestList.h"

namespace game {

// The page to accept the quests for a job's weapon: those for a new weapon, or those that awaken one.
class JobWeaponStateQuestList final : public JobWeaponState {
public:
    static constexpr std::int32_t NeedQuestMargine = 30; // required number of free quest slots

    JobWeaponStateQuestList(JobWeaponMenuMain& menu, LegacyUIJobWeaponQuestList::ListType type);

    void Begin() override;
    void End() override;
    void UpdateList() override;
    void OnRecvJobWeaponEvent(const JobWeaponEvent& event) override;

    void InputNavigationMove(const LegacyUIMenuInputNavigationMoveEvent& event) override;
    void InputNavigationSubmit() override;
    void UpdateInputButtonHint() override;

private:
    bool IsBuild() const { return _type == LegacyUIJobWeaponQuestList::ListType::Build; }
    void OnPointerUpJobWeaponQuestList(const UIJobWeaponQuestData& quest);
    void SendJobWeaponQuestReceive();
    std::string ReplaceNames(std::int32_t text) const; // inserts the names of the job and the awakened weapon

    const LegacyUIJobWeaponQuestList::ListType _type;
    const JobWeaponQuestData* _questData = nullptr; // the quest being accepted
};

} // namespace game
