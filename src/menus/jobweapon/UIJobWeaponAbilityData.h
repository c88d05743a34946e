#pragma once

#include "data/master/job/MasterJobWeaponPassiveData.h"

#include <cstdint>
#include <optional>
#include <string>
#include <vector>

namespace game {

class FieldMessageResource;
class MasterDatas;
struct JobWeaponAbilityParameter;

// An ability of jobs' weapons: one that a weapon has, or one that it could get.
struct UIJobWeaponAbilityData {
    std::int32_t abilityIndex = 0;  // its place among the weapon's abilities
    std::int32_t learningLevel = 0; // the weapon's level when it learned the ability; 0 when it hasn't
    std::int32_t id = 0;            // a row of MasterJobWeaponPassiveData, or of the table with the jobs' own abilities
    std::int32_t abilityEffectId = 0; // how strong it is; 0 if the weapon doesn't have it yet
    std::int32_t jobId = 0;
    JobWeaponAbilityGroup group{};
    std::string name{}, explanation{};
};

// All abilities that there are.
class UIJobWeaponAbilityDataList {
public:
    explicit UIJobWeaponAbilityDataList(const MasterDatas& masterDatas) : _masterData(masterDatas) {}

    std::vector<UIJobWeaponAbilityData> GetJobWeaponAbilityDataList(JobWeaponAbilityGroup group) const;
    // The same for the weapon of a job: the abilities that it knows have the level at which it learned them.
    std::vector<UIJobWeaponAbilityData> GetJobWeaponAbilityDataList(
        JobWeaponAbilityGroup group, std::int32_t jobId, const std::vector<JobWeaponAbilityParameter>& known) const;
    // The ability that only this job has.
    std::optional<UIJobWeaponAbilityData> TryGetJobWeaponAbilityData(std::int32_t jobId) const;

    // A text such as "Attack +10%"; empty for an unknown ability.
    static std::string GetText(std::int32_t id, std::int32_t abilityEffectId, const MasterDatas& masterDatas,
                               const FieldMessageResource& message);
    static std::string GetValueText(std::int32_t abilityEffectId, const MasterDatas& masterDatas,
                                    const FieldMessageResource& message);
    // A name such as "A"; empty for groups that can't be chosen.
    static std::string GetGroupName(JobWeaponAbilityGroup group, const FieldMessageResource& message);

private:
    const MasterDatas& _masterData;
};

} // namespace game
