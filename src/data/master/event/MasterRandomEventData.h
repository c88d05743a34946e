#pragma once

#include "data/master/MasterTable.h"

#include <string>

namespace game {

enum class RandomEventMissionCategory {
    None = 0,
    Kill = 1,
    Collect = 2,
};

// A task that is offered to players at random, such as defeating some enemies.
struct RandomEventData : IdData {
    void Serialize(TableFile& file, std::int32_t /*version*/) {
        file.Int(id);
        file.Byte(missionCategory);
        for (std::int32_t* value :
             {&occurrenceRatio, &occurrenceMinite, &questRewardId, &startCutsceneId, &clearCutsceneId})
            file.Int(*value);
        file.Utf16(serverMessage);
    }

    RandomEventMissionCategory missionCategory{};
    std::int32_t occurrenceRatio = 0;  // probability in percent
    std::int32_t occurrenceMinite = 0; // minimum time between this event and the next, in minutes
    std::int32_t questRewardId = 0;
    std::int32_t startCutsceneId = 0;
    std::int32_t clearCutsceneId = 0;
    std::string serverMessage; // announcement sent by the server
};

class MasterRandomEventData : public MasterTable<RandomEventData> {
public:
    MasterRandomEventData();
};

// A possible target of random events. The ID is that of the map, which can have several.
struct RandomEventEnemyData : IdData {
    void Serialize(TableFile& file, std::int32_t /*version*/) {
        for (std::int32_t* value : {&id, &enemyId, &weight, &minKillNum, &maxKillNum})
            file.Int(*value);
    }

    std::int32_t enemyId = 0;
    std::int32_t weight = 0;
    std::int32_t minKillNum = 0, maxKillNum = 0; // range of the number of enemies to defeat
};

class MasterRandomEventEnemyData : public MasterTable<RandomEventEnemyData> {
public:
    MasterRandomEventEnemyData();

    std::span<const RandomEventEnemyData> GetListByMapId(std::int32_t mapId) const { return GetListById(mapId); }
};

} // namespace game
