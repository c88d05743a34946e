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
    std::int32_t abilityIndex = 0;    // among those of the weapon
    std::int32_t learningLevel = 0;   // of the weapon when it learned it; 0 when it hasn't
    std::int32_t id = 0;              // of MasterJobWeaponPassiveData, or of the one that only its job's weapons have
    std::int32_t abilityEffectId = 0; // how strong it is; 0 while it is only possible
    std::int32_t jobId = 0;
    JobWeaponAbilityGroup group{};
    std::string name{}, explanation{};
};

// All abilities that there are.
class UIJobWeaponAbilityDataList {
public:
    explicit UIJobWeaponAbilityDataList(const MasterDatas& masterDatas) : _masterData(masterDatas) {}

    std::vector<UIJobWeaponAbilityData> GetJobWeaponAbilityDataList(JobWeaponAbilityGroup group) const;
    // The same as a job's weapon has them: those that it knows have the level at which it learned them.
    std::vector<UIJobWeaponAbilityData> GetJobWeaponAbilityDataList(
        JobWeaponAbilityGroup group, std::int32_t jobId, const std::vector<JobWeaponAbilityParameter>& known) const;
    std::optional<UIJobWeaponAbilityData> TryGetJobWeaponAbilityData(std::int32_t jobId) const; // the job's own

    // "Attack +10%"; empty for what isn't known.
    static std::string GetText(std::int32_t id, std::int32_t abilityEffectId, const MasterDatas& masterDatas,
                               const FieldMessageResource& message);
    static std::string GetValueText(std::int32_t abilityEffectId, const MasterDatas& masterDatas,
                                    const FieldMessageResource& message);
    // "A"; empty for a group that one can't choose.
    static std::string GetGroupName(JobWeaponAbilityGroup group, const FieldMessageResource& message);

private:
    const MasterDatas& _masterData;
};

} // namespace game
