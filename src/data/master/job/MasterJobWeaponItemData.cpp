/*
 * Serializes job weapons with their upgrade costs, and the costs of reselecting abilities. The
 * pointer lists give the order of the values in the file, so their entries must not be rearranged.
 */
#include "data/master/job/MasterJobWeaponItemData.h"

namespace game {

MasterJobWeaponItemData::MasterJobWeaponItemData() : MasterTable(2) {}
MasterJobWeaponReselectionMaterialData::MasterJobWeaponReselectionMaterialData() : MasterTable(1) {}

void JobWeaponItemData::Serialize(TableFile& file, std::int32_t version) {
    file.Int(id);
    file.Int(buildedItemMstId);
    file.Byte(level);
    file.Int(equippedJobId);
    file.Int(jobUniqueAbilityEffectId);
    // Version 1 has no costs, so these members stay 0.
    if (version >= 2)
        for (std::int32_t* value : {&needBuildup, &costZell, &costItemId1, &costItemNum1, &costItemId2, &costItemNum2,
                                    &costItemId3, &costItemNum3})
            file.Int(*value);
}

// Scans all rows, since the table's ID is not the job's, and returns the first match or null. The
// row's level is a single byte, so a level above 255 finds nothing.
const JobWeaponItemData* MasterJobWeaponItemData::GetByJobIdAndLevel(std::int32_t jobId, std::int32_t level) const {
    const auto found = std::ranges::find_if(
        records, [&](const JobWeaponItemData& row) { return row.equippedJobId == jobId && row.level == level; });
    return found == records.end() ? nullptr : &*found;
}

void JobWeaponReselectionMaterialData::Serialize(TableFile& file, std::int32_t /*version*/) {
    for (std::int32_t* value : {&id, &costZell, &costItemId1, &costItemNum1, &costItemId2, &costItemNum2})
        file.Int(*value);
}

} // namespace game
