#include "data/master/quest/MasterMissionAchievementData.h"

namespace game {

MasterMissionAchievementData::MasterMissionAchievementData() : MasterTable(3) {}

void MissionAchievementData::Serialize(TableFile& file, std::int32_t version) {
    file.Int(id);
    file.Byte(missionCategory);
    file.Utf16(name);
    file.Utf16(explanation);
    file.Int(occurrenceRatio);
    file.Int(targetCount);
    if (version >= 2)
        file.Int(optionValue);
    file.Int(questRewardId);
    if (version >= 2)
        file.Int(intervalId);
    file.Byte(flags);
    file.Byte(dayOfWeekFlags);
}

void MasterMissionAchievementData::Serialize(TableFile& file, std::int32_t version,
                                             std::vector<MissionAchievementData>& rows) {
    MasterTable::Serialize(file, version, rows);
    if (version >= 3)
        file.ListsOfRows(rows, &MissionAchievementData::intervalRewards,
                         [&](MissionAchievementIntervalRewardData& reward) {
                             file.Int(reward.intervalId);
                             file.Int(reward.rewardId);
                         });
}

} // namespace game
