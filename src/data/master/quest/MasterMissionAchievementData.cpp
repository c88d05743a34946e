/*
 * Handles mission rows and picks the reward that applies to a mission at a given time. The rows
 * come first in the file, followed from version 3 by the interval rewards of the rows, which
 * GetRewardId later consults.
 */
#include "data/master/quest/MasterMissionAchievementData.h"

#include "data/master/MasterDatas.h"
#include "data/master/event/MasterIntervalQuestEventData.h"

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

std::int32_t MissionAchievementData::GetRewardId(DateTime now, const MasterDatas& masterDatas) const {
    // questRewardId goes along as the usual reward, for times when no entry of intervalRewards
    // applies.
    return masterDatas.masterIntervalQuestEventData->GetIntervalReward(
        intervalRewards, &MissionAchievementIntervalRewardData::rewardId, now, questRewardId);
}

void MasterMissionAchievementData::Serialize(TableFile& file, std::int32_t version,
                                             std::vector<MissionAchievementData>& rows) {
    MasterTable::Serialize(file, version, rows);
    // The lists are attached to rows that must already exist, so this has to come after the base
    // call. Rows read from older files keep an empty list.
    if (version >= 3)
        file.ListsOfRows(rows, &MissionAchievementData::intervalRewards,
                         [&](MissionAchievementIntervalRewardData& reward) {
                             file.Int(reward.intervalId);
                             file.Int(reward.rewardId);
                         });
}

} // namespace game
