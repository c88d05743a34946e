#pragma once

#include "data/master/MasterTable.h"

#include <string>

namespace game {

enum class QuestEventCategory {
    WeeklyDungeon = 1,
    SupriseDungeon = 2,
    DailyDungeon = 3,
};

enum class QuestEventRank {
    Beginner = 1,
    Middle = 2,
    Upper = 3,
    Super = 4,
    UltraSuper = 5,
};

enum class QuestEventType {
    NoneElemental = 0,
    FireElemental = 1,
    WaterElemental = 2,
    EarthElemental = 3,
    WindElemental = 4,
    Zell = 5,
};

// A reward that replaces the usual one during an interval.
struct QuestEventIntervalRewardData {
    std::int32_t intervalId = 0;
    std::int32_t hollinRewardId = 0;
};

// A time-limited dungeon in which the player must defeat a certain number of enemies.
struct QuestEventData : IdData {
    void Serialize(TableFile& file, std::int32_t version);

    bool IsDayOfWeekFlag(std::int32_t dayOfWeek) const { return dayOfWeekFlags >> dayOfWeek & 1; } // 0 is Sunday
    bool HasAnyWeekFlags() const { return dayOfWeekFlags != 0; }

    QuestEventCategory questEventCategory{};
    QuestEventRank questEventRank{};
    QuestEventType questEventType{};
    std::string name;
    std::string explanation;
    std::int32_t mapId = 0;
    engine::Vector3 position; // where the player arrives
    float rotationY = 0;
    std::int32_t targetEnemyId = 0;
    std::int32_t targetCount = 0;
    std::int32_t hollinRewardId = 0; // ID in MasterQuestRewardData
    std::vector<QuestEventIntervalRewardData> intervalRewards;
    std::int32_t limitTime = 0;      // time limit in seconds
    std::int32_t intervalMstId = 0;  // interval in which the dungeon is open; 0: always
    std::int32_t dayOfWeekFlags = 0; // one bit per weekday on which the dungeon is open; 0: every day
};

class MasterQuestEventData : public MasterTable<QuestEventData> {
public:
    MasterQuestEventData();

    bool ExistQuestEventId(std::int32_t mapId) const { return FindRow(records, &QuestEventData::mapId, mapId); }

private:
    void Serialize(TableFile& file, std::int32_t version, std::vector<QuestEventData>& rows) override;
};

} // namespace game
