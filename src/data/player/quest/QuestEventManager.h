#pragma once

#include "data/player/quest/OfferQuestEventList.h"
#include "engine/math/Vector.h"

#include <string>

namespace game {

class MasterDatas;
struct EnterFieldEvent;

// The state of the player's run through a time-limited dungeon, and where the player returns afterwards.
struct QuestEventManagerData {
    bool isQuestEvent = false; // whether a run through a dungeon is in progress
    std::int32_t questEventId = 0;
    std::int32_t previousMapId = 0; // ID of the map to return to
    engine::Vector3 previousPosition;
    float previousRotationY = 0;
    DateTime previousDepertureTimeDate;      // start of the run, by the server's clock
    std::int32_t questEventRemainOfTime = 0; // -1 during the run, 0 after the time has expired
    std::int32_t subduedEnemyCount = 0;      // number of defeated enemies that count towards the goal
    bool hasReceivedReward = false;
    const QuestEventData* masterData = nullptr; // row in MasterQuestEventData, or null
    std::int32_t clearDropId = 0;               // ID of the chest dropped in the last battle that was won
};

// Tracks runs through time-limited dungeons. The state is stored in the progress flags, so that a run continues after a
// reconnection. After changing EventData, call Save().
class QuestEventManager {
public:
    void Load(std::int32_t mapId, const MasterDatas& masterDatas, const SaveData& saveData);
    void Save(SaveData& saveData) const;

    void SetSelectedQuestEventId(std::int32_t id) { EventData.questEventId = id; }
    // Starts a run of the selected dungeon at the time `now`, and calls Save(). The player returns to `mapId`,
    // `position` and `rotationY` afterwards.
    void SetQuestEventDatasBeforeDeperture(std::int32_t mapId, engine::Vector3 position, float rotationY, DateTime now,
                                           const MasterDatas& masterDatas, SaveData& saveData);
    void InitilizeQuestEventData() { EventData = {}; }          // ends the run
    std::int32_t GetQuestEventRemainOfTime(DateTime now) const; // remaining time in seconds
    std::string GetDungeonNameByQuestEventId(const MasterDatas& masterDatas) const;

    void OnRecvEnterFieldEvent(const EnterFieldEvent& event);
    // Rules that the server has set for the current map.
    bool IsReplaceDungeonForbidden() const { return forbiddenReplaceDungeon; }
    bool IsJobChangeAllowed() const { return allowsJobChange; } // whether the player can change jobs without an NPC

    // Returns the dungeon's reward at the given time, as an ID in MasterQuestRewardData.
    static std::int32_t GetRewardId(const QuestEventData& questEvent, DateTime now, const MasterDatas& masterDatas);

    QuestEventManagerData EventData;
    OfferQuestEventList offerQuestEventList;
    bool forbiddenReplaceDungeon = false, allowsJobChange = false;
};

} // namespace game
