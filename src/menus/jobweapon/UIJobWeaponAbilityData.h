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

// An ability of job weapons: one that a weapon has, or one that it can get.
struct UIJobWeaponAbilityData {
    std::int32_t abilityIndex = 0;  // index among the weapon's abilities
    std::int32_t learningLevel = 0; // the weapon's level when it learned the ability; 0 if not learned
    std::int32_t id = 0; // a row of MasterJobWeaponPassiveData, or of the table with the abilities unique to a job
    std::int32_t abilityEffectId = 0; // determines the strength; 0 if the weapon doesn't have the ability yet
    std::int32_t jobId = 0;
    JobWeaponAbilityGroup group{};
    std::string name{}, explanation{};
};

// Lists the abilities that job weapons can have, from the master data.
class UIJobWeaponAbilityDataList {
public:
    explicit UIJobWeaponAbilityDataList(const MasterDatas& masterDatas) : _masterData(masterDatas) {}

    std::vector<UIJobWeaponAbilityData> GetJobWeaponAbilityDataList(JobWeaponAbilityGroup group) const;
    // Lists the abilities of the group for a job's weapon. Those in `known` contain the level at which the weapon
    // learned them.
    std::vector<UIJobWeaponAbilityData> GetJobWeaponAbilityDataList(
        JobWeaponAbilityGroup group, std::int32_t jobId, const std::vector<JobWeaponAbilityParameter>& known) const;
    // Returns the ability unique to this job.
    std::optional<UIJobWeaponAbilityData> TryGetJobWeaponAbilityData(std::int32_t jobId) const;

    // Returns a text such as "Attack +10%", or an empty one for an unknown ability.
    static std::string GetText(std::int32_t id, std::int32_t abilityEffectId, const MasterDatas& masterDatas,
                               const FieldMessageResource& message);
    static std::string GetValueText(std::int32_t abilityEffectId, const MasterDatas& masterDatas,
                                    const FieldMessageResource& message);
    // Returns a name such as "A", or an empty one for groups that can't be selected.
    static std::string GetGroupName(JobWeaponAbilityGroup group, const FieldMessageResource& message);

private:
    const MasterDatas& _masterData;
};

} // namespace game
