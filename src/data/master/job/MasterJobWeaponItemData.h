#pragma once

#include "data/master/MasterTable.h"

namespace game {

// A job-specific weapon, and the cost of upgrading it to the next one.
struct JobWeaponItemData : IdData {
    void Serialize(TableFile& file, std::int32_t version);

    std::int32_t buildedItemMstId = 0; // ID of the weapon after the upgrade
    std::uint8_t level = 0;
    std::int32_t equippedJobId = 0;
    std::int32_t jobUniqueAbilityEffectId = 0;
    std::int32_t needBuildup = 0;
    std::int32_t costZell = 0; // gold
    std::int32_t costItemId1 = 0, costItemNum1 = 0;
    std::int32_t costItemId2 = 0, costItemNum2 = 0;
    std::int32_t costItemId3 = 0, costItemNum3 = 0;
};

class MasterJobWeaponItemData : public MasterTable<JobWeaponItemData> {
public:
    MasterJobWeaponItemData();

    const JobWeaponItemData* GetByJobIdAndLevel(std::int32_t jobId, std::int32_t level) const;
};

// The cost of selecting a job weapon's abilities again.
struct JobWeaponReselectionMaterialData : IdData {
    void Serialize(TableFile& file, std::int32_t version);

    std::int32_t costZell = 0;
    std::int32_t costItemId1 = 0, costItemNum1 = 0;
    std::int32_t costItemId2 = 0, costItemNum2 = 0;
};

class MasterJobWeaponReselectionMaterialData : public MasterTable<JobWeaponReselectionMaterialData> {
public:
    MasterJobWeaponReselectionMaterialData();
};

} // namespace game
