/*
 * Defines the file layouts of the five tables that lead from a map to a catch. A spot refers to
 * point rows, these to drop rows by time of day, and these to rewards or an enemy. Baits join in
 * through the group ID they share with drops. The links are plain IDs, and loading doesn't check
 * that their targets exist.
 */
#include "data/master/activity/MasterFishingData.h"

namespace game {

MasterFishingData::MasterFishingData() : MasterTable(1) {}
MasterFishingPointData::MasterFishingPointData() : MasterTable(1) {}
MasterFishingDropData::MasterFishingDropData() : MasterTable(1) {}
MasterFishingBaitData::MasterFishingBaitData() : MasterTable(1) {}
MasterFishingRewardData::MasterFishingRewardData() : MasterTable(1) {}

void FishingData::Serialize(TableFile& file, std::int32_t /*version*/) {
    file.Int(id);
    file.Int(fishingId);
    file.Vec3(position);
    // A float in memory but a 16-bit integer in the file, so saving drops the fraction: 90.5
    // becomes 90.
    file.Short(rotationY);
    file.Int(fishingPointId);
    file.Vec3(waterPosition);
    file.Vec3(encountPosition);
    file.Byte(waterEffectType);
    file.Byte(flags);
}

void FishingPointData::Serialize(TableFile& file, std::int32_t /*version*/) {
    file.Int(id);
    file.Int(fishingDropId);
    // Only the lowest eight flags fit into the file: 256 would be saved as 0.
    file.Byte(dayNightCycleFlags);
}

void FishingDropData::Serialize(TableFile& file, std::int32_t /*version*/) {
    file.Int(id);
    file.Int(groupId);
    file.Int(timeMs);
    file.Int(weight);
    file.Byte(dropCategory);
    file.Int(rewardId);
}

void FishingBaitData::Serialize(TableFile& file, std::int32_t /*version*/) {
    file.Int(id);
    file.Int(hitTimeMsMin);
    file.Int(hitTimeMsMax);
    file.Int(groupId);
}

void FishingRewardData::Serialize(TableFile& file, std::int32_t /*version*/) {
    file.Int(id);
    file.Int(rewardItemId);
    file.Int(rewardItemNum);
}

} // namespace game
