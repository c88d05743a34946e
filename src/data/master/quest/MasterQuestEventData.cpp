/*
 * Handles the rows of time-limited dungeons. The rows come first in the file, and from version 4
 * the rewards for special intervals follow and are attached to them.
 */
#include "data/master/quest/MasterQuestEventData.h"

namespace game {

MasterQuestEventData::MasterQuestEventData() : MasterTable(4) {}

void QuestEventData::Serialize(TableFile& file, std::int32_t version) {
    file.Int(id);
    file.Byte(questEventCategory);
    file.Byte(questEventRank);
    file.Byte(questEventType);
    file.Utf16(name);
    file.Utf16(explanation);
    file.Int(mapId);
    file.Vec3(position);
    file.Short(rotationY);
    // Rows read from version 1 files keep 0 for the target, the reward and the time limit.
    if (version >= 2) {
        file.Int(targetEnemyId);
        file.Int(targetCount);
        if (version >= 3)
            file.SkipInt();
        file.Int(hollinRewardId);
        file.Int(limitTime);
    }
    file.Int(intervalMstId);
    file.Byte(dayOfWeekFlags);
}

void MasterQuestEventData::Serialize(TableFile& file, std::int32_t version, std::vector<QuestEventData>& rows) {
    MasterTable::Serialize(file, version, rows);
    // This must come after the base call, because the lists belong to rows that already exist.
    if (version >= 4)
        file.ListsOfRows(rows, &QuestEventData::intervalRewards, [&](QuestEventIntervalRewardData& reward) {
            file.Int(reward.intervalId);
            file.SkipInt();
            file.Int(reward.hollinRewardId);
        });
}

} // namespace game
