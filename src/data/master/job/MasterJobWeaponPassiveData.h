#pragma once

#include "data/master/MasterTable.h"

#include <string>

namespace game {

enum class JobWeaponAbilityGroup {
    None = 0,
    A = 10,
    B = 20,
    C = 30,
    JobOnly = 31,
};

// A possible ability of a job weapon.
struct JobWeaponPassiveData : IdData {
    void Serialize(TableFile& file, std::int32_t /*version*/) {
        file.Int(id);
        file.Int(groupId);
        file.Utf16(name);
    }

    JobWeaponAbilityGroup groupId{};
    std::string name;
};

class MasterJobWeaponPassiveData : public MasterTable<JobWeaponPassiveData> {
public:
    MasterJobWeaponPassiveData();
};

// The minimum and maximum strength of an ability on a job's weapon. The ID is that of the job.
struct JobWeaponPassiveEffectData : IdData {
    void Serialize(TableFile& file, std::int32_t /*version*/) {
        for (std::int32_t* value : {&id, &categoryId, &minPassiveId, &maxPassiveId})
            file.Int(*value);
    }

    std::int32_t categoryId = 0;   // the ability's ID in MasterJobWeaponPassiveData
    std::int32_t minPassiveId = 0; // ID in MasterAbilityEffect
    std::int32_t maxPassiveId = 0;
};

class MasterJobWeaponPassiveEffectData : public MasterTable<JobWeaponPassiveEffectData> {
public:
    MasterJobWeaponPassiveEffectData();

    const JobWeaponPassiveEffectData* GetByJobIdAndCategoryId(std::int32_t jobId, std::int32_t categoryId) const {
        return FindRow(GetListById(jobId), &JobWeaponPassiveEffectData::categoryId, categoryId);
    }
};

// The ability unique to a job's weapons. The ID is that of the job.
struct JobWeaponUniqueAbilityData : IdData {
    void Serialize(TableFile& file, std::int32_t /*version*/) {
        file.Int(id);
        file.Int(jobWeaponUniqueAbilityId);
        file.Utf16(name);
        file.Utf16(explanation);
    }

    std::int32_t jobWeaponUniqueAbilityId = 0;
    std::string name;
    std::string explanation;
};

class MasterJobWeaponUniqueAbilityData : public MasterTable<JobWeaponUniqueAbilityData> {
public:
    MasterJobWeaponUniqueAbilityData();

    const JobWeaponUniqueAbilityData* GetByUniqueAbilityId(std::int32_t uniqueAbilityId) const {
        return FindRow(records, &JobWeaponUniqueAbilityData::jobWeaponUniqueAbilityId, uniqueAbilityId);
    }
};

} // namespace game
